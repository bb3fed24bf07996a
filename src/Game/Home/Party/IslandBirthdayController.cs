using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Gives a party on the lawn for every resident that has got a year older: friends come running, a cake falls from the
/// sky, balloons rise. The diamonds that fly at the end are the player's since the meal.
/// </summary>
public sealed class IslandBirthdayController : Component
{
    const int PartySize = 4;

    // Seconds of the party's beginning and end.
    const float BeforeGrowing = 1, GrowingSeconds = .55f, GatheringSeconds = 2, CakeSeconds = 1;

    /// <summary>Units beside the creature whose birthday it is within which guests may appear out of the player's sight, and how many places are tried for that.</summary>
    const float NearBy = 3;
    const int Tries = 30;

    // Measured from the party's place. The creature whose birthday it is and the player's own stand behind the cake, and the last guests farthest outside.
    static readonly Vector3 OwnerPosition = new(-1.75f, 0, 0), PlayerPosition = new(1.75f, 0, 0);
    static readonly Vector3[] formationPositions = [new(-5, 0, -2), new(5, 0, -2), new(-8.4f, 0, -4), new(8.4f, 0, -4)];

    bool areFoodsAway;

    public required BabyHolder BabyHolder { get; init; }
    public required PartyProps Props { get; init; }

    /// <summary>Free ground for the residents of each area.</summary>
    public required IReadOnlyDictionary<HomeType, Vector3[]> BirthdayPositions { get; init; }

    public bool PartyInProgress { get; private set; }

    /// <summary>Raised with all who take part, the one whose birthday it is last.</summary>
    public readonly Signal<IReadOnlyList<PombyType>> OnBirthdayStart = new();
    public readonly Signal OnBirthdayEnd = new();

    /// <summary>True while the egg board or a popup hides the island: the party waits until the player has closed it. In a lesson, the board may need a creature that is at the party.</summary>
    bool IsPlayerReading =>
        !TutorialDataManager.Instance.IsAnyTutorialActive() && (HatcheryBoardController.Instance is { IsOpened: true } || App.World.FindFirst<PopupBase>() is not null);

    static CameraController Camera => CameraController.Instance!;

    protected override void OnCreated() => BabyHolder.OnNewBabyAdded.Add(OnNewBabyAppear);

    void OnNewBabyAppear(BabyPomble baby) => baby.OnAgeIncreased.Add(StartBirthday);

    protected override void OnEnabled()
    {
        // Another scene lay over the island in the middle of a party. The foods come back a frame later, when the guests have left the party.
        if (areFoodsAway)
            CallLater(0, BringFoodsBack);
    }

    void BringFoodsBack()
    {
        areFoodsAway = false;
        HomeCaretaker.Instance?.ReenterCurrentArea();
    }

    /// <summary>Gives a resident its party. During another party, or while another scene lies over the island, there is none, and the resident celebrates alone.</summary>
    public void StartBirthday(PombyType kind)
    {
        if (!PartyInProgress && IsRunning && HomeCaretaker.Instance is { } island && island.TryGetBabyPomble(kind, out var owner) && BirthdayPositions.TryGetValue(AreaOf(owner), out var spots))
            StartRoutine(Celebrate(owner, spots.MinBy(spot => Vector3.DistanceSquared(spot, owner.Place.Position))));
    }

    static HomeType AreaOf(BabyPomble resident) => HomeConfig.GetHomeTypeFromPombyType(resident.Type);

    IEnumerator<Wait?> Celebrate(BabyPomble owner, Vector3 spot)
    {
        PartyInProgress = areFoodsAway = true;
        try
        {
            owner.SetInBirthday(isOwner: true);
            while (IsPlayerReading)
                yield return null;
            var guests = ChooseGuests(owner);
            OnBirthdayStart.Raise([.. guests.Select(static guest => guest.Type), owner.Type]);
            // A player who is busy, for example with a newborn, isn't called to the party.
            var isSeen = Camera.PointVisibleToCamera(owner.Place.Position) && !Hold.Keeps(Control.Creature);
            using var hold = isSeen ? new Hold(this) : null;
            using var look = isSeen ? Camera.LookAt(owner.Owner, ZoomFactors.Medium) : null;
            if (isSeen)
                Character.Instance?.GoToPosition(spot + PlayerPosition);
            yield return Yielder.Wait(BeforeGrowing);
            if (owner.TryGrowUp())
                yield return Yielder.Wait(GrowingSeconds);

            using var music = new Interlude(this, BackgroundMusic.Party);
            Props.Place.Position = spot;
            Props.Decoration.PutUp();
            TakePlace(owner, spot + OwnerPosition);
            // The player, who is elsewhere, may have met one from another area meanwhile.
            if (!isSeen)
                guests.RemoveAll(guest => !CanCome(guest, owner));
            SendAnimalsToParty(guests, owner, isSeen, spot);
            yield return Yielder.Wait(GatheringSeconds);

            using var hat = isSeen && Character.Instance is { } player ? new PartyHat(player.SkeletonAnimation) : null;
            Props.Surprise(owner.Owner, owner.Age, owner.BlowCandles, () =>
            {
                owner.EatCake();
                if (Character.Instance is { CurrentState: Character.CharacterState.STATE_IDLE } friend)
                    friend.Cheer();
            });
            yield return Yielder.Wait(CakeSeconds);
            look?.Dispose();
            hold?.Dispose();
            yield return Yielder.Wait(PartyProps.PARTY_DURATION);

            EndParty(owner, guests);
            yield return Yielder.Wait(PartyProps.AfterParty);
        }
        finally
        {
            Clear();
        }
        BringFoodsBack();
    }

    List<BabyPomble> ChooseGuests(BabyPomble owner) =>
        [.. BabyHolder.Items.Where(resident => CanCome(resident, owner)).OrderBy(resident => Vector3.DistanceSquared(resident.Place.Position, owner.Place.Position)).Take(PartySize)];

    /// <summary>Nobody is called from its bed or a meal, nor from another area if the player would see it vanish.</summary>
    static bool CanCome(BabyPomble resident, BabyPomble owner) =>
        resident.IsAlive() && resident.IsRunning && resident != owner && resident.CanCelebrate
        && (AreaOf(resident) == AreaOf(owner) || !Camera.CreatureVisibleToCamera(resident.Place.Position));

    void SendAnimalsToParty(List<BabyPomble> guests, BabyPomble owner, bool isSeen, Vector3 spot)
    {
        for (var i = 0; i < guests.Count; i++)
        {
            if (!Camera.CreatureVisibleToCamera(guests[i].Place.Position))
                guests[i].Place.Position = isSeen ? EdgeOfView(guests[i], owner) : PlaceNear(owner, guests[i]);
            guests[i].SetInBirthday(isOwner: false);
            TakePlace(guests[i], spot + formationPositions[i]);
        }
    }

    static void TakePlace(BabyPomble animal, Vector3 position) =>
        animal.GoToBirthdayPos(position.X < animal.Place.Position.X ? FacingDirection.Left : FacingDirection.Right, position);

    /// <summary>As near as a guest can come to the one whose birthday it is without being seen.</summary>
    static Vector3 EdgeOfView(BabyPomble guest, BabyPomble owner)
    {
        var at = guest.Place.Position;
        while (MathHelper.MoveTowards(at, owner.Place.Position, 1) is var next && next != at && !Camera.CreatureVisibleToCamera(next))
            at = next;
        return at;
    }

    /// <summary>Somewhere out of sight beside the one whose birthday it is, while the player is elsewhere.</summary>
    Vector3 PlaceNear(BabyPomble owner, BabyPomble guest)
    {
        for (var i = 0; i < Tries; i++)
        {
            var aside = App.Random.Range(-NearBy, NearBy);
            var place = owner.Place.Position + new Vector3(aside, 0, aside);
            if (!Camera.CreatureVisibleToCamera(place))
                return place;
        }
        return EdgeOfView(guest, owner);
    }

    void EndParty(BabyPomble owner, List<BabyPomble> guests)
    {
        Props.TakeDown(owner.Owner);
        owner.Meals.HandOutReward();
        owner.OnBirthdayEnd();
        foreach (var guest in guests)
            guest.OnBirthdayEnd();
    }

    /// <summary>Puts everything away, however the party ended.</summary>
    void Clear()
    {
        PartyInProgress = false;
        Props.Clear();
        OnBirthdayEnd.Raise();
    }
}

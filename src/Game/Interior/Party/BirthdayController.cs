using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Gives a party in the room of a friend who has got a year older. Guests run in from both sides, and come again to the next party of the same visit.</summary>
public sealed class BirthdayController : Component
{
    /// <summary>A guest runs in from this many units beside its place, and off again as far. The ranges below are the seconds that it runs.</summary>
    const float OutOfSight = 15;
    static readonly (float From, float To) ComingSeconds = (1.5f, 2.2f), LeavingSeconds = (1.5f, 2);

    /// <summary>Guests stand a little behind, so they are smaller.</summary>
    const float GuestSize = .86f;

    /// <summary>From a guest's middle to the tip of a wing.</summary>
    const float WidestHalf = 2;

    /// <summary>Where the screen is narrow, the outer guests stay at home.</summary>
    const int InnerPlaces = 2;

    readonly List<FakeAnimal> partyGuests = [];

    public required PartyProps Props { get; init; }

    /// <summary>Seen from the middle of the floor; the outermost place is the last one.</summary>
    public required IReadOnlyList<Vector3> CharPositions { get; init; }

    public CelebrationSoundsController SoundController => Props.SoundController;

    public readonly Signal OnBirthdayComplete = new();

    /// <summary>Raised for each guest that comes for the first time, so that it can be dressed.</summary>
    public readonly Signal<FakeAnimal> OnPombySpawned = new();

    public void StartBirthday(int animalAge, FakeAnimalAdult mainChar, FakeAnimal? visitor, PombyType charType, PombyType visitorType)
    {
        if (partyGuests.Count == 0)
            Invite(charType, visitorType);
        StartRoutine(Celebrate(animalAge, mainChar, visitor));
    }

    void Invite(PombyType charType, PombyType visitorType)
    {
        var friends = GameData.GetHomeIslandData().GetAllResidentData().Where(friend =>
            friend.Status is ResidentStatus.GROWN or ResidentStatus.ADULT && friend.ResidentType != charType && friend.ResidentType != visitorType);
        foreach (var (friend, place) in friends.Zip(CharPositions.Take(CountPlaces())))
            partyGuests.Add(SpawnBirthdayAnimal(friend, place + Aside(place)));
    }

    int CountPlaces() =>
        Camera.Main is { } camera && MathF.Abs(CharPositions[^1].X) < camera.OrthographicSize * App.Screen.Aspect - WidestHalf ? CharPositions.Count : InnerPlaces;

    static Vector3 Aside(Vector3 place) => new(place.X > 0 ? OutOfSight : -OutOfSight, 0, 0);

    FakeAnimal SpawnBirthdayAnimal(ResidentData friend, Vector3 place)
    {
        PuppetTemplate figure = friend.Status == ResidentStatus.ADULT ? new AdultPuppetTemplate { CanBeFed = false } : new BabyPuppetTemplate { CanBeFed = false };
        var guest = App.World.Spawn(figure, Owner).Need<FakeAnimal>();
        (guest.Place.LocalPosition, guest.Place.LocalScale) = (place, new(GuestSize));
        guest.Init(friend, SoundController, canUpdateHungerTimer: false);
        OnPombySpawned.Raise(guest);
        _ = new PartyHat(guest.SkeletonAnimation);
        return guest;
    }

    IEnumerator<Wait?> Celebrate(int age, FakeAnimalAdult owner, FakeAnimal? visitor)
    {
        using var music = new Interlude(this, BackgroundMusic.Party);
        using var hat = new PartyHat(owner.SkeletonAnimation);
        using var visitorsHat = visitor is null ? null : new PartyHat(visitor.SkeletonAnimation);
        try
        {
            for (var i = 0; i < partyGuests.Count; i++)
                Run(partyGuests[i], CharPositions[i], ComingSeconds, partyGuests[i].PlayBirthdayPartyAnimations);
            Props.Decoration.PutUp();
            visitor?.PlayBirthdayPartyAnimations();
            owner.OnBirthdayStart();
            Props.Surprise(owner.Owner, age, owner.BlowCandles, owner.EatCake);
            yield return Yielder.Wait(PartyProps.PARTY_DURATION);

            for (var i = 0; i < partyGuests.Count; i++)
                Run(partyGuests[i], CharPositions[i] + Aside(CharPositions[i]), LeavingSeconds, null);
            owner.ResetTracks();
            owner.PlayCoolAnim();
            owner.QueueIdle();
            if (visitor.OrNull() is { } friend)
            {
                friend.ResetTracks();
                friend.PlayIdleAnim();
            }
            Props.TakeDown(owner.Owner);
            OnBirthdayComplete.Raise();
            yield return Yielder.Wait(PartyProps.AfterParty);
        }
        finally
        {
            Props.Clear();
        }
    }

    void Run(FakeAnimal guest, Vector3 place, (float From, float To) seconds, Action? onArrived)
    {
        guest.ResetTracks();
        guest.MoveToPosition(Place.ToWorld(place), App.Random.Range(seconds.From, seconds.To), isWalking: false, onArrived);
    }
}

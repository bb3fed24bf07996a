using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The first visit of the home island, as long as it lasts: the ship brings the creature and turns back.</summary>
public sealed class FirstTimeVisitBehaviour : Singleton<FirstTimeVisitBehaviour>
{
    Vector3 initialPosition;
    bool isTutorialEggPresent;

    /// <summary>From where ships come, against the dock.</summary>
    public static readonly Vector3 FarOut = new(45, 0, 0);

    public required Character Visitor { get; init; }

    /// <summary>Nobody leaves before the visit is over.</summary>
    public required EntrancesController Exits { get; init; }
    public required Ship ArrivingShip { get; init; }
    public required Vector3 ArrivePos { get; init; }

    /// <summary>In seconds.</summary>
    public float TimeToArrive { get; init; } = 5;

    /// <summary>Where the creature goes ashore.</summary>
    public Vector3 ExitPoint => ArrivingShip.JumpOutPosition;

    protected override void OnCreated()
    {
        base.OnCreated();
        Exits.Enabled = false;
        // Until the visit is over there is nothing to press.
        Hold.UntilGone(this, Control.Buttons);
        Visitor.ArriveBy(SailIn);
    }

    /// <summary>The creature sails in on the ship, jumps ashore, and runs to where its first egg will hatch.</summary>
    IEnumerator<Wait?> SailIn()
    {
        ArrivingShip.AcceptTraveller(Visitor.Owner);
        yield return App.Pages.Ready;
        yield return StartSailing();
        Visitor.Owner.SetParent(null);
        yield return Visitor.JumpTo(ExitPoint);
        TurnAroundAndSailAway();
        Visitor.Save(true);
        if (Visitor.IsAbleToReceiveItems)
        {
            TutorialFunnel.Track("16_ArrivedHome");
            // The nest is asked for before it is taken.
            Visitor.GoToPosition((EggHatchManager.Instance?.PeekFirstPosition() ?? Visitor.Position) + Egg.OnlookerOffset);
        }
        else if (FindFirstFriend() is { } goOn)
        {
            yield return Visitor.GoToPosition(goOn.Place);
            Visitor.BeNoticed();
            goOn.Lesson();
        }
        else
        {
            Visitor.BeNoticed();
            TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.Hub);
        }
    }

    /// <summary>Where the visit goes on when the game was closed in the middle of it, and with what.</summary>
    (Vector3 Place, Action Lesson)? FindFirstFriend()
    {
        const PombyType First = EggHatchManager.FIRST_RESIDENT_TYPE;
        if (HomeCaretaker.Instance is not { } island)
            return null;
        if (island.TryGetEgg(First, out var egg))
            return (egg.SpawnPosition + Egg.OnlookerOffset, () => PrepareForTutorialSequence(egg));
        if (island.TryGetBabyPomble(First, out var baby) && baby.Status == ResidentStatus.BABY)
            return (baby.Place.Position + Egg.OnlookerOffset, baby.ResumeFirstVisit);
        if (island.GetOwnedHouse(First) is not TutorialFunnelHome { IsResidentPresent: true } house)
            return null;
        var front = house.Door.Place.Position;
        return house.CurrentStatus switch
        {
            HouseStatus.Uncomplete => (front, () => ShowTutorialHouseHint(house)),
            HouseStatus.BeingBuilt => (front, ShowTutorialHatcheryButtonHint),
            _ => null,
        };
    }

    public Routine StartSailing()
    {
        initialPosition = ArrivingShip.Place.Position;
        SoundInterface.PlaySoundOneShot(ActionSounds.SwimFromTutorialToHome);
        return Sail(ArrivePos);
    }

    Routine Sail(Vector3 target) => ArrivingShip.SwimToPosition(target, TimeToArrive);

    // The ship goes on even when the visit is over before.
    public void TurnAroundAndSailAway() => ArrivingShip.StartRoutine(SailAway());

    IEnumerator<Wait?> SailAway()
    {
        for (var turn = ArrivingShip.Animations.TurnAround(); turn.MoveNext();)
            yield return turn.Current;
        yield return Sail(initialPosition);
        ArrivingShip.Owner.TweenScale(0, .1f);
        if (TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Hub))
            DestroyObject();
    }

    /// <summary>From here on ships come and go as always.</summary>
    public void DestroyObject()
    {
        Exits.StartRoutine(BringShip(Exits, ArrivePos + FarOut));
        DestroyInstance(instantClear: true);
    }

    static IEnumerator<Wait?> BringShip(EntrancesController exits, Vector3 from)
    {
        const float Seconds = 2.5f;
        if (exits.EntranceShip is { } ship)
            yield return exits.StartRoutine(ship.Animations.ComeIn(from, Seconds));
        exits.Open();
    }

    /// <summary>The first egg is in its nest. It hatches by itself, at once when its countdown was faster than its flight.</summary>
    public void PrepareForTutorialSequence(Egg tutorialEgg)
    {
        tutorialEgg.ToggleInteraction(false);
        isTutorialEggPresent = true;
        if (tutorialEgg.IsReadyToHatch)
            BeginTutorialEggHatching(tutorialEgg);
        else
            tutorialEgg.OnReady.Add(() => BeginTutorialEggHatching(tutorialEgg));
    }

    public void BeginTutorialEggHatching(Egg tutorialEgg)
    {
        if (!isTutorialEggPresent)
            return;
        TutorialFunnel.Track("17_HatchingTutorialEgg");
        tutorialEgg.StartTutorialEggHatching();
    }

    /// <summary>The first meal costs nothing, and the player is shown how to give it.</summary>
    public void DisableFoodAdLocksForTutorial()
    {
        UIHomeCanvas.DisableFoodAdLocks();
        Get<FirstVisitHints>()?.ShowFeeding();
    }

    /// <summary>Nothing is left to do but to begin the first house, and nobody is too poor for that.</summary>
    public void ShowTutorialHouseHint(Home? home)
    {
        if (home is not TutorialFunnelHome first)
            return;
        Hold.UntilGone(this, Control.Creature);
        if (Wallet.Instance is { } wallet)
            wallet.AddDiamonds(Math.Max(0, first.Upgrade.Price - wallet.DiamondBalance));
        first.OfferToNewPlayer();
    }

    /// <summary>The house is under way. Meanwhile the player learns where to see who lives on the island.</summary>
    public void ShowTutorialHatcheryButtonHint()
    {
        TutorialFunnel.Track("18_TeachingHactcheryButton");
        HomeCaretaker.DisableHomeInteraction();
        UIButtonsController.ShowHatcheryButtonHint();
        StartRoutine(ShowWayOutOfBoard());
    }

    IEnumerator<Wait?> ShowWayOutOfBoard()
    {
        yield return Wait.Until(static () => HatcheryBoardController.Instance is { IsOpened: true });
        Get<FirstVisitHints>()?.ShowWayOut(HatcheryBoardController.Instance!.QuitButton.Owner);
    }

    /// <summary>The board was closed. Whoever has never been at sea is shown the way to the ship then, and the first visit is over.</summary>
    public static void FinishTutorialSequence()
    {
        if (TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.HubToExplotation))
            return;
        TutorialFunnel.Track("20_LearnedHatcheryButton");
        Character.Instance?.Collider.Enabled = true;
        TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.Hub);
        if (TutorialHubPath.Instance is { } path)
        {
            path.ShowPath();
            // Nothing draws the eye from the way to the ship.
            UIButtonsController.HideFor(path);
        }
        UIHomeCanvas.HideAllFoods();
        Instance?.LeadToShip();
    }

    void LeadToShip()
    {
        Exits.Owner.Add(new ShipHint { Ship = Exits.EntranceShip });
        DestroyObject();
    }
}

/// <summary>Shows a new player the ship when he doesn't find aboard.</summary>
public sealed class ShipHint : UIHintable
{
    /// <summary>Seconds before the hand is taken out, and before each time that it shows.</summary>
    const float Patience = 5;

    /// <summary>Another hand may have something to show meanwhile.</summary>
    static bool IsBusy => Hold.Keeps(Control.Creature);

    public Ship? Ship { get => field.OrNull(); init; }

    protected override void OnStarted()
    {
        var showing = StartRoutine(Show());
        TriggerAreaSceneLoader.OnLeavingIsland.Add(() =>
        {
            StopRoutine(showing);
            DestroyHint();
        });
    }

    IEnumerator<Wait?> Show()
    {
        while (Ship is { } ship)
        {
            yield return Wait.Until(static () => !IsBusy);
            yield return Yielder.Wait(Patience);
            if (IsBusy)
                continue;
            InitializeHint();
            PlayHintTap(ship.Animations.TravellersHandle, Patience);
            yield return Wait.Until(static () => IsBusy);
            DestroyHint();
        }
    }
}

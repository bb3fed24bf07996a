using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Leads a new player through the first visit of the home island. It exists only until that visit is over.</summary>
public sealed class FirstTimeVisitBehaviour : Singleton<FirstTimeVisitBehaviour>
{
    Vector3 initialPosition;
    bool isTutorialEggPresent;

    /// <summary>From the dock to the point out at sea where ships appear.</summary>
    public static readonly Vector3 FarOut = new(45, 0, 0);

    public required Character Visitor { get; init; }

    /// <summary>The ways off the island, closed until the visit is over.</summary>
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
        // The HUD's buttons stay away until the visit is over, but for the one that it teaches.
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
            // The first free nest is the one that the egg will take.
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

    /// <summary>Where the creature goes when the game was closed during the visit, and the lesson that comes next there; null when all are done.</summary>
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

    // The routine runs on the ship, which sails on even when the visit ends before.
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

    /// <summary>Ends the visit: the island's own ship comes to the dock, and the exits open.</summary>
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

    /// <summary>Called when the first egg lies in its nest. Its hatching begins by itself when its countdown is over, which may be the case already.</summary>
    public void PrepareForTutorialSequence(Egg tutorialEgg)
    {
        isTutorialEggPresent = true;
        if (tutorialEgg.IsReadyToHatch)
        {
            tutorialEgg.EnableInteraction();
            BeginTutorialEggHatching(tutorialEgg);
        }
        else
        {
            tutorialEgg.ToggleInteraction(false);
            tutorialEgg.OnReady.Add(() => BeginTutorialEggHatching(tutorialEgg));
        }
    }

    public void BeginTutorialEggHatching(Egg tutorialEgg)
    {
        if (!isTutorialEggPresent)
            return;
        TutorialFunnel.Track("17_HatchingTutorialEgg");
        tutorialEgg.StartTutorialEggHatching();
    }

    /// <summary>Takes the ad locks off the foods for the first meal, and shows the player how to give it.</summary>
    public void DisableFoodAdLocksForTutorial()
    {
        UIHomeCanvas.DisableFoodAdLocks();
        Get<FirstVisitHints>()?.ShowFeeding();
    }

    /// <summary>Leaves the player nothing to do but to begin the first house, and gives him the diamonds that he lacks for it.</summary>
    public void ShowTutorialHouseHint(Home? home)
    {
        if (home is not TutorialFunnelHome first)
            return;
        Hold.UntilGone(this, Control.Creature);
        if (Wallet.Instance is { } wallet)
            wallet.AddDiamonds(Math.Max(0, first.Upgrade.Price - wallet.DiamondBalance));
        first.OfferToNewPlayer();
    }

    /// <summary>Called while the first house is being built: points at the button of the hatchery board, which shows who lives on the island.</summary>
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

    /// <summary>Called when the hatchery board closes. For a player who has never been at sea, it ends the first visit and shows the way to the ship.</summary>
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
            // The HUD's buttons would distract the player from the way to the ship.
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

/// <summary>Points a hand at the ship when a new player doesn't go aboard by himself.</summary>
public sealed class ShipHint : UIHintable
{
    /// <summary>Seconds before the hand is taken out, and before each time that it shows.</summary>
    const float Patience = 5;

    /// <summary>True while a sequence holds the creature; it may show a hand of its own.</summary>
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

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The first visit of the home island, as long as it lasts: the ship brings the creature and turns back.</summary>
public sealed class FirstTimeVisitBehaviour : Singleton<FirstTimeVisitBehaviour>
{
    Vector3 initialPosition, initialScale;
    bool isTutorialEggPresent;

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

    protected override void OnDestroyed()
    {
        Exits.Enabled = true;
        base.OnDestroyed();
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
            Visitor.GoToPosition((EggHatchManager.Instance?.PeekFirstPosition() ?? Visitor.Position) + new Vector3(3, 0, 1));
        }
        else
        {
            Visitor.BeNoticed();
            TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.Hub);
        }
    }

    public Routine StartSailing()
    {
        (initialPosition, initialScale) = (ArrivingShip.Place.Position, ArrivingShip.Place.LocalScale);
        SoundInterface.PlaySoundOneShot(ActionSounds.SwimFromTutorialToHome);
        return Sail(ArrivePos);
    }

    Routine Sail(Vector3 target) => ArrivingShip.SwimToPosition(target, TimeToArrive);

    // The ship goes on even when the visit is over before.
    public void TurnAroundAndSailAway() => ArrivingShip.StartRoutine(SailAway());

    IEnumerator<Wait?> SailAway()
    {
        var turned = initialScale * new Vector3(-1, 1, 1);
        yield return ArrivingShip.Owner.TweenScale(initialScale * .8f, .2f).Ease(Ease.InQuad);
        yield return ArrivingShip.Owner.TweenScale(turned, .2f).Ease(Ease.OutQuad);
        yield return Sail(initialPosition);
        ArrivingShip.Owner.TweenScale(0, .1f);
        if (TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Hub))
            DestroyObject();
    }

    public void DestroyObject() => DestroyInstance(instantClear: true);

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
        if (isTutorialEggPresent)
            tutorialEgg.StartTutorialEggHatching();
    }

    /// <summary>The first meal costs nothing, and the player is shown how to give it.</summary>
    public void DisableFoodAdLocksForTutorial()
    {
        UIHomeCanvas.DisableFoodAdLocks();
        Get<FirstVisitHints>()?.ShowFeeding();
    }

    /// <summary>Nothing is left to do but to begin the first house.</summary>
    public void ShowTutorialHouseHint(Home? home)
    {
        Hold.UntilGone(this, Control.Creature);
        home?.OfferToNewPlayer();
    }

    /// <summary>The first house is under way: the visit is over, and the island belongs to the player.</summary>
    public void FinishTutorialSequence()
    {
        TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.Hub);
        Character.Instance?.Collider.Enabled = true;
        TutorialHubPath.Instance?.ShowPath();
        DestroyObject();
    }
}

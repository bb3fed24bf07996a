using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public enum IslandEggState { Disabled = 0, Hostage = 1, WaitingForClick = 2, Transporting = 3 }

/// <summary>An egg that was found on an island. It sits in a cage until somebody frees it, and rides home in the creature's basket.</summary>
public sealed class IslandEgg : RescuedEgg
{
    /// <summary>Seconds that it throws itself against the bars until they fly.</summary>
    const float CageHolds = .8f;

    /// <summary>The creature must be this near for a tap on the cage.</summary>
    const float MinClickDistanceCharacter = 10;

    public IslandEggState CurrentState { get; private set; }

    /// <summary>Raised when the egg is in the basket's record, and the player can't lose it any more.</summary>
    public readonly Signal OnRescueComplete = new(once: true);
    public readonly Signal OnClick = new(once: true);

    bool HearsTaps => CurrentState == IslandEggState.WaitingForClick
        && Player.Creature is { } creature && Vector3.Distance(creature.Place.Position, Place.Position) <= MinClickDistanceCharacter;

    public void InitializeRescue() => ChangeState(IslandEggState.Hostage);

    [Asleep]
    public void WaitForUserClick(Action onClick)
    {
        OnClick.Add(onClick);
        ChangeState(IslandEggState.WaitingForClick);
    }

    public void AssignToCharacter(Action onComplete)
    {
        OnRescueComplete.Add(onComplete);
        AcceptClick();
    }

    public void ChangeState(IslandEggState state)
    {
        CurrentState = state;
        if (state is IslandEggState.Hostage or IslandEggState.WaitingForClick)
            Animations.PlayCaged(null, loop: true, resumeLoop: false);
    }

    public override void OnPointerDown(PointerEvent finger)
    {
        if (HearsTaps)
            Hold.WhilePressed(this);
    }

    public override void OnPointerClick(PointerEvent finger)
    {
        if (HearsTaps)
            AcceptClick();
    }

    public void AcceptClick()
    {
        OnClick.Raise();
        ChangeState(IslandEggState.Transporting);
        Get<Collider>()?.Enabled = false;
        StartRoutine(ComeAlong());
    }

    /// <summary>The bars fly, the egg runs to the creature, and in one leap it's in the basket.</summary>
    IEnumerator<Wait?> ComeAlong()
    {
        using var hold = new Hold(this, Control.Creature | Control.Buttons);
        using var look = CameraController.Instance?.LookAt(Owner, ZoomFactors.Medium);
        var escaped = new Callback();
        Animations.PlayEscape(escaped.Call, loop: false, resumeLoop: false);
        yield return Yielder.Wait(CageHolds);
        BrokenCage.Burst(Place.Position);
        yield return escaped;

        var (basket, isVisible) = CompleteRescue();
        yield return RunTo(Character.Instance!.Position);
        yield return LeapInto(basket);
        InitializeInBag();
        Get<SkeletonView>()?.Enabled = isVisible;
        Character.AnimateItemAddToBackpack();
        SoundInterface.PlaySoundOneShot(ActionSounds.CharacterLandsToTheBoat, Owner);
        yield return Yielder.Wait(Character.Instance.CharacterAnimations.PlayCool(playSound: false));
        PortalController.ShowTutorialHint();
        if (!isVisible)
            Owner.Destroy();
    }

    /// <summary>Puts it into the basket's record.</summary>
    /// <returns>Where it will sit, and whether there is room to see it.</returns>
    (SceneObject Basket, bool IsVisible) CompleteRescue()
    {
        var place = (Owner, false);
        Character.AddItemToBag(this, (slot, isFree) => place = (slot, isFree));
        Character.Instance!.Save(true);
        OnRescueComplete.Raise();
        return place;
    }
}

public sealed class IslandEggTemplate : Template
{
    public override string Name => "IslandEgg";

    public override void Compose(SceneObject root)
    {
        root.Add(new SkeletonView { Skeleton = "egg" });
        var shadow = root.Add(new ShadowView { Size = new(2.6f, 1.2f) });
        root.Add(new IslandEgg { Animations = root.Add(new EggAnimations()), Shadow = shadow });
    }
}

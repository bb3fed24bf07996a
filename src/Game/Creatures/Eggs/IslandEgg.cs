using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public enum IslandEggState { Disabled = 0, Hostage = 1, WaitingForClick = 2, Transporting = 3 }

/// <summary>An egg that was found on an island. It sits in a cage until the player frees it, and rides home in the creature's basket.</summary>
public sealed class IslandEgg : RescuedEgg
{
    /// <summary>A tap on the cage counts only if the creature is as near as this, in units.</summary>
    [Asleep]
    const float MinClickDistanceCharacter = 10;

    public IslandEggState CurrentState { get; private set; }

    /// <summary>Raised when the egg is in the basket's record, and the player can't lose it any more.</summary>
    public readonly Signal OnRescueComplete = new(once: true);
    public readonly Signal OnClick = new(once: true);

    [Asleep]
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

    [Asleep]
    public override void OnPointerDown(PointerEvent finger)
    {
        if (HearsTaps)
            Hold.WhilePressed(this);
    }

    [Asleep]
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
        yield return StartRoutine(BreakCage());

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

    /// <summary>Puts the egg into the basket's record.</summary>
    /// <returns>The slot where the egg will sit, and whether there is room to show it.</returns>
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

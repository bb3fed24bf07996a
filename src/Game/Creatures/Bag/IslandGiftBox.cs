using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A gift box won on an island; it goes straight into the creature's bag.</summary>
public sealed class IslandGiftBox : PortableItem
{
    Vector3 initScale;
    bool isCollected, isPlayingInBag;
    IslandGiftData? currentData;

    public required GiftBoxAnimations Animations { get; init; }

    /// <summary>True if the box leaps out of a chest at once. No time is left then to teach the player the way home, so his next find brings that lesson.</summary>
    public bool ComesFromChest { get; init; }
    public override PortableItemTypes ItemType => PortableItemTypes.GiftBox;

    public IslandGiftData Data
    {
        get => currentData ??= new();
        set => currentData = value;
    }

    public string Skin { get => Animations.Skin; set => Animations.Skin = value; }

    /// <summary>Called once when the box has been collected.</summary>
    public readonly Signal OnCollected = new(once: true);

    protected override void OnCreated()
    {
        initScale = Place.LocalScale;
        Place.LocalScale = Vector3.Zero;
    }

    public void InitializeToBeCollected(Action onCollected)
    {
        if (currentData is null)
        {
            Log.Error("GiftBox data was not assigned to IslandGiftBox! Destroying", this);
            Owner.Destroy();
            return;
        }
        OnCollected.Only(onCollected);
        Collect();
    }

    public void Collect()
    {
        isCollected = true;
        Character.AddItemToBag(this, (slot, isFree) => StartRoutine(ComeAlong(slot, isFree)));
        // The box itself is saved before the listeners save that it was found, so that it can't get lost in between.
        Character.Instance?.ItemsBag.SaveItems();
        OnCollected.Raise();
    }

    /// <summary>Comes up where it was won, and leaps into the basket.</summary>
    IEnumerator<Wait?> ComeAlong(SceneObject slot, bool isFree)
    {
        using var hold = new Hold(this, Control.Creature);
        yield return App.Pages.Ready;
        yield return StartRoutine(ComesFromChest ? PopUp() : IslandInitializationSequence());
        yield return Leap(slot);
        AppearInBag(slot, isFree);
    }

    /// <summary>Settles in a slot of the creature's bag, or vanishes if the bag has no slot left to show it in.</summary>
    public void AppearInBag(SceneObject slot, bool isVisible)
    {
        Effects.Burst.PlayOnce(null, Place.Position);
        Character.AnimateItemAddToBackpack();
        if (isVisible)
        {
            Owner.SetParent(slot);
            InitializeInBag();
        }
        if (!ComesFromChest)
            PortalController.ShowTutorialHint();
        if (!isVisible)
            Owner.Destroy();
    }

    IEnumerator<Wait?> PopUp()
    {
        const float Seconds = .35f, Height = 3, Size = .7f;
        Owner.TweenScale(initScale * Size, Seconds).Ease(Ease.OutBack);
        Owner.TweenMove(Place.Position + Vector3.UnitY * Height, Seconds).Ease(Ease.OutCubic);
        yield return Yielder.Wait(Seconds);
    }

    Wait Leap(SceneObject slot)
    {
        const float Seconds = .6f, Height = 4;
        var from = Place.Position;
        SoundInterface.PlaySoundOneShot(ActionSounds.CharacterJump, Owner);
        Owner.TweenScale(slot.Place.WorldScale, Seconds);
        Owner.TweenValue(0, 1, Seconds, share => Place.Position = MathHelper.Parabola(from, slot.Place.Position, Height, share));
        return Yielder.Wait(Seconds);
    }

    public override void InitializeInBag()
    {
        base.InitializeInBag();
        Animations.ResetRotation();
        Animations.PlayAnimationLoop(GiftBoxAnimation.CarryingIdle);
        isCollected = true;
        if (Character.Instance is not { } character)
            return;
        character.OnCharacterMoved.Add(PlayAnimationInBagActive);
        character.OnCharacterStopped.Add(PlayAnimationInBagIdle);
        character.OnCharacterInPosition.Add(PlayAnimationInBagIdle);
    }

    public void PlayAnimationInBagActive()
    {
        if (isPlayingInBag)
            return;
        isPlayingInBag = true;
        Animations.PlayAnimationOneShot(GiftBoxAnimation.CarryingWalking, () => isPlayingInBag = false);
    }

    public void PlayAnimationInBagIdle()
    {
        isPlayingInBag = false;
        Animations.PlayAnimationLoop(GiftBoxAnimation.CarryingIdle);
    }

    public override void OnPointerDown(PointerEvent finger)
    {
        if (!isCollected)
            Hold.WhilePressed(this);
    }

    public override void OnPointerClick(PointerEvent finger)
    {
        if (!isCollected)
            Collect();
    }

    /// <summary>Comes up on the ground and waits there.</summary>
    public IEnumerator<Wait?> IslandInitializationSequence()
    {
        const float AppearDuration = .6f;
        yield return Yielder.Wait(1);
        Animations.PlayAnimationLoop(GiftBoxAnimation.WaitingToBeCollected);
        Owner.TweenScale(initScale, AppearDuration).Ease(Ease.OutBack);
        yield return Yielder.Wait(AppearDuration / 2);
        Effects.Sparkle.PlayOnce(null, Place.Position);
        yield return Yielder.Wait(AppearDuration);
    }
}

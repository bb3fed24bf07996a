using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The bottle that is dragged to the first baby.</summary>
public sealed class TutorialBottle : Component, IPointerDown, IPointerUp, IUpdate
{
    const float ShowHideDuration = .2f, PulseSeconds = .5f, PulseSize = 1.1f, DrunkSize = .3f;

    Vector3 initialPosition, offset;
    PointerEvent? held;
    bool touchEnabled;

    public readonly Signal OnTouched = new();

    /// <summary>Raised with the place where the bottle was let go.</summary>
    public readonly Signal<Vector3> OnBottleReleased = new();

    protected override void OnCreated()
    {
        initialPosition = Place.Position;
        Place.LocalScale = Vector3.Zero;
        Owner.TweenScale(1, ShowHideDuration).Ease(Ease.OutBack).OnComplete(() =>
        {
            touchEnabled = true;
            Owner.TweenScale(PulseSize, PulseSeconds).Ease(Ease.InOutCubic).PingPong();
        });
    }

    public void OnPointerDown(PointerEvent finger)
    {
        if (!touchEnabled)
            return;
        held = finger;
        offset = UnderFinger(finger) - Place.Position;
        Owner.CancelTweens();
        Owner.TweenScale(PulseSize, ShowHideDuration).Ease(Ease.InOutCubic);
        SoundInterface.PlaySoundOneShot(ActionSounds.TutorialFingerTap, Owner);
        OnTouched.Raise();
    }

    // Also called for a finger that went down before the bottle had its full size.
    public void OnPointerUp(PointerEvent finger)
    {
        held = null;
        OnBottleReleased.Raise(Place.Position);
    }

    public void Update()
    {
        if (held is not null)
            Place.Position = UnderFinger(held) - offset;
    }

    /// <summary>The place under the finger that is as far away as where the bottle lay.</summary>
    Vector3 UnderFinger(PointerEvent finger) => Camera.Main is { } camera
        ? camera.ScreenToRay(finger.Position).At(Vector3.Distance(camera.Place.Position, initialPosition))
        : Place.Position;

    public void DisableTweensAndTouch()
    {
        Owner.CancelTweens();
        (touchEnabled, held) = (false, null);
    }

    public void FlyToInitialPosition() => Owner.TweenMove(initialPosition, ShowHideDuration);

    /// <summary>Lets the bottle fly to the baby's mouth. The wait is over when it is there.</summary>
    public Wait FlyTo(Vector3 mouth)
    {
        DisableTweensAndTouch();
        Owner.TweenScale(Place.LocalScale * DrunkSize, ShowHideDuration);
        Owner.TweenMove(mouth, ShowHideDuration);
        return Yielder.Wait(ShowHideDuration);
    }
}

public sealed class TutorialBottleTemplate : Template
{
    public override string Name => "Bottle";

    public override void Compose(SceneObject root)
    {
        var picture = root.App.Resources.Sprite("ui/food-bottle").Centred();
        root.Add(new SpriteView { Sprite = picture, SortingLayer = SortingLayers.Above });
        root.Add(new SphereCollider { Radius = picture.Size.Y / 2 / SpriteView.PixelsPerUnit, IsTrigger = true });
        root.Add(new TutorialBottle());
    }
}

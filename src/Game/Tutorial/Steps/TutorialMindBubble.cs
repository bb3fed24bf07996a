/*
 * Shows a picture in a cloud that pops up, pulses and shrinks away, all by tweening the scale of
 * its own object. The template builds the cloud with its icon and a sphere that takes the taps. A
 * caller picks a picture with one of the Set methods and calls Show, then Hide, unless Show was
 * given a time.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A thought bubble on the first island, over the baby or the crabs.</summary>
public sealed class TutorialMindBubble : Component, IPointerClick
{
    const float ShowHideDuration = .5f, PulseSeconds = .5f, PulseSize = 1.1f;

    DelayedCall? hiding;

    public required SpriteView Icon { get; init; }

    public readonly Signal OnClicked = new();

    /// <summary>
    /// At scale zero the bubble can't be seen until Show lets it grow.
    /// </summary>
    protected override void OnCreated() => Place.LocalScale = Vector3.Zero;

    public void SetLove() => Set("tutorial/love");
    public void SetHungry() => Set("tutorial/hungry");
    public void SetGrow() => Set("ui/icon-grow");
    public void SetFaceHint() => Set("tutorial/face-hint");

    void Set(string picture) => Icon.Sprite = App.Resources.Sprite(picture);

    /// <param name="hideAfter">Seconds; without them it stays.</param>
    public void Show(float? hideAfter = null)
    {
        Stop();
        // The growth and the pulse tween the same scale, so the pulse may start only when the
        // growth has ended.
        Owner.TweenScale(1, ShowHideDuration).Ease(Ease.OutBack).OnComplete(() => Owner.TweenScale(PulseSize, PulseSeconds).Ease(Ease.InOutSine).PingPong());
        if (hideAfter is { } seconds)
            hiding = CallLater(seconds, () => Hide());
    }

    public void Hide(bool destroyAfterHide = false)
    {
        Stop();
        var tween = Owner.TweenScale(0, ShowHideDuration);
        if (destroyAfterHide)
            tween.OnComplete(() => Owner.Destroy());
    }

    /// <summary>
    /// Drops the pending hide as well as the tweens. After Show(3) and, two seconds later, Show(),
    /// the bubble stays: the hide due one second later is cancelled.
    /// </summary>
    void Stop()
    {
        hiding?.Cancel();
        Owner.CancelTweens();
    }

    public void OnPointerClick(PointerEvent finger)
    {
        Effects.Burst.PlayOnce(null, finger.WorldPoint, .5f);
        SoundInterface.PlaySoundOneShot(ActionSounds.TutorialFingerTap, Owner);
        OnClicked.Raise();
    }
}

public sealed class TutorialMindBubbleTemplate : Template
{
    const float Reach = 1.3f, Size = .6f;

    /// <summary>The cloud lies over the end of its tail, and the icon in the middle of the cloud.</summary>
    static readonly Vector3 CloudPlace = new(1.1f, 1.1f, 0), IconPlace = new(.1f, .45f, -.1f);

    public override string Name => "Thought";

    public override void Compose(SceneObject root)
    {
        // The sphere lies round the cloud, but belongs to the root, where the component that
        // answers the tap is.
        root.Add(new SphereCollider { Radius = Reach, Centre = CloudPlace, IsTrigger = true });
        var cloud = root.AddChild("Cloud", CloudPlace);
        cloud.Place.LocalScale = new(Size);
        cloud.Add(new SpriteView { Sprite = root.App.Resources.Sprite("ui/bubble-thought"), SortingLayer = SortingLayers.Above });
        var icon = cloud.AddChild("Icon", IconPlace);
        root.Add(new TutorialMindBubble { Icon = icon.Add(new SpriteView { SortingLayer = SortingLayers.Above, Order = 1 }) });
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A ring of lights on the ground that notices the creature of the first island.</summary>
public sealed class TutorialActiveArea : Component, ITriggerEnter, ITriggerExit
{
    const float Breath = .82f, BreathSeconds = .7f;

    public required ParticleView Particles { get; init; }

    /// <summary>The picture of the ring on the ground. It grows and shrinks as long as the step waits for the creature.</summary>
    public required SceneObject Ring { get; init; }
    public required SphereCollider SphereCollider { get; init; }

    /// <summary>Catches taps on the thing that the ring belongs to, and sends the creature into the ring.</summary>
    public SceneObject? Front { get => field.OrNull(); init; }

    public readonly Signal<TutorialCharacter> OnCharacterEnteredArea = new();
    public readonly Signal OnCharacterExitedArea = new();

    /// <summary>Raised when the creature ends a walk in the ring or begins to throw there, and when the ring appears around the standing creature.</summary>
    public readonly Signal OnCharacterStoppedInArea = new();

    public Vector3 Position => Place.Position;
    public float Radius => SphereCollider.Radius;

    protected override void OnCreated() => Show(false);

    void Show(bool isShown)
    {
        Ring.SetActive(isShown);
        Front?.SetActive(isShown);
    }

    public void Play()
    {
        Particles.Play();
        Show(true);
        Ring.TweenScale(Ring.Place.LocalScale * Breath, BreathSeconds).Ease(Ease.InOutSine).PingPong();
    }

    public void Stop()
    {
        Particles.Stop();
        Ring.CancelTweens();
        Show(false);
    }

    public void OnTriggerEnter(Collider other)
    {
        if (other.Owner.Get<TutorialCharacter>() is not { } character)
            return;
        character.OnCharacterStopped.Add(NoticeStop);
        OnCharacterEnteredArea.Raise(character);
        // The ring may appear around a creature that stands there already.
        if (character.CurrentState == TutorialCharacter.State.IDLE)
            OnCharacterStoppedInArea.Raise();
    }

    public void OnTriggerExit(Collider other)
    {
        if (other.Owner.Get<TutorialCharacter>() is not { } character)
            return;
        character.OnCharacterStopped.Remove(NoticeStop);
        OnCharacterExitedArea.Raise();
    }

    void NoticeStop() => OnCharacterStoppedInArea.Raise();
}

/// <summary>Catches taps on a thing, and sends the creature to a place in front of that thing.</summary>
public sealed class TutorialInvitation : Component, IPointerDown
{
    public required Vector3 Goal { get; init; }

    public void OnPointerDown(PointerEvent finger) => TutorialActivities.Instance?.Character.GoTo(Goal);
}

public sealed class TutorialAreaTemplate : Template
{
    /// <summary>Units; large enough for a tap that misses the ring's middle.</summary>
    const float UsualRadius = 2.5f;

    public override string Name => "Area";

    public required Vector3 Position { get; init; }
    public float Radius { get; init; } = UsualRadius;

    /// <summary>Width and height of what stands at the step's place, if a tap on it leads here.</summary>
    public Vector2? Front { get; init; }

    public override void Compose(SceneObject root)
    {
        root.Place.Position = Position;
        // The ground below takes the taps.
        root.Layer = ObjectLayers.Area;
        var ring = root.AddChild("Ring");
        var picture = root.App.Resources.Sprite("effects/ring");
        ring.Place.LocalScale = new(2 * Radius / picture.Size.X * SpriteView.PixelsPerUnit);
        ring.Add(new SpriteView { Sprite = picture, IsFlat = true, SortingLayer = SortingLayers.Flat, Order = 12, Tint = Tint.Hex("fff6c2") });
        root.Add(new TutorialActiveArea
        {
            Ring = ring,
            Front = Front is { } size ? AddFront(root.Parent!, size) : null,
            SphereCollider = root.Add(new SphereCollider { Radius = Radius, IsTrigger = true }),
            Particles = root.Add(new ParticleView { Style = Effects.Ring with { Area = new(Radius, 0, Radius), Size = (.35f, .8f) } }),
        });
    }

    SceneObject AddFront(SceneObject step, Vector2 size)
    {
        const float BeforeAll = -1.5f;
        var front = step.AddChild("Front", new(0, size.Y / 2, BeforeAll));
        front.Add(new BoxCollider { Size = new(size, 1), IsTrigger = true });
        front.Add(new TutorialInvitation { Goal = Position });
        return front;
    }
}

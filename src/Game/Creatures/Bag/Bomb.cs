using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something that a bomb blows away.</summary>
public interface IBombTarget;

/// <summary>A bomb: the creature carries it in its bag, and throws it at rocks that are in its way.</summary>
public sealed class Bomb : PortableItem, ILateUpdate
{
    /// <summary>How high a bomb flies, as a share of its way, and its greatest height in units.</summary>
    const float DistanceHeightMultiplier = .2f, MaxDistanceFromGround = 8;

    /// <summary>In units a second.</summary>
    const float Velocity = 25;

    /// <summary>Its shadow's size when it is at its highest.</summary>
    const float SmallestShadow = .1f;

    bool isTravelling;

    public ParticleStyle? ExplodeParticles { get; init; }

    /// <summary>Tells when the bomb flies into something.</summary>
    public ColliderEvents? ColEvents { get => field.OrNull(); init; }
    public SceneObject? BombShadow { get => field.OrNull(); init; }

    public override PortableItemTypes ItemType => PortableItemTypes.Bomb;

    public readonly Signal OnBombExploded = new(once: true);

    /// <summary>It flies to a place in an arc, and explodes when it meets its target.</summary>
    public void Throw(Vector3 targetPos, Action onBombExploded)
    {
        OnBombExploded.Only(onBombExploded);
        SoundInterface.PlaySoundOneShot(ActionSounds.BombThrow, Owner);
        ColEvents?.RegisterTriggerEvent<IBombTarget>(TriggerEvent.TriggerEnter, Explode);
        var distance = Vector3.Distance(Place.Position, targetPos);
        StartRoutine(Leap(targetPos, distance, distance / Velocity));
    }

    IEnumerator<Wait?> Leap(Vector3 target, float distance, float seconds)
    {
        var start = Place.Position.Y;
        isTravelling = true;
        Owner.TweenMoveX(target.X, seconds);
        Owner.TweenMoveZ(target.Z, seconds);
        Owner.TweenMoveY(MathF.Min(start + distance * DistanceHeightMultiplier, MaxDistanceFromGround), seconds / 2).Ease(Ease.OutSine);
        yield return Yielder.Wait(seconds / 2);
        Owner.TweenMoveY(start, seconds / 2).Ease(Ease.InSine);
        yield return Yielder.Wait(seconds / 2);
        isTravelling = false;
    }

    public void LateUpdate()
    {
        if (!isTravelling || BombShadow is not { } shadow)
            return;
        var height = Math.Clamp(Place.Position.Y / MaxDistanceFromGround, 0, 1);
        shadow.Place.LocalScale = new(float.Lerp(1, SmallestShadow, height));
        shadow.Place.Position = Place.Position with { Y = 0 };
    }

    /// <summary>Settles in a slot of the creature's bag, or vanishes if the bag has no slot left to show it in.</summary>
    public void AppearInBag(SceneObject slot, bool isVisible)
    {
        Character.AnimateItemAddToBackpack();
        if (!isVisible)
        {
            Owner.Destroy();
            return;
        }
        Owner.SetParent(slot);
        InitializeInBag();
    }

    void Explode()
    {
        EraseTriggerEvents();
        ExplodeParticles?.PlayOnce(null, Place.Position);
        OnBombExploded.Raise();
        Owner.Destroy();
    }

    public void EraseTriggerEvents() => ColEvents?.ClearEvents();
}

public sealed class BombTemplate : Template
{
    public override string Name => "Bomb";

    public override void Compose(SceneObject root)
    {
        root.Add(new SpriteView { Sprite = root.App.Resources.Sprite("world/bomb") });
        root.Add(new Bomb());
    }
}

/// <summary>A bomb that can be thrown.</summary>
public sealed class ThrownBombTemplate : Template
{
    const float Radius = .6f;

    public override string Name => "Thrown bomb";

    public override void Compose(SceneObject root)
    {
        root.Add(new SpriteView { Sprite = root.App.Resources.Sprite("world/bomb") });
        root.Add(new SphereCollider { Radius = Radius, Centre = new(0, Radius, 0), IsTrigger = true });
        root.Add(new Body());
        var shadow = root.AddChild("Shadow");
        shadow.Add(new ShadowView { Size = new(1.4f, .7f) });
        root.Add(new Bomb { ColEvents = root.Add(new ColliderEvents()), BombShadow = shadow, ExplodeParticles = Effects.Puff });
    }
}

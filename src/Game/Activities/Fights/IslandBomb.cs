using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A bomb that a raccoon left behind. It flies to the creature, which catches it into its bag.</summary>
public sealed class IslandBomb : Component
{
    /// <summary>How high it flies, as a share of the way.</summary>
    const float DistanceHeightMultiplier = .6f;
    const float TimeToReachTarget = 1.25f;

    /// <summary>The bomb is caught after this share of its flight, which would end this many units behind the creature.</summary>
    const float CaughtAfter = .85f, BehindCreature = 2;

    public readonly Signal OnBombCollected = new(once: true);

    public void InitializeBomb(Action onCollect, Vector3 startPosition)
    {
        OnBombCollected.Add(onCollect);
        Place.Position = startPosition;
        Effects.Sparkle.PlayOnce(Owner, startPosition);
        StartRoutine(FlyTo(Character.Instance!.Position));
    }

    IEnumerator<Wait?> FlyTo(Vector3 creature)
    {
        using var hold = new Hold(this, Control.Creature);
        using var look = CameraController.Instance?.LookAt(Owner, ZoomFactors.Medium);
        var (start, end) = (Place.Position, creature + Character.Direction(Place.Position, creature) * BehindCreature);
        var height = Vector3.Distance(start, end) * DistanceHeightMultiplier;
        Owner.TweenValue(0, 1, TimeToReachTarget, share => Place.Position = MathHelper.Parabola(start, end, height, share));
        yield return Yielder.Wait(TimeToReachTarget * CaughtAfter);
        Get<SpriteView>()?.Enabled = false;
        var bomb = App.World.Spawn(new BombTemplate()).Need<Bomb>();
        var caught = new Callback();
        Character.CatchItemToBag(caught.Call, bomb, bomb.AppearInBag);
        yield return caught;
        OnBombCollected.Raise();
        Owner.Destroy();
    }
}

public sealed class IslandBombTemplate : Template
{
    public override string Name => "BombReward";

    public override void Compose(SceneObject root)
    {
        root.Add(new SpriteView { Sprite = root.App.Resources.Sprite("world/bomb") });
        root.Add(new IslandBomb());
    }
}

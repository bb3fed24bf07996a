using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Scuttles to and fro by the shells on a beach, and digs itself in when the player's creature comes near.</summary>
public sealed class ShoreCrab : Component
{
    const float Size = .34f, Range = 3.5f, Speed = 2.2f, Shyness = 4.5f;

    /// <summary>Seconds that the crab stays in the sand after the creature has gone.</summary>
    const float Caution = 1.5f;
    const float DigSeconds = .25f;

    static readonly string[] Skins = ["4_crab", "4_crab_orange", "4_crab_blue"];

    /// <summary>The parts of its figure that only belong to the game in which crabs are made to laugh.</summary>
    static readonly string[] Signs = ["mood", "tint", "bit-1", "bit-2", "bit-3"];

    Vector3 home;

    public required SkeletonView Figure { get; init; }

    bool IsFrightened => Player.Creature is { } creature && Vector3.Distance(creature.Place.Position, Place.Position) < Shyness;

    /// <summary>Adds a crab for each heap of shells and each piece of driftwood.</summary>
    public static void Release(World world, Map map)
    {
        var count = 0;
        foreach (var thing in map.Scenery)
        {
            if (thing.Kind is not ("shore-shells" or "driftwood"))
                continue;
            var crab = world.Create("Crab");
            (crab.Place.Position, crab.Place.LocalScale) = (thing.Position, new(Size));
            crab.Add(new ShadowView { Size = new(5, 2) });
            crab.Add(new ShoreCrab { Figure = crab.Add(new SkeletonView { Skeleton = "crab", SkinName = Skins[count++ % Skins.Length] }) });
        }
    }

    protected override void OnCreated()
    {
        home = Place.Position;
        foreach (var sign in Signs)
            Figure.Puppet.FixSlot(sign, "none");
        StartRoutine(Live());
    }

    IEnumerator<Wait?> Live()
    {
        while (true)
        {
            Figure.Puppet.Play(0, "Face_Right", true);
            var goal = home + Vector3.UnitX * App.Random.Range(-Range, Range);
            while (Place.Position != goal && !IsFrightened)
            {
                Place.Position = MathHelper.MoveTowards(Place.Position, goal, Speed * Time.Delta);
                yield return null;
            }
            Figure.Puppet.Play(0, "Body_Move_Idle", true);
            var rested = Time.Now + App.Random.Range(.5f, 3);
            yield return Wait.Until(() => Time.Now > rested || IsFrightened);
            if (!IsFrightened)
                continue;
            Owner.TweenScale(0, DigSeconds).Ease(Ease.InBack);
            yield return Wait.Until(() => !IsFrightened);
            yield return Yielder.Wait(Caution);
            Owner.TweenScale(Size, DigSeconds).Ease(Ease.OutBack);
        }
    }
}

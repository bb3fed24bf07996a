using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Flutters from flower to flower.</summary>
public sealed class Butterfly : Component, IUpdate
{
    const string Flowers = "flower";
    const int FlowersForEach = 9;

    /// <summary>Units in a second, and usually the most units to the next flower.</summary>
    const float Speed = 2.4f, Range = 12;

    /// <summary>Units. A butterfly sits no nearer to the player's creature, so as not to be in its face.</summary>
    const float Shyness = 4;

    const float FlightHeight = 3, Bob = .5f, FlapPace = 15, RestPace = 4, Size = 1.25f;

    static readonly Tint[] Colours = [Tint.Hex("ffd257"), Tint.Hex("ff9ec4"), Tint.Hex("a9dcff"), Tint.Hex("d9b8ff")];

    Vector3 from, to;
    float way, flown, rest, flap;

    public required IReadOnlyList<Vector3> Blossoms { get; init; }

    /// <summary>Lets a few fly wherever many flowers stand.</summary>
    public static void Release(World world, Map map)
    {
        List<Vector3> blossoms = [];
        foreach (var thing in map.Scenery)
            if (thing.Kind == Flowers)
                blossoms.Add(thing.Position + new Vector3(0, 2 * thing.Size, 0));
        for (var i = 0; i < blossoms.Count; i += FlowersForEach)
        {
            var butterfly = world.Create("Butterfly");
            butterfly.Place.Position = blossoms[i];
            butterfly.Add(new SpriteView { Sprite = butterfly.App.Resources.Sprite("world/butterfly"), Tint = Colours[i / FlowersForEach % Colours.Length], SetBack = -.5f });
            butterfly.Add(new Butterfly { Blossoms = blossoms });
        }
    }

    protected override void OnCreated()
    {
        from = to = Place.Position;
        rest = App.Random.Range(0, 3f);
    }

    public void Update()
    {
        flap += Time.Delta * (rest > 0 ? RestPace : FlapPace);
        Place.LocalScale = new Vector3(.35f + .65f * MathF.Abs(MathF.Cos(flap)), 1, 1) * Size;
        if (rest > 0)
        {
            rest = IsCrowded(Place.Position) ? 0 : rest - Time.Delta;
            if (rest <= 0)
                FlyOn();
            return;
        }
        flown = Math.Min(way, flown + Time.Delta * Speed);
        var share = Ease.InOutSine.At(flown / way);
        // The next flower may be the one on which it sits. On so short a way it stays low, or it would leap.
        var height = Math.Min(way, FlightHeight / 2) + Bob * MathF.Sin(flown * 3);
        Place.Position = Vector3.Lerp(from, to, share) + Vector3.UnitY * (MathF.Sin(share * MathF.PI) * height);
        if (flown >= way)
            rest = App.Random.Range(1.5f, 5);
    }

    static bool IsCrowded(Vector3 blossom) =>
        Player.Creature is { } creature && Vector3.DistanceSquared(blossom, creature.Place.Position) < Shyness * Shyness;

    void FlyOn()
    {
        (from, flown) = (Place.Position, 0);
        // Some tries are enough: with no other flower near it flies far for once.
        for (var i = 0; i < 12; i++)
        {
            to = App.Random.Pick(Blossoms);
            if (to != from && Vector3.DistanceSquared(from, to) < Range * Range && !IsCrowded(to))
                break;
        }
        way = Math.Max(.1f, Vector3.Distance(from, to));
    }
}

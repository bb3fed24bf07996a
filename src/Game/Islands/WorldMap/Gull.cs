using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A gull that crosses the sea map, calls when it is tapped, and comes back after a while.</summary>
public sealed class Gull : Component, IUpdate, IPointerDown
{
    /// <summary>Units in a second.</summary>
    const float Speed = 3.2f;

    /// <summary>Units from the middle of the map to where the gull is out of sight.</summary>
    const float FarOut = 44;
    const float Height = 5, Wave = 1.6f, FlapPace = 9;

    float flown;

    /// <summary>Where it flies, as z; its flight curves around that.</summary>
    public required float Lane { get; init; }

    /// <summary>Lets three gulls fly: two that keep together, and one that goes the other way.</summary>
    public static void Release(World world)
    {
        Add(world, -8, 0, 1, 1);
        Add(world, -9.6f, -3.4f, 1, .8f);
        Add(world, 4, 30, -1, .9f);
    }

    static void Add(World world, float lane, float flown, int side, float size)
    {
        var gull = world.Create("Gull");
        gull.Place.LocalScale = new(size * side, size, size);
        // Over the islands, but behind their white price tags.
        gull.Add(new SpriteView { Sprite = gull.App.Resources.Sprite("sea/gull"), SetBack = -FarOut });
        gull.Add(new ShadowView { Size = new(2.4f, .8f) });
        gull.Add(new SphereCollider { Radius = 1.6f, IsTrigger = true });
        gull.Add(new Gull { Lane = lane, flown = flown });
    }

    protected override void OnCreated() => Update();

    public void Update()
    {
        flown = (flown + Speed * Time.Delta) % (2 * FarOut);
        var scale = Place.LocalScale;
        var side = MathF.Sign(scale.X);
        // It flaps for a while, and then lets the wind carry it.
        var wings = MathF.Sin(flown * .5f) > 0 ? MathF.Sin((float)Time.Now * FlapPace) : .6f;
        Place.LocalScale = scale with { Y = MathF.Abs(scale.X) * (.75f + .35f * wings) };
        Place.Position = new(side * (flown - FarOut), Height + .4f * wings, Lane + Wave * MathF.Sin(flown * .13f));
    }

    public void OnPointerDown(PointerEvent finger)
    {
        Effects.Burst.PlayOnce(null, Place.Position, order: 2);
        SoundInterface.PlayCustomSound("shore/Gull", Owner, 1);
    }
}

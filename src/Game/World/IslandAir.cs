using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The air of an island: its light, and what floats in it wherever the player looks.</summary>
public sealed class IslandAir : Component, ILateUpdate
{
    /// <summary>Units that a particle can be nearer to the camera than the middle of the air, or farther from it. Near ones pass by faster when the camera moves.</summary>
    const float Depth = 6;

    /// <summary>Units beyond the edges of the picture to which the air reaches. A particle that leaves it there comes in again from the other side.</summary>
    const float Margin = 1;

    /// <summary>When the camera sees more than ever before, the air grows to this many times what it sees.</summary>
    const float Reserve = 1.1f;

    static readonly ParticleStyle Airborne = new()
    {
        Pictures = [],
        Most = 2000,
        BeginsAnew = true,
        StaysBehind = false,
        Growth = [1],
    };

    static readonly ParticleStyle Leaves = Airborne with
    {
        Pictures = ["effects/leaf"],
        // Long lives, because a leaf that begins anew turns over in one moment, which should seldom be seen.
        Life = (200, 400),
        Direction = new(.5f, -1, 0),
        Speed = (1.2f, 1.8f),
        Size = (.5f, .75f),
        Turn = (0, 360),
        Spin = (-70, 70),
        Tumble = .35f,
        Tints = [Tint.Hex("8fd45a"), Tint.Hex("b9e36a"), Tint.Hex("ffd36a")],
    };

    static readonly ParticleStyle Sand = Airborne with
    {
        Pictures = ["effects/dot", "effects/sparkle"],
        Life = (2, 3.5f),
        Direction = new(1, .03f, 0),
        Spread = .06f,
        Speed = (3, 6),
        Size = (.14f, .34f),
        Alpha = [0, .9f, .6f, 0],
        Tints = [Tint.White, Tint.Hex("fff0bf")],
    };

    static readonly ParticleStyle Snow = Airborne with
    {
        Pictures = ["effects/snowflake", "effects/snowflake", "effects/snowflake", "effects/snowflake", "effects/dot"],
        Direction = new(.25f, -1, 0),
        Spread = .15f,
        Speed = (1.6f, 2.6f),
        Size = (.2f, .46f),
        Turn = (0, 60),
        Spin = (-40, 40),
    };

    static readonly ParticleStyle Stardust = Airborne with
    {
        Pictures = ["effects/sparkle", "effects/star", "effects/dot"],
        Life = (2.5f, 4),
        Spread = 1,
        Speed = (.2f, .7f),
        Size = (.3f, .7f),
        Growth = [0, 1, .45f, 1, .4f, 0],
        Spin = (-30, 30),
        Tints = [Tint.White, Tint.Hex("fff2a8"), Tint.Hex("ffc9e4"), Tint.Hex("d9b8ff")],
    };

    /// <summary>Half the width and height of the air, in units.</summary>
    Vector2 reach;

    public required ParticleView Floating { get; init; }

    /// <summary>Particles in a square unit.</summary>
    public required float Density { get; init; }

    /// <summary>The colour and strength of the light, the style of the floating particles, and how many of them are in a square unit.</summary>
    static (string Light, ParticleStyle Floating, float Density) Of(IslandSetup island) => island.Look switch
    {
        IslandLook.Jungle => ("fff9a838", Leaves, .02f),
        IslandLook.Desert => ("ffdfa838", Sand, .09f),
        IslandLook.Ice => ("b4c4ff38", Snow, .14f),
        IslandLook.Fairytale => ("ffa6dc34", Stardust, .07f),
    };

    public static void Spread(World world, IslandSetup island)
    {
        var (light, floating, density) = Of(island);
        var canvas = world.CreateCanvasObject("Light");
        canvas.Add(new Canvas { SortingOrder = CanvasOrder.Light });
        var haze = canvas.AddChild("Haze");
        haze.Rect.Stretch();
        haze.Add(new Haze { Tint = Tint.Hex(light) });
        var air = world.Create("Air");
        var view = air.Add(new ParticleView { Style = floating, SortingLayer = SortingLayers.Above, Order = -1 });
        air.Add(new IslandAir { Floating = view, Density = density });
    }

    public void LateUpdate()
    {
        if (Camera.Main is not { } camera)
            return;
        var (eye, before) = (camera.Place, Place.Position);
        var distance = -eye.Position.Y / eye.Forward.Y;
        (Place.Position, Place.Rotation) = (eye.Position + eye.Forward * distance, eye.Rotation);
        Cover(camera, distance + Depth);
        // The particles stay where they are over the ground while the camera moves.
        var way = Place.Position - before;
        var passed = new Vector3(Vector3.Dot(way, eye.Right), Vector3.Dot(way, eye.Up), 0);
        foreach (ref var one in Floating.Cloud.Live)
            one.Position = ComeInAgain(one.Position - passed);
    }

    Vector3 ComeInAgain(Vector3 at) => new(at.X - 2 * reach.X * MathF.Round(at.X / (2 * reach.X)), at.Y - 2 * reach.Y * MathF.Round(at.Y / (2 * reach.Y)), at.Z);

    /// <summary>Fills all that the camera sees at this distance. The particles that are there already stay.</summary>
    void Cover(Camera camera, float distance)
    {
        var height = distance * MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2));
        var seen = new Vector2(height * App.Screen.Aspect, height) + new Vector2(Margin);
        if (seen.X <= reach.X && seen.Y <= reach.Y)
            return;
        var (filled, random) = (reach, App.Random);
        reach = Vector2.Max(reach, seen * Reserve);
        var there = Floating.LiveCount;
        Floating.Emit((int)(Density * 4 * reach.X * reach.Y) - there);
        // Chance alone leaves gaps where only few float. These steps spread any number of them evenly.
        var (spot, step) = (new Vector2(random.Value, random.Value), new Vector2(.7549f, .5698f));
        foreach (ref var one in Floating.Cloud.Live[there..])
        {
            do
            {
                spot = new((spot.X + step.X) % 1, (spot.Y + step.Y) % 1);
                one.Position = new((2 * spot - Vector2.One) * reach, random.Range(-Depth, Depth));
            }
            while (MathF.Abs(one.Position.X) < filled.X && MathF.Abs(one.Position.Y) < filled.Y);
            // A particle that moved towards the viewer would in time reach the camera.
            one.Velocity.Z = 0;
            one.Age = one.Life * random.Value;
        }
    }
}

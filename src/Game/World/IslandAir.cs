using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The air of an island: its light, and what floats in it wherever the player looks.</summary>
public sealed class IslandAir : Component, ILateUpdate
{
    /// <summary>Half of the ground that the camera sees, and more to its sides, so that nothing begins in sight when it moves.</summary>
    static readonly Vector3 sight = new(27, 0, 20);

    static readonly ParticleStyle leaves = new()
    {
        Pictures = ["effects/leaf"],
        Rate = 4,
        IsLooping = true,
        Life = (6, 8),
        Area = sight,
        Direction = new(.5f, -1, 0),
        Speed = (1.2f, 1.8f),
        Size = (.5f, .75f),
        Alpha = [0, 1, 1, 1, 0],
        Growth = [1],
        Turn = (0, 360),
        Spin = (-70, 70),
        Tumble = .35f,
        Tints = [Tint.Hex("8fd45a"), Tint.Hex("b9e36a"), Tint.Hex("ffd36a")],
    };

    static readonly ParticleStyle sand = new()
    {
        Pictures = ["effects/dot", "effects/sparkle"],
        Rate = 30,
        IsLooping = true,
        Life = (2, 3.5f),
        Area = sight,
        Direction = new(1, .03f, 0),
        Spread = .06f,
        Speed = (3, 6),
        Size = (.14f, .34f),
        Alpha = [0, .9f, .6f, 0],
        Growth = [1],
        Tints = [Tint.White, Tint.Hex("fff0bf")],
    };

    static readonly ParticleStyle snow = new()
    {
        Pictures = ["effects/snowflake", "effects/snowflake", "effects/snowflake", "effects/snowflake", "effects/dot"],
        Rate = 42,
        Most = 300,
        IsLooping = true,
        Life = (5, 7),
        Area = sight,
        Direction = new(.25f, -1, 0),
        Spread = .15f,
        Speed = (1.6f, 2.6f),
        Size = (.2f, .46f),
        Alpha = [0, 1, 1, 1, 0],
        Growth = [1],
        Turn = (0, 60),
        Spin = (-40, 40),
    };

    static readonly ParticleStyle stardust = new()
    {
        Pictures = ["effects/sparkle", "effects/star", "effects/dot"],
        Rate = 26,
        IsLooping = true,
        Life = (2.5f, 4),
        Area = sight with { Y = 2 },
        Speed = (.2f, .7f),
        Size = (.3f, .7f),
        Growth = [0, 1, .45f, 1, .4f, 0],
        Spin = (-30, 30),
        Tints = [Tint.White, Tint.Hex("fff2a8"), Tint.Hex("ffc9e4"), Tint.Hex("d9b8ff")],
    };

    /// <summary>How high over the ground it begins.</summary>
    public required float Height { get; init; }

    /// <summary>The colour of the light with its strength, what floats, and from how high. At home the air is clear.</summary>
    static (string Light, ParticleStyle Floating, float Height)? Of(Island island) => island switch
    {
        Island.Jungle => ("fff9a838", leaves, 11),
        Island.Desert => ("ffc86a38", sand, .8f),
        Island.Ice => ("b4c4ff38", snow, 13),
        Island.Fairytale => ("ffa6dc34", stardust, 3),
        _ => null,
    };

    public static void Spread(World world, Island island)
    {
        if (Of(island) is not var (light, floating, height))
            return;
        var canvas = world.CreateCanvasObject("Light");
        canvas.Add(new Canvas { SortingOrder = CanvasOrder.Light });
        var haze = canvas.AddChild("Haze");
        haze.Rect.Stretch();
        haze.Add(new Haze { Tint = Tint.Hex(light) });
        var air = world.Create("Air");
        air.Add(new ParticleView { Style = floating, PlaysAtStart = true, SortingLayer = SortingLayers.Above, Order = -1 });
        air.Add(new IslandAir { Height = height });
    }

    public void LateUpdate()
    {
        if (Camera.Main?.Place is { } eye)
            Place.Position = eye.Position - eye.Forward * (eye.Position.Y / eye.Forward.Y) + Vector3.UnitY * Height;
    }
}

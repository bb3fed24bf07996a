using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What falls, rises or glitters at a tower, where a pixel of a usual window is a thirteenth of a unit.</summary>
public static class JumperAir
{
    static readonly Tint[] Leaves = [Tint.Hex("5fb53c"), Tint.Hex("9bd84f"), Tint.Hex("ffc94a")];

    /// <summary>Flies up at both ends of a platform, away from the creature that lands there, and falls past it.</summary>
    static readonly ParticleStyle Dust = Effects.Burst with
    {
        Burst = 16,
        Life = (.6f, 1),
        Area = new(6, .4f, 0),
        IsRing = true,
        Direction = Vector3.UnitY,
        Spread = .9f,
        Speed = (22, 44),
        Gravity = 50,
        Size = (1.6f, 3),
        Growth = [.6f, 1, 1, .9f, 0],
    };

    /// <summary>Played when the friend has come home.</summary>
    public static readonly ParticleStyle Hearts = Effects.Hearts with
    {
        Area = new(5, 1.5f, 0),
        Speed = (8, 13),
        Size = (2.6f, 4.6f),
    };

    /// <summary>Comes down past the top of a tower.</summary>
    static readonly ParticleStyle Confetti = Effects.Confetti with
    {
        Burst = 40,
        Rate = 100,
        Duration = 1.6f,
        Life = (2.6f, 3.6f),
        Direction = -Vector3.UnitY,
        Spread = .12f,
        Drag = 0,
        Gravity = 0,
        Size = (2.6f, 4),
    };

    static readonly ParticleStyle Falling = new()
    {
        Pictures = ["effects/leaf"],
        Rate = 2.5f,
        IsLooping = true,
        Life = (9, 12),
        Area = new(48, 34, 0),
        Direction = new(.25f, -1, 0),
        Spread = .15f,
        Speed = (2.5f, 4),
        Size = (1.8f, 2.8f),
        Alpha = [0, .9f, .9f, .9f, 0],
        Growth = [1],
        Turn = (0, 360),
        Spin = (-50, 50),
        Tumble = .3f,
        Tints = [Tint.Hex("8fd45a"), Tint.Hex("b9e36a"), Tint.Hex("ffd36a")],
    };

    static readonly ParticleStyle Snow = Falling with
    {
        Pictures = ["effects/snowflake", "effects/snowflake", "effects/snowflake", "effects/snowflake", "effects/dot"],
        Rate = 7,
        Size = (.8f, 1.6f),
        Tumble = 0,
        Tints = [Tint.White],
    };

    static readonly ParticleStyle Glitter = Falling with
    {
        Pictures = ["effects/sparkle", "effects/dot"],
        Rate = 9,
        Life = (2, 4),
        Speed = (.2f, 1),
        Size = (1, 2.4f),
        Growth = [0, 1, .4f, 1, 0],
        Tumble = 0,
        Tints = [Tint.White, Tint.Hex("fff2a8")],
    };

    static readonly ParticleStyle Rising = Falling with
    {
        Direction = Vector3.UnitY,
        Turn = (-12, 12),
        Spin = (-6, 6),
        Tumble = 0,
        Alpha = [0, .7f, .7f, .7f, 0],
        Tints = [Tint.White],
    };

    /// <summary>Confetti over the whole width that the camera sees. In a higher view it falls faster, so that it takes no longer to come down.</summary>
    /// <param name="view">Half the width and height of what the camera sees.</param>
    public static ParticleStyle ConfettiIn(Vector2 view) => Confetti with { Area = new(view.X, view.Y * .15f, 0), Speed = (view.Y * .5f, view.Y) };

    /// <summary>What flies off a platform when the creature lands on it or leaves it.</summary>
    public static ParticleStyle DustOf(Tower tower) => tower switch
    {
        Tower.Jungle or Tower.Baobab => Dust with { Pictures = ["effects/leaf"], Tints = Leaves },
        Tower.Waterfall => Dust with { Pictures = ["effects/drop"] },
        Tower.Pyramid => Dust with { Pictures = ["effects/puff"], Tints = [Tint.Hex("f3d39a"), Tint.Hex("e5b874")] },
        Tower.Dragon => Dust with { Pictures = ["effects/star"] },
        Tower.Clock => Dust with { Pictures = ["effects/note"], Tints = [Tint.Hex("e86a8c"), Tint.Hex("d98f35")], Turn = (-20, 20), Spin = (-40, 40) },
        Tower.Ice or Tower.Fir => Dust with { Pictures = ["effects/snowflake"], Tints = [Tint.White, Tint.Hex("a9d4ff")] },
    };

    public static ParticleStyle Of(Tower tower) => tower switch
    {
        Tower.Jungle or Tower.Baobab => Falling,
        Tower.Ice or Tower.Fir => Snow,
        Tower.Waterfall => Rising with { Pictures = ["effects/ring"], Size = (1.2f, 3) },
        Tower.Clock => Rising with { Pictures = ["effects/note"], Rate = 1.5f, Tints = [Tint.Hex("ef8fa8"), Tint.Hex("e0a458")] },
        Tower.Pyramid or Tower.Dragon => Glitter,
    };
}

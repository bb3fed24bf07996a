using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What falls, rises or glitters beside a tower, wherever the player looks.</summary>
public static class JumperAir
{
    static readonly ParticleStyle falling = new()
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

    static readonly ParticleStyle snow = falling with
    {
        Pictures = ["effects/snowflake", "effects/snowflake", "effects/snowflake", "effects/snowflake", "effects/dot"],
        Rate = 7,
        Size = (.8f, 1.6f),
        Tumble = 0,
        Tints = [Tint.White],
    };

    static readonly ParticleStyle glitter = falling with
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

    static readonly ParticleStyle rising = falling with
    {
        Direction = Vector3.UnitY,
        Turn = (-12, 12),
        Spin = (-6, 6),
        Tumble = 0,
        Alpha = [0, .7f, .7f, .7f, 0],
        Tints = [Tint.White],
    };

    public static ParticleStyle Of(string theme) => theme switch
    {
        "jungle" or "baobab" => falling,
        "ice" or "fir" => snow,
        "waterfall" => rising with { Pictures = ["effects/ring"], Size = (1.2f, 3) },
        "clock" => rising with { Pictures = ["effects/note"], Rate = 1.5f, Tints = [Tint.Hex("ef8fa8"), Tint.Hex("e0a458")] },
        _ => glitter,
    };
}

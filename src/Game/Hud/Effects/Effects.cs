using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The game's particle effects. Callers play them as they are, or with a colour and size of their own.</summary>
public static class Effects
{
    static readonly Tint[] Bright = [Tint.Hex("ff6fa8"), Tint.Hex("ffd34d"), Tint.Hex("6fd3ff"), Tint.Hex("8ee06a"), Tint.Hex("b98cff"), Tint.Hex("ff9a4d")];

    /// <summary>Stars and sparks to all sides: something was tapped, won or finished.</summary>
    public static readonly ParticleStyle Burst = new()
    {
        Pictures = ["effects/star", "effects/star", "effects/sparkle", "effects/dot"],
        Burst = 16,
        Duration = .05f,
        Life = (.45f, .85f),
        Area = new(.3f, .3f, .1f),
        Direction = default,
        Speed = (4, 8),
        Drag = 3.5f,
        Gravity = 5,
        Size = (.28f, .6f),
        Growth = [.4f, 1, .9f, .5f, 0],
        Turn = (0, 360),
        Spin = (-180, 180),
    };

    /// <summary>Lights that twinkle around something for a while.</summary>
    public static readonly ParticleStyle Sparkle = new()
    {
        Pictures = ["effects/sparkle"],
        Rate = 14,
        Duration = 1.2f,
        Life = (.4f, .9f),
        Area = new(1.5f, 1.5f, .3f),
        Speed = (.1f, .5f),
        Size = (.7f, 1.5f),
        Growth = [0, 1, .3f, .8f, 0],
        Turn = (-12, 12),
        Spin = (-40, 40),
        Tints = [Tint.White, Tint.Hex("fff2a8")],
    };

    /// <summary>Love: hearts that rise and sway.</summary>
    public static readonly ParticleStyle Hearts = new()
    {
        Pictures = ["effects/heart"],
        Burst = 3,
        Rate = 8,
        Duration = .6f,
        Life = (.9f, 1.5f),
        Area = new(1.1f, .4f, .2f),
        Speed = (1.6f, 2.8f),
        Drag = .8f,
        Size = (.4f, .75f),
        Growth = [0, 1.15f, 1, 1, .9f, 0],
        Turn = (-18, 18),
        Spin = (-20, 20),
    };

    /// <summary>Golden stars where the player has got something great.</summary>
    public static readonly ParticleStyle Stars = Burst with { Burst = 24, Life = (.8f, 1.4f), Tints = [Tint.White, Tint.Hex("ffe04d")] };

    /// <summary>A cloud that hides a change, and dust where something heavy lands.</summary>
    public static readonly ParticleStyle Puff = new()
    {
        Pictures = ["effects/puff"],
        Burst = 12,
        Duration = .05f,
        Life = (.4f, .8f),
        Area = new(.8f, .3f, .4f),
        Direction = default,
        Speed = (1.5f, 3.5f),
        Drag = 4,
        Gravity = -1.2f,
        Size = (.7f, 1.5f),
        Growth = [.3f, 1, 1.1f, .9f, .3f],
        Alpha = [.95f, .9f, .5f, 0],
        Turn = (0, 360),
        Spin = (-50, 50),
    };

    /// <summary>Coloured paper for parties; it tumbles down slowly.</summary>
    public static readonly ParticleStyle Confetti = new()
    {
        Pictures = ["effects/confetti", "effects/confetti", "effects/streamer"],
        Burst = 60,
        Duration = .05f,
        Life = (1.8f, 3.2f),
        Area = new(.5f, .2f, .3f),
        Spread = .45f,
        Speed = (6, 14),
        Drag = 2.2f,
        Gravity = 5,
        Size = (.25f, .42f),
        Growth = [.6f, 1, 1, 1, 0],
        Turn = (0, 360),
        Spin = (-200, 200),
        Tumble = 1.6f,
        Tints = Bright,
    };

    /// <summary>Confetti for a success, such as a finished activity or an opened cage. It is large enough to be seen while the camera moves away.</summary>
    public static readonly ParticleStyle Hooray = Confetti with { Burst = 80, Area = new(2, .5f, .3f), Spread = .6f, Speed = (8, 18), Size = (.55f, .9f) };

    /// <summary>A soft light that breathes around something until it is stopped.</summary>
    public static readonly ParticleStyle Glow = new()
    {
        Pictures = ["effects/glow"],
        Rate = 5,
        IsLooping = true,
        Life = (1, 1.6f),
        Area = new(.4f, .4f, 0),
        Speed = (0, .2f),
        Size = (2.4f, 3.4f),
        Growth = [.6f, 1, 1.1f],
        Alpha = [0, .5f, .35f, 0],
        Tints = [Tint.Hex("fff0a0")],
        StaysBehind = false,
    };

    /// <summary>Sparks that a flying thing leaves behind.</summary>
    public static readonly ParticleStyle Trail = new()
    {
        Pictures = ["effects/sparkle", "effects/dot", "effects/star"],
        Rate = 36,
        IsLooping = true,
        Life = (.35f, .8f),
        Area = new(.35f, .35f, .1f),
        Speed = (.2f, .8f),
        Gravity = 1.5f,
        Size = (.18f, .5f),
        Turn = (0, 360),
        Spin = (-90, 90),
        Tints = [Tint.White, Tint.Hex("fff2a8"), Tint.Hex("ffc9e4")],
    };

    /// <summary>A ring of golden stars on the ground that asks to be walked into. White ones would be lost on sand and snow.</summary>
    public static readonly ParticleStyle Ring = new()
    {
        Pictures = ["effects/star"],
        Rate = 30,
        IsLooping = true,
        Life = (1, 1.6f),
        Area = new(2.6f, 0, 2.6f),
        IsRing = true,
        Spread = .1f,
        Speed = (.3f, .8f),
        Size = (.8f, 1.4f),
        Growth = [0, 1, .85f, 1, 0],
        Turn = (-25, 25),
        Spin = (-40, 40),
        Tints = [Tint.Hex("ffe066"), Tint.Hex("ffd23a"), Tint.White],
    };

    /// <summary>What falls from a mouth that eats.</summary>
    public static readonly ParticleStyle Crumbs = new()
    {
        Pictures = ["effects/crumb"],
        Burst = 9,
        Duration = .05f,
        Life = (.4f, .7f),
        Area = new(.5f, .05f, .05f),
        Direction = default,
        Speed = (1.5f, 4),
        Gravity = 14,
        Size = (.3f, .5f),
        Growth = [1, 1, .8f],
        Turn = (0, 360),
        Spin = (-300, 300),
        Tints = [Tint.Hex("f3c27a"), Tint.Hex("e29a52"), Tint.Hex("fff0cf")],
    };

    /// <summary>Pieces of egg shell that fly off. They start around the egg, so that they don't cover the hatchling's face.</summary>
    public static readonly ParticleStyle Shells = new()
    {
        Pictures = ["effects/shell"],
        Burst = 14,
        Duration = .05f,
        Life = (.6f, 1),
        Area = new(1.5f, 1.6f, .2f),
        IsRing = true,
        Direction = default,
        Speed = (4, 8),
        Drag = 1,
        Gravity = 16,
        Size = (.35f, .8f),
        Growth = [1, 1, 1, .8f, 0],
        Turn = (0, 360),
        Spin = (-400, 400),
    };

    /// <summary>Water out of a can: it leaves the rose upwards and falls in an arc.</summary>
    public static readonly ParticleStyle Water = new()
    {
        Pictures = ["effects/drop"],
        Rate = 45,
        IsLooping = true,
        Life = (2, 2),
        Area = new(.22f, .22f, .1f),
        Direction = new(-.5f, .8f, 0),
        Spread = .1f,
        Speed = (1.8f, 2.6f),
        Gravity = 16,
        Size = (.26f, .42f),
        Growth = [.6f, 1, 1, 1, 1, 1, 1],
    };

    /// <summary>A crown of water for each call of Emit, where a drop lands.</summary>
    public static readonly ParticleStyle Splash = new()
    {
        Pictures = ["effects/splash"],
        Life = (.2f, .32f),
        Speed = (0, 0),
        Size = (.45f, .8f),
        Growth = [.4f, 1, 1.1f],
        Alpha = [.95f, .9f, 0],
        Turn = (-10, 10),
    };

    /// <summary>What flies up where something falls into the water, or comes out of it.</summary>
    public static readonly ParticleStyle Drops = new()
    {
        Pictures = ["effects/drop"],
        Burst = 9,
        Duration = .05f,
        Life = (.45f, .7f),
        Area = new(.35f, 0, .2f),
        Spread = .3f,
        Speed = (3.5f, 6.5f),
        Gravity = 17,
        Size = (.22f, .42f),
        Growth = [.6f, 1, 1, .7f],
        Turn = (-25, 25),
    };

    /// <summary>The wave of a blast, as wide as what it reaches.</summary>
    public static readonly ParticleStyle Blast = new()
    {
        Pictures = ["effects/ring"],
        Burst = 2,
        Duration = .05f,
        Life = (.35f, .5f),
        Speed = (0, 0),
        Size = (9, 9),
        Growth = [.1f, .6f, .85f, 1],
        Alpha = [1, .8f, .4f, 0],
    };

    /// <summary>Rings that run over the water.</summary>
    public static readonly ParticleStyle Ripples = new()
    {
        Pictures = ["effects/ring"],
        Burst = 1,
        Rate = 4,
        Duration = .5f,
        Life = (1, 1.3f),
        Speed = (0, 0),
        Size = (2.4f, 3.2f),
        Growth = [.15f, .55f, .8f, 1],
        Alpha = [.9f, .7f, .35f, 0],
        IsFlat = true,
    };

    /// <summary>Foam that spreads on the water behind a ship. The effect's object has to face the way that the ship sails.</summary>
    public static readonly ParticleStyle Wake = new()
    {
        Pictures = ["effects/wake"],
        Rate = 3,
        IsLooping = true,
        Life = (1.8f, 2.2f),
        Speed = (0, 0),
        Size = (1.5f, 1.7f),
        Growth = [.7f, 1, 1.3f, 1.5f],
        Alpha = [0, .8f, .4f, 0],
        IsFlat = true,
    };

    /// <summary>One print on the ground for each call of Emit.</summary>
    public static readonly ParticleStyle Footprint = new()
    {
        Pictures = ["effects/footprint"],
        Life = (2.5f, 2.5f),
        Speed = (0, 0),
        Size = (.8f, .8f),
        Growth = [.6f, 1, 1, 1, 1],
        Alpha = [.9f, .9f, .9f, 0],
        IsFlat = true,
    };

    /// <summary>The letters Z that rise from a sleeper.</summary>
    public static readonly ParticleStyle Dreams = new()
    {
        Pictures = ["effects/sleep"],
        Burst = 1,
        Duration = 1.7f,
        IsLooping = true,
        Life = (2.6f, 3.2f),
        Direction = new(.45f, 1, 0),
        Spread = .12f,
        Speed = (.8f, 1.1f),
        Size = (1.1f, 1.4f),
        Growth = [.25f, .6f, .85f, 1.05f, 1.2f],
        Alpha = [0, 1, 1, .8f, 0],
        Turn = (-14, 8),
        Spin = (-8, 14),
    };
}

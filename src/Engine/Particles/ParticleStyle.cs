using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>How the particles of an effect come, move and go. Lengths in units; each particle draws its own numbers from the ranges.</summary>
public sealed record ParticleStyle
{
    /// <summary>Names of pictures; each particle shows one of them.</summary>
    public required string[] Pictures { get; init; }

    /// <summary>How many come at the start of each round.</summary>
    public int Burst { get; init; }

    /// <summary>How many come in a second.</summary>
    public float Rate { get; init; }

    /// <summary>Seconds for which the effect emits particles. A looping one then begins a new round.</summary>
    public float Duration { get; init; } = 1;

    /// <summary>Begins a new round until it is stopped.</summary>
    public bool IsLooping { get; init; }

    /// <summary>Most particles that live at one time.</summary>
    public int Most { get; init; } = 200;

    /// <summary>Seconds that a particle lives.</summary>
    public (float From, float To) Life { get; init; } = (.5f, 1);

    /// <summary>True when a particle whose life is over begins another one where it is, instead of vanishing.</summary>
    public bool BeginsAnew { get; init; }

    /// <summary>Half the sides of the space in which they appear.</summary>
    public Vector3 Area { get; init; }

    /// <summary>They appear on the rim of the area and not all over it.</summary>
    public bool IsRing { get; init; }

    /// <summary>Where they fly to; zero is away from the middle.</summary>
    public Vector3 Direction { get; init; } = Vector3.UnitY;

    /// <summary>How far they stray from the direction, 0 to 1 for all around.</summary>
    public float Spread { get; init; } = .3f;
    public (float From, float To) Speed { get; init; } = (1, 2);

    /// <summary>How much faster they fall each second.</summary>
    public float Gravity { get; init; }

    /// <summary>The share of the speed that air takes in a second, roughly.</summary>
    public float Drag { get; init; }

    /// <summary>The picture's height.</summary>
    public (float From, float To) Size { get; init; } = (.3f, .5f);

    /// <summary>Shares of the size, spread evenly over the life.</summary>
    public float[] Growth { get; init; } = [0, 1, 1, .6f, 0];

    /// <summary>How much of it shows, spread evenly over the life.</summary>
    public float[] Alpha { get; init; } = [1];

    /// <summary>Each particle has one of these colours.</summary>
    public Tint[] Tints { get; init; } = [Tint.White];

    /// <summary>In degrees at the start.</summary>
    public (float From, float To) Turn { get; init; }

    /// <summary>In degrees for each second.</summary>
    public (float From, float To) Spin { get; init; }

    /// <summary>Tumbles like paper, this many times a second.</summary>
    public float Tumble { get; init; }

    /// <summary>They stay where they are when the object goes on; else they move with it.</summary>
    public bool StaysBehind { get; init; } = true;

    /// <summary>They lie on the ground, turned like the object.</summary>
    public bool IsFlat { get; init; }

    /// <summary>They fly on after they have met a collider.</summary>
    public bool PassesColliders { get; init; }

    /// <summary>The same effect measured in design pixels, flat on a canvas.</summary>
    internal ParticleStyle OnCanvas()
    {
        const float Scale = SpriteView.PixelsPerUnit;
        return this with
        {
            Area = new Vector3(Area.X, Math.Max(Area.Y, Area.Z), 0) * Scale,
            Speed = (Speed.From * Scale, Speed.To * Scale),
            Size = (Size.From * Scale, Size.To * Scale),
            Gravity = Gravity * Scale,
        };
    }
}

using System.Numerics;
using Zindlewood.Engine;

/// <summary>Moves a picture that lies on water: two swells change its size, and it drifts to and fro.</summary>
public sealed class WaterPond : Component, IUpdate
{
    /// <summary>Units to each side.</summary>
    const float Drift = .22f;

    Vector3 middle;
    float size, drift;

    public required SpriteView Surface { get; init; }
    public float Start1 { get; init; }
    public float Mult1 { get; init; } = 1;
    public float Speed1 { get; init; } = .5f;
    public float Start2 { get; init; }
    public float Mult2 { get; init; } = 1;
    public float Speed2 { get; init; } = .8f;
    public float WaveSpeed { get; init; } = .2f;

    protected override void OnCreated() => (middle, size) = (Surface.Place.LocalPosition, Surface.Place.LocalScale.X);

    public void Update()
    {
        drift += Time.Delta * WaveSpeed;
        var first = Start1 + Mult1 * GetSin(Speed1);
        var second = Start2 + Mult2 * GetSin(Speed2);
        // Seen from above, a swell is a slight breathing of the picture along its two directions.
        Surface.Place.LocalScale = size * new Vector3(1 + .01f * first, 1 + .01f * second, 1);
        var wave = MathF.Sin(drift * MathF.Tau);
        Surface.Place.LocalPosition = middle + Drift * wave * Vector3.UnitX;
    }

    /// <summary>Swings between 0 and 1.</summary>
    public float GetSin(float speed) => (MathF.Sin((float)(Time.Now % 100000) * speed) + 1) / 2;
}

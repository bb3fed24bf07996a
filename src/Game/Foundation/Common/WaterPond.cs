using Zindlewood.Engine;

/// <summary>Lets the light on a pond wander: two swells that come and go, and a drift.</summary>
public sealed class WaterPond : Component, IUpdate
{
    float drift;

    public required SpriteView Surface { get; init; }
    public float Start1 { get; init; }
    public float Mult1 { get; init; } = 1;
    public float Speed1 { get; init; } = .5f;
    public float Start2 { get; init; }
    public float Mult2 { get; init; } = 1;
    public float Speed2 { get; init; } = .8f;
    public float WaveSpeed { get; init; } = .2f;

    public void Update()
    {
        drift += Time.Delta * WaveSpeed;
        var first = Start1 + Mult1 * GetSin(Speed1);
        var second = Start2 + Mult2 * GetSin(Speed2);
        // Seen from above, a swell is a slight breathing of the picture along its two directions.
        Surface.Place.LocalScale = new(1 + .01f * first, 1 + .01f * second, 1);
        Surface.Tint = Tint.Lerp(Tint.White, Tint.Hex("e9fbff"), .5f + .5f * MathF.Sin(drift * MathF.Tau));
    }

    /// <summary>Swings between 0 and 1.</summary>
    public float GetSin(float speed) => (MathF.Sin((float)(Time.Now % 100000) * speed) + 1) / 2;
}

namespace Zindlewood.Engine;

/// <summary>How a change speeds up and slows down.</summary>
public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,

    /// <summary>Swings past the end and settles.</summary>
    Spring,

    /// <summary>Leaves and comes back a few times, ever less; ends where it began.</summary>
    Punch,

    /// <summary>Trembles to both sides, ever less; ends where it began.</summary>
    Shake,
}

public static class Easing
{
    const float Overshoot = 1.70158f;
    const float ElasticPeriod = .3f;

    /// <summary>The share of the change that is done at a share of the time. The setting scales what overshoots: its size, 1 = usual.</summary>
    public static float At(this Ease ease, float t, float setting = 1)
    {
        if (ease is Ease.Punch or Ease.Shake)
            return t is <= 0 or >= 1 ? 0 : Swing(ease, t, setting);
        if (t <= 0 || t >= 1)
            return t <= 0 ? 0 : 1;
        if (ease is Ease.Linear)
            return t;
        if (ease is Ease.Spring)
            return 1 - MathF.Exp(-6 * t) * MathF.Cos(t * MathF.Tau * 2 * setting) * (1 - t);
        // The others come in threes: in, out, and both halves.
        var kind = (ease - Ease.InSine) / 3;
        return ((ease - Ease.InSine) % 3) switch
        {
            0 => In(kind, t, setting),
            1 => 1 - In(kind, 1 - t, setting),
            _ => t < .5f ? In(kind, t * 2, setting) / 2 : 1 - In(kind, 2 - t * 2, setting) / 2,
        };
    }

    static float Swing(Ease ease, float t, float setting) =>
        ease is Ease.Punch
            ? MathF.Sin(t * MathF.PI * 5 * setting) * MathF.Pow(1 - t, 2)
            : MathF.Sin(t * MathF.PI * 18 * setting) * (1 - t);

    static float In(int kind, float t, float setting) => kind switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(1 - t * t),
        7 => t * t * ((Overshoot * setting + 1) * t - Overshoot * setting),
        8 => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - ElasticPeriod / 4) * MathF.Tau / ElasticPeriod) * setting,
        _ => 1 - Bounce(1 - t),
    };

    static float Bounce(float t)
    {
        const float Strength = 7.5625f, Part = 1 / 2.75f;
        if (t < Part)
            return Strength * t * t;
        if (t < 2 * Part)
            return Strength * (t -= 1.5f * Part) * t + .75f;
        if (t < 2.5f * Part)
            return Strength * (t -= 2.25f * Part) * t + .9375f;
        return Strength * (t -= 2.625f * Part) * t + .984375f;
    }
}

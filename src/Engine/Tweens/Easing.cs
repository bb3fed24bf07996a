namespace Zindlewood.Engine;

/// <summary>The curves behind <see cref="Ease"/>, mostly Robert Penner's.</summary>
public static class Easing
{
    /// <summary>How long a whole swing of an elastic curve takes, as a share of the change's time.</summary>
    public const float UsualPeriod = .3f;

    const float BackSwing = 1.70158f;

    /// <summary>The <see cref="BackSwing"/> of a curve that swings at both ends: it must be larger to look the same.</summary>
    const float BothEndsSwing = BackSwing * 1.525f;

    /// <summary>
    /// The share of the change that is done at a share of the time. Back, elastic, spring, punch and shake go farther
    /// with a larger <paramref name="overshoot"/>; 1 is usual.
    /// </summary>
    public static float At(this Ease ease, float t, float overshoot = 1, float period = UsualPeriod)
    {
        if (t is <= 0 or >= 1)
            return t <= 0 || ease is Ease.Punch or Ease.Shake ? 0 : 1;
        return ease switch
        {
            Ease.Linear => t,
            Ease.Spring => (MathF.Sin(t * MathF.PI * (.2f + 2.5f * t * t * t)) * MathF.Pow(1 - t, 2.2f) * overshoot + t) * (1 + 1.2f * (1 - t)),
            Ease.Punch => MathF.Sin(t * MathF.PI * 5) * (1 - t) * (1 - t) * 1.2f * overshoot,
            Ease.Shake => MathF.Sin(t * MathF.PI * 18) * (1 - t) * overshoot,
            _ => InThrees(ease - Ease.InSine, t, overshoot, period),
        };
    }

    /// <summary>The others come in threes: in, out as its mirror, and both halves.</summary>
    static float InThrees(int index, float t, float overshoot, float period)
    {
        var (kind, form) = ((Ease)(index / 3 * 3) + (int)Ease.InSine, index % 3);
        var swing = (form == 2 ? BothEndsSwing : BackSwing) * overshoot;
        return form switch
        {
            0 => In(t),
            1 => 1 - In(1 - t),
            _ => t < .5f ? In(t * 2) / 2 : 1 - In(2 - t * 2) / 2,
        };

        float In(float t) => kind switch
        {
            Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
            Ease.InQuad => t * t,
            Ease.InCubic => t * t * t,
            Ease.InQuart => t * t * t * t,
            Ease.InQuint => t * t * t * t * t,
            Ease.InExpo => MathF.Pow(2, 10 * (t - 1)),
            Ease.InCirc => 1 - MathF.Sqrt(1 - t * t),
            Ease.InBack => t * t * ((swing + 1) * t - swing),
            Ease.InElastic => Elastic(t, overshoot, period),
            _ => 1 - Bounce(1 - t),
        };
    }

    static float Elastic(float t, float overshoot, float period)
    {
        var height = Math.Max(1, overshoot);
        var shift = period / MathF.Tau * MathF.Asin(1 / height);
        return -height * MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - shift) * MathF.Tau / period);
    }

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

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

    /// <summary>Hurries past the end and settles.</summary>
    Spring,

    /// <summary>Leaves with a jolt and swings back, ever less; ends where it began.</summary>
    Punch,

    /// <summary>Trembles to both sides, ever less; ends where it began.</summary>
    Shake,
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Water that comes and goes, and fades on its way back.</summary>
public sealed class Lapping : Component, IUpdate
{
    Vector2 rest;

    public required Image Picture { get; init; }

    /// <summary>How far it comes.</summary>
    public required Vector2 Way { get; init; }

    /// <summary>Seconds from one wave to the next.</summary>
    public required float Seconds { get; init; }

    /// <summary>The picture's least opacity, from 0 to 1.</summary>
    public required float Faintest { get; init; }

    protected override void OnCreated() => rest = Owner.Rect.AnchoredPosition;

    public void Update()
    {
        var (sin, cos) = MathF.SinCos((float)(Time.Now / Seconds % 1) * MathF.Tau);
        Owner.Rect.AnchoredPosition = rest + Way * sin;
        Picture.Tint = Tint.White.WithAlpha(float.Lerp(Faintest, 1, (1 + cos) / 2));
    }
}

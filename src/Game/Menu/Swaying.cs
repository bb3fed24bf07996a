using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets a picture hang in a light wind.</summary>
public sealed class Swaying : Component, IUpdate
{
    Vector2 rest;

    /// <summary>How far the picture swings to both sides, in degrees.</summary>
    public float Angle { get; init; }

    /// <summary>How far the picture rises and sinks, in design pixels.</summary>
    public float Rise { get; init; }

    protected override void OnStarted() => rest = Owner.Rect.AnchoredPosition;

    public void Update()
    {
        var time = (float)Time.Now;
        Place.LocalAngle = Angle * MathF.Sin(time * 1.1f);
        Owner.Rect.AnchoredPosition = rest + new Vector2(0, Rise * MathF.Sin(time * 1.7f));
    }
}

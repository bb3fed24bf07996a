using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A window onto content that is larger than itself. The finger drags the content, lets it slide on, and can pull it a little beyond its end.</summary>
public sealed class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IScroll, IUpdate
{
    /// <summary>The share of its speed that the content keeps after a second.</summary>
    const float Slide = .1f;
    const float WheelStep = 120;

    /// <summary>Design pixels a second. On content that moves faster, a finger taps nothing: what it aims at has moved on before the tap is over.</summary>
    const float TooFastForTaps = 100;

    /// <summary>How fast the content comes back from beyond its end, and follows the wheel.</summary>
    const float Return = 12;

    Vector2 velocity, seen, rolling;
    bool isDragged;

    /// <summary>The object that moves within this one's rectangle. A <see cref="RectMask"/> usually hides what reaches out of it.</summary>
    public required SceneObject Content
    {
        get;
        set
        {
            field = value;
            value.Rect.Anchor = value.Rect.Pivot = new(0, 1);
        }
    }

    public bool IsHorizontal { get; init; }
    public bool IsVertical { get; init; } = true;

    public readonly Signal<Vector2> Moved = new();

    /// <summary>True while the content slides, or comes back from beyond its end, so fast that a finger only stops it and taps nothing on it.</summary>
    internal bool IsGliding => !isDragged && Math.Max(velocity.Length(), Return * Vector2.Distance(Offset, Inside)) > TooFastForTaps;

    /// <summary>How far the content can move, in design pixels.</summary>
    public Vector2 Range => Vector2.Max(Vector2.Zero, Content.Rect.Size - Owner.Rect.Size) * new Vector2(IsHorizontal ? 1 : 0, IsVertical ? 1 : 0);

    /// <summary>How far the content has moved from its upper left end, in design pixels.</summary>
    public Vector2 Offset
    {
        get => new(-Content.Rect.AnchoredPosition.X, Content.Rect.AnchoredPosition.Y);
        set
        {
            if (Offset == value)
                return;
            Content.Rect.AnchoredPosition = new(-value.X, value.Y);
            Moved.Raise(value);
        }
    }

    /// <summary>The offset; while the content is beyond one of its ends, the offset of that end.</summary>
    Vector2 Inside => Vector2.Clamp(Offset, Vector2.Zero, Range);

    /// <summary>The offset as a share of the range: 0 at the upper left, 1 at the lower right.</summary>
    public Vector2 Position
    {
        get => new(Range.X > 0 ? Offset.X / Range.X : 0, Range.Y > 0 ? Offset.Y / Range.Y : 0);
        set => Offset = value * Range;
    }

    protected override void OnDisabled()
    {
        isDragged = false;
        Stop();
    }

    public void Stop() => velocity = rolling = Vector2.Zero;

    public void OnBeginDrag(PointerEvent finger)
    {
        Stop();
        (isDragged, seen) = (true, Offset);
    }

    public void OnDrag(PointerEvent finger)
    {
        var scale = (Canvas.Of(Owner)?.Scale ?? 1) * Place.WorldScale.X;
        var by = new Vector2(IsHorizontal ? -finger.Delta.X : 0, IsVertical ? finger.Delta.Y : 0) / scale;
        // Beyond its end, the content follows the finger only half the way.
        Offset += Offset != Inside ? by / 2 : by;
    }

    public void OnEndDrag(PointerEvent finger)
    {
        isDragged = false;
        // What was tapped stays under the finger.
        if (!finger.HasPulled)
            Stop();
    }

    public void OnScroll(PointerEvent finger)
    {
        velocity = Vector2.Zero;
        rolling -= new Vector2(IsHorizontal ? finger.Scroll.X : 0, IsVertical ? finger.Scroll.Y : 0) * WheelStep;
    }

    public void Update()
    {
        var step = Time.CappedRealDelta;
        if (isDragged)
        {
            // The latest frames count most: when the finger rests before it lets go, the content doesn't slide on.
            velocity = Vector2.Lerp(velocity, (Offset - seen) / Math.Max(step, Clock.Step), .5f);
            seen = Offset;
            return;
        }
        if (rolling != Vector2.Zero)
        {
            var by = rolling.LengthSquared() < .25f ? rolling : rolling * (1 - MathF.Exp(-Return * step));
            rolling -= by;
            Offset = Vector2.Clamp(Offset + by, Vector2.Zero, Range);
            return;
        }
        var inside = Inside;
        if (inside != Offset)
        {
            velocity = Vector2.Zero;
            var next = Vector2.Lerp(Offset, inside, 1 - MathF.Exp(-Return * step));
            Offset = (next - inside).LengthSquared() < .25f ? inside : next;
        }
        else if (velocity != Vector2.Zero)
        {
            Offset += velocity * step;
            velocity *= MathF.Pow(Slide, step);
            if (velocity.LengthSquared() < 25)
                velocity = Vector2.Zero;
        }
    }
}

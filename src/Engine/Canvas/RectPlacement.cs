using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A canvas rectangle: held by anchors in its parent's rectangle, x right, y up, in design pixels.</summary>
public sealed class RectPlacement(SceneObject owner) : Placement(owner)
{
    Vector2 anchorMin = new(.5f), anchorMax = new(.5f), pivot = new(.5f), anchoredPosition, sizeDelta = new(100);
    Vector2 size, seenParentSize = new(float.NaN);
    float depth;
    bool hasChanged = true;

    /// <summary>The lower left anchor as a share of the parent's rectangle.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }

    /// <summary>The upper right anchor as a share of the parent's rectangle.</summary>
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    /// <summary>The point of the rectangle that its position, turn and scale refer to, as a share of its size.</summary>
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>The way from the anchors to the pivot, in design pixels.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => Set(ref anchoredPosition, value); }

    /// <summary>The size when the anchors are together, else what is added to the space between them.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>Puts both anchors at one point.</summary>
    public Vector2 Anchor { set => (AnchorMin, AnchorMax) = (value, value); }

    /// <summary>Fills the parent's rectangle, with a margin on all sides.</summary>
    public void Stretch(float margin = 0)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        (SizeDelta, AnchoredPosition) = (new(-2 * margin), Vector2.Zero);
    }

    public Vector2 Size
    {
        get
        {
            var parentSize = (ParentPlace as RectPlacement)?.Size ?? default;
            if (hasChanged || seenParentSize != parentSize)
            {
                (hasChanged, seenParentSize) = (false, parentSize);
                size = (anchorMax - anchorMin) * parentSize + sizeDelta;
            }
            return size;
        }
    }

    /// <summary>The lower left corner in the object's own space, whose origin is the pivot.</summary>
    public Vector2 Min => -pivot * Size;

    public override Vector3 LocalPosition
    {
        get => ParentPlace is RectPlacement parent
            ? new(FromParentPivot(parent) + anchoredPosition, depth)
            : new(anchoredPosition, depth);
        set
        {
            depth = value.Z;
            var at = new Vector2(value.X, value.Y);
            AnchoredPosition = ParentPlace is RectPlacement parent ? at - FromParentPivot(parent) : at;
        }
    }

    Vector2 FromParentPivot(RectPlacement parent) => parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot - parent.pivot);

    /// <summary>True when a canvas point lies inside the rectangle, or in the oval that fits into it. When scaled to nothing, it contains no point.</summary>
    public bool Contains(Vector2 canvasPoint, bool isRound = false)
    {
        if (WorldScale.X == 0 || WorldScale.Y == 0)
            return false;
        var local = ToLocal(new(canvasPoint, 0));
        var (min, extent) = (Min, Size);
        return local.X >= min.X && local.Y >= min.Y && local.X <= min.X + extent.X && local.Y <= min.Y + extent.Y
            && (!isRound || ((new Vector2(local.X, local.Y) - min) / extent * 2 - Vector2.One).LengthSquared() <= 1);
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        hasChanged = true;
        MarkMoved();
    }
}

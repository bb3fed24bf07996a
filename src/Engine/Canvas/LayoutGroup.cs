using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Places its object's children, and does so again only when the object or a child changes its size, or a child comes, goes or moves in the row.</summary>
public abstract class LayoutGroup : Component
{
    int seen;

    /// <summary>Free room between neighbouring children: sideways, and up and down.</summary>
    public Vector2 Spacing { get; set; }

    /// <summary>Free room along the edges: left, top, right, bottom.</summary>
    public Vector4 Padding { get; set; }

    /// <summary>Where the children as a whole stand in the free room: 0 is at the left or the bottom, 1 at the right or the top.</summary>
    public Vector2 Alignment { get; set; } = new(.5f);

    /// <summary>Makes the object as large as its children need.</summary>
    public bool FitsSize { get; set; }

    protected List<RectPlacement> Items { get; } = [];

    /// <summary>Lets the children be placed anew although nothing seems to have changed.</summary>
    public void Refresh() => seen = 0;

    internal void Arrange()
    {
        var state = new HashCode();
        state.Add(Owner.Rect.Size);
        var children = Owner.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i] is { ActiveSelf: true, IsGone: false } child)
                state.Add((child.GetHashCode(), child.Rect.Size));
        var now = state.ToHashCode() | 1;
        if (now == seen)
            return;
        seen = now;
        Items.Clear();
        for (var i = 0; i < children.Count; i++)
            if (children[i] is { ActiveSelf: true, IsGone: false } child)
                Items.Add(child.Rect);
        if (Items.Count == 0)
            return;
        var needed = Measure();
        var margins = new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
        if (FitsSize)
            Owner.Rect.SizeDelta = needed + margins;
        var free = Owner.Rect.Size - margins - needed;
        PlaceItems(new(Padding.X + free.X * Alignment.X, -Padding.Y - free.Y * (1 - Alignment.Y)));
    }

    protected abstract Vector2 Measure();

    /// <summary>Places the items from an upper left corner on, y up.</summary>
    protected abstract void PlaceItems(Vector2 corner);

    protected static void Put(RectPlacement item, Vector2 corner)
    {
        item.Anchor = new(0, 1);
        item.AnchoredPosition = corner + new Vector2(item.Pivot.X, item.Pivot.Y - 1) * item.Size;
    }
}

public sealed class VerticalLayout : LayoutGroup
{
    protected override Vector2 Measure() => new(Items.Max(item => item.Size.X), Items.Sum(item => item.Size.Y) + Spacing.Y * (Items.Count - 1));

    protected override void PlaceItems(Vector2 corner)
    {
        var width = Measure().X;
        foreach (var item in Items)
        {
            Put(item, corner + new Vector2((width - item.Size.X) * Alignment.X, 0));
            corner.Y -= item.Size.Y + Spacing.Y;
        }
    }
}

public sealed class GridLayout : LayoutGroup
{
    public required Vector2 CellSize { get; init; }

    /// <summary>Items in a row; 0 takes as many as fit.</summary>
    public int Columns { get; init; }

    int ColumnCount => Columns > 0 ? Columns : Math.Max(1, (int)((Owner.Rect.Size.X - Padding.X - Padding.Z + Spacing.X) / (CellSize.X + Spacing.X)));

    protected override Vector2 Measure()
    {
        var columns = Math.Min(ColumnCount, Items.Count);
        var rows = (Items.Count + columns - 1) / columns;
        return new Vector2(columns, rows) * (CellSize + Spacing) - Spacing;
    }

    protected override void PlaceItems(Vector2 corner)
    {
        var columns = ColumnCount;
        for (var i = 0; i < Items.Count; i++)
        {
            Items[i].SizeDelta = CellSize;
            Put(Items[i], corner + new Vector2(i % columns, -(i / columns)) * (CellSize + Spacing));
        }
    }
}

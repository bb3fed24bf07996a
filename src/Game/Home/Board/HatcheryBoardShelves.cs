using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Fits the hatchery board to the screen: it fills the height, and has as many places side by side as there is room for.</summary>
public sealed class HatcheryBoardShelves : Component
{
    public const int FewestColumns = 4;
    const int MostColumns = 6;
    const float ColumnWidth = 193, RowHeight = 196, ShelfHeight = 64;

    /// <summary>The least and the largest share of the next row that shows when not all rows fit: enough to make the player look for more, without a name cut through.</summary>
    const float LeastGlimpse = .35f, LargestGlimpse = .7f;

    /// <summary>The board's size on screens that are higher than usual.</summary>
    const float NarrowScale = .9f;

    /// <summary>How much larger the board is than its places, the window onto them than the board, and the screen than the board.</summary>
    static readonly Vector2 Frame = new(74, 76), Window = new(-48, -60), Margin = new(44, 28);

    /// <summary>Design pixels on which the fewest columns fit.</summary>
    public static readonly float LeastWidth = MathF.Ceiling((FewestColumns * ColumnWidth + Frame.X + Margin.X) * NarrowScale);

    /// <summary>What scrolls, in the window onto it.</summary>
    public required SceneObject Content { get; init; }

    /// <summary>As many as the board needs when it has the fewest columns.</summary>
    public required IReadOnlyList<SceneObject> Shelves { get; init; }
    public required IReadOnlyList<SceneObject> Places { get; init; }

    public float Scale => App.Screen.Aspect < Aspect.ASPECT_4_3 ? NarrowScale : 1;

    protected override void OnCreated()
    {
        App.Screen.Resized.Add(Arrange);
        Arrange();
    }

    void Arrange()
    {
        var room = App.Screen.Size / (Canvas.Of(Owner)!.Scale * Scale) - Margin;
        var columns = Math.Clamp((int)((room.X - Frame.X) / ColumnWidth), FewestColumns, MostColumns);
        var rows = (Places.Count + columns - 1) / columns;
        var seen = room.Y + Window.Y;
        var whole = (int)(seen / RowHeight);
        var height = whole < rows ? seen / (whole + Math.Clamp(seen / RowHeight - whole, LeastGlimpse, LargestGlimpse)) : RowHeight;
        var size = new Vector2(columns * ColumnWidth, (rows - 1) * height + RowHeight) + Frame;
        Owner.Rect.SizeDelta = size with { Y = Math.Min(size.Y, room.Y) };
        Content.Parent!.Rect.SizeDelta = Owner.Rect.SizeDelta + Window;
        Content.Rect.SizeDelta = size + Window;
        for (var i = 0; i < Shelves.Count; i++)
        {
            Shelves[i].SetActive(i < rows);
            Shelves[i].Rect.SizeDelta = new(Content.Rect.SizeDelta.X + 12, ShelfHeight);
            Shelves[i].Rect.AnchoredPosition = new(0, -i * height - 172);
        }
        for (var i = 0; i < Places.Count; i++)
        {
            Places[i].Rect.SizeDelta = new(ColumnWidth, height);
            Places[i].Rect.AnchoredPosition = new((i % columns - (columns - 1) / 2f) * ColumnWidth, -(i / columns) * height - 106);
        }
    }
}

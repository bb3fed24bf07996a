using Zindlewood.Engine;

namespace Zindle;

/// <summary>The board under the foods, as wide as there are foods on it.</summary>
public sealed class FoodTray : Component, IUpdate
{
    const float Margin = 36, SmoothTime = .12f;

    float count, velocity;

    public required IReadOnlyList<UIFoodItem> Foods { get; init; }
    public required Image Board { get; init; }
    public required float CellWidth { get; init; }

    protected override void OnCreated() => Update();

    public void Update()
    {
        var wanted = 0;
        for (var i = 0; i < Foods.Count; i++)
            if (Foods[i].Owner.IsActive)
                wanted++;
        count = Smooth.Damp(count, wanted, ref velocity, SmoothTime, Time.Delta);
        // It comes and goes as a whole, and then only changes its width.
        Board.Tint = Tint.White.WithAlpha(Math.Clamp(count, 0, 1));
        Board.Rect.SizeDelta = Board.Rect.SizeDelta with { X = Math.Max(1, count) * CellWidth + Margin };
    }
}

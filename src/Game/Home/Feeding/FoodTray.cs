using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The board under the foods, as wide as their row. It comes up from below the screen while they grow, and goes with them.</summary>
public sealed class FoodTray : Component, ILateUpdate, IPointerDown
{
    const float Margin = 36, Gap = 4;

    public required IReadOnlyList<UIFoodItem> Foods { get; init; }
    public required GridLayout Row { get; init; }

    public void OnPointerDown(PointerEvent finger) => Hold.WhilePressed(this);

    public void LateUpdate()
    {
        var (count, size) = (0, 0f);
        for (var i = 0; i < Foods.Count; i++)
            if (Foods[i].Owner.IsActive)
            {
                count++;
                size = Math.Max(size, Foods[i].Place.LocalScale.X);
            }
        var board = Owner.Rect;
        // While a food is dragged or eaten, the board keeps its width: the food will come back.
        if (count > 0 && Row.Enabled)
            board.SizeDelta = board.SizeDelta with { X = count * Row.CellSize.X + Margin };
        var half = board.SizeDelta.Y / 2;
        board.AnchoredPosition = new(0, float.Lerp(-half, half + Gap, Math.Clamp(size, 0, 1)));
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The board under the foods, as wide as their row. It comes up from below while they grow, and goes with them.</summary>
public sealed class FoodTray : Component, ILateUpdate, IPointerDown
{
    const float Margin = 36, Gap = 4;

    float Height => Owner.Rect.SizeDelta.Y;

    public required IReadOnlyList<UIFoodItem> Foods { get; init; }
    public required GridLayout Row { get; init; }

    protected override void OnCreated() => Place.LocalScale = Vector3.Zero;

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
        // One that is dragged or eaten keeps its place until it is back.
        if (count > 0 && Row.Enabled)
            Owner.Rect.SizeDelta = Owner.Rect.SizeDelta with { X = count * Row.CellSize.X + Margin };
        Place.LocalScale = size > 0 ? Vector3.One : Vector3.Zero;
        Owner.Rect.AnchoredPosition = Owner.Rect.AnchoredPosition with { Y = Height * (Math.Clamp(size, 0, 1) - .5f) + Gap };
    }
}

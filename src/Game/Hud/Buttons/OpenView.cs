using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The part of the screen that no button covers.</summary>
static class OpenView
{
    /// <summary>How many pixels a thing has to move to the right, or below zero to the left, until all of it is on the screen and no button covers a part of it.</summary>
    /// <param name="low">The lower left corner of the thing, in pixels from that of the screen.</param>
    /// <param name="high">Its upper right corner.</param>
    public static float MissingWidth(Vector2 low, Vector2 high)
    {
        var width = App.Current.Screen.Width;
        var (from, to) = (0f, (float)width);
        foreach (var button in UIButtonsController.Instance?.Buttons.Values ?? [])
        {
            if (!button.Owner.IsActive || Canvas.Of(button.Owner) is not { } canvas)
                continue;
            var at = button.Place.Position;
            var (middle, half) = (canvas.ToScreenPoint(new(at.X, at.Y)), button.Owner.Rect.Size / 2 * canvas.Scale);
            if (middle.Y + half.Y < low.Y || middle.Y - half.Y > high.Y)
                continue;
            if (middle.X < width / 2f)
                from = Math.Max(from, middle.X + half.X);
            else
                to = Math.Min(to, middle.X - half.X);
        }
        return low.X < from ? from - low.X : Math.Min(0, to - high.X);
    }
}

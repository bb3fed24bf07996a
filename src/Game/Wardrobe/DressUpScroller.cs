using Zindlewood.Engine;

namespace Zindle;

/// <summary>Rolls the lists of a wardrobe.</summary>
public static class DressUpScroller
{
    const float Seconds = 1.25f;

    /// <summary>Rolls on until something lies at the upper end. What is already past it is left there.</summary>
    public static void ScrollTo(this ScrollView list, SceneObject item)
    {
        var target = Math.Min(-item.Rect.AnchoredPosition.Y - item.Rect.Size.Y / 2, list.Range.Y);
        if (target <= list.Offset.Y)
            return;
        list.Stop();
        list.Owner.TweenValue(list.Offset.Y, target, Seconds, height => list.Offset = new(list.Offset.X, height)).Ease(Ease.InOutQuad);
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Scrolls the lists of a wardrobe to a certain item.</summary>
[Asleep]
public static class DressUpScroller
{
    const float Seconds = 1.25f;

    /// <summary>Scrolls down until an item lies at the upper end of the list. Does nothing when the item is already beyond that end.</summary>
    public static void ScrollTo(this ScrollView list, SceneObject item)
    {
        if (list.GetTargetSnapPosition(item) is var target && target.Y > list.Offset.Y)
            list.ScrollToPos(target);
    }

    /// <summary>The offset of the list at which an item lies at its upper end, or as near to that as the list can scroll.</summary>
    public static Vector2 GetTargetSnapPosition(this ScrollView list, SceneObject child) =>
        list.Offset with { Y = Math.Min(-child.Rect.AnchoredPosition.Y - child.Rect.Size.Y / 2, list.Range.Y) };

    public static void ScrollToPos(this ScrollView list, Vector2 targetPos)
    {
        list.Stop();
        var start = list.Offset;
        list.Owner.TweenValue(0, 1, Seconds, share => list.Offset = Vector2.Lerp(start, targetPos, share)).Ease(Ease.InOutQuad);
    }
}

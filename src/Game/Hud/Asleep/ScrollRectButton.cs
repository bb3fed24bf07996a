/*
 * Scrolls a list while an arrow is pressed, and lets it glide to a stop afterwards. The pointer
 * methods only set isScrolling and animate the button's size; Update turns the flag into a speed
 * and moves the scroll position.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>An arrow that scrolls a list for as long as it is held.</summary>
[Asleep]
public sealed class ScrollRectButton : Component, IPointerDown, IPointerUp, IUpdate
{
    public enum MoveDirection { Left = 0, Up = 1, Right = 2, Down = 3 }

    const float ScaleFactor = .85f, MaxSpeed = 12, AccelerationRate = 40, DeaccelerationRate = 20;

    Vector3 initScale;
    float currentVel;
    bool isScrolling;

    public required ScrollView ScrollRect { get; init; }
    public required MoveDirection MoveDir { get; init; }

    protected override void OnCreated() => initScale = Place.LocalScale;

    public void OnPointerDown(PointerEvent finger)
    {
        isScrolling = true;
        Owner.CancelTweens();
        Owner.TweenScale(initScale * ScaleFactor, .25f).Ease(Ease.OutSine);
    }

    public void OnPointerUp(PointerEvent finger)
    {
        isScrolling = false;
        Owner.CancelTweens();
        Owner.TweenScale(initScale, .3f).Ease(Ease.OutBack);
    }

    public void Update()
    {
        // Full speed is reached after 12 / 40 = .3 seconds, and from there the glide takes 12 / 20
        // = .6 seconds.
        if (isScrolling)
            currentVel = Math.Min(currentVel + AccelerationRate * Time.Delta, MaxSpeed);
        else if (currentVel > 0)
            currentVel = Math.Max(currentVel - DeaccelerationRate * Time.Delta, 0);
        else
            return;
        // The position is a share from 0 to 1, so longer lists get smaller steps: 24 children at
        // full speed move .5 a second. Max avoids dividing by zero for an empty list.
        var step = currentVel * Time.Delta / Math.Max(1, ScrollRect.Content.Children.Count);
        ScrollRect.Position = Vector2.Clamp(ScrollRect.Position + step * MoveDir switch
        {
            MoveDirection.Left => -Vector2.UnitX,
            MoveDirection.Right => Vector2.UnitX,
            MoveDirection.Up => -Vector2.UnitY,
            _ => Vector2.UnitY,
        }, Vector2.Zero, Vector2.One);
    }
}

using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>The changes that objects go through most often.</summary>
public static class TweenExtensions
{
    public static Tween TweenMove(this SceneObject thing, Vector3 to, float seconds) =>
        Change(thing, seconds, () => thing.Place.Position, value => thing.Place.Position = value, to, Vector3.Lerp);

    public static Tween TweenMoveLocal(this SceneObject thing, Vector3 to, float seconds) =>
        Change(thing, seconds, () => thing.Place.LocalPosition, value => thing.Place.LocalPosition = value, to, Vector3.Lerp);

    public static Tween TweenMoveLocalX(this SceneObject thing, float to, float seconds) =>
        Change(thing, seconds, () => thing.Place.LocalPosition.X, value => thing.Place.LocalPosition = thing.Place.LocalPosition with { X = value }, to, float.Lerp);

    public static Tween TweenMoveLocalY(this SceneObject thing, float to, float seconds) =>
        Change(thing, seconds, () => thing.Place.LocalPosition.Y, value => thing.Place.LocalPosition = thing.Place.LocalPosition with { Y = value }, to, float.Lerp);

    public static Tween TweenMoveLocalZ(this SceneObject thing, float to, float seconds) =>
        Change(thing, seconds, () => thing.Place.LocalPosition.Z, value => thing.Place.LocalPosition = thing.Place.LocalPosition with { Z = value }, to, float.Lerp);

    /// <summary>Moves a canvas object's anchored position.</summary>
    public static Tween TweenAnchored(this SceneObject thing, Vector2 to, float seconds) =>
        Change(thing, seconds, () => thing.Rect.AnchoredPosition, value => thing.Rect.AnchoredPosition = value, to, Vector2.Lerp);

    public static Tween TweenRectSize(this SceneObject thing, Vector2 to, float seconds) =>
        Change(thing, seconds, () => thing.Rect.SizeDelta, value => thing.Rect.SizeDelta = value, to, Vector2.Lerp);

    public static Tween TweenScale(this SceneObject thing, Vector3 to, float seconds) =>
        Change(thing, seconds, () => thing.Place.LocalScale, value => thing.Place.LocalScale = value, to, Vector3.Lerp);

    public static Tween TweenScale(this SceneObject thing, float to, float seconds) => thing.TweenScale(new Vector3(to), seconds);

    /// <summary>Turns to an angle in the picture's plane, in degrees.</summary>
    public static Tween TweenAngle(this SceneObject thing, float to, float seconds) =>
        Change(thing, seconds, () => thing.Place.LocalAngle, value => thing.Place.LocalAngle = value, to, float.Lerp);

    public static Tween TweenRotation(this SceneObject thing, Quaternion to, float seconds) =>
        Change(thing, seconds, () => thing.Place.LocalRotation, value => thing.Place.LocalRotation = value, to, Quaternion.Slerp);

    public static Tween TweenTint(this Drawn thing, Tint to, float seconds) =>
        Change(thing.Owner, seconds, () => thing.Tint, value => thing.Tint = value, to, Tint.Lerp);

    public static Tween TweenAlpha(this Drawn thing, float to, float seconds) =>
        Change(thing.Owner, seconds, () => thing.Tint.A, value => thing.Tint = thing.Tint.WithAlpha(value), to, float.Lerp);

    /// <summary>Any number, handed to a callback.</summary>
    public static Tween TweenValue(this SceneObject thing, float from, float to, float seconds, Action<float> apply) =>
        thing.App.Tweens.Start(thing, seconds, null, t => apply(from + (to - from) * t));

    /// <summary>Moves through points on a smooth line.</summary>
    public static Tween TweenPath(this SceneObject thing, IReadOnlyList<Vector3> points, float seconds) =>
        thing.App.Tweens.Start(thing, seconds, null, t => thing.Place.Position = Curve(points, t));

    public static void CancelTweens(this SceneObject thing) => thing.App.Tweens.Cancel(thing);

    public static bool HasTweens(this SceneObject thing) => thing.App.Tweens.HasAny(thing);

    /// <summary>A change of any value of the caller's.</summary>
    public static Tween Change<T>(SceneObject thing, float seconds, Func<T> read, Action<T> write, T to, Func<T, T, float, T> between)
    {
        T from = default!;
        return thing.App.Tweens.Start(thing, seconds, () => from = read(), t => write(between(from, to, t)));
    }

    static Vector3 Curve(IReadOnlyList<Vector3> points, float t)
    {
        var at = Math.Clamp(t, 0, 1) * (points.Count - 1);
        var i = Math.Min((int)at, points.Count - 2);
        var (a, b, c, d) = (points[Math.Max(i - 1, 0)], points[i], points[i + 1], points[Math.Min(i + 2, points.Count - 1)]);
        var u = at - i;
        return .5f * (2 * b + (c - a) * u + (2 * a - 5 * b + 4 * c - d) * u * u + (3 * b - a - 3 * c + d) * u * u * u);
    }
}

/*
 * Starts tweens on the usual values of objects and components, and steers the ones an object
 * already has. A static TweenProperty says how a value is read, written and mixed, and most start
 * methods pass it the target, the end value and the seconds; two others hand a callback to the
 * app's TweenSet instead. Nothing changes during the call: the set's Tick reads the start value
 * and writes the shares, so settings can still be chained onto the returned tween. The methods at
 * the end walk the object's own linked list of jobs, skipping those that are no tweens.
 */
using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>The changes that objects go through most often. Each starts from the value that its first tick finds.</summary>
public static class TweenExtensions
{
    /// <summary>
    /// These fields hold only functions and no state of a running tween, so all objects can share
    /// them; the start value lives in the Change that Start makes.
    /// </summary>
    static readonly TweenProperty<SceneObject, Vector3> Position = new(thing => thing.Place.Position, (thing, at) => thing.Place.Position = at, Vector3.Lerp);
    static readonly TweenProperty<SceneObject, Vector3> LocalPosition = new(thing => thing.Place.LocalPosition, (thing, at) => thing.Place.LocalPosition = at, Vector3.Lerp);
    /// <summary>
    /// The setter takes the other two axes from the position as it is at that tick, so tweens on X
    /// and Y can run side by side. A TweenMove writes all three axes, and against it the one
    /// started later wins.
    /// </summary>
    static readonly TweenProperty<SceneObject, float>[] PositionAxes = [.. Enumerable.Range(0, 3).Select(axis => new TweenProperty<SceneObject, float>(
        thing => thing.Place.Position[axis], (thing, at) => thing.Place.Position = thing.Place.Position.WithElement(axis, at), float.Lerp))];
    static readonly TweenProperty<SceneObject, float>[] LocalPositionAxes = [.. Enumerable.Range(0, 2).Select(axis => new TweenProperty<SceneObject, float>(
        thing => thing.Place.LocalPosition[axis], (thing, at) => thing.Place.LocalPosition = thing.Place.LocalPosition.WithElement(axis, at), float.Lerp))];
    static readonly TweenProperty<SceneObject, Vector2> AnchoredPosition = new(thing => thing.Rect.AnchoredPosition, (thing, at) => thing.Rect.AnchoredPosition = at, Vector2.Lerp);
    static readonly TweenProperty<SceneObject, Vector2> RectSize = new(thing => thing.Rect.SizeDelta, (thing, size) => thing.Rect.SizeDelta = size, Vector2.Lerp);
    static readonly TweenProperty<SceneObject, Vector3> Scale = new(thing => thing.Place.LocalScale, (thing, scale) => thing.Place.LocalScale = scale, Vector3.Lerp);
    /// <summary>
    /// The remainder brings the start into -180 to 180, while the target stays as given. From 350
    /// the start reads -10, so a change to 0 turns 10 degrees and one to 360 turns 370.
    /// </summary>
    static readonly TweenProperty<SceneObject, float> Angle = new(thing => MathF.IEEERemainder(thing.Place.LocalAngle, 360), (thing, angle) => thing.Place.LocalAngle = angle, float.Lerp);
    /// <summary>
    /// Slerp takes the shorter way round, so more than half a turn needs TweenAngle.
    /// </summary>
    static readonly TweenProperty<SceneObject, Quaternion> Rotation = new(thing => thing.Place.LocalRotation, (thing, rotation) => thing.Place.LocalRotation = rotation, Quaternion.Slerp);
    static readonly TweenProperty<Drawn, Tint> DrawnTint = new(thing => thing.Tint, (thing, tint) => thing.Tint = tint, Tint.Lerp);
    /// <summary>
    /// Starts from the tint as it is at that tick and replaces its alpha, so a colour set meanwhile
    /// is kept.
    /// </summary>
    static readonly TweenProperty<Drawn, float> DrawnAlpha = new(thing => thing.Tint.A, (thing, alpha) => thing.Tint = thing.Tint.WithAlpha(alpha), float.Lerp);
    static readonly TweenProperty<Graphic, Tint> GraphicTint = new(thing => thing.Tint, (thing, tint) => thing.Tint = tint, Tint.Lerp);
    static readonly TweenProperty<Graphic, float> GraphicAlpha = new(thing => thing.Tint.A, (thing, alpha) => thing.Tint = thing.Tint.WithAlpha(alpha), float.Lerp);
    static readonly TweenProperty<CanvasGroup, float> GroupAlpha = new(thing => thing.Alpha, (thing, alpha) => thing.Alpha = alpha, float.Lerp);
    static readonly TweenProperty<Image, float> Fill = new(thing => thing.FillAmount, (thing, amount) => thing.FillAmount = amount, float.Lerp);

    /// <summary>
    /// With zero seconds the end value is still set by a tick, the first one after any delay, and
    /// not by this call.
    /// </summary>
    public static Tween TweenMove(this SceneObject thing, Vector3 to, float seconds) => Position.Start(thing, to, seconds);
    public static Tween TweenMoveX(this SceneObject thing, float to, float seconds) => PositionAxes[0].Start(thing, to, seconds);
    public static Tween TweenMoveY(this SceneObject thing, float to, float seconds) => PositionAxes[1].Start(thing, to, seconds);
    public static Tween TweenMoveZ(this SceneObject thing, float to, float seconds) => PositionAxes[2].Start(thing, to, seconds);

    public static Tween TweenMoveLocal(this SceneObject thing, Vector3 to, float seconds) => LocalPosition.Start(thing, to, seconds);
    public static Tween TweenMoveLocalX(this SceneObject thing, float to, float seconds) => LocalPositionAxes[0].Start(thing, to, seconds);
    public static Tween TweenMoveLocalY(this SceneObject thing, float to, float seconds) => LocalPositionAxes[1].Start(thing, to, seconds);

    /// <summary>Moves a canvas object's anchored position.</summary>
    public static Tween TweenAnchored(this SceneObject thing, Vector2 to, float seconds) => AnchoredPosition.Start(thing, to, seconds);
    public static Tween TweenRectSize(this SceneObject thing, Vector2 to, float seconds) => RectSize.Start(thing, to, seconds);

    public static Tween TweenScale(this SceneObject thing, Vector3 to, float seconds) => Scale.Start(thing, to, seconds);
    public static Tween TweenScale(this SceneObject thing, float to, float seconds) => Scale.Start(thing, new(to), seconds);

    /// <summary>Turns to an angle in the picture's plane, in degrees; 360 and more go all the way round.</summary>
    public static Tween TweenAngle(this SceneObject thing, float to, float seconds) => Angle.Start(thing, to, seconds);
    public static Tween TweenRotation(this SceneObject thing, Quaternion to, float seconds) => Rotation.Start(thing, to, seconds);

    public static Tween TweenTint(this Drawn thing, Tint to, float seconds) => DrawnTint.Start(thing, to, seconds);
    public static Tween TweenTint(this Graphic thing, Tint to, float seconds) => GraphicTint.Start(thing, to, seconds);
    public static Tween TweenAlpha(this Drawn thing, float to, float seconds) => DrawnAlpha.Start(thing, to, seconds);
    public static Tween TweenAlpha(this Graphic thing, float to, float seconds) => GraphicAlpha.Start(thing, to, seconds);
    public static Tween TweenAlpha(this CanvasGroup group, float to, float seconds) => GroupAlpha.Start(group, to, seconds);

    /// <summary>Changes how much of a picture shows.</summary>
    public static Tween TweenFill(this Image image, float to, float seconds) => Fill.Start(image, to, seconds);

    /// <summary>Any number, handed to a callback.</summary>
    public static Tween TweenValue(this SceneObject thing, float from, float to, float seconds, Action<float> apply) =>
        thing.App.Tweens.Start(thing, seconds, share => apply(float.Lerp(from, to, share)));

    /// <summary>Moves the object along a Bézier curve in its parent's space: it sets off towards the first pull and arrives from the second.</summary>
    public static Tween TweenBezierLocal(this SceneObject thing, Vector3 start, Vector3 firstPull, Vector3 secondPull, Vector3 end, float seconds) =>
        thing.App.Tweens.Start(thing, seconds, share => thing.Place.LocalPosition = Curves.Bezier(start, firstPull, secondPull, end, share));

    /// <summary>True while the object has a tween, even a paused one.</summary>
    public static bool HasTweens(this SceneObject thing) => Next(thing.jobs) is not null;

    /// <summary>True while the object has a tween that is paused.</summary>
    public static bool HasPausedTweens(this SceneObject thing)
    {
        for (var tween = Next(thing.jobs); tween is not null; tween = Next(tween.next))
            if (tween.IsPaused)
                return true;
        return false;
    }

    /// <summary>Ends the object's tweens where they are, without their completions.</summary>
    public static void CancelTweens(this SceneObject thing)
    {
        // The step reads tween.next after Cancel, so ending a job must leave that link in place.
        // TweenSet lets go of ended tweens later, in its own Tick.
        for (var tween = Next(thing.jobs); tween is not null; tween = Next(tween.next))
            tween.Cancel();
    }

    /// <summary>
    /// A paused tween's Tick returns before it adds to the elapsed time, so a delay stands still
    /// too. The flag belongs to the single tween: one started after this call runs.
    /// </summary>
    public static void PauseTweens(this SceneObject thing)
    {
        for (var tween = Next(thing.jobs); tween is not null; tween = Next(tween.next))
            tween.Pause();
    }

    /// <summary>
    /// The elapsed time was kept, so a tween goes on from where it stopped, without a jump.
    /// </summary>
    public static void ResumeTweens(this SceneObject thing)
    {
        for (var tween = Next(thing.jobs); tween is not null; tween = Next(tween.next))
            tween.Resume();
    }

    /// <summary>
    /// Gives the job itself when it is already a tween, otherwise the next tween after it, or null
    /// at the end of the list. To move on, callers must pass tween.next, since passing the tween
    /// would return it again.
    /// </summary>
    static Tween? Next(Job? job)
    {
        while (job is not null and not Tween)
            job = job.next;
        return (Tween?)job;
    }
}

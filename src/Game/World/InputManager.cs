using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Turns touches into places and things in the world, and counts taps that follow each other.</summary>
public sealed partial class InputManager : Singleton<InputManager>, IUpdate, IFixedStep
{
    /// <summary>Seconds that may lie between two taps of one series.</summary>
    const float DoubleTapSensitivity = 2;
    const float Reach = 1000;

    /// <summary>A share of the screen's height. A finger that slides farther steers; less is the tremble of a small hand.</summary>
    const float LongestTremble = .06f;

    /// <summary>The round body of the player's creature: how far its middle is seen above the ground, and its size. Ears, tail and feet are no part of it.</summary>
    const float BodyHeight = 1.7f, BodyRadius = 1.3f;

    /// <summary>Seconds after a tap in which another one on the same spot of the screen means the same thing, though the camera has moved on.</summary>
    const float SameTap = 1;

    /// <summary>How often a tap can be repeated that way. A player who goes on tapping wants to get past the thing.</summary>
    const int MostRepeats = 2;

    readonly Hit[] hits = new Hit[32];
    Vector3 inputPosGround;
    float lastClickTime = DoubleTapSensitivity;
    int repeats;

    /// <summary>The last finger that went down. A new press is recognised by comparing with it, because in a slow frame there may be no fixed step between two presses.</summary>
    PointerEvent? seen;

    /// <summary>The thing with a goal of its own that the finger went down on; null again when the finger slides and steers.</summary>
    LeadsTo? Sign { get => field.OrNull(); set; }

    /// <summary>The thing that the last finger went down on, or null when it steered.</summary>
    LeadsTo? LastSign { get => field.OrNull(); set; }

    /// <summary>True while a finger that went down on the player's creature hasn't begun to steer: the creature stays where it is.</summary>
    public bool IsOnCreature { get; private set; }

    /// <summary>True while the finger stays on what it went down on: a thing with a goal of its own, or the player's creature.</summary>
    public bool IsResting => Sign is not null || IsOnCreature;

    /// <summary>True after a tap on the world, until a caller has used it or the finger is up.</summary>
    public bool HasNewInput { get; set; }

    /// <summary>Taps in the present series.</summary>
    public int TapCount { get; private set; }

    public bool IsTouched => App.Pointer.Finger is not null;
    public bool HasInput => IsTouched;

    public void Update()
    {
        lastClickTime += Time.Delta;
        if (IsTouched)
        {
            AnswerHeldCreature();
            return;
        }
        HasNewInput = false;
        var sign = Sign;
        (Sign, IsOnCreature) = (null, false);
        // If the touched thing has held the creature where it is, the creature wasn't sent to the goal.
        if (!Hold.Keeps(Control.Creature))
            sign?.OnFollowed.Raise();
    }

    /// <summary>While the creature may not follow the finger, shows a few stars at a tap that nothing else answers.</summary>
    void AnswerHeldCreature()
    {
        if (!App.Pointer.WentDown || App.Pointer.Finger is not { } finger)
            return;
        var isHeard = finger.Pressed is { Layer: ObjectLayers.Ground } ground
            ? ground.Get<Splashing>()?.Map.IsSea(finger.WorldPoint) == true
            : finger.Pressed?.Get<Collider>() is { } touched && !Hold.Silences(touched);
        if (Hold.Keeps(Control.Creature) && !isHeard && !DoUIRaycasts(finger.Position))
            FingerStars.Show(finger.WorldPoint);
    }

    // The creature walks in fixed steps, so a press must be known before the first of them.
    public void FixedStep()
    {
        if (App.Pointer.Finger is not { } finger)
            return;
        if (finger != seen)
        {
            var isRepeated = TapCount > 0 && repeats < MostRepeats && lastClickTime < SameTap && seen is { } last && IsNear(finger, last.PressPosition);
            seen = finger;
            if (DoUIRaycasts(App.Pointer.Position))
                return;
            var creature = FindCreature();
            (LastSign, repeats) = isRepeated && LastSign is { IsMeant: true } same ? (same, repeats + 1) : (FindSign(creature), 0);
            Sign = LastSign;
            IsOnCreature = Sign is null && float.IsFinite(creature);
            ChechForMulipleTaps();
            HasNewInput = true;
        }
        else if (!IsNear(finger, finger.PressPosition))
        {
            HasNewInput |= IsResting;
            (Sign, LastSign, IsOnCreature) = (null, null, false);
        }
    }

    /// <summary>Lets the present finger lead the creature nowhere, also when it slides on.</summary>
    public void UseUp() => (HasNewInput, Sign, IsOnCreature) = (false, null, false);

    static bool IsNear(PointerEvent finger, Vector2 spot) => IsNear(finger.Position, spot);

    /// <summary>Whether a finger that was on one point of the screen and is on the other has only trembled.</summary>
    internal static bool IsNear(Vector2 finger, Vector2 spot) => Vector2.Distance(finger, spot) <= LongestTremble * App.Current.Screen.Height;

    /// <summary>Whether a place on the screen belongs to the HUD or a popup.</summary>
    public bool DoUIRaycasts(Vector2 pointerPos) => App.Canvases.FindAt(pointerPos) is not null;

    /// <summary>Counts a tap to the series, or begins another one.</summary>
    public void ChechForMulipleTaps()
    {
        TapCount = lastClickTime < DoubleTapSensitivity ? Math.Min(TapCount + 1, Config.maxMultipleTaps) : 1;
        lastClickTime = 0;
    }

    public void ResetDoubleTapTimer() => (lastClickTime, TapCount) = (0, 0);

    /// <summary>The touched point of ground or sea; the last one when nothing is touched. Passing false uses the tap up.</summary>
    public Vector3 GetInputPositionOnGroundLayer(bool allowMultipleInputs)
    {
        HasNewInput = allowMultipleInputs;
        if (Sign is { } sign)
            return inputPosGround = sign.Goal.Place.Position;
        if (IsOnCreature && Player.Creature is { } creature)
            return inputPosGround = creature.Place.Position;
        foreach (var hit in Look())
            if (IsGround(hit))
                return inputPosGround = hit.Point;
        return inputPosGround;
    }

    /// <summary>The nearest thing under the finger that leads the creature somewhere, if the ground isn't nearer.</summary>
    /// <param name="reach">The most units from the camera.</param>
    LeadsTo? FindSign(float reach)
    {
        foreach (var hit in Look())
            if (hit.Distance > reach || IsGround(hit))
                break;
            else if (hit.Object.Get<LeadsTo>() is { IsMeant: true } sign)
                return sign;
        return null;
    }

    /// <summary>Units from the camera to the player's creature if the finger is on it; otherwise infinity.</summary>
    internal static float FindCreature()
    {
        if (Player.Creature is not { } creature || Camera.Main is not { } camera)
            return float.PositiveInfinity;
        var ray = camera.ScreenToRay(App.Current.Pointer.Position);
        var way = creature.Place.Position + camera.Place.Up * BodyHeight - ray.Origin;
        return Vector3.Cross(way, ray.Direction).Length() < BodyRadius ? Vector3.Dot(way, ray.Direction) : float.PositiveInfinity;
    }

    static bool IsGround(in Hit hit) => hit.Object.Layer is ObjectLayers.Ground or ObjectLayers.Sea;

    /// <summary>The nearest touched thing that has a component of this type.</summary>
    public T? GetClickedOnObject<T>() where T : class
    {
        foreach (var hit in Look())
            if (hit.Object.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Everything under the finger, nearest first.</summary>
    ReadOnlySpan<Hit> Look()
    {
        if (!IsTouched || Camera.Main is not { } camera)
            return [];
        var ray = camera.ScreenToRay(App.Pointer.Position);
        return hits.AsSpan(0, App.Physics.Raycast(ray, Reach, hits));
    }
}

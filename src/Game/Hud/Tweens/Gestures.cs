using Zindlewood.Engine;

namespace Zindle;

static class Gestures
{
    /// <summary>Lets a part of the interface shrink to nothing, then switches it off.</summary>
    public static void ShrinkAway(this SceneObject thing, float seconds) =>
        thing.TweenScale(0, seconds).Ease(Ease.InBack).OnComplete(() => thing.SetActive(false));

    /// <summary>Shakes a part of the interface, as if it said no. It comes to rest upright.</summary>
    public static Tween ShakeHead(this SceneObject thing, float degrees)
    {
        const float Seconds = .45f;
        return thing.TweenValue(0, 1, Seconds, share => thing.Place.LocalAngle = MathF.Sin(share * 6 * MathF.PI) * (1 - share) * degrees);
    }
}

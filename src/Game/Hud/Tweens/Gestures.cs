using Zindlewood.Engine;

namespace Zindle;

static class Gestures
{
    /// <summary>How things of the interface go: they shrink, and switch themselves off.</summary>
    public static void ShrinkAway(this SceneObject thing, float seconds) =>
        thing.TweenScale(0, seconds).Ease(Ease.InBack).OnComplete(() => thing.SetActive(false));

    /// <summary>How they say no: they shake, and come to rest upright.</summary>
    public static Tween ShakeHead(this SceneObject thing, float degrees)
    {
        const float Seconds = .45f;
        return thing.TweenValue(0, 1, Seconds, share => thing.Place.LocalAngle = MathF.Sin(share * 6 * MathF.PI) * (1 - share) * degrees);
    }
}

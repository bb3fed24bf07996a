using Zindlewood.Engine;

namespace Zindle;

static class Shrinking
{
    /// <summary>How things of the interface go: they shrink, and switch themselves off.</summary>
    public static void ShrinkAway(this SceneObject thing, float seconds) =>
        thing.TweenScale(0, seconds).Ease(Ease.InBack).OnComplete(() => thing.SetActive(false));
}

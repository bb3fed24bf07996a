using Zindlewood.Engine;

namespace Zindle;

/// <summary>Asks for the first tap: the button throbs while nobody presses it.</summary>
public sealed class PlayPulse : Component, IUpdate
{
    const float Every = 2.5f;

    float waited;

    public required SceneObject Button { get; init; }

    public void Update()
    {
        waited += Time.Delta;
        if (waited < Every || Button.HasTweens())
            return;
        waited = 0;
        Button.TweenScale(1.06f, .22f).Ease(Ease.InOutSine).PingPong(2);
    }
}

using Zindlewood.Engine;

namespace Zindle;

/// <summary>Asks for a tap: a button that is the only way on throbs while nobody presses it.</summary>
public sealed class Throbbing : Component, IUpdate
{
    const float Every = 2.5f;

    float waited;

    public void Update()
    {
        waited += Time.Delta;
        if (waited < Every || Owner.HasTweens())
            return;
        waited = 0;
        Owner.TweenScale(1.06f, .22f).Ease(Ease.InOutSine).PingPong(2);
    }
}

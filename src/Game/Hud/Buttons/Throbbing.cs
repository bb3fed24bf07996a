using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets a button that is the only way on throb every few seconds, so that the player taps it.</summary>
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

/*
 * Grows and shrinks the bubble and its arrow between zero and the scales they had at creation. The
 * object is active only from Show until the shrinking of Hide has ended.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A bubble over a building site with an arrow that says: tap me, I am ready.</summary>
public sealed class MindBubble : Component
{
    const float ArrowPulse = 1.1f;

    Vector3 mindBubbleScale, arrowScale;

    public required SceneObject Arrow { get; init; }

    protected override void OnCreated()
    {
        (mindBubbleScale, arrowScale) = (Place.LocalScale, Arrow.Place.LocalScale);
        Owner.SetActive(false);
    }

    public void Show()
    {
        Owner.SetActive(true);
        Restart(Vector3.Zero, Vector3.Zero);
        Owner.TweenScale(mindBubbleScale, 1).Ease(Ease.OutBack);
        // The arrow starts half a second after the bubble, then pulses between its full size and
        // 1.1 times that until its tweens are cancelled.
        Arrow.TweenScale(arrowScale, 1).Delay(.5f).Ease(Ease.OutBack).OnComplete(() =>
            Arrow.TweenScale(arrowScale * ArrowPulse, .5f).Ease(Ease.InOutSine).PingPong());
    }

    public void Hide()
    {
        if (!Owner.IsActive)
            return;
        Restart(mindBubbleScale, arrowScale);
        Arrow.TweenScale(0, .5f).Ease(Ease.InBack);
        Owner.TweenScale(0, .5f).Ease(Ease.InBack).OnComplete(() => Owner.SetActive(false));
    }

    void Restart(Vector3 scale, Vector3 arrow)
    {
        // Without this, the arrow's endless pulse would go on against the new tweens.
        Owner.CancelTweens();
        Arrow.CancelTweens();
        (Place.LocalScale, Arrow.Place.LocalScale) = (scale, arrow);
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something out of a gift. It flies to its place on the screen, and at a tap to where it belongs.</summary>
public sealed class GiftAwardUI : Component, IPointerClick
{
    const float FlightSeconds = 1.75f, CollectSeconds = .6f;

    /// <summary>Seconds until it sparkles: by then it has flown most of the way.</summary>
    const float SparkleAfter = .3f;

    Func<Vector2> collectTargetPosition = static () => default;
    bool isClicked;

    public required ParticleGraphic FollowParticles { get; init; }
    public required ParticleGraphic Sparkles { get; init; }

    public readonly Signal OnCollect = new();

    /// <summary>Raised when it has come to where it belongs.</summary>
    public readonly Signal OnArrived = new();

    /// <param name="target">Answers where it belongs. It is asked only when the flight there begins, since a change of the window moves that place.</param>
    public void Initialize(Func<Vector2> target)
    {
        collectTargetPosition = target;
        Place.LocalScale = Vector3.Zero;
    }

    /// <summary>Flies on a curve, off towards the first pull and in from the second.</summary>
    public void AnimateMoving(Vector3 start, Vector3 firstPull, Vector3 secondPull, Vector3 target)
    {
        FollowParticles.Play();
        Owner.TweenScale(1, FlightSeconds).Ease(Ease.OutCubic);
        Owner.TweenValue(0, 1, FlightSeconds, share => Place.Position = Curves.BezierAtLength(start, firstPull, secondPull, target, share))
            .Ease(Ease.OutExpo).OnComplete(FollowParticles.Stop);
        CallLater(SparkleAfter, () =>
        {
            if (!isClicked)
                Sparkles.Play();
        });
    }

    public void OnPointerClick(PointerEvent finger) => CollectAward();

    /// <summary>Flies to where it belongs; only once.</summary>
    public void CollectAward()
    {
        if (isClicked)
            return;
        isClicked = true;
        Owner.CancelTweens();
        Effects.Burst.PlayOnce(Owner.Parent, Place.Position);
        SoundInterface.PlaySoundOneShot(ActionSounds.GiftItemClick);
        Sparkles.Stop();
        FollowParticles.Play();
        Owner.TweenMove(new(collectTargetPosition(), 0), CollectSeconds).Ease(Ease.OutQuart);
        Owner.TweenScale(0, CollectSeconds).Ease(Ease.OutQuart).OnComplete(Arrive);
        OnCollect.Raise();
    }

    void Arrive()
    {
        OnArrived.Raise();
        Owner.Destroy();
    }
}

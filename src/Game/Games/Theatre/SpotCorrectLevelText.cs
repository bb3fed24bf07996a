/*
 * Shows a round's number for a moment, then hides the sign again. ShowLevelText starts a routine
 * that waits out the delay, then lets the sign grow, pulse and shrink, each step waiting for the
 * tween before it. Update turns the rays on its own, whatever the routine is doing.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The number of the round, on a sign with rays of light behind it.</summary>
public sealed class SpotCorrectLevelText : Component, IUpdate
{
    /// <summary>
    /// The shares are parts of Duration: growing takes .3 * 2.2 = .66 seconds, leaving .44.
    /// </summary>
    const float Duration = 2.2f, GrowShare = .3f, PulseShare = .17f, LeaveShare = .2f, DegreesInSecond = 100, PulseSize = 1.25f;

    /// <summary>Flies out from behind the sign to all sides.</summary>
    static readonly ParticleStyle Confetti = Effects.Confetti with { Burst = 90, Area = new(1.5f, .6f, 0), Spread = .8f, Speed = (8, 20), Life = (1.4f, 2.3f) };

    public required SceneObject MoveObject { get; init; }
    public required SceneObject RayObject { get; init; }
    public required WorldLabel Number { get; init; }

    protected override void OnCreated() => MoveObject.SetActive(false);

    public void Update() => RayObject.Place.LocalAngle += DegreesInSecond * Time.Delta;

    public void ShowLevelText(int level, float delay) => StartRoutine(Show(level, delay));

    IEnumerator<Wait?> Show(int level, float delay)
    {
        Number.Text = $"{level}";
        if (delay > 0)
            yield return Yielder.Wait(delay);
        // Tweens still running on the sign would pull at the scale that is set to zero below.
        MoveObject.CancelTweens();
        MoveObject.SetActive(true);
        MoveObject.Place.LocalScale = Vector3.Zero;
        Stage.Play(Confetti, MoveObject.Place.Position, 1.8f);
        yield return MoveObject.TweenScale(1, Duration * GrowShare).Ease(Ease.OutBack);
        yield return MoveObject.TweenScale(PulseSize, Duration * PulseShare).Ease(Ease.InOutSine).PingPong(2);
        yield return MoveObject.TweenScale(0, Duration * LeaveShare).Ease(Ease.InBack);
        MoveObject.SetActive(false);
    }
}

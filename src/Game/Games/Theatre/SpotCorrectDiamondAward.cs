/*
 * Shows a diamond that can be collected by a tap or by waiting. Appear makes it grow and then
 * beat, while Update counts the time towards collecting it unasked. Both ways end in Collect,
 * which tells the listeners of OnCollect and lets the diamond fly off, shrink and destroy itself.
 * The round waits for that signal, so listeners have to be added before the diamond can be
 * collected.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A diamond at the end of a round. It waits to be tapped, but not for ever.</summary>
public sealed class SpotCorrectDiamondAward : Component, IPointerDown, IUpdate
{
    const float SelfCollectAfter = 2.5f, AppearSeconds = .7f, DisappearTime = .4f, Growth = 1.5f, BeatSeconds = .35f, BeatSize = 1.15f;

    float currentTime;
    bool isCollected;

    public readonly Signal OnCollect = new();

    public void Appear(float scale)
    {
        Place.LocalScale = Vector3.Zero;
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondSpawn);
        // Then the diamond beats like a heart, so that the player taps it.
        Owner.TweenScale(scale * Growth, AppearSeconds).Ease(Ease.OutSine)
            .OnComplete(() => Owner.TweenScale(scale * Growth * BeatSize, BeatSeconds).Ease(Ease.InOutSine).PingPong());
        Stage.Play(Effects.Burst, Place.Position, 1.8f);
    }

    [Asleep] public void ShootLeft() => StartRoutine(Shoot(-1));
    [Asleep] public void ShootRight() => StartRoutine(Shoot(1));

    /// <summary>Hops away to one side, each time a little lower.</summary>
    IEnumerator<Wait?> Shoot(int side)
    {
        const float FlySeconds = .9f, HopSeconds = .15f;
        const int Hops = 3;
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondSpawn);
        var (x, ground) = (Place.Position.X, Place.Position.Y);
        Owner.TweenMoveX(x + side * App.Random.Range(3f, 7f), FlySeconds).Ease(Ease.OutQuad);
        for (var hop = 0; hop < Hops; hop++)
        {
            // The peaks sink from 1 to 2/3 to 1/3 above the ground; three hops of .3 seconds fill
            // the .9 seconds of the sideways flight.
            yield return Owner.TweenMoveY(ground + 1 - hop / (float)Hops, HopSeconds).Ease(Ease.OutSine);
            yield return Owner.TweenMoveY(ground, HopSeconds).Ease(Ease.InSine);
        }
    }

    public void Update()
    {
        if (isCollected || MinigameBase.Instance is { IsPaused: true })
            return;
        // Growing counts too: of the 2.5 seconds, about 1.8 are left for beating.
        currentTime += Time.Delta;
        if (currentTime >= SelfCollectAfter)
            Collect();
    }

    public void OnPointerDown(PointerEvent finger) => Collect();

    public void Collect()
    {
        // A second tap may come during the flight; counted twice, it would upset the round's count
        // of diamonds left.
        if (isCollected)
            return;
        isCollected = true;
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondCollect);
        Stage.Play(Effects.Burst, Place.Position, 1.8f);
        // The beat has no end of its own and would fight the shrinking over the scale.
        Owner.CancelTweens();
        if (Camera.Main is { } camera)
            Owner.TweenMove(camera.ScreenToWorld(new(App.Screen.Size, 0)) with { Z = Place.Position.Z }, DisappearTime).Ease(Ease.InQuad);
        Owner.TweenScale(0, DisappearTime).Ease(Ease.InBack).OnComplete(() => Owner.Destroy());
        OnCollect.Raise();
    }
}

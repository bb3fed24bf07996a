using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A diamond at the end of a round. It waits to be tapped, but not for ever.</summary>
public sealed class SpotCorrectDiamondAward : Component, IPointerDown, IUpdate
{
    const float selfCollectAfter = 3.5f, AppearSeconds = .7f, disappearTime = .4f;

    float currentTime;
    bool isCollected;

    public readonly Signal OnCollect = new();

    public void Appear(float scale)
    {
        Place.LocalScale = Vector3.Zero;
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondSpawn);
        Owner.TweenScale(scale, AppearSeconds).Ease(Ease.OutBack);
        Effects.Burst.PlayOnce(null, Place.Position);
    }

    public void Update()
    {
        if (isCollected || MinigameBase.Instance is { IsPaused: true })
            return;
        currentTime += Time.Delta;
        if (currentTime >= selfCollectAfter)
            Collect();
    }

    public void OnPointerDown(PointerEvent finger) => Collect();

    public void Collect()
    {
        if (isCollected)
            return;
        isCollected = true;
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondCollect);
        Effects.Burst.PlayOnce(null, Place.Position);
        Owner.CancelTweens();
        if (Camera.Main is { } camera)
            Owner.TweenMove(camera.ScreenToWorld(new(App.Screen.Size, 0)) with { Z = Place.Position.Z }, disappearTime).Ease(Ease.InQuad);
        Owner.TweenScale(0, disappearTime).Ease(Ease.InBack).OnComplete(() => Owner.Destroy());
        OnCollect.Raise();
    }
}

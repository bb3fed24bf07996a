using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Rays that turn behind something the player has brought home. They show once.</summary>
public sealed class GoodsShowoffEffects : Component
{
    /// <summary>Goods on show are in front of the whole island.</summary>
    public const float GoodsSetBack = -100;

    const float GrowSeconds = .5f, TurnSeconds = 2;

    static readonly ParticleStyle Sparkle = Effects.Sparkle with { Burst = 6, Rate = 16, Duration = TurnSeconds, Area = new(1.8f, 1.9f, .1f), Size = (.8f, 1.6f), Tints = [Tint.White, Tint.Hex("ffe35c")] };

    Vector3 originalRaysScale;

    public required SceneObject GodRays { get; init; }

    protected override void OnCreated()
    {
        originalRaysScale = GodRays.Place.LocalScale;
        GodRays.Place.LocalScale = Vector3.Zero;
    }

    public void Play(float delay) => StartRoutine(StartAfterDelay(delay));

    public IEnumerator<Wait?> StartAfterDelay(float delay)
    {
        yield return Yielder.Wait(delay);
        if (Sparkle.PlayOnce(Owner, Place.Position) is ParticleView sparks)
            sparks.SetBack = GoodsSetBack * 1.5f;
        GodRays.TweenScale(originalRaysScale, GrowSeconds).Ease(Ease.OutBack);
        GodRays.TweenAngle(720, TurnSeconds);
        yield return Yielder.Wait(TurnSeconds);
        FinalizeEffect();
    }

    /// <summary>The rays shrink away, and nothing is left of them.</summary>
    public void FinalizeEffect() => GodRays.TweenScale(0, GrowSeconds).Ease(Ease.InBack).OnComplete(DestroyEffect);

    public void DestroyEffect() => Owner.Destroy();
}

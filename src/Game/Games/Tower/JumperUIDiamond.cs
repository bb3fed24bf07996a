/*
 * Counts collected shards and shows their share as a picture's fill; Initialize sets the goal,
 * then each FillUp adds one shard.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A diamond that fills up with shards.</summary>
public sealed class JumperUIDiamond : Component
{
    const float ShardFillDuration = .25f, ScaleFactor = 1.15f, PulseSeconds = .0875f;

    int totalShards = 3, currentlyCollected;

    public required Image ProgressImage { get; init; }
    public required ParticleGraphic Particles { get; init; }

    public bool IsFull => currentlyCollected >= totalShards;

    public void Initialize(int shardsToFill)
    {
        // The collector divides whole numbers, so 2 shards for 3 diamonds give 0 each; with a goal
        // of 0 the diamond would be full from the start.
        totalShards = Math.Max(1, shardsToFill);
        ProgressImage.FillAmount = 0;
    }

    public void FillUp()
    {
        // Counted before the animation, because the collector reads IsFull right after this call.
        currentlyCollected++;
        ProgressImage.Owner.CancelTweens();
        ProgressImage.TweenFill(Math.Min(1, currentlyCollected / (float)totalShards), ShardFillDuration).OnComplete(() =>
        {
            if (IsFull)
                Particles.Play();
            Owner.CancelTweens();
            // A cancelled pulse can leave the diamond at an odd size.
            Place.LocalScale = Vector3.One;
            Owner.TweenScale(ScaleFactor, PulseSeconds).PingPong(IsFull ? 4 : 2);
        });
    }
}

/*
 * Ties a plant's animation to the water that hits it. Begin hands the "watering" movement to
 * Growth, drops reach Drink, and Update advances the growth each frame until the movement is
 * complete. Then OnCompleted lets ToolHoldActivity count the plant, and Disable ends the growth.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A thirsty plant. It grows as long as water falls on it, and is done when it blooms.</summary>
public sealed class ToolHoldActivityPart : ActivityPart, IUpdate, IThirsty
{
    /// <summary>How fast each drop makes it grow.</summary>
    const float AnimSpeed = 30;

    const string Waiting = "waiting", Disabled = "disabled", Watering = "watering";

    /// <summary>The middle of the open flower.</summary>
    static readonly Vector3 Head = new(0, 3, -.2f);

    readonly Growth growth;

    /// <summary>
    /// Growth needs this plant, and it must exist before an object initializer sets ProgressBar,
    /// which is stored in it.
    /// </summary>
    public ToolHoldActivityPart() => growth = new(this, AnimSpeed);

    public required SkeletonView Figure { get; init; }
    public ProgressBar? ProgressBar { get => growth.ProgressBar; init => growth.ProgressBar = value; }

    /// <summary>The area that the water must hit.</summary>
    public Collider Col => Owner.Need<Collider>();

    public readonly Signal OnCompleted = new();

    public override void Initialize()
    {
        base.Initialize();
        Play(Disabled, loop: true);
    }

    AnimationEntry? Play(string movement, bool loop) => Figure.Puppet.Play(0, movement, loop);

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        Play(Waiting, loop: true);
    }

    public override void Begin()
    {
        base.Begin();
        // Not looped, because Growth takes the end of the movement as the sign that the plant is
        // fully grown.
        growth.Begin(Play(Watering, loop: false), Celebrate);
    }

    void Celebrate(string moment)
    {
        if (moment != "Bloom")
            return;
        Effects.Burst.PlayOnce(null, Place.Position + Head);
        SoundInterface.PlaySoundOneShot(ActivitySounds.WateringFlowerComplete);
    }

    /// <summary>
    /// A drop sets the speed and does not add to it. With a step of 0.02 s it becomes 30 * 0.02 =
    /// 0.6, which wears off at 2.5 per second, so growth stops about 0.24 s after the last drop.
    /// </summary>
    public void Drink()
    {
        if (IsPartEnabled)
            growth.Drink();
    }

    public void Update()
    {
        if (!IsPartEnabled || !growth.Advance())
            return;
        Play(Disabled, loop: true);
        // Raised once per growth: Disable then clears the movement, and without one Advance
        // returns false.
        OnCompleted.Raise();
        Disable();
    }

    public override void Reset()
    {
        base.Reset();
        growth.End();
    }

    public override void Disable()
    {
        base.Disable();
        growth.End();
    }
}

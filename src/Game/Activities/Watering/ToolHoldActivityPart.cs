using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A thirsty plant. It grows as long as water falls on it, and is done when it blooms.</summary>
public sealed class ToolHoldActivityPart : ActivityPart, IUpdate
{
    /// <summary>How fast each drop makes it grow, and how fast that wears off.</summary>
    const float ANIM_SPEED = 30, DAMP_SPEED = 2.5f;

    const string waiting = "waiting", disabled = "disabled", watering = "watering";

    /// <summary>The middle of the open flower.</summary>
    static readonly Vector3 Head = new(0, 3, -.2f);

    AnimationEntry? m_track;
    float m_timeScale;

    public required SkeletonView Figure { get; init; }
    public ProgressBar? ProgressBar { get => field.OrNull(); init; }

    /// <summary>What the water has to meet.</summary>
    public Collider Col => Owner.Need<Collider>();

    public readonly Signal OnCompleted = new();

    public override void Initialize()
    {
        base.Initialize();
        Play(disabled, loop: true);
    }

    void Play(string movement, bool loop) => m_track = Figure.Puppet.Play(0, movement, loop);

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        Play(waiting, loop: true);
    }

    public override void Begin()
    {
        base.Begin();
        Play(watering, loop: false);
        m_track?.TimeScale = 0;
        m_track?.EventHappened.Add(Celebrate);
        ProgressBar?.Reset();
        ProgressBar?.Appear();
        ProgressBar?.BeginProgress();
    }

    void Celebrate(AnimationEntry growth, string moment)
    {
        if (moment != "Bloom")
            return;
        Effects.Burst.PlayOnce(null, Place.Position + Head);
        SoundInterface.PlaySoundOneShot(ActivitySounds.WateringFlowerComplete);
    }

    /// <summary>A drop has met it.</summary>
    public void Drink()
    {
        if (IsPartEnabled)
            m_timeScale = ANIM_SPEED * Clock.Step;
    }

    public void Update()
    {
        if (!IsPartEnabled || m_track is not { } growth)
            return;
        if (growth.IsComplete)
        {
            Finish();
            return;
        }
        growth.TimeScale = Math.Clamp(m_timeScale, 0, 1);
        m_timeScale = MathHelper.MoveTowards(m_timeScale, 0, DAMP_SPEED * Time.Delta);
        if (m_timeScale > 0)
            SoundInterface.PlaySoundSafe(ActivitySounds.WateringPlantGrowing, Owner, loop: true);
        else
            SoundInterface.StopSoundAt(Owner);
        ProgressBar?.UpdateProgress(growth.Time / growth.Length);
    }

    void Finish()
    {
        SoundInterface.StopSoundAt(Owner);
        Play(disabled, loop: true);
        OnCompleted.Raise();
        Disable();
    }

    public override void Reset()
    {
        base.Reset();
        ProgressBar?.Disappear();
    }

    public override void Disable()
    {
        base.Disable();
        m_timeScale = 0;
        ProgressBar?.Disappear();
    }
}

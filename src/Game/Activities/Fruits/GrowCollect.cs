/*
 * Runs a plant by the clock: Enable compares the time since the last harvest with Duration, and
 * either makes the plant ready at once or lets the fruits grow the rest. Update calls Ready when
 * they have all finished, and OnTriggerEnter then turns the creature's touch into Complete, which
 * empties the plant and stamps the new harvest. Initialize must come first, since it collects the
 * fruits and takes the record.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A plant whose ripe fruits the creature eats when it walks into it.</summary>
public sealed class GrowCollect : SideActivity, ITriggerEnter
{
    readonly List<Growable> growables = [];
    int growCounter;

    /// <summary>Plays when the last fruit has grown.</summary>
    public ParticleStyle? CompletedParticles { get; init; }

    public override void Initialize(Island island, IslandSideActivityData data)
    {
        base.Initialize(island, data);
        Owner.GetAllInChildren(growables);
        foreach (var fruit in growables)
            fruit.Initialize();
        ColliderSetActive(true);
    }

    public void ColliderSetActive(bool isActive) => Owner.Need<Collider>().Enabled = isActive;

    public override void Ready(bool playFx)
    {
        base.Ready(playFx);
        foreach (var fruit in growables)
            fruit.SetAsGrown();
        if (playFx)
            PlayCompletedParticles();
        ColliderSetActive(true);
    }

    public void PlayCompletedParticles() => CompletedParticles?.PlayOnce(null, Place.Position);

    public void OnTriggerEnter(Collider other)
    {
        if (IsActivityReady && Player.Is(other.Owner))
            Complete();
    }

    public override void Complete()
    {
        base.Complete();
        foreach (var fruit in growables)
        {
            // Size 0 and no longer growing: the fruits stay so until Enable or Ready is called
            // again.
            fruit.Initialize();
            fruit.SetProgress(0, Duration);
        }
        ColliderSetActive(false);
    }

    protected override void RecordTimeStamp() => Data.SetTimeStamp();

    /// <summary>Lets the fruits grow on, from the size that they have reached by the clock since the last harvest.</summary>
    public override void Enable()
    {
        base.Enable();
        growCounter = 0;
        var elapsed = (float)(RecordDate.Now - Data.GetTimeStamp()).TotalSeconds;
        if (elapsed > Duration)
        {
            Ready(playFx: false);
            return;
        }
        foreach (var fruit in growables)
        {
            // With a Duration of 60 and 15 seconds elapsed, a fruit starts at a quarter of its
            // size and needs 45 more.
            fruit.SetProgress(elapsed / Duration, Duration);
            fruit.OnCompleted.Only(_ => growCounter++);
            fruit.Grow();
        }
    }

    public override void Update()
    {
        base.Update();
        // Ready leaves the waiting state, so this fires once per growth.
        if (IsActivityWaiting && growCounter == growables.Count)
            Ready(playFx: true);
    }
}

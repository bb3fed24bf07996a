using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Plays the movements of the figure on its object. What is played and queued runs on track 1; timed plays, which call
/// back after a while, run on track 0.
/// </summary>
public abstract class SpineAnimationBase : Component
{
    protected const int TimedTrack = 0, MainTrack = 1;

    /// <summary>A timed play that lasts longer than this many times the length of its movement repeats the movement.</summary>
    const float LongestSinglePlay = 1.01f;

    Routine? cachedCoroutine;
    Action? cachedCallback;

    /// <summary>True for a figure that goes on moving while no camera sees it.</summary>
    public virtual bool UpdateWhenInvisible => false;

    public virtual Animation? IdleAnimation => null;

    /// <summary>The figure on the same object; it is looked up once.</summary>
    public SkeletonView SkeletonAnimation => CacheSkeleton() ?? throw new InvalidOperationException($"{this} has no figure on its object");

    SkeletonView? Figure { get => field.OrNull(); set; }

    public SkeletonView? CacheSkeleton()
    {
        if (Figure is null && (Figure = Get<SkeletonView>()) is not null)
            Figure.MovesUnseen = UpdateWhenInvisible;
        return Figure;
    }

    /// <summary>Plays a movement at once, and the idle one after it when asked to.</summary>
    public AnimationEntry? PlayAnimation(Animation? anim, bool loop, bool queueIdle = false)
    {
        var entry = SkeletonAnimation.Puppet.Play(MainTrack, anim, loop);
        if (queueIdle)
            QueueAnimation(IdleAnimation, true);
        return entry;
    }

    public void QueueAnimation(Animation? anim, bool loop, Action? onComplete = null, Action? onStart = null)
    {
        if (SkeletonAnimation.Puppet.Queue(MainTrack, anim, loop) is not { } entry)
            return;
        if (onStart is not null)
            entry.Started.Add(_ => onStart());
        if (onComplete is not null)
            entry.Completed.Add(_ => onComplete());
    }

    public void PlayAnimationWithCallback(Animation? anim, bool loop, Action? onComplete)
    {
        if (SkeletonAnimation.Puppet.Play(MainTrack, anim, loop) is { } entry && onComplete is not null)
            entry.Completed.Add(_ => onComplete());
    }

    /// <summary>Plays a movement for its length times a factor and then calls back. A loop has no end to call at: its callback only replaces that of a play under way.</summary>
    public void PlayAnimation(Animation? anim, bool loop, float durationMultiplier, Action? callback)
    {
        cachedCallback = callback;
        OnTimedPlay();
        if (loop)
        {
            SkeletonAnimation.Puppet.Play(TimedTrack, anim, true);
            return;
        }
        StopRoutine(cachedCoroutine);
        cachedCoroutine = StartRoutine(PlayAnimationCallback(anim, durationMultiplier));
    }

    /// <summary>Adds something to do at the end of the timed play that runs now.</summary>
    protected void AddToCallback(Action more) => cachedCallback += more;

    /// <summary>Runs before each timed play.</summary>
    protected virtual void OnTimedPlay() { }

    public IEnumerator<Wait?> PlayAnimationCallback(Animation? anim, float durationMultiplier)
    {
        SkeletonAnimation.Puppet.Play(TimedTrack, anim, durationMultiplier > LongestSinglePlay);
        yield return Yielder.Wait((anim?.Length ?? 0) * durationMultiplier / TimeScaleOf(SkeletonAnimation));
        cachedCoroutine = null;
        cachedCallback?.Invoke();
    }

    /// <summary>A figure that stands still would be waited for without end, so its speed counts as 1.</summary>
    protected static float TimeScaleOf(SkeletonView figure) => figure.TimeScale > 0 ? figure.TimeScale : 1;

    public void SetSkin(string skinName) => SetSkin(SkeletonAnimation.Puppet.Data.HasSkin(skinName) ? SkeletonAnimation.Puppet.Data.FindSkin(skinName) : null);

    public void SetSkin(Skin? skin)
    {
        if (skin is null)
        {
            Log.Error($"Tried to set non-existing skin for {Owner.Name}", this);
            return;
        }
        var puppet = SkeletonAnimation.Puppet;
        puppet.Skin = skin;
        puppet.FreeSlots();
        puppet.Apply();
    }

    public virtual void SetTimeScale(float timeScale) => SkeletonAnimation.TimeScale = timeScale;

    /// <summary>Lets go of everything that plays; the figure stands at rest in the same frame.</summary>
    public void ResetTracks()
    {
        var puppet = SkeletonAnimation.Puppet;
        puppet.Clear(TimedTrack);
        puppet.Clear(MainTrack);
        puppet.FreeSlots();
        puppet.Advance(Time.Delta);
    }
}

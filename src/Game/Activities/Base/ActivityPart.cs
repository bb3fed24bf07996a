using Zindlewood.Engine;

namespace Zindle;

/// <summary>A piece of an activity that can be touched while the activity goes on.</summary>
public abstract class ActivityPart : UIHintable
{
    public enum ActivityPartState { STATE_DISABLED = 0, STATE_ENABLED = 1, STATE_WAITING = 2 }

    public ActivityPartState State { get; private set; }
    public bool IsPartDisabled => State == ActivityPartState.STATE_DISABLED;
    public bool IsPartEnabled => State == ActivityPartState.STATE_ENABLED;
    public bool IsPartWaiting => State == ActivityPartState.STATE_WAITING;

    public virtual void Initialize() => State = ActivityPartState.STATE_DISABLED;

    public virtual void SetToWaiting()
    {
        ColliderIsTrigger(true);
        State = ActivityPartState.STATE_WAITING;
    }

    public virtual void Begin()
    {
        ColliderIsTrigger(false);
        State = ActivityPartState.STATE_ENABLED;
    }

    public virtual void Reset() => State = ActivityPartState.STATE_WAITING;

    public virtual void Disable()
    {
        ColliderIsTrigger(true);
        State = ActivityPartState.STATE_DISABLED;
    }

    /// <summary>True lets creatures walk through the part; false makes it solid, as it is only while it is played with.</summary>
    protected void ColliderIsTrigger(bool isTrigger) => Get<Collider>()?.IsTrigger = isTrigger;
}

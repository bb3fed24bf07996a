using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Keeps something back until an ad has been watched.</summary>
public abstract class AdLockBase : Component, IPointerClick
{
    /// <summary>Called with the result of the ad that is shown now; null when none is.</summary>
    Action<bool>? onServiceResponseCallback;
    bool destroyOnAd;

    /// <summary>The place in the game for which the ad services choose the ad.</summary>
    public abstract AdLocationKeyword AdLocationKeyword { get; }
    public bool IsActive { get; private set; }

    /// <summary>True when a tap counts: not while an ad is shown, nor while the lock still shakes after a failed ad or a drag.</summary>
    public bool CanClick { get; private set; }

    /// <summary>Seconds between the ad's reward and the lock's end.</summary>
    protected virtual float DestroyTimeout => 0;

    /// <summary>Seconds before a refused lock can be tapped again.</summary>
    protected virtual float UnavailableTimeout => 0;

    /// <summary>Raised by a tap that counts; its owner then asks for the ad.</summary>
    public readonly Signal OnClick = new();

    /// <param name="destroyAfterAd">The lock is gone for good once it has been opened.</param>
    public virtual void Activate(bool destroyAfterAd)
    {
        (IsActive, destroyOnAd) = (true, destroyAfterAd);
        AwaitTap();
    }

    void AwaitTap() => CanClick = IsActive && onServiceResponseCallback is null;

    public virtual void SetInactive() => (CanClick, IsActive) = (false, false);

    public virtual void OnPointerClick(PointerEvent finger)
    {
        if (CanClick)
            OnClick.Raise();
    }

    /// <summary>Shakes the lock, because the player tries to drag the locked item away.</summary>
    public void Refuse()
    {
        if (!CanClick)
            return;
        CanClick = false;
        PlayUnavailable();
    }

    /// <summary>Asks for the ad, if a tap would count now.</summary>
    public void TryUnlock(Action<bool> onAdLockResponse)
    {
        if (!CanClick)
            return;
        onServiceResponseCallback = onAdLockResponse;
        CanClick = false;
        WantedAd.Show(AdLocationKeyword, OnAdFinished);
    }

    public void OnAdFinished(bool success)
    {
        if (!this.IsAlive())
            return;
        IsActive &= !success;
        // The caller always gets its answer, even when the lock has been switched off meanwhile.
        var respond = onServiceResponseCallback;
        onServiceResponseCallback = null;
        respond?.Invoke(success);
        if (!Owner.IsActive)
            AwaitTap();
        else if (success)
            PlayUnlock();
        else
            PlayUnavailable();
    }

    protected virtual void PlayUnlock()
    {
        SoundInterface.PlaySoundOneShot(UISounds.ClickUnlockedBaby);
        CallLater(DestroyTimeout, Leave);
    }

    /// <summary>Removes the opened lock, unless it has been activated again by now.</summary>
    void Leave()
    {
        if (IsActive)
            return;
        if (destroyOnAd)
            Owner.Destroy();
        else
            SetInactive();
    }

    protected virtual void PlayUnavailable()
    {
        SoundInterface.PlaySoundOneShot(ActionSounds.BabyEatUnhappy);
        CallLater(UnavailableTimeout, AwaitTap);
    }

    public void Remove() => Owner.Destroy();
}

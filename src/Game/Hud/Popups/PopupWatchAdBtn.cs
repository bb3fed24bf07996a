using System.Numerics;
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Offers an ad and hands out what was promised for it, once.</summary>
public sealed class PopupWatchAdBtn : Component, IPointerDown, IPointerClick
{
    /// <summary>Seconds until the creature is heard to be glad. What it got is heard first.</summary>
    const float GladAfter = .4f;

    Action? onWatched;
    string trackingLabel = "";
    bool hasWatchedAd;

    public required AdLocationKeyword AdLocation { get; init; }

    /// <summary>What reports call the offer. Without a name there are none.</summary>
    public string? TrackLocation { get; init; }

    public void Initialize(Action onWatched)
    {
        this.onWatched = onWatched;
        Shake();
    }

    /// <summary>Tells in reports what the offer was for, or who made it.</summary>
    public void SetTrackingLabel(string label) => trackingLabel = label;

    // The board behind it would answer as well.
    public void OnPointerDown(PointerEvent finger) { }

    public void OnPointerClick(PointerEvent finger)
    {
        SoundInterface.PlaySoundOneShot(UISounds.ClickGeneric);
        if (!hasWatchedAd)
            WantedAd.Show(AdLocation, OnAdFinished);
    }

    public void OnAdFinished(bool success)
    {
        // The popup, or the whole island, may be gone by now.
        if (!this.IsAlive())
            return;
        if (!success)
        {
            Refuse();
            return;
        }
        hasWatchedAd = true;
        CallLater(GladAfter, static () => SoundInterface.PlayRandomPombleVoice(null));
        var watched = onWatched;
        onWatched = null;
        watched?.Invoke();
        if (TrackLocation is not null)
            AdTracker.TrackAd(TrackLocation, trackingLabel);
    }

    /// <summary>Grows a moment after the board on which it lies.</summary>
    public void ComeLater()
    {
        const float Later = .125f, GrowSeconds = .5f;
        Place.LocalScale = Vector3.Zero;
        Owner.TweenScale(1, GrowSeconds).Delay(Later).Ease(Ease.OutBack);
    }

    /// <summary>Draws the eye of whoever touches the promised things themselves.</summary>
    public void Beckon()
    {
        Calm();
        Owner.TweenScale(1.15f, .16f).Ease(Ease.InOutSine).PingPong(4).OnComplete(Shake);
    }

    void Refuse()
    {
        SoundInterface.PlaySoundOneShot(MinigameSounds.PlayhouseItemClickWrong);
        Calm();
        Owner.TweenAngle(-4, .1f).Ease(Ease.InBack).PingPong(6).OnComplete(Shake);
    }

    void Shake()
    {
        Calm();
        Place.LocalAngle = 1.5f;
        Owner.TweenAngle(-1.5f, .5f).Ease(Ease.InOutSine).PingPong();
    }

    /// <summary>Ends whatever moves it, also before it has grown.</summary>
    void Calm()
    {
        Owner.CancelTweens();
        Place.LocalScale = Vector3.One;
    }
}

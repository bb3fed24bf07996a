using System.Numerics;
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Offers an ad and hands out what was promised for it, once.</summary>
public sealed class PopupWatchAdBtn : Component, IPointerDown, IPointerClick
{
    /// <summary>Seconds from the ad's end to the creature's happy voice. The sound of the reward comes first.</summary>
    const float GladAfter = .4f;

    Action? onWatched;
    string trackingLabel = "";
    bool hasWatchedAd;

    public required AdLocationKeyword AdLocation { get; init; }

    /// <summary>The offer's name in reports. Without a name, nothing is reported.</summary>
    public string? TrackLocation { get; init; }

    public void Initialize(Action onWatched)
    {
        this.onWatched = onWatched;
        Shake();
    }

    /// <summary>Tells in reports what the offer was for, or who made it.</summary>
    public void SetTrackingLabel(string label) => trackingLabel = label;

    // Empty, but without it the press would go to the board behind the button.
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

    /// <summary>Swells twice, to show a player who touches the promised things that he gets them here.</summary>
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

    /// <summary>Stops all movement of the button, and gives it its full size even before it has grown.</summary>
    void Calm()
    {
        Owner.CancelTweens();
        Place.LocalScale = Vector3.One;
    }
}

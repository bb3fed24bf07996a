using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Offers an ad that shortens a wait, and shows the wait without and with it.</summary>
public abstract class PopupSpeedUp : WorldPopupBase
{
    protected const float AdRemovesSeconds = 1200;
    const int OpenStep = 0, CloseStep = 1;

    bool isClosed;

    public required AnimatableButton PopupQuitButton { get; init; }
    public required PopupWatchAdBtn WatchButton { get; init; }

    /// <summary>On the board.</summary>
    public required TweenAnimator PopupTweenAnimator { get; init; }
    public required PopupSpeedUpTimer Before { get; init; }
    public required PopupSpeedUpTimer After { get; init; }

    protected void Open(TimeSpan remaining, TimeSpan total)
    {
        PopupTweenAnimator.Place.LocalScale = Vector3.Zero;
        WatchButton.Initialize(WatchBtnClickOutcome);
        PopupTweenAnimator.PerformTween(OpenStep);
        Before.Initialize(remaining, total);
        After.Initialize(remaining - TimeSpan.FromSeconds(AdRemovesSeconds), total);
        SoundInterface.PlaySoundOneShot(UISounds.PopupShow);
        PopupQuitButton.AddTriggerAction(Hide);
    }

    protected virtual void WatchBtnClickOutcome()
    {
        SoundInterface.PlaySoundOneShot(UISounds.ClickUnlockedBaby);
        Hide();
    }

    public override void Hide()
    {
        if (IsHidden)
            return;
        base.Hide();
        SoundInterface.PlaySoundOneShot(UISounds.PopupHide);
        PopupTweenAnimator.Data[CloseStep].OnComplete += OnCloseComplete;
        PopupTweenAnimator.PerformTween(CloseStep);
    }

    protected override void OnCloseComplete()
    {
        if (isClosed)
            return;
        isClosed = true;
        base.OnCloseComplete();
    }
}

/// <summary>Shortens a wait whose record keeps its own time.</summary>
public abstract class PopupSpeedUpBase<TData> : PopupSpeedUp where TData : ITimerData
{
    protected TData Data { get; private set; } = default!;
    protected HomeType HomeType { get; private set; }

    public static bool IsAdReady => CanOffer(Config.AD_LOCATION_SPEEDUP_HATCHING);

    public virtual void Initialize(TData data, HomeType homeType)
    {
        (Data, HomeType) = (data, homeType);
        var total = TimeSpan.FromSeconds(data.GetDuration());
        Open(data.GetTimeStamp() + total - RecordDate.Now, total);
    }

    protected override void WatchBtnClickOutcome()
    {
        Data.ReduceWaitTimeBy(AdRemovesSeconds);
        base.WatchBtnClickOutcome();
    }
}

/// <summary>Shortens the hatching of an egg.</summary>
public sealed class PopupSpeedUpHatch : PopupSpeedUpBase<ResidentData>
{
    const string SPEEDUP_TRACK_LOCATION = "Speedup_Hatching";

    public required SkeletonGraphic Egg { get; init; }

    public override void Initialize(ResidentData data, HomeType homeType)
    {
        base.Initialize(data, homeType);
        Egg.Puppet.SetSkin(data.Skin);
    }

    protected override void WatchBtnClickOutcome()
    {
        base.WatchBtnClickOutcome();
        AdTracker.TrackAd(SPEEDUP_TRACK_LOCATION, $"{HomeType}_{Data.Skin}");
    }
}

/// <summary>Shortens the building of a house.</summary>
public sealed class PopupSpeedUpHouse : PopupSpeedUpBase<HouseData>
{
    public required Image HouseRenderer { get; init; }

    public void SetHouseSprite(Sprite sprite) => HouseRenderer.Sprite = sprite;
}

using Zindlewood.Engine;

namespace Zindle;

/// <summary>Opens the game's popups by kind. The first controller stays when the scene changes.</summary>
public sealed class PopupController : Singleton<PopupController>
{
    /// <summary>The template of each kind of popup.</summary>
    public required IReadOnlyDictionary<PopupTypes, Template> Popups { get; init; }

    /// <summary>The button that leads out of an activity. The activity shows it, sets its action, and hides it again.</summary>
    public required AnimatableButton PauseButton { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Owner.IsDuplicate)
            return;
        Owner.Persist();
        SceneLoader.AddPersistentEvent(PutPauseButtonAway);
    }

    // The button lives on when the scene changes, the activity that it leads out of doesn't.
    void PutPauseButtonAway()
    {
        PauseButton.ResetTriggerActions(hide: false);
        PauseButton.HideImmediately();
        PauseButton.Activate(false);
    }

    public void ShowPopupPause(Action? onLeave, Action? onContinue)
    {
        if (TryOpenGamePopup<PopupPause>(PopupTypes.Pause) is not { } popup)
            return;
        popup.OnLeaveChosen.Add(onLeave);
        popup.OnStayChosen.Add(onContinue);
    }

    public void ShowPopupLose(Action? onLeave, Action? onContinue)
    {
        if (TryOpenGamePopup<PopupLose>(PopupTypes.Lose) is not { } popup)
            return;
        popup.OnLeaveChosen.Add(onLeave);
        popup.OnRetryChosen.Add(onContinue);
    }

    /// <param name="diamonds">How many the player has won.</param>
    public void ShowPopupWin(Action? onButtonPress, int diamonds = 0)
    {
        if (TryOpenGamePopup<PopupWin>(PopupTypes.Win) is not { } popup)
            return;
        popup.OnButtonPress.Add(onButtonPress);
        popup.ShowDiamonds(diamonds);
    }

    /// <param name="skipPrice">What it costs to go on without an ad, in diamonds.</param>
    /// <param name="onQuit">Called when the player gives up, and the scene begins again.</param>
    /// <param name="onWatchAd">Called when the game goes on, whether the player has paid with an ad or with diamonds.</param>
    /// <param name="platform">The picture of one of the tower's platforms.</param>
    /// <param name="trackAs"><inheritdoc cref="PopupAdToContinue.TrackingLabel" path="/summary"/></param>
    /// <param name="friend">The skeleton of the friend that the creature was carrying up.</param>
    public void ShowPopupAdToContinueJumper(int skipPrice, Action? onQuit, Action? onWatchAd, string? trackAs = null, string? platform = null, string? friend = null)
    {
        var popup = TryOpenGamePopup<PopupAdToContinueJumper>(PopupTypes.RewindJumper);
        popup?.Illustrate(platform, friend);
        OfferToContinue(popup, skipPrice, onQuit, onWatchAd, trackAs);
    }

    /// <inheritdoc cref="ShowPopupAdToContinueJumper"/>
    public void ShowPopupAdToContinueSpotCorrect(int skipPrice, Action? onQuit, Action? onWatchAd, string? trackAs = null) =>
        OfferToContinue(TryOpenGamePopup<PopupAdToContinueSpotCorrect>(PopupTypes.RewindSpotCorrect), skipPrice, onQuit, onWatchAd, trackAs);

    static void OfferToContinue(PopupAdToContinue? popup, int skipPrice, Action? onQuit, Action? onWatchAd, string? trackAs)
    {
        popup?.TrackingLabel = trackAs;
        popup?.Initialize(skipPrice);
        popup?.OnQuitChosen.Add(onQuit);
        popup?.OnWatchChosen.Add(onWatchAd);
    }

    T? TryOpenGamePopup<T>(PopupTypes type) where T : ActivityPopupBase
    {
        var popup = TryInstantiatePopup<T>(type);
        popup?.BlackFader = UI.Instance?.Fader ?? App.World.FindFirst<BlackFader>();
        return popup;
    }

    public void ShowPopupSpeedUpEgg(ResidentData data, Action onWatchedAd)
    {
        if (PopupSpeedUpHatch.CanSpeedUp(data) && TryInstantiatePopup<PopupSpeedUpHatch>(PopupTypes.SpeedUpEggTimer) is { } popup)
        {
            popup.Initialize(data, HomeType.Any);
            popup.Show(onWatchedAd);
        }
    }

    /// <summary>True when the popup has opened.</summary>
    public bool ShowPopupSpeedUpHouse(HouseData data, HomeType type, Sprite houseSprite, Action onWatchedAd)
    {
        if (!PopupSpeedUpHouse.CanSpeedUp(data) || TryInstantiatePopup<PopupSpeedUpHouse>(PopupTypes.SpeedUpBuildingTimer) is not { } popup)
            return false;
        popup.Initialize(data, type);
        popup.Show(onWatchedAd);
        popup.SetHouseSprite(houseSprite);
        return true;
    }

    /// <param name="giftSkin">The look of the box.</param>
    /// <param name="totalDuration">The whole wait in seconds.</param>
    /// <param name="timeLeft">The rest of it.</param>
    /// <param name="onWatchedAd">Called after the ad; has to shorten the wait.</param>
    public void ShowPopupSpeedUpGiftBox(string giftSkin, int totalDuration, int timeLeft, Action onWatchedAd)
    {
        if (PopupGiftBoxAD.IsAdAvailable && TryInstantiatePopup<PopupGiftBoxAD>(PopupTypes.SpeedUpGiftBox) is { } popup)
        {
            popup.Initialize(giftSkin, totalDuration, timeLeft);
            popup.Show(onWatchedAd);
        }
    }

    public void ShowMiniGamesPopup() => TryInstantiatePopup<MiniGamesPopup>(PopupTypes.MiniGames)?.Show();

    T? TryInstantiatePopup<T>(PopupTypes type) where T : PopupBase
    {
        if (Popups.TryGetValue(type, out var template))
            return App.World.Spawn(template, Owner).Need<T>();
        Log.Error($"Class {typeof(T).Name} was not assigned to the list: availablePopups", this);
        return null;
    }
}

using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// What all mini-games have in common: the pause, going on after a loss, the end, and the way back to where the
/// player came from. A wait of <see cref="Yielder"/> goes on during a pause, one of <see cref="During"/> doesn't.
/// </summary>
public abstract class MinigameBase : Singleton<MinigameBase>, IUpdate
{
    public enum MinigameMode
    {
        /// <summary>Begun at a spot on an island.</summary>
        Explore = 0,

        /// <summary>The first visit of the theatre.</summary>
        Tutorial = 1,

        /// <summary>Begun at home. It gets harder with every win and easier with a loss.</summary>
        Simple = 2,
    }

    const float PriceShare = .3333f;
    const int AfterWin = 1, AfterLoss = -2;

    public required AnimatableButton PauseButton { get; init; }

    public bool IsPaused { get; private set; }
    public MinigameMode Mode { get; protected set; }
    public abstract string MinigameName { get; }

    /// <summary>How hard this game is when it is begun at home.</summary>
    public abstract int Level { get; set; }
    public abstract int MaxSimpleModeLevel { get; }

    /// <summary>Diamonds for winning; what it costs to go on after a loss follows from it.</summary>
    public abstract int CurrentDiamondReward { get; set; }

    /// <summary>Diamonds that the player has won in the whole game, over all rounds.</summary>
    protected virtual int DiamondsWon => CurrentDiamondReward;

    protected override void OnCreated()
    {
        base.OnCreated();
        UIButtonsController.HideFor(this);
        PauseButton.AddTriggerAction(() => Pause(showPausePopup: true));
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        App.World.StandsStill = false;
    }

    protected override void OnStarted()
    {
        LoadingCanvas.DisableOverlay();
        StartRoutine(WaitForSight());
    }

    IEnumerator<Wait?> WaitForSight()
    {
        yield return Wait.Until(static () => LoadingCanvas.IsOpen);
        OnInSight();
    }

    /// <summary>Called when the curtain has opened, so that the player misses nothing that begins now.</summary>
    protected abstract void OnInSight();

    UIHint? Finger { get => field.OrNull(); set; }

    /// <summary>Lets a hand show what to tap, until <see cref="StopPointing"/>.</summary>
    /// <param name="flipX">The hand comes from the left.</param>
    protected void PointAt(SceneObject target, float after, bool flipX = false, float scale = 1)
    {
        Finger = App.World.Spawn(new UIHintTemplate()).Need<UIHint>();
        Finger.SetCanvasRenderOrder(CanvasOrder.HudHint);
        Finger.PlayTap(target, after, scale: scale, flipX: flipX);
        Finger.Owner.SetActive(!IsPaused);
    }

    /// <summary>Points at something on the stage. The hand grows and shrinks with the stage, so that it covers no more of it on a narrow screen.</summary>
    protected void PointBeside(SceneObject freeSide, bool flipX = false, float scale = 1)
    {
        var pixelsPerUnit = Canvas.Of(PauseButton.Owner)!.Owner.Rect.Size.X / Camera.Main!.ViewSize.X;
        PointAt(freeSide, 0, flipX, scale * pixelsPerUnit / Stage.PixelsPerUnit);
    }

    protected void StopPointing()
    {
        Finger?.End();
        (Finger, Shown) = (null, null);
    }

    /// <summary>The thing that <see cref="PointAtOne"/> lets the hand point at now.</summary>
    public Component? Shown { get => field.OrNull(); private set; }

    /// <summary>Keeps the hand on one of the things that can be tapped at present; called in each frame.</summary>
    /// <param name="things">The most urgent one first.</param>
    protected void PointAtOne(IReadOnlyCollection<Component> things)
    {
        if (Shown is { } shown && things.Contains(shown))
            return;
        StopPointing();
        Shown = things.FirstOrDefault();
        if (Shown is not null)
            PointAt(Shown);
    }

    /// <summary>Lets the hand point at a thing; a game decides here where the hand lies and from which side it comes.</summary>
    protected virtual void PointAt(Component thing) => PointAt(thing.Owner, 0);

    /// <summary>Waits for some seconds of play; a pause doesn't count.</summary>
    /// <param name="show">Called in each frame with the share of the time that has passed.</param>
    public IEnumerator<Wait?> During(float seconds, Action<float>? show = null)
    {
        for (var passed = 0f; passed < seconds;)
        {
            yield return null;
            if (IsPaused)
                continue;
            passed += Time.Delta;
            show?.Invoke(Math.Min(1, passed / seconds));
        }
    }

    public void Update()
    {
        if (!IsPaused)
            OnUpdate();
    }

    /// <summary>Called in each frame, but not during a pause.</summary>
    protected virtual void OnUpdate() { }

    public virtual void Pause(bool showPausePopup)
    {
        if (showPausePopup && !IsPaused)
        {
            PopupController.Instance?.ShowPopupPause(() => Complete(success: false), Unpause);
            App.World.StandsStill = true;
        }
        IsPaused = true;
        // Behind the popup, the hand would ask for taps that do nothing, and be heard.
        Finger?.Reset();
        Finger?.Owner.SetActive(false);
    }

    public virtual void Unpause()
    {
        IsPaused = App.World.StandsStill = false;
        Finger?.Owner.SetActive(true);
        ShowQuitButton();
    }

    public void ShowQuitButton() => PauseButton.Show();
    public void HideQuitButton() => PauseButton.HideImmediately();

    /// <summary>What it costs to go on after a loss, in diamonds.</summary>
    public int CalculateContinueDiamondCost() => Math.Max(1, (int)MathF.Round(CurrentDiamondReward * PriceShare, MidpointRounding.ToEven));

    public virtual void Lose()
    {
        HideQuitButton();
        StopPointing();
        var cost = CalculateContinueDiamondCost();
        var isAdReady = AdServices.CanShowAd(Config.AD_LOCATION_CONTINUE_MINIGAME, true) && AdServices.RewardedAdsEnabled();
        if (!isAdReady && !(Wallet.Instance?.DiamondBalance >= cost))
        {
            PopupController.Instance?.ShowPopupLose(() => Complete(success: false), null);
            return;
        }
        // The player sees the diamonds that he can pay with. The button for more is switched off, since the popup lies over it.
        UI.EnableUI();
        UI.Instance?.DiamondsBar?.Disable(hide: false);
        ShowPopupAdToContinue(cost, null, ContinueAfterWatchingAd);
    }

    protected abstract void ShowPopupAdToContinue(int skipPrice, Action? onQuit, Action onWatchAd);

    /// <summary>Goes on after a loss, for which the player has watched an ad or paid diamonds.</summary>
    public virtual void ContinueAfterWatchingAd()
    {
        UI.DisableUI();
        Unpause();
    }

    /// <summary>Saves that the player has won, which then counts even if he closes the program before he is back on the island.</summary>
    protected static void KeepVictory()
    {
        var session = TempDataManager.Instance;
        if (session.CurrentActivityState is { } spot)
            GeneralDataManager.Instance.AddWonSpot(spot.Type, session.SpawnRewardInMiniGame);
    }

    public virtual void Win()
    {
        KeepVictory();
        HideQuitButton();
        PopupController.Instance?.ShowPopupWin(() => Complete(success: true), DiamondsWon);
    }

    public virtual void Complete(bool success)
    {
        if (Mode == MinigameMode.Simple)
            IncreaseLevel(success ? AfterWin : AfterLoss);
        LoadingCanvas.ChangeBehind(TempDataManager.Instance.CurrentIsland, BackToScene);
    }

    public void IncreaseLevel(int levelIncrease) => Level = (int)Math.Clamp((long)Level + levelIncrease, 0, MaxSimpleModeLevel);

    /// <summary>Goes back to the scene that the player came from, after an ad if there is one.</summary>
    public void BackToScene() => AdBetweenScenes.Show("Minigame_" + MinigameName, LoadScene);

    public virtual void LoadScene() => SceneLoader.LoadSceneSimple(TempDataManager.Instance.GetLastVisitedScene());
}

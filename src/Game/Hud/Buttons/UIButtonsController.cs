using Zindlewood.Engine;

namespace Zindle;

/// <summary>The one place where the HUD's buttons are put away before a sequence and brought back after it.</summary>
public sealed class UIButtonsController : Singleton<UIButtonsController>, IUpdate
{
    const float HintWait = .5f;

    bool isHiddenStrictly;

    public required IReadOnlyDictionary<ButtonTypes, UIButtonBase> Buttons { get; init; }

    public bool IsHidden { get; private set; }

    /// <summary>Raised with true before the buttons appear, with false when they are hidden. The foods on the screen follow it.</summary>
    public static readonly Signal<bool> OnToggled = new(isStatic: true);

    UIHint? Finger { get => field.OrNull(); set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        Hold.OnChanged.Add(ObeyHold);
    }

    void ObeyHold(Control control, bool isHeld)
    {
        if (control != Control.Buttons)
            return;
        if (isHeld)
            DisableButtons();
        else
            EnableButtons();
    }

    /// <summary>Shows the buttons, unless a <see cref="Hold"/> or <see cref="DisableButtonsStrictly"/> keeps them hidden.</summary>
    public static void EnableButtons()
    {
        if (Instance is not { isHiddenStrictly: false } controller || Hold.Keeps(Control.Buttons))
            return;
        ShowFoods();
        controller.ShowAnimatableButtons();
        UI.EnableUI();
    }

    public static void DisableButtons()
    {
        if (Instance is not { } controller)
            return;
        OnToggled.Raise(false);
        controller.HideAnimatableButtons();
        UI.DisableUI();
    }

    public static void HideButtonsImmediately()
    {
        if (Instance is not { } controller)
            return;
        controller.HideAnimatableButtonsImmediately();
        UI.HideImmediately();
    }

    /// <summary>Hides the HUD until the given component is gone: for scenes and lessons that need no buttons, and at most show the diamond counter now and then.</summary>
    public static void HideFor(Component scene)
    {
        Hold.UntilGone(scene, Control.Buttons);
        HideButtonsImmediately();
    }

    public static void EnableButtonsStrictly()
    {
        Instance?.isHiddenStrictly = false;
        EnableButtons();
    }

    public static void DisableButtonsStrictly()
    {
        Instance?.isHiddenStrictly = true;
        HideButtonsImmediately();
    }

    /// <summary>Hides the buttons but shows the diamond counter, since the gift's diamonds are about to fly there.</summary>
    public static void PrepareButtonsForGiftUnwrapping() => Instance?.PrepButtonsForGiftUnwrapping();

    public void PrepButtonsForGiftUnwrapping()
    {
        HideAnimatableButtons();
        UI.DisableKeys();
        OnToggled.Raise(false);
        UI.EnableUI();
    }

    public static void ShowFoods() => OnToggled.Raise(true);

    public void ShowAnimatableButtons()
    {
        if (!IsHidden)
            return;
        foreach (var button in Buttons.Values)
            button.Show();
        IsHidden = false;
    }

    public void HideAnimatableButtons()
    {
        DestroyHint();
        if (IsHidden)
            return;
        IsHidden = true;
        foreach (var button in Buttons.Values)
            button.Hide();
    }

    public void HideAnimatableButtonsImmediately()
    {
        IsHidden = true;
        foreach (var button in Buttons.Values)
            button.HideImmediately();
        OnToggled.Raise(false);
        DestroyHint();
    }

    public void ToggleButton(ButtonTypes type, bool isEnabled)
    {
        if (isHiddenStrictly)
            return;
        Activate(type, isEnabled);
        if (type == ButtonTypes.Portal)
            Activate(ButtonTypes.MiniGames, CanPlayGamesAtHome());
    }

    static bool CanPlayGamesAtHome() =>
        TempDataManager.Instance.CurrentIsland == Island.Home
        && TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Exploration)
        && TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.SpotCorrect);

    void Activate(ButtonTypes type, bool isEnabled)
    {
        if (!Buttons.TryGetValue(type, out var button))
            return;
        button.Activate(isEnabled);
        if (isEnabled)
            button.Show();
    }

    public void AddCallbackToPortalButton(Action action) => Pressable(ButtonTypes.Portal)?.AddTriggerAction(action);
    public void RemoveCallbackFromPortalButton(Action action) => Pressable(ButtonTypes.Portal)?.RemoveTriggerAction(action);
    public void AddCallbackToTreasureMapButton(Action action) => TreasureMap?.OnTreasureMapUse.Add(action);
    public void RemoveCallbackFromTreasureMapButton(Action action) => TreasureMap?.OnTreasureMapUse.Remove(action);

    TreasureMapItem? TreasureMap => Buttons.GetValueOrDefault(ButtonTypes.TreasureMap) as TreasureMapItem;
    AnimatableButton? Pressable(ButtonTypes type) => Buttons.GetValueOrDefault(type) as AnimatableButton;

    /// <summary>Points a finger at a button; false when the button is off.</summary>
    public bool TryShowButtonHint(ButtonTypes type, float waitTime, int repeatCount, bool flipX)
    {
        if (!TryPointOut(type, out var button))
            return false;
        InitializeHint().PlayTap(button.Owner, waitTime, repeatCount, 1, 1, 1, flipX);
        return true;
    }

    public bool TryShowButtonSwipeHint(ButtonTypes type, SceneObject target, float waitTime, int repeatCount, bool flipX)
    {
        if (!TryPointOut(type, out var button))
            return false;
        InitializeHint().PlaySwipe(button.Owner, target, waitTime, repeatCount, 1, flipX);
        return true;
    }

    bool TryPointOut(ButtonTypes type, out UIButtonBase button) =>
        Buttons.TryGetValue(type, out button!) && !isHiddenStrictly && button.TryShowHint();

    UIHint InitializeHint()
    {
        if (Finger is { } known)
            return known;
        Finger = App.World.Spawn(new UIHintTemplate()).Need<UIHint>();
        Finger.SetCanvasRenderOrder(CanvasOrder.HudHint);
        return Finger;
    }

    /// <summary>Removes the hint's finger at the player's next touch: he has seen it. In a lesson, which hides the other buttons, the finger stays.</summary>
    public void Update()
    {
        if (App.Pointer.WentDown && !IsHidden)
            Finger?.End();
    }

    public void DestroyHint()
    {
        Finger?.Owner.Destroy();
        Finger = null;
    }

    /// <summary>Leaves the player nothing but one button, with a finger on it, until it is pressed. False when the button is off.</summary>
    public bool TeachButton(ButtonTypes type, float delay, Action? onPressed = null)
    {
        if (Pressable(type) is not { IsDeactivated: false } button || isHiddenStrictly)
            return false;
        StartRoutine(WaitForPress());
        return true;

        IEnumerator<Wait?> WaitForPress()
        {
            using var hold = new Hold(this);
            HideAnimatableButtonsImmediately();
            TryShowButtonHint(type, delay, -1, false);
            // The HUD outlives the scene, the lesson doesn't.
            var (pressed, left) = (button.TriggerEvent.Next(), SceneLoader.OnSceneLoadedAlways.Next());
            var answered = App.Pointer.Finger;
            while (!pressed.IsOver && !left.IsOver)
            {
                // Nothing else reacts meanwhile, so the button throbs when the player taps beside it.
                if (App.Pointer.Finger is { } finger && finger != answered && finger.Target != button.Owner)
                    button.Beckon();
                answered = App.Pointer.Finger;
                yield return null;
            }
            DestroyHint();
            if (!pressed.IsOver)
                yield break;
            onPressed?.Invoke();
            // Hidden like the others, it comes back with them: at once, or after what the press has begun, such as a board.
            button.Hide();
        }
    }

    public static bool ShowHatcheryButtonHint() => Instance?.TeachButton(ButtonTypes.HatcheryBoard, HintWait, static () =>
    {
        if (!TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Hub))
            TutorialFunnel.Track("19_ClickedHactcheryButton");
    }) == true;
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The board with every kind of creature: what is still to be found, what hatches, who lives at home.</summary>
public sealed partial class HatcheryBoardController : Singleton<HatcheryBoardController>
{
    const float DelayOnCharSwitch = .5f, DelayOnBabyFocus = .28f;
    const float MoveSeconds = .5f;

    List<HatcheryBoardAnimalData> sortedAnimalData = [];
    Routine? moving, filling;
    Hold? hold;
    bool isTutorialActive;

    /// <summary>Grows when the board opens.</summary>
    public required SceneObject BoardObject { get; init; }
    public required HatcheryBoardShelves Shelves { get; init; }
    public required AnimatableButton QuitButton { get; init; }

    /// <summary>Holds the places; active only while the board can be seen.</summary>
    public required SceneObject BoardContainerRect { get; init; }
    public required ScrollView BoardScrollRect { get; init; }
    public required IReadOnlyList<HatcheryBoardAnimalData> CharsData { get; init; }

    /// <summary>One for each kind.</summary>
    public required IReadOnlyList<HatcheryBoardChar> BoardChars { get; init; }
    public required TransparentOverlay BlackOverlay { get; init; }

    public bool IsOpened { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        sortedAnimalData = [.. CharsData];
        BoardObject.Place.LocalScale = Vector3.Zero;
        BoardContainerRect.SetActive(false);
        RegisterEggEvents();
    }

    // The HUD outlives scenes, so its button may have been there first.
    protected override void OnStarted()
    {
        if (UIButtonsController.Instance?.Buttons.GetValueOrDefault(ButtonTypes.HatcheryBoard) is HatcheryBoardButton button)
            SetBoardButton(button);
    }

    protected override void OnEnabled()
    {
        foreach (var slot in BoardChars)
        {
            slot.OnAdultClick.Add(TrySwitchMainChar);
            slot.OnBabyClick.Add(TryFocusOnBaby);
            slot.OnHatchingEggClick.Add(TryShowEggTimerSpeedUpPopup);
            slot.OnReadyToHatchEggClick.Add(TryBeginEggHatchingSequence);
            slot.OnObtainedEggClick.Add(TrySpawnPortal);
            slot.OnLockedEggClick.Add(TryShowLockedEggHint);
        }
        App.Screen.Resized.Add(OnAspectChanged);
    }

    protected override void OnDestroyed()
    {
        ReleaseBoardButton();
        if (isTutorialActive)
            EndSwitchCharTutorial();
        base.OnDestroyed();
    }

    Vector3 EndScale => new(Shelves.Scale);

    void OnAspectChanged()
    {
        if (!IsOpened)
            return;
        // The board may still be growing.
        BoardObject.CancelTweens();
        BoardObject.Place.LocalScale = EndScale;
    }

    /// <summary>True while the board grows or shrinks. It ignores taps then: children often tap twice on the button that it covers.</summary>
    internal bool IsMoving => moving is { IsDone: false };

    public void Open()
    {
        if (IsOpened)
            return;
        IsOpened = true;
        if (isTutorialActive)
            QuitButton.HideImmediately();
        else
        {
            QuitButton.AddTriggerAction(CloseAndShowUI);
            QuitButton.Show();
        }
        hold = new(this);
        StopRoutine(moving);
        moving = StartRoutine(Appear());
        BoardContainerRect.SetActive(true);
        SortEntries();
        StopRoutine(filling);
        filling = StartRoutine(FillPlaces());
        SoundInterface.PlaySoundOneShot(UISounds.PopupShow);
        CheckForHouseConstructionNotif();
    }

    IEnumerator<Wait?> Appear()
    {
        BlackOverlay.EnableBlackOverlay();
        BoardObject.CancelTweens();
        BoardScrollRect.Stop();
        BoardScrollRect.Offset = Vector2.Zero;
        yield return Yielder.EndOfFrame;
        BoardObject.TweenScale(EndScale, MoveSeconds).Ease(Ease.OutBack);
        yield return Yielder.Wait(MoveSeconds);
        BoardScrollRect.Enabled = !isTutorialActive;
    }

    /// <summary>The main creature comes first; while the player learns to change it, the one to tap stands beside it.</summary>
    void SortEntries()
    {
        var mainType = GameData.GetPlayerData().MainCharType;
        HatcheryBoardAnimalData? main = null, tutorial = null;
        for (var i = 1; i < BoardChars.Count && i < sortedAnimalData.Count; i++)
        {
            var entry = sortedAnimalData[i];
            if (entry.Type == mainType)
                main = entry;
            else if (i >= 2 && isTutorialActive && GameData.GetResidentData(entry.Type).Status == ResidentStatus.ADULT)
                tutorial = entry;
        }
        MoveTo(0, main);
        MoveTo(1, tutorial);
    }

    void MoveTo(int index, HatcheryBoardAnimalData? entry)
    {
        if (entry is null)
            return;
        sortedAnimalData.Remove(entry);
        sortedAnimalData.Insert(index, entry);
    }

    /// <summary>The pictures of a kind take a moment to load, so the first opening brings one creature in each frame.</summary>
    IEnumerator<Wait?> FillPlaces()
    {
        for (var i = 0; i < BoardChars.Count; i++)
        {
            var place = BoardChars[i].Owner;
            var isNew = !place.ActiveSelf;
            place.SetActive(true);
            BoardChars[i].SetStateAccordingToData(sortedAnimalData[i], updateSameData: true);
            if (isNew)
                yield return null;
        }
    }

    public void CloseAndShowUI() => Close();

    /// <param name="onAnimComplete">Called when the board is out of sight.</param>
    public void Close(Action? onAnimComplete = null)
    {
        if (!IsOpened)
            return;
        IsOpened = false;
        SoundInterface.PlaySoundOneShot(UISounds.PopupHide);
        QuitButton.RemoveTriggerAction(CloseAndShowUI);
        BlackOverlay.DisableBlackOverlay();
        StopRoutine(filling);
        StopRoutine(moving);
        moving = StartRoutine(Disappear(onAnimComplete));
        hold?.Dispose();
        ClearSlotClicks();
        FirstTimeVisitBehaviour.FinishTutorialSequence();
        CheckForHouseConstructionNotif();
    }

    IEnumerator<Wait?> Disappear(Action? onAnimComplete)
    {
        using var buttons = new Hold(this, Control.Buttons);
        BoardObject.CancelTweens();
        yield return null;
        var shrinking = BoardObject.TweenScale(0, MoveSeconds).Ease(Ease.InBack);
        if (onAnimComplete is not null)
            shrinking.OnComplete(onAnimComplete);
        yield return Yielder.Wait(MoveSeconds);
        BoardScrollRect.Enabled = false;
        BoardContainerRect.SetActive(false);
    }

    /// <summary>Closes the board a little later, so that the player sees what his tap has done there.</summary>
    public IEnumerator<Wait?> CloseDelayed(float delay)
    {
        QuitButton.Hide();
        ClearSlotClicks();
        yield return Yielder.Wait(delay);
        CloseAndShowUI();
    }

    void ClearSlotClicks()
    {
        foreach (var slot in BoardChars)
            slot.ClearOnClickEvent();
    }

    public void DisableAnimalButtons(IEnumerable<PombyType> types)
    {
        foreach (var type in types)
            ToggleAnimalButton(type, false);
    }

    public void DisableAnimalButton(PombyType type) => ToggleAnimalButton(type, false);
    public void EnableAnimalButton(PombyType type) => ToggleAnimalButton(type, true);

    /// <summary>Greys the place of a creature that is busy, or brings its colours back.</summary>
    public void ToggleAnimalButton(PombyType type, bool toggle)
    {
        sortedAnimalData.Find(entry => entry.Type == type)?.IsActive = toggle;
        if (!IsOpened)
            return;
        foreach (var slot in BoardChars)
            if (slot.Data?.ResidentType == type)
                slot.ToggleInteractable(toggle);
    }

    /// <summary>Brings the colours back after a party. A friend that is eating stays grey until its meal is over, and the party that the meal may bring.</summary>
    public void EnableAllButtons()
    {
        foreach (var entry in CharsData)
            if (HomeCaretaker.Instance is not { } home || !home.TryGetBabyPomble(entry.Type, out var friend) || friend.CurrentBehaviourAction != BabyPombleAction.Eating)
                ToggleAnimalButton(entry.Type, true);
    }
}

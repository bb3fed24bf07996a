using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The game's usual button: it shrinks a little while it is pressed, and a click runs its actions.</summary>
public class AnimatableButton : UIButtonBase, IPointerDown, IPointerUp, IPointerClick, IUpdate
{
    /// <summary>The steps of the button's animator.</summary>
    public enum TweenAnims { Appear = 0, OnPointerDown = 1, OnPointerUp = 2, Hide = 3 }

    bool isClicked, isDisabled;
    float currentTime;

    /// <summary>What a click does.</summary>
    public readonly Signal TriggerEvent = new();

    public bool LockMovementOnMouseDown { get; init; }
    public bool UnlockMovementOnMouseUp { get; init; }
    public bool HideOnClick { get; init; }

    /// <summary>Seconds after a click in which no other counts.</summary>
    public float ClickDelay { get; init; }

    public MovingIcon? Icon { get; set; }

    TweenAnimator ButtonTween => Owner.Need<TweenAnimator>();

    protected override void OnCreated()
    {
        if (IsDeactivated)
            base.HideImmediately();
        else
            SetDefaultTriggers();
    }

    public void AddTriggerAction(Action action) => TriggerEvent.Add(action);
    public void RemoveTriggerAction(Action action) => TriggerEvent.Remove(action);
    public void SetTriggerAction(Action action) => TriggerEvent.Only(action);

    public void ResetTriggerActions(bool hide)
    {
        TriggerEvent.Only(null);
        SetDefaultTriggers();
        if (hide)
            Hide();
    }

    public void SetDefaultTriggers()
    {
        if (!IsDeactivated && HideOnClick)
            TriggerEvent.Add(Disappear);
    }

    void Disappear() => Perform(TweenAnims.Hide);

    void Perform(TweenAnims step) => ButtonTween.PerformTween((int)step);

    public void Enable() => isDisabled &= IsDeactivated;
    public void Disable() => isDisabled = true;

    public override void Show()
    {
        if (IsDeactivated)
            return;
        (isDisabled, isClicked) = (false, false);
        Owner.SetActive(true);
        Perform(TweenAnims.Appear);
    }

    public override void Hide()
    {
        if (!Owner.IsActive)
            return;
        (isDisabled, isClicked, currentTime) = (true, true, 0);
        // A button that has only just been shown has no size yet. Its animator has nothing to shrink then, and would leave it switched on.
        if (Place.LocalScale == Vector3.Zero)
            HideImmediately();
        else
            Perform(TweenAnims.Hide);
    }

    public override void HideImmediately()
    {
        if (!Owner.IsActive)
            return;
        isDisabled = true;
        ButtonTween.CancelTween();
        base.HideImmediately();
    }

    public override bool TryShowHint()
    {
        // A button that is shrinking away would still switch itself off at the end.
        ButtonTween.CancelTween();
        if (!base.TryShowHint())
            return false;
        isDisabled = false;
        return true;
    }

    public virtual void OnPointerDown(PointerEvent finger)
    {
        if (IsDeactivated || isDisabled)
            return;
        if (LockMovementOnMouseDown && UnlockMovementOnMouseUp)
            Hold.WhilePressed(this);
        else if (LockMovementOnMouseDown)
            Hold.UntilGone(this, Control.Creature);
        if (!isClicked)
            Perform(TweenAnims.OnPointerDown);
    }

    public virtual void OnPointerUp(PointerEvent finger)
    {
        if (!IsDeactivated && !isClicked && !isDisabled)
            Perform(TweenAnims.OnPointerUp);
    }

    public virtual void OnPointerClick(PointerEvent finger)
    {
        if (!IsDeactivated && !isDisabled)
            Trigger();
    }

    public void Trigger()
    {
        if (isClicked)
            return;
        SoundInterface.PlaySoundOneShot(UISounds.ClickGeneric);
        Icon?.Answer();
        (isClicked, currentTime) = (true, 0);
        TriggerEvent.Raise();
    }

    public virtual void Update()
    {
        if (!isClicked)
            return;
        currentTime += Time.Delta;
        if (currentTime >= ClickDelay)
            isClicked = false;
    }
}

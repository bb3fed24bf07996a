using Zindlewood.Engine;

namespace Zindle;

/// <summary>An activity that has the screen to itself. The pause button takes the player out of it.</summary>
public abstract class QuitableActivity : Activity
{
    /// <summary>Seconds after a win for which the camera shows the result.</summary>
    const float CelebrationSeconds = 2;

    const float HintAfterTap = .5f;

    Hold? hold;

    /// <summary>The finger that took hold of a part or a tool last.</summary>
    PointerEvent? taker;

    static AnimatableButton? ExitButton => PopupController.Instance?.PauseButton;

    public override void PrepareToBegin()
    {
        if (ActivityManager.Instance is { IsAnyActivityInProgress: true })
            return;
        base.PrepareToBegin();
        if (State is ActivityState.STATE_PREPARING)
            TakeOver();
    }

    /// <summary>The island's buttons go, and taps belong to the activity.</summary>
    void TakeOver() => hold ??= new Hold(this, Control.Creature | Control.Buttons | Control.Basket);

    void GiveBack()
    {
        hold?.Dispose();
        hold = null;
    }

    /// <summary>Call it when the player takes hold of a part or a tool. No hand needs to show that any more.</summary>
    protected void OnTaken()
    {
        taker = App.Pointer.Finger;
        DestroyHint();
    }

    /// <summary>
    /// Seconds from when the player lets something go until a hand shows how things are dragged: hardly any if he has only tapped it
    /// or held it where it was, since he doesn't know it yet.
    /// </summary>
    protected float SecondsToHint(float patience) =>
        taker is { } finger && InputManager.IsNear(finger.Position, finger.PressPosition) ? HintAfterTap : patience;

    protected override void GiveUpPreparing()
    {
        base.GiveUpPreparing();
        GiveBack();
    }

    public override void Begin()
    {
        base.Begin();
        TakeOver();
        if (ExitButton is not { } button)
            return;
        button.Activate(true);
        button.Show();
        button.SetTriggerAction(Reset);
    }

    public override void Complete()
    {
        base.Complete();
        Leave();
        StartRoutine(Celebrate());
    }

    /// <summary>The creature is happy, and the camera shows the result. Until that is over, hasty taps don't send the creature anywhere.</summary>
    IEnumerator<Wait?> Celebrate()
    {
        using var hold = new Hold(this, Control.Creature | Control.Basket);
        Character.Instance?.CharacterAnimations.PlayHappy();
        CameraController.Instance?.LookAt(FocusTarget, ZoomFactor, CelebrationSeconds);
        yield return Yielder.Wait(CelebrationSeconds);
    }

    public override void Reset()
    {
        Leave();
        base.Reset();
    }

    void Leave()
    {
        GiveBack();
        ExitButton?.ResetTriggerActions(hide: true);
    }
}

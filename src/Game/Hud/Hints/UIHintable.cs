using Zindle;
using Zindlewood.Engine;

/// <summary>Something that can point a finger at parts of the screen.</summary>
public abstract class UIHintable : Component
{
    UIHint? Finger { get => field.OrNull(); set; }

    protected bool IsHintPresent => Finger is not null;
    protected bool IsHintPlaying => Finger is { HintIsPlaying: true };
    protected bool IsHintSeen => Finger is { UIHintFinger.IsSeen: true };

    /// <summary>True when the hand of another hint shows something, or is about to. Two hands at once would only confuse the player.</summary>
    protected bool IsOtherHintThere =>
        UIHint.Exists(finger => finger != Finger && !finger.IsAsleep) || Hint.Exists(static hand => Camera.Main?.Sees(hand.Place.Position) == true);

    /// <param name="parent">The object with which the finger is switched on and off, and destroyed. It doesn't change the finger's place and size.</param>
    /// <param name="canvasRenderOrder">One of <see cref="CanvasOrder"/>.</param>
    protected void InitializeHint(SceneObject? parent = null, int canvasRenderOrder = CanvasOrder.HudHint)
    {
        if (IsHintPresent)
            return;
        Finger = App.World.Spawn(new UIHintTemplate(), parent).Need<UIHint>();
        Finger.SetCanvasRenderOrder(canvasRenderOrder);
    }

    protected void PlayHintTap(SceneObject target, float waitTime = 0, int repeatCount = -1, int tapsPerAppearance = 3, float timeScale = 1, float scale = 1, bool flipX = false) =>
        Finger?.PlayTap(target, waitTime, repeatCount, tapsPerAppearance, timeScale, scale, flipX);

    protected void PlayHintSwipe(SceneObject from, SceneObject to, float waitTime = 0, int repeatCount = -1, float scale = 1, bool flipX = false) =>
        Finger?.PlaySwipe(from, to, waitTime, repeatCount, scale, flipX);

    protected void HideHint() => Finger?.Hide();
    protected void ResetHint() => Finger?.Reset();

    protected void DestroyHint()
    {
        Finger?.End();
        Finger = null;
    }
}

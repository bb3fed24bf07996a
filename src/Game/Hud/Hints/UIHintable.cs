using Zindle;
using Zindlewood.Engine;

/// <summary>Something that can point a finger at parts of the screen.</summary>
public abstract class UIHintable : Component
{
    UIHint? uiHint;

    protected bool IsHintPresent => uiHint.OrNull() is not null;
    protected bool IsHintPlaying => uiHint.OrNull() is { HintIsPlaying: true };

    protected void InitializeHint(SceneObject? parent = null, int canvasRenderOrder = CanvasOrder.HudHint)
    {
        if (IsHintPresent)
            return;
        uiHint = App.World.Spawn(new UIHintTemplate(), parent).Need<UIHint>();
        uiHint.SetCanvasRenderOrder(canvasRenderOrder);
    }

    protected void PlayHintTap(SceneObject target, float waitTime = 0, int repeatCount = -1, int tapsPerAppearance = 3, float timeScale = 1, float scale = 1, bool flipX = false) =>
        uiHint.OrNull()?.PlayTap(target, waitTime, repeatCount, tapsPerAppearance, timeScale, scale, flipX);

    protected void PlayHintSwipe(SceneObject from, SceneObject to, float waitTime = 0, int repeatCount = -1, float scale = 1, bool flipX = false) =>
        uiHint.OrNull()?.PlaySwipe(from, to, waitTime, repeatCount, scale, flipX);

    protected void HideHint() => uiHint.OrNull()?.Hide();
    protected void ResetHint() => uiHint.OrNull()?.Reset();

    protected void DestroyHint()
    {
        uiHint.OrNull()?.End();
        uiHint = null;
    }
}

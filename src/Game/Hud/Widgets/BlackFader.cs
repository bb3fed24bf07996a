using Zindlewood.Engine;

namespace Zindle;

/// <summary>Turns the screen black and clears it again. A new fade takes the place of the one that runs.</summary>
public sealed class BlackFader : Component
{
    CanvasGroup fadeCanvasGroup = null!;
    Tween? fade;

    /// <summary>Raised when the running fade is done, or if none runs, when the next one is. Each listener is called only once.</summary>
    public readonly Signal OnFadeFinished = new(once: true);

    // A new HUD begins with a black screen, which clears.
    protected override void OnEnabled()
    {
        fadeCanvasGroup = Owner.Need<CanvasGroup>();
        Fade(1, 0, Config.FADE_DURATION);
    }

    /// <summary>Goes black, tells its listeners, and clears again, whatever the flag says.</summary>
    public void FadeToBlack(bool fadeFromBlackOnFinish, float? duration = null) => Fade(0, 1, duration ?? Config.FADE_DURATION, FadeFromBlack);

    /// <summary>Goes black and stays so.</summary>
    public void FadeToBlack() => Fade(0, 1, Config.FADE_DURATION);

    public void FadeFromBlack() => Fade(1, 0, Config.FADE_DURATION);

    void Fade(float from, float to, float duration, Action? then = null)
    {
        // A fade that cuts in goes on from what the screen shows.
        if (fade is { IsDone: false })
            from = fadeCanvasGroup.Alpha;
        fade?.Cancel();
        var finish = OnFadeFinished.Raise + then;
        Show(duration > 0 ? from : to);
        if (duration > 0)
            fade = Owner.TweenValue(from, to, duration, Show).InRealTime().OnComplete(finish);
        else
            finish();
    }

    void Show(float alpha)
    {
        fadeCanvasGroup.Alpha = alpha;
        fadeCanvasGroup.CatchesTaps = alpha > 0;
    }
}

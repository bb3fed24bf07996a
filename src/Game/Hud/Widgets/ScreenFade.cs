/*
 * Tweens the alpha of a black tint over the screen, and catches taps from the start of ShowFade
 * until a fade ends fully clear.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A black picture over the screen that comes and goes.</summary>
public sealed class ScreenFade : Component
{
    public required Image FadeImage { get; init; }

    public void ShowFade(float time, Action? onComplete = null)
    {
        FadeImage.CatchesTaps = true;
        DoFade(0, 1, time, onComplete);
    }

    public void HideFade(float time, Action? onComplete = null) => DoFade(1, 0, time, onComplete);

    public void DoFade(float from, float to, float time, Action? onDone) =>
        Owner.TweenValue(from, to, time, alpha => FadeImage.Tint = Tint.Black.WithAlpha(alpha)).OnComplete(() =>
        {
            onDone?.Invoke();
            // After ShowFade the alpha is 1, so the dark screen goes on catching taps.
            if (FadeImage.Tint.A <= 0)
                FadeImage.CatchesTaps = false;
        });
}

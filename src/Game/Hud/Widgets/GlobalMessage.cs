using Zindlewood.Engine;

namespace Zindle;

/// <summary>A short message over whatever is on the screen.</summary>
public sealed class GlobalMessage : Component
{
    const float ScaleSeconds = .5f;

    Routine? showing;

    public required Label Text { get; init; }
    public required SceneObject Content { get; init; }
    public required SceneObject ContentCanvas { get; init; }

    protected override void OnCreated() => ContentCanvas.SetActive(false);

    /// <summary>Shows words for some seconds; a new message takes the place of the last one.</summary>
    public void ShowMessage(string message, float showTime)
    {
        if (showTime <= ScaleSeconds || string.IsNullOrWhiteSpace(message))
            return;
        StopRoutine(showing);
        Content.CancelTweens();
        ContentCanvas.SetActive(true);
        Text.Text = message;
        showing = StartRoutine(Show(showTime));
    }

    IEnumerator<Wait?> Show(float showTime)
    {
        yield return null;
        Content.TweenScale(1, ScaleSeconds).Ease(Ease.OutBack);
        yield return Yielder.Wait(showTime);
        Content.TweenScale(0, ScaleSeconds).Ease(Ease.InBack).OnComplete(() => ContentCanvas.SetActive(false));
    }
}

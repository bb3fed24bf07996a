using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A bar over a resident that shows how near it is to its next birthday, each time it has eaten.</summary>
public sealed class HomeIslandAgeDisplay : Component
{
    /// <summary>Babies are smaller, so their bar hangs lower.</summary>
    const float BabyDisplayOffset = .8f;
    const float ProgressBarFillTime = 3, ShowSeconds = .6f;

    ResidentData data = new();
    Vector3 startScale;
    Routine? filling;
    float shown;
    int age;

    public required SceneObject Pivot { get; init; }

    /// <summary>Shows a share of the bar.</summary>
    public required Action<float> ShowProgress { get; init; }

    /// <summary>Raised when the bar has filled up to a new age.</summary>
    public readonly Signal OnAgeIncreased = new();

    // The bar stays out of sight until the resident's first meal, and must not show for a single frame before.
    protected override void OnCreated() => (startScale, Pivot.Place.LocalScale) = (Pivot.Place.LocalScale, Vector3.Zero);

    // A resident whose object is switched off meanwhile comes back without the bar.
    protected override void OnDisabled()
    {
        Pivot.CancelTweens();
        Pivot.Place.LocalScale = Vector3.Zero;
    }

    public void Init(ResidentData data)
    {
        (this.data, age) = (data, data.Age);
        if (data.Status != ResidentStatus.ADULT)
            Pivot.Place.LocalPosition -= new Vector3(0, BabyDisplayOffset, 0);
        Set((float)data.ProgressToNextAge);
    }

    void Set(float progress) => ShowProgress(shown = progress);

    public void Show()
    {
        Pivot.CancelTweens();
        StopRoutine(filling);
        Pivot.TweenScale(startScale, ShowSeconds).Ease(Ease.OutBack).OnComplete(() => filling = StartRoutine(Fill()));
    }

    public void Hide() => Pivot.TweenScale(0, ShowSeconds).Ease(Ease.InBack).OnComplete(() => Set((float)data.ProgressToNextAge));

    IEnumerator<Wait?> Fill()
    {
        var hasAged = age != data.Age;
        var (from, to) = (shown, hasAged ? 1 : (float)data.ProgressToNextAge);
        for (var timer = 0f; timer < ProgressBarFillTime; timer += Time.Delta)
        {
            Set(float.Lerp(from, to, timer / ProgressBarFillTime));
            yield return null;
        }
        Set(to);
        if (hasAged)
        {
            age = data.Age;
            OnAgeIncreased.Raise();
        }
        Hide();
    }
}

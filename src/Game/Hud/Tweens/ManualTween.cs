using Zindlewood.Engine;

/// <summary>A number that eases towards a target as its owner moves it on.</summary>
public sealed class ManualTween(Ease ease, float currentValue, Action<float>? onUpdate = null, Action? onComplete = null)
{
    float changeTime;

    public Ease CurrentEaseType { get; set; } = ease;
    public bool IsChanging { get; private set; }
    public float CurrentValue { get; private set; } = currentValue;
    public float StartValue { get; private set; } = currentValue;
    public float TargetValue { get; private set; } = currentValue;
    public float ChangeDuration { get; private set; }

    public void SetTarget(float target, float changeDuration, Ease ease)
    {
        ChangeEase(ease);
        SetTarget(target, changeDuration);
    }

    public void ChangeEase(Ease ease) => CurrentEaseType = ease;

    /// <summary>Between two numbers, as a curve of its own says.</summary>
    public static float TweenOnCurve(float start, float end, Func<float, float> curve, float progress) => start + (end - start) * curve(progress);

    /// <summary>Goes on from where the value is now. No time means no change.</summary>
    public void SetTarget(float target, float changeDuration)
    {
        (ChangeDuration, TargetValue, StartValue, changeTime) = (changeDuration, target, CurrentValue, 0);
        IsChanging = changeDuration > 0;
    }

    public float GetLeftTime() => ChangeDuration - changeTime;

    public float UpdateTween(float deltaTime)
    {
        if (!IsChanging)
            return CurrentValue;
        changeTime += deltaTime;
        CurrentValue = StartValue + (TargetValue - StartValue) * CurrentEaseType.At(Math.Clamp(changeTime / ChangeDuration, 0, 1));
        IsChanging = changeTime < ChangeDuration;
        onUpdate?.Invoke(CurrentValue);
        // Whoever listens may have set a new target.
        if (IsChanging)
            return CurrentValue;
        CurrentValue = TargetValue;
        onComplete?.Invoke();
        return CurrentValue;
    }
}

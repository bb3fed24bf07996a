using Zindlewood.Engine;

/// <summary>A number that eases towards a target as its owner moves it on.</summary>
public sealed class ManualTween(Ease ease, float currentValue, Action<float>? onUpdate = null, Action? onComplete = null)
{
    /// <summary>The number between two others at a share of the way from 0 to 1.</summary>
    public delegate float EaseFunc(float start, float end, float value);

    float changeTime;

    public Ease CurrentEaseType { get; set; } = ease;
    public bool IsChanging { get; private set; }
    public float CurrentValue { get; set; } = currentValue;
    public float StartValue { get; set; } = currentValue;
    public float TargetValue { get; set; } = currentValue;

    /// <summary>In seconds. Whoever changes it underway calls <see cref="UpdateIsChanging"/>.</summary>
    public float ChangeDuration { get; set; }

    public void SetTarget(float target, float changeDuration, Ease ease)
    {
        ChangeEase(ease);
        SetTarget(target, changeDuration);
    }

    public void ChangeEase(Ease ease) => CurrentEaseType = ease;

    public static EaseFunc GetEaseFunc(Ease ease) => (start, end, value) => float.Lerp(start, end, ease.At(value));

    /// <summary>Between two numbers, as a curve of its own says.</summary>
    public static float TweenOnCurve(float start, float end, Func<float, float> curve, float progress) => float.Lerp(start, end, curve(progress));

    /// <summary>Goes on from where the value is now. No time means no change.</summary>
    public void SetTarget(float target, float changeDuration)
    {
        (ChangeDuration, TargetValue, StartValue, changeTime) = (changeDuration, target, CurrentValue, 0);
        UpdateIsChanging();
    }

    public void UpdateIsChanging() => IsChanging = changeTime < ChangeDuration;

    public float GetLeftTime() => ChangeDuration - changeTime;

    public float UpdateTween(float deltaTime)
    {
        if (!IsChanging)
            return CurrentValue;
        changeTime += deltaTime;
        CurrentValue = float.Lerp(StartValue, TargetValue, CurrentEaseType.At(changeTime / ChangeDuration));
        UpdateIsChanging();
        onUpdate?.Invoke(CurrentValue);
        // Whoever listens may have set a new target.
        if (IsChanging)
            return CurrentValue;
        CurrentValue = TargetValue;
        onComplete?.Invoke();
        return CurrentValue;
    }
}

using Zindlewood.Engine;

/// <summary>A number that eases towards a target. Its owner calls <see cref="UpdateTween"/> every frame.</summary>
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

    /// <summary>In seconds. A caller that sets it during a change has to call <see cref="UpdateIsChanging"/>.</summary>
    public float ChangeDuration { get; set; }

    public void SetTarget(float target, float changeDuration, Ease ease)
    {
        ChangeEase(ease);
        SetTarget(target, changeDuration);
    }

    public void ChangeEase(Ease ease) => CurrentEaseType = ease;

    public static EaseFunc GetEaseFunc(Ease ease) => (start, end, value) => float.Lerp(start, end, ease.At(value));

    /// <summary>The number between start and end that a curve gives for this progress.</summary>
    public static float TweenOnCurve(float start, float end, Func<float, float> curve, float progress) => float.Lerp(start, end, curve(progress));

    /// <summary>Begins a change from the present value. With a duration of 0, the value stays as it is.</summary>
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
        // The callback may have set a new target.
        if (IsChanging)
            return CurrentValue;
        CurrentValue = TargetValue;
        onComplete?.Invoke();
        return CurrentValue;
    }
}

using Zindlewood.Engine;

/// <summary>The bar of the studio's scene. A frame after it was drawn full, it raises <see cref="OnDoneEvent"/>.</summary>
public sealed class ProgressBar : Component, IUpdate
{
    bool isDone;
    int shownPercent = -1;

    public delegate void ValueChange(float percent);
    public delegate void ProgressDone();

    /// <summary>Raised every frame with the percentage as a whole number.</summary>
    public readonly Signal<float> OnChangeEvent = new();
    public readonly Signal OnDoneEvent = new(once: true);

    public required Image FillImage { get; init; }
    public required Label FillText { get; init; }

    /// <summary>0 to 1.</summary>
    public float Value { get; set; }

    public void OnChange(ValueChange callback) => OnChangeEvent.Add(new(callback));

    public void OnDone(ProgressDone callback) => OnDoneEvent.Add(new(callback));

    public void Update()
    {
        if (isDone)
        {
            OnChangeEvent.Only(null);
            OnDoneEvent.Raise();
            return;
        }
        var percent = (int)(Value * 100);
        OnChangeEvent.Raise(percent);
        FillImage.FillAmount = Value;
        if (percent != shownPercent)
            FillText.Text = Value > 1 ? " Done!" : $"{percent}%";
        (shownPercent, isDone) = (percent, Value >= 1);
    }
}

namespace Zindle;

/// <summary>Shortens a wait whose record keeps its own time.</summary>
public abstract class PopupSpeedUpBase<TData> : PopupSpeedUp where TData : ITimerData
{
    protected TData Data { get; private set; } = default!;
    protected HomeType HomeType { get; private set; }

    public static bool IsAdReady => CanOffer(Config.AD_LOCATION_SPEEDUP_HATCHING);

    public virtual void Initialize(TData data, HomeType homeType)
    {
        (Data, HomeType) = (data, homeType);
        var total = TimeSpan.FromSeconds(data.GetDuration());
        Open(data.GetTimeStamp() + total - RecordDate.Now, total);
    }

    protected override void WatchBtnClickOutcome()
    {
        Data.ReduceWaitTimeBy(AdRemovesSeconds);
        base.WatchBtnClickOutcome();
    }
}

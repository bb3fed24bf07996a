namespace Zindle;

/// <summary>Shortens a wait whose record keeps its own time.</summary>
public abstract class PopupSpeedUpBase<TData> : PopupSpeedUp where TData : ITimerData
{
    TData data = default!;

    /// <summary>Whether there is an ad, and something left for it to shorten.</summary>
    public static bool CanSpeedUp(TData data) => CanOffer(Config.AD_LOCATION_SPEEDUP_HATCHING) && data.GetRemaining().TotalSeconds >= 1;

    public virtual void Initialize(TData data, HomeType homeType)
    {
        this.data = data;
        Open((int)data.GetDuration(), () => (int)data.GetRemaining().TotalSeconds);
    }

    public override void WatchBtnClickOutcome()
    {
        data.ReduceWaitTimeBy(AdRemovesSeconds);
        GameData.SaveHomeIsland();
        base.WatchBtnClickOutcome();
    }
}

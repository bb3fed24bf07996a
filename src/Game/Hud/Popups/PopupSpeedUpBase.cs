namespace Zindle;

/// <summary>Offers an ad that shortens the wait in a saved record, such as that of an egg or a house.</summary>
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

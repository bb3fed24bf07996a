using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Measures how smoothly the whole game runs: the average since the start and that of the last minute.</summary>
public static class FPSTrackerController
{
    const double SecondsInMinute = 60;

    static readonly PerGame<Counters> Current = new(() => new());

    /// <summary>Raised each minute with the minutes passed, the whole average and that of the last minute.</summary>
    public static readonly Signal<long, int, int> FpsTracked = new(isStatic: true);

    public static long MinutesPassed => Current.Value.Minutes;
    public static int LastTotalFps => Current.Value.LastTotal;
    public static int LastMinuteFps => Current.Value.LastMinute;

    public static void Init()
    {
        var counters = Current.Value;
        (counters.TotalTime, counters.MinuteTime, counters.TotalFrames, counters.MinuteFrames) = (0, 0, 0, 0);
    }

    /// <summary>Sets the listener. Once there is one, later calls do nothing.</summary>
    public static void SetFpsTracker(IFPSTrackerListener tracker) => Current.Value.Listener ??= tracker;

    public static void Update()
    {
        var counters = Current.Value;
        var step = TimeUtils.unscaled_delta_time;
        counters.TotalTime += step;
        counters.MinuteTime += step;
        counters.TotalFrames++;
        counters.MinuteFrames++;
        if (counters.TotalTime >= (counters.Minutes + 1) * SecondsInMinute)
            CloseMinute(counters);
    }

    static void CloseMinute(Counters counters)
    {
        counters.Minutes++;
        counters.LastTotal = (int)Math.Round(counters.TotalFrames / counters.TotalTime);
        counters.LastMinute = (int)Math.Round(counters.MinuteFrames / counters.MinuteTime);
        (counters.MinuteTime, counters.MinuteFrames) = (0, 0);
        FpsTracked.Raise(counters.Minutes, counters.LastTotal, counters.LastMinute);
        if (counters.Listener is { } listener && listener.CanSendEvent())
            listener.Track((int)(counters.Minutes * SecondsInMinute), counters.LastTotal, counters.LastMinute);
    }

    sealed class Counters
    {
        public double TotalTime, MinuteTime;
        public long TotalFrames, MinuteFrames, Minutes;
        public int LastTotal, LastMinute;
        public IFPSTrackerListener? Listener;
    }
}

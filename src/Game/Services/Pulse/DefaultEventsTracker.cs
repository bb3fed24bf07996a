using System.Globalization;
using Zindlewood.Engine;

namespace Lumoria.LumoPulsePackage;

/// <summary>Reports a run of the game to the analytics service: that it has started, that the player really plays, and for how long.</summary>
public sealed class DefaultEventsTracker : Component, IUpdate, IAppEvents
{
    public enum FirstOpenEventStatusEnum { Disabled = 0, MarkedToSend = 1, EventSent = 2 }

    const char Separator = '-';
    const string SavedDataPingKey = "lumopulse_ping_last_timestamp";
    const string SavedDataFirstOpenKey = "lumopulse_first_open_event_sent";

    /// <summary>Seconds for which the game, when it is closed, waits at most for its last event to arrive.</summary>
    const float LastWord = .5f;

    PingRange[] pingRanges = [];
    double lastPing;
    int clicksToStart, clickCount;
    float secondsToStart;
    bool awaitsSessionStart;

    /// <summary>Seconds of this run.</summary>
    public double GameplayTimer { get; private set; }

    static FirstOpenEventStatusEnum FirstOpenEventStatus
    {
        get => (FirstOpenEventStatusEnum)SavedData.GetInt(SavedDataFirstOpenKey);
        set => SavedData.SetInt(SavedDataFirstOpenKey, (int)value);
    }

    protected override void OnStarted()
    {
        TryTrackFirstOpen();
        DefaultEvents.TrackAppOpen();
        LumoPulseWrapper.WhenInitialized(TakeRules);
    }

    static void TryTrackFirstOpen()
    {
        if (SavedData.first_run)
            FirstOpenEventStatus = FirstOpenEventStatusEnum.MarkedToSend;
        if (FirstOpenEventStatus == FirstOpenEventStatusEnum.MarkedToSend)
            DefaultEvents.TrackFirstOpen(static result =>
            {
                if (result == SendResult.Success)
                    FirstOpenEventStatus = FirstOpenEventStatusEnum.EventSent;
            });
    }

    void TakeRules()
    {
        if (LumoPulseWrapper.GetConfigForEvent(DefaultEvents.EVENT_NAME_SESSION_START) is { } session)
            (awaitsSessionStart, clicksToStart, secondsToStart) = (true, session.GetInt("minClicks", 3), session.GetFloat("minSessionLength", 5));
        if (LumoPulseWrapper.GetConfigForEvent(DefaultEvents.EVENT_NAME_PING) is { } ping)
            pingRanges = [.. ping.pr.Select(PingRange.Read).OfType<PingRange>()];
        lastPing = SavedData.GetDouble(SavedDataPingKey);
    }

    public void Update()
    {
        GameplayTimer += TimeUtils.capped_unscaled_delta_time;
        if (App.Pointer.WentDown)
            clickCount++;
        if (awaitsSessionStart && clickCount >= clicksToStart && GameplayTimer >= secondsToStart)
        {
            awaitsSessionStart = false;
            DefaultEvents.TrackSessionStart();
        }
        CheckPing();
    }

    // Pings follow the play time of all runs together, so they show how long a player has played in all.
    void CheckPing()
    {
        var played = SavedData.total_play_time;
        var interval = GetPingRange(played);
        if (interval <= 0 || played <= lastPing + interval || (long)played % interval != 0)
            return;
        lastPing = played;
        SavedData.SetDouble(SavedDataPingKey, played);
        DefaultEvents.TrackPingEvent(GameplayTimer);
    }

    int GetPingRange(double played)
    {
        foreach (var range in pingRanges)
            if (range.From < played - range.Interval && played - range.Interval < range.To)
                return range.Interval;
        return -1;
    }

    public void OnPaused(bool paused)
    {
        if (paused)
            DefaultEvents.TrackGameplayTime(GameplayTimer);
    }

    public void OnQuit()
    {
        // If the game is paused, its play time has been reported already.
        OnPaused(!App.IsPaused);
        LumoPulseWrapper.Finish(LastWord);
    }

    /// <summary>While the player's total play time is between two limits, a ping is sent after each interval. All three are in seconds.</summary>
    readonly record struct PingRange(int From, int To, int Interval)
    {
        /// <summary>Reads a pair such as "0-600": "60"; null for anything else.</summary>
        public static PingRange? Read(KeyValue pair) =>
            pair.k.Split(Separator, 2) is [var from, var to] && TryRead(from, out var start) && TryRead(to, out var end) && TryRead(pair.v, out var interval)
                ? new(start, end, interval)
                : null;

        static bool TryRead(string text, out int number) => int.TryParse(text, CultureInfo.InvariantCulture, out number);
    }
}

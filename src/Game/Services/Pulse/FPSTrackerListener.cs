using System.Globalization;

namespace Lumoria.LumoPulsePackage;

/// <summary>Tells the analytics service of the frame rate at the moments that it has asked for, one a minute at most.</summary>
public sealed class FPSTrackerListener : IFPSTrackerListener
{
    // Seconds of the run, in the order in which the service names them.
    readonly Queue<int> tracked_on = new();

    public FPSTrackerListener() => LumoPulseWrapper.WhenInitialized(OnLumoPulseLoaded);

    void OnLumoPulseLoaded()
    {
        var moments = LumoPulseWrapper.GetConfigForEvent(DefaultEvents.EVENT_NAME_FPS)?.GetString("tracked_on") ?? "";
        foreach (var moment in moments.Split(';'))
            if (int.TryParse(moment, CultureInfo.InvariantCulture, out var second))
                tracked_on.Enqueue(second);
    }

    public bool CanSendEvent() => tracked_on.Count > 0;

    public void Track(int _second, int _totalFps, int _minuteFps)
    {
        if (_second < tracked_on.Peek())
            return;
        tracked_on.Dequeue();
        DefaultEvents.TrackFPS(_second, _totalFps, _minuteFps);
    }
}

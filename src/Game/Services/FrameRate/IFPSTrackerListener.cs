/// <summary>Hears of the frame rate once a minute.</summary>
public interface IFPSTrackerListener
{
    bool CanSendEvent();
    void Track(int _second, int _totalFps, int _minuteFps);
}

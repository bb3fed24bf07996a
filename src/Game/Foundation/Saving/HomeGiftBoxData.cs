using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A gift box that waits on the home island until it may be opened.</summary>
public sealed class HomeGiftBoxData : IRecord
{
    Vector3 position;
    IslandGiftData boxData = new();
    int id;
    string timestamp = "";
    int dur;

    public HomeGiftBoxData() { }

    public HomeGiftBoxData(int id, int duration) => (this.id, dur, timestamp) = (id, duration, RecordDate.NowAsText);

    public int ID => id;

    public Vector3 Position
    {
        get => position;
        set => position = value;
    }

    public IslandGiftData IslandGiftData
    {
        get => boxData;
        set => boxData = value;
    }

    /// <summary>Whole seconds since the wait began.</summary>
    public int GetTimePassed() => (int)Math.Clamp((RecordDate.Now - RecordDate.Begun(ref timestamp)).TotalSeconds, int.MinValue, int.MaxValue);

    /// <summary>Whole seconds until the box may be opened, zero or less when it may.</summary>
    public int GetTimeRemaining => (int)Math.Min((long)dur - GetTimePassed(), int.MaxValue);

    public void ReduceWaitTime(float seconds) => RecordDate.MoveBack(ref timestamp, seconds);

    public void Describe(RecordFields fields)
    {
        fields.Field(ref position);
        fields.Record(ref boxData);
        fields.Field(ref id);
        fields.Field(ref timestamp);
        fields.Field(ref dur);
        dur = Math.Max(0, dur);
        RecordDate.KeepFromFuture(ref timestamp);
    }
}

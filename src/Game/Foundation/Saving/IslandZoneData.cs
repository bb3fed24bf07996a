using Zindlewood.Engine;

namespace Zindle;

/// <summary>A zone of an island: its lock, its visits and what was done there.</summary>
public sealed class IslandZoneData : IRecord
{
    const int Unlocked = -1;

    public IslandZoneId zoneId;

    /// <summary>0 until the zone's lock has stored a price; negative once the zone is open.</summary>
    public int lockPrice;
    public int visitCount;
    public List<IslandActivityData> activitiesData = [];
    public List<IslandSideActivityData> sideActivityData = [];

    public IslandZoneData() { }

    public IslandZoneData(IslandZoneId zone) => zoneId = zone;

    public void Unlock() => lockPrice = Unlocked;

    public void SetPrice(int price) => lockPrice = price;

    /// <summary>Ends a visit: the next one offers other activities, and each fruit plant can be picked again.</summary>
    public void CountVisit()
    {
        visitCount++;
        foreach (var activity in sideActivityData)
            activity.completedThisVisit = false;
        TempDataManager.Instance.GiftCollectedInIsland = false;
    }

    public void AddActivityData(IslandActivityData activity) => activitiesData.Add(activity);

    public IslandActivityData? TryGetActivityData(string identifier) => activitiesData.Find(activity => activity.Identifier == identifier);

    public IslandSideActivityData? TryGetSideActivityData(string name) => sideActivityData.Find(activity => activity.activityName == name);

    public IslandSideActivityData CreateSideActivityData(string name, float duration)
    {
        var activity = new IslandSideActivityData(name, duration);
        sideActivityData.Add(activity);
        return activity;
    }

    public void SetActivityData(IslandActivityData target)
    {
        foreach (var activity in activitiesData)
            if (activity.Identifier == target.Identifier)
                activity.completed = target.completed;
    }

    public void SetSideActivityData(IslandSideActivityData target)
    {
        if (TryGetSideActivityData(target.activityName) is { } known)
            known.Overwrite(target);
        else
            CreateSideActivityData(target.activityName, target.duration);
    }

    public void Describe(RecordFields fields)
    {
        fields.Choice(ref zoneId);
        fields.Field(ref lockPrice);
        fields.Field(ref visitCount);
        fields.List(ref activitiesData);
        fields.List(ref sideActivityData);
        visitCount = Math.Max(0, visitCount);
    }
}

/// <summary>Whether an activity of an island was done, and how often.</summary>
public sealed class IslandActivityData : IRecord
{
    string identifier = "island_section_name_id";
    public bool completed;
    public int completedCount;

    public IslandActivityData() { }

    public IslandActivityData(Island island, IslandZoneId zone, string name)
    {
        IslandType = island;
        identifier = $"{island}_{zone}_{name}";
    }

    /// <summary>Known only until the record is stored and read again.</summary>
    public Island IslandType { get; }
    public string Identifier => identifier;

    public void SetCompleted(bool value)
    {
        completed = value;
        if (value)
            completedCount++;
    }

    public void Describe(RecordFields fields)
    {
        fields.Field(ref identifier);
        fields.Field(ref completed);
        fields.Field(ref completedCount);
    }
}

/// <summary>Something on an island that can be done again after a while.</summary>
public sealed class IslandSideActivityData : IRecord
{
    public string activityName = "";

    /// <summary>Seconds until it can be done again.</summary>
    public float duration;
    string timestamp = "";
    public bool completedThisVisit;

    public IslandSideActivityData() { }

    /// <summary>Begins the wait at a random moment of the past, at most one duration ago, so that new activities aren't all ready at once.</summary>
    public IslandSideActivityData(string name, float duration)
    {
        (activityName, this.duration) = (name, duration);
        timestamp = RecordDate.ToText(RecordDate.Now.AddSeconds(-duration * App.Current.Random.Value));
    }

    public void SetTimeStamp() => timestamp = RecordDate.NowAsText;

    public DateTime GetTimeStamp() => RecordDate.Begun(ref timestamp);

    internal void Overwrite(IslandSideActivityData target) =>
        (duration, timestamp, completedThisVisit) = (target.duration, target.timestamp, target.completedThisVisit);

    public void Describe(RecordFields fields)
    {
        fields.Field(ref activityName);
        fields.Field(ref duration);
        fields.Field(ref timestamp);
        fields.Field(ref completedThisVisit);
        duration = Math.Max(0, duration);
        RecordDate.KeepFromFuture(ref timestamp);
    }
}

using System.Numerics;
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Reports how far players come on their very first visit of an island.</summary>
public sealed class ExplorationTracker : Component
{
    const string VisitedKey = "VisitedIsland";

    public required Island Island { get; init; }

    /// <summary>True when the log says whether this visit is reported.</summary>
    public bool VerboseTracking { get; init; } = Config.VERBOSE_LOGS;

    protected override void OnStarted()
    {
        var key = VisitedKey + Island;
        var isFirstVisit = SavedData.GetInt(key) == 0;
        if (VerboseTracking)
            Log.Info("ExplorationTracker::Start() " + (isFirstVisit ? "FIRST TIME IN ISLAND, TRACKING ACTIVE!" : "TRACKING INACTIVE!"), this);
        if (!isFirstVisit)
            return;
        SavedData.SetInt(key, 1);
        foreach (var zone in Owner.GetAllInChildren<ExplorationZone>())
            zone.Initialize(Island);
    }
}

/// <summary>The threshold of a zone, reported when the creature first crosses it.</summary>
public sealed class ExplorationZone : Component, ITriggerEnter
{
    const string Category = "Exploration_NoKeys2";

    Island island;

    public bool IsWaiting { get; private set; }

    public void Initialize(Island ofIsland) => (island, IsWaiting) = (ofIsland, true);

    public void OnTriggerEnter(Collider other)
    {
        if (!IsWaiting || !Player.Is(other.Owner))
            return;
        IsWaiting = false;
        if (Config.TRACKING_ENABLED)
            GoogleAnalytics.TrackEvent(Category, island.ToString(), Owner.Name);
    }
}

/// <summary>Composes a zone's threshold behind its gate. The first zone has no gate, and begins where the creature goes ashore.</summary>
public sealed class ExplorationZoneTemplate : Template
{
    /// <summary>As wide as the ways, and so far behind the gate that a creature in front of it doesn't touch the threshold.</summary>
    const float Radius = 5, BehindGate = 7;

    public required IslandZoneId Zone { get; init; }
    public required Map Map { get; init; }

    public override string Name => Zone.ToString();

    public override void Compose(SceneObject root)
    {
        var gate = "lock-" + Zone.OnMap();
        root.Place.Position = Map.Has(gate) ? Map.Point(gate) + new Vector3(0, 0, BehindGate) : Map.Point("ship-exit");
        root.Layer = ObjectLayers.Area;
        root.Add(new SphereCollider { Radius = Radius, IsTrigger = true });
        root.Add(new ExplorationZone());
    }
}

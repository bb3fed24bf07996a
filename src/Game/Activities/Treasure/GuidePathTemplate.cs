using System.Collections.Immutable;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The ways over an island, and the controller that shows them to the player.</summary>
public sealed class GuidePathTemplate : Template
{
    public required Map Map { get; init; }
    public required ActivityManager ActivityManager { get; init; }
    public required Character MainChar { get; init; }

    /// <summary>Where a new player is led first; empty on islands that come later.</summary>
    public ImmutableArray<ExplorationPoint> Tour { get; init; } = [];

    public override string Name => "Guide";

    public override void Compose(SceneObject root)
    {
        var ways = MapWays.Lay(Map, root.AddChild("Ways"));
        root.Add(Tour.IsEmpty
            ? new TreasureMapController { NavPointHolder = ways, ActivityManager = ActivityManager, MainChar = MainChar }
            : new JungleTreasureMapController { NavPointHolder = ways, ActivityManager = ActivityManager, MainChar = MainChar, ExplorationPoints = Tour });
    }
}

using Lumoria.PerformanceMonitor;
using Zindlewood.Engine;

/// <summary>Put it into any scene: from then on, a strip with the time of each frame lies over the game. A tap in the upper left corner hides it.</summary>
[Asleep]
public sealed class PerformanceMonitor : Component
{
    protected override void OnCreated()
    {
        if (App.World.FindFirst<FrameTimeStrip>(includeInactive: true) is null)
            App.World.Spawn(new FrameTimeCanvas());
        Destroy();
    }
}

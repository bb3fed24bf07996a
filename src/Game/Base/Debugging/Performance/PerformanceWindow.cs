using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>Frame rate and memory, over the game.</summary>
public sealed class PerformanceWindow : Template
{
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root) => root.AddFrame("console/panel", ConsoleControls.Ground);
}

using Zindlewood.Engine;

namespace Zindle;

/// <summary>What a way into a game sets for it, just before the game opens.</summary>
public class MinigameSettings : Component
{
    public virtual void Apply() { }
}

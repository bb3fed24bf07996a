using Zindlewood.Engine;

namespace Zindle;

/// <summary>What an exit that leads to a game sets for that game, just before it opens.</summary>
public class MinigameSettings : Component
{
    public virtual void Apply() { }
}

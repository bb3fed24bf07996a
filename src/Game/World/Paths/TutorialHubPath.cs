using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shows a new player the way to the ship at home.</summary>
public sealed class TutorialHubPath : PathBase
{
    static readonly PerGame<TutorialHubPath?> Current = new(static () => null);

    public static TutorialHubPath? Instance => Current.Value.OrNull();

    /// <summary>Where the creature goes aboard.</summary>
    public required Vector3 Dock { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        Current.Value = this;
    }

    public void ShowPath() => CreatePath(Dock);
}

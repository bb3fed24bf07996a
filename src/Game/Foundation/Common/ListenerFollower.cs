using Zindlewood.Engine;

/// <summary>Keeps the ears of the game where its creature is.</summary>
public sealed class ListenerFollower : Component, IUpdate
{
    public required SceneObject Target { get; init; }

    public void Update()
    {
        if (Target != null)
            Place.Position = Target.Place.Position;
    }
}

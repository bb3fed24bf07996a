using Zindlewood.Engine;

/// <summary>The point from which the game's sounds are heard. It stays where its target is: the creature, or the ship on the sea map.</summary>
public sealed class ListenerFollower : Component, IUpdate
{
    public required SceneObject? Target { get => field.OrNull(); init; }

    protected override void OnEnabled()
    {
        App.Sound.Listener = Owner;
        Update();
    }

    protected override void OnDisabled()
    {
        if (App.Sound.Listener == Owner)
            App.Sound.Listener = null;
    }

    public void Update()
    {
        if (Target is not null)
            Place.Position = Target.Place.Position;
    }
}

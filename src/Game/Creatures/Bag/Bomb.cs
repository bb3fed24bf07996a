using Zindlewood.Engine;

namespace Zindle;

/// <summary>A bomb in the creature's bag.</summary>
public sealed class Bomb : PortableItem
{
    public override PortableItemTypes ItemType => PortableItemTypes.Bomb;
}

public sealed class BombTemplate : Template
{
    public override string Name => "Bomb";

    public override void Compose(SceneObject root)
    {
        root.Add(new SpriteView { Sprite = root.App.Resources.Sprite("world/bomb") });
        root.Add(new Bomb());
    }
}

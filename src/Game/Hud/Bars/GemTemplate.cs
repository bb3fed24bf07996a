using Zindlewood.Engine;

namespace Zindle;

/// <summary>A diamond.</summary>
public sealed class GemTemplate : Template
{
    public override string Name => "Gem";

    public override void Compose(SceneObject root)
    {
        root.Add(new SpriteView { Sprite = root.App.Resources.Sprite("world/diamond") });
        root.Add(new ShadowView { Size = new(1.8f, .8f) });
        root.Add(new Gem());
    }
}

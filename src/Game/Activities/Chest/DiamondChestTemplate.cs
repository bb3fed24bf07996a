using Zindlewood.Engine;

namespace Zindle;

public sealed class DiamondChestTemplate : Template
{
    const float ChestScale = .8f, FilmScale = .8f;

    /// <summary>How high the sign with the film hangs: a hopping chest doesn't touch it with its lid.</summary>
    const float FilmHeight = 4;

    public override string Name => "DiamondChest";

    public override void Compose(SceneObject root)
    {
        var chest = root.AddChild("Chest");
        chest.Place.LocalScale = new(ChestScale);
        var figure = chest.Add(new SkeletonView { Skeleton = "chest", SkinName = "General" });
        chest.Add(new ShadowView { Size = new(5, 2.2f) });
        var film = root.AddChild("Film", Countdowns.Up * FilmHeight);
        film.Place.LocalScale = new(FilmScale);
        film.Add(new SpriteView { Sprite = root.App.Resources.Sprite("ui/icon-ad") });
        film.Add(new Float { SwingAmt = .14f, SwingSpeed = 2.4f });
        root.AddChild("Foot").Add(new CapsuleCollider { Radius = 1.3f, Height = 6 });
        // As high as the sign: players tap that, too.
        var tapArea = root.Add(new CapsuleCollider { Radius = 1.9f, Height = 5.9f, Centre = new(0, 2.45f, 0), IsTrigger = true });
        root.Add(new DiamondChest { Figure = figure, TapArea = tapArea, Film = film });
    }
}

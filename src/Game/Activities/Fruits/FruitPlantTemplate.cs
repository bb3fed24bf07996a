using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The fruit plant of an island.</summary>
public sealed class FruitPlantTemplate : Template
{
    const float FruitScale = .6f, TouchRadius = 2, RingRadius = 3, CrownHeight = 4;

    /// <summary>How much of the picture's width is plant.</summary>
    const float LeafShare = .85f;

    /// <summary>
    /// The plant is painted as if it stood this many units farther back. So it doesn't cover a creature that eats right at its
    /// trunk, only those farther behind.
    /// </summary>
    const float BehindEaters = .8f;

    public required IslandSetup Island { get; init; }

    public override string Name => "Fruit plant";

    /// <summary>The fruit, and where on the plant's picture three of them hang, in units from its foot.</summary>
    (string Fruit, Vector2[] Places) Look => Island.Look switch
    {
        IslandLook.Jungle => ("banana", [new(-1.05f, 2.55f), new(1.1f, 2.6f), new(0, 2.1f)]),
        IslandLook.Desert => ("lemon", [new(-1.3f, 3.1f), new(1.2f, 3.4f), new(0, 4.6f)]),
        IslandLook.Ice => ("icecream", [new(-1.25f, 1.7f), new(1.2f, 1.8f), new(0, 3.4f)]),
        IslandLook.Fairytale => ("donut", [new(-1.4f, 3.4f), new(1.3f, 3.2f), new(0, 4.5f)]),
    };

    public override void Compose(SceneObject root)
    {
        var sprite = root.App.Resources.Sprite($"fruits/fruit-plant-{Island.Skin.ToLowerInvariant()}");
        var size = sprite.Size / SpriteView.PixelsPerUnit;
        var leaves = root.AddChild("Leaves");
        leaves.Place.LocalRotation = IslandScene.CameraTurn;
        leaves.Add(new BoxCollider { Size = new(size.X * LeafShare, size.Y, .1f), Centre = new(0, size.Y / 2, 0), IsTrigger = true });
        // A tap on the leaves means the plant, not the ground behind it.
        leaves.Add(new LeadsTo { Goal = root });
        leaves.Add(new AnimatableObject());
        var plant = leaves.AddChild("Plant");
        var view = plant.Add(new SpriteView { Sprite = sprite, SetBack = BehindEaters });
        List<Drawn> views = [view];
        foreach (var at in Look.Places)
        {
            var fruit = plant.AddChild("Fruit", new(at, 0));
            fruit.Place.LocalScale = new(FruitScale);
            views.Add(fruit.Add(new SpriteView { Sprite = root.App.Resources.Sprite("ui/food-" + Look.Fruit), PaintedWith = view, SetBack = BehindEaters }));
            fruit.Add(new Growable());
        }
        root.Add(new ShadowView { Size = new Vector2(.6f, .2f) * size.X });
        root.Add(new SphereCollider { Radius = TouchRadius, IsTrigger = true });
        root.Add(new SeeThrough { Views = views, Most = 1 });
        var crown = root.AddChild("Crown", Vector3.UnitY * CrownHeight);
        root.App.World.Spawn(new ActiveAreaTemplate { Particles = Effects.Ring with { Area = new(RingRadius, 0, RingRadius), Rate = 30 } }, root);
        root.Add(new GrowCollect { Food = Look.Fruit, HintTarget = crown, RewardSpawnPos = crown, CompletedParticles = Effects.Sparkle });
    }
}

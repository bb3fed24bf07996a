using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>An egg that hatches on the home island.</summary>
public sealed class EggTemplate : Template
{
    public override string Name => "Egg";

    public override void Compose(SceneObject root)
    {
        root.Add(new SkeletonView { Skeleton = "egg" });
        var shadow = root.AddChild("Shadow");
        shadow.Add(new ShadowView { Size = new(2.6f, 1.2f), FadeHeight = Countdowns.ShadowFadeHeight });
        root.Add(new CapsuleCollider { Radius = 1.1f, Height = 3, Centre = new(0, 1.5f, 0), IsTrigger = true });
        Beside.LeadTo(root, back: 1);
        root.Add(new Egg
        {
            Animations = root.Add(new EggAnimations()),
            EggTimer = Countdowns.Add(root, .85f, 3.5f, label => new EggTimer { Text = label }),
            Shadow = shadow,
            Effects = Countdowns.AddRays(root, 1.6f),
        });
    }
}

/// <summary>What things that wait have in common: a countdown on them, and rays that show them off.</summary>
static class Countdowns
{
    /// <summary>Height at which a thing's shadow is gone. Goods on show have none: they hang in front of the camera, far from the ground that they seem to hang over.</summary>
    public const float ShadowFadeHeight = 5;

    const float LetterSize = .85f, HalfWidth = 1.35f;

    /// <summary>Some nests are hardly more than 5 units apart: a clock that slid further would lie over its neighbour's.</summary>
    const float MostShift = 2.2f;

    /// <summary>The plate with hours on it is wider than the thing that waits, and players tap the numbers.</summary>
    static readonly Vector3 TapSize = new(4.4f, 1.3f, 1.3f);

    /// <summary>The direction that looks like up on the screen. A countdown that hung straight above its thing would slide away from it towards the sides of the screen.</summary>
    public static readonly Vector3 Up = new(0, .8f, .6f);

    /// <param name="height">Low enough to leave in sight what lies behind the thing.</param>
    /// <param name="over">The height that the countdown moves to while a creature stands in front of the thing.</param>
    public static T Add<T>(SceneObject root, float height, float over, Func<WorldLabel, T> create) where T : Component
    {
        var plate = root.AddChild("Countdown");
        plate.Place.LocalPosition = Up * height;
        var label = plate.AddChild("Text").Add(new WorldLabel { Style = new() { Size = LetterSize, Tint = Pieces.OnCream } });
        plate.Add(new PlateView { Label = label, SetBack = .01f });
        plate.Add(new BoxCollider { Size = TapSize, IsTrigger = true });
        plate.Add(new KeepsClear { OtherPlace = Up * over, HalfWidth = HalfWidth, MostShift = MostShift });
        return plate.Add(create(label));
    }

    public static GoodsShowoffEffects AddRays(SceneObject root, float height)
    {
        var effects = root.AddChild("Rays");
        effects.Place.LocalPosition = new(0, height, .4f);
        var rays = effects.AddChild("Glow");
        rays.Place.LocalScale = new(.85f);
        // The rays lie behind all that is on show, not only behind their own thing.
        rays.Add(new SpriteView { Sprite = root.App.Resources.Sprite("islands/gift-glow"), Tint = Tint.White.WithAlpha(.8f), SetBack = GoodsShowoffEffects.GoodsSetBack / 2 });
        return effects.Add(new GoodsShowoffEffects { GodRays = rays });
    }
}

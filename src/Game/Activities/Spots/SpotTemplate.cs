using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What towers and theatres have in common: the figure with a friend, the place in front of it, and the sign that promises a gift.</summary>
public abstract class SpotTemplate : Template
{
    const float SignSize = .8f, PlateHeight = 3.2f, PlateRadius = 1.6f, SignFoot = .6f;

    /// <summary>Where the sign stands, from the house's right corner.</summary>
    static readonly Vector3 SignPlace = new(2.4f, 0, -1.4f);

    /// <summary>The game begins when the creature stops within this distance. The ways that lead past are farther away.</summary>
    const float AskedWithin = 4.1f;

    /// <summary>Where the creature stands: beside the door.</summary>
    static readonly Vector3 WaitingPlace = new(-2.9f, 0, -1.8f);

    public required NonIslandActivityType Type { get; init; }
    public required IslandSetup Island { get; init; }

    public override string Name => Type.ToString();

    protected abstract (string Figure, string Skin, string Inactive) Looks { get; }

    /// <summary>The friend that waves from the house while the game is offered.</summary>
    protected abstract (string Figure, string Greeting, float Size) Friend { get; }

    /// <summary>Half the house's width, its height, and how high its mouth is, which breathes out letters in its sleep.</summary>
    protected abstract (float HalfWidth, float Height, float Mouth) Size { get; }

    /// <summary>Height of the area for taps, as a share of the house's height. From above, that area looks lower than the picture, which faces the camera.</summary>
    protected abstract float TouchedShare { get; }

    protected abstract Minigame AddGame(SceneObject root, in Parts parts);

    public sealed override void Compose(SceneObject root)
    {
        var rendezvous = root.AddChild("Rendezvous", WaitingPlace);
        var parts = new Parts(AddFigure(root), AddSign(root, rendezvous), rendezvous, root.AddChild("Reward", new(0, 0, -Size.HalfWidth)), root.AddChild("Focus", new(0, 0, -1)));
        var light = Size.HalfWidth + 1.5f;
        root.App.World.Spawn(new ActiveAreaTemplate { InnerRadius = AskedWithin - Player.Radius, Particles = Effects.Ring with { Area = new(light, 0, light), Rate = 45 } }, root);
        AddGame(root, parts);
    }

    SpotFigure AddFigure(SceneObject root)
    {
        var (figure, skin, inactive) = Looks;
        var (half, height, mouth) = Size;
        var look = root.AddChild("Figure");
        var shown = look.Add(new SkeletonView { Skeleton = figure, SkinName = skin });
        look.Add(new ShadowView { Size = new Vector2(2.3f, .9f) * half });
        var friend = AddFriend(root, shown);
        look.Add(new SeeThrough { Views = [shown, friend] });
        var touched = height * TouchedShare;
        look.Add(new CapsuleCollider { Radius = half * .8f, Height = touched, Centre = new(0, touched / 2, 0), IsTrigger = true });
        // The house's foot is round, so that creatures slide past it.
        root.AddChild("Foot", new(0, 0, half * .5f)).Add(new CapsuleCollider { Radius = half * .75f, Height = height });
        var dreams = look.AddChild("Dreams", Countdowns.Up * mouth + Vector3.UnitX).Add(new ParticleView { Style = Effects.Dreams, PaintedWith = shown, Order = 1 });
        return look.Add(new SpotFigure { Waiting = "waiting", Inactive = inactive, Friend = friend, Greeting = Friend.Greeting, Dreams = dreams });
    }

    SkeletonView AddFriend(SceneObject root, SkeletonView house)
    {
        var friend = root.AddChild("Friend");
        friend.Place.LocalScale = new(Friend.Size);
        var shown = friend.Add(new SkeletonView { Skeleton = Friend.Figure });
        friend.Add(new BoneFollower { Target = house, Bone = "friend" });
        return shown;
    }

    GiftSign AddSign(SceneObject root, SceneObject rendezvous)
    {
        var sign = root.AddChild("Sign", SignPlace + Vector3.UnitX * Size.HalfWidth);
        sign.Place.LocalScale = new(SignSize);
        var board = sign.Add(new SpriteView { Sprite = root.App.Resources.Sprite("islands/gift-sign") });
        sign.Add(new ShadowView { Size = new(2.4f, .9f) });
        var rays = sign.AddChild("Rays", Countdowns.Up * PlateHeight);
        var light = rays.Add(new SpriteView { Sprite = root.App.Resources.Sprite("islands/gift-glow"), SetBack = .5f });
        rays.Add(new Pulsate { Speed = 2.4f, PercentageIncrease = 1.14f }).StartPulsating();
        rays.Add(new SphereCollider { Radius = PlateRadius, IsTrigger = true });
        rays.Add(new LeadsTo { Goal = rendezvous });
        sign.Add(new SeeThrough { Views = [board, light] });
        sign.AddChild("Foot").Add(new CapsuleCollider { Radius = SignFoot, Height = PlateHeight });
        sign.SetActive(false);
        return sign.Add(new GiftSign { Rays = rays });
    }

    protected readonly record struct Parts(SpotFigure Figure, GiftSign Sign, SceneObject Rendezvous, SceneObject Reward, SceneObject Focus);
}

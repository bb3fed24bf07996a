using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What towers and theatres have in common: the figure with a friend, the place before it, and the sign that promises a gift.</summary>
public abstract class SpotTemplate : Template
{
    const float SignSize = .8f, PlateHeight = 3.2f, SignFoot = .6f;

    /// <summary>From the house's right corner.</summary>
    static readonly Vector3 SignPlace = new(2.4f, 0, -1.4f);

    /// <summary>Where the creature stands in the ring, as a share of its radius: beside the door, not on the way that goes by.</summary>
    static readonly Vector3 RendezvousShare = new(-.72f, 0, -.45f);

    public required NonIslandActivityType Type { get; init; }
    public required IslandSetup Island { get; init; }

    public override string Name => Type.ToString();

    protected abstract (string Figure, string Skin, string Inactive) Looks { get; }

    /// <summary>Who waves from it.</summary>
    protected abstract (string Figure, string Greeting, float Size) Friend { get; }

    /// <summary>Half its width, its height, and how high it sleeps.</summary>
    protected abstract (float HalfWidth, float Height, float Mouth) Size { get; }

    /// <summary>Radius of the ring of light. Only who stops inside of it is asked in.</summary>
    float Ring => Size.HalfWidth + 1.5f;

    /// <summary>How high it can be tapped, against its height; seen from above, things look lower than they are.</summary>
    protected abstract float TouchedShare { get; }

    protected abstract Minigame AddGame(SceneObject root, in Parts parts);

    public sealed override void Compose(SceneObject root)
    {
        var rendezvous = root.AddChild("Rendezvous", RendezvousShare * Ring);
        var parts = new Parts(AddFigure(root), AddSign(root), rendezvous, root.AddChild("Reward", new(0, 0, -Size.HalfWidth)), root.AddChild("Focus", new(0, 0, -1)));
        root.App.World.Spawn(new ActiveAreaTemplate { InnerRadius = Ring - CharacterTemplate.Radius, Particles = Effects.Ring with { Area = new(Ring, 0, Ring), Rate = 45 } }, root);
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
        // Round, so that creatures slide past it.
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

    GiftSign AddSign(SceneObject root)
    {
        var sign = root.AddChild("Sign", SignPlace + Vector3.UnitX * Size.HalfWidth);
        sign.Place.LocalScale = new(SignSize);
        var board = sign.Add(new SpriteView { Sprite = root.App.Resources.Sprite("islands/gift-sign") });
        sign.Add(new ShadowView { Size = new(2.4f, .9f) });
        var rays = sign.AddChild("Rays", Countdowns.Up * PlateHeight);
        var light = rays.Add(new SpriteView { Sprite = root.App.Resources.Sprite("islands/gift-glow"), SetBack = .5f });
        sign.Add(new SeeThrough { Views = [board, light] });
        sign.AddChild("Foot").Add(new CapsuleCollider { Radius = SignFoot, Height = PlateHeight });
        sign.SetActive(false);
        return sign.Add(new GiftSign { Rays = rays });
    }

    protected readonly record struct Parts(SpotFigure Figure, GiftSign Sign, SceneObject Rendezvous, SceneObject Reward, SceneObject Focus);
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Cake, balloons, garlands and paper for a party.</summary>
public sealed class PartyPropsTemplate : Template
{
    // Units towards the viewer and away from it.
    const float CakeInFront = 3.2f, BalloonsBehind = 2, ArchBehind = 2.4f;

    /// <summary>Sizes that fit a room.</summary>
    const float ArchIndoors = .62f, BalloonsIndoors = .72f;

    /// <summary>As wide as a grown creature.</summary>
    const float CakeSize = .9f;
    const float CakeFallsFrom = 10;
    const float ConfettiHeight = 9;
    const int BalloonGroups = 3;

    /// <summary>A child's finger may miss a balloon by a little.</summary>
    const float BalloonRadius = 1;

    // Design pixels.
    const float GarlandWidth = 640;
    static readonly Vector2 PopperPlace = new(110, -96);

    static readonly Vector2 BalloonsOffset = new(4.4f, 1);

    /// <summary>Behind the friend's belly: the strings of balloons that begin lower hang under its feet.</summary>
    static readonly Vector3 StartIndoors = new(0, 1.8f, 0);
    static readonly Vector3[] BalloonPlaces = [new(-1.25f, 2.9f, 0), new(.05f, 3.9f, .3f), new(1.3f, 2.7f, .1f), new(.1f, 1.8f, -.2f)];
    static readonly string[] BalloonPictures = ["bear", "cat", "dots", "heart", "star", "stripes"];

    /// <summary>At the feet of the arch, towards the viewer.</summary>
    static readonly (string Picture, Vector3 Place)[] Presents = [("present-box", new(-7.2f, 0, -.4f)), ("present-sweet", new(7.4f, 0, -.4f)), ("present-round", new(9.3f, 0, -.1f))];

    /// <summary>Enough for the widest screens; they join at their ends.</summary>
    static readonly string[] Garlands = ["party-lanterns", "party-flags", "party-flags", "party-lanterns"];

    static readonly ParticleStyle Confetti = Effects.Confetti with
    {
        Burst = 50,
        Rate = 16,
        IsLooping = true,
        Duration = 100,
        Life = (3.5f, 5.5f),
        Area = new(11, .5f, 4),
        Direction = -Vector3.UnitY,
        Speed = (1, 3),
        Drag = .6f,
        Gravity = 1.2f,
    };

    /// <summary>On a lawn and not in a room, which has less space and no perspective.</summary>
    public required bool IsOutdoors { get; init; }

    /// <summary>A step away from the viewer.</summary>
    Vector3 Back => IsOutdoors ? Vector3.UnitZ : new(0, .3f, 1);

    public override string Name => "Party";

    public override void Compose(SceneObject root)
    {
        var sounds = root.Add(new CelebrationSoundsController());
        var rain = root.AddChild("Confetti", new(0, ConfettiHeight, 0));
        root.Add(new PartyProps
        {
            Cake = ComposeCake(root.AddChild("Cake", -CakeInFront * Back), sounds),
            Balloons = ComposeBalloons(root.AddChild("Balloons", BalloonsBehind * Back), sounds),
            Confetti = rain.Add(new ParticleController { Particles = [rain.Add(new ParticleView { Style = Confetti, SortingLayer = SortingLayers.Above })] }),
            Decoration = ComposeDecoration(root),
            SoundController = sounds,
        });
    }

    BirthdayCake ComposeCake(SceneObject cake, CelebrationSoundsController sounds)
    {
        cake.Place.LocalScale = new(CakeSize);
        var figure = cake.AddChild("Figure", new(0, CakeFallsFrom, 0));
        figure.SetActive(false);
        if (IsOutdoors)
            figure.Add(new ShadowView { Size = new(7.6f, 2.6f) });
        return cake.Add(new BirthdayCake { Cake = figure.Add(new SkeletonView { Skeleton = "cake" }), SoundController = sounds });
    }

    BalloonGroupManager ComposeBalloons(SceneObject balloons, CelebrationSoundsController sounds)
    {
        if (!IsOutdoors)
        {
            balloons.Place.LocalScale = new(BalloonsIndoors);
            // Below the floor by the height at which each group ends, so that balloons that sink later come to lie on the floor.
            balloons.Place.LocalPosition -= new Vector3(0, BalloonsOffset.Y * BalloonsIndoors, 0);
        }
        var groups = Enumerable.Range(0, BalloonGroups).Select(_ => ComposeGroup(balloons.AddChild("Group", IsOutdoors ? default : StartIndoors), sounds)).ToArray();
        var sprites = Array.ConvertAll(BalloonPictures, picture => balloons.App.Resources.Sprite("party/balloon-" + picture));
        return balloons.Add(new BalloonGroupManager { BalloonGroup = new(groups, sprites), IslandSetup = IsOutdoors, SoundController = sounds });
    }

    static BalloonGroup ComposeGroup(SceneObject anchor, CelebrationSoundsController sounds)
    {
        anchor.SetActive(false);
        return new() { Anchor = anchor, PositionOffset = BalloonsOffset, Balloons = Array.ConvertAll(BalloonPlaces, place => ComposeBalloon(anchor.AddChild("Balloon", place), sounds)) };
    }

    static Balloon ComposeBalloon(SceneObject balloon, CelebrationSoundsController sounds)
    {
        var picture = balloon.Add(new SpriteView());
        return balloon.Add(new Balloon
        {
            BalloonRenderer = picture,
            StringRenderer = balloon.AddChild("String").Add(new SpriteView { Sprite = balloon.App.Resources.Sprite("party/balloon-string"), PaintedWith = picture }),
            TouchCollider = balloon.Add(new SphereCollider { Radius = BalloonRadius, Centre = new(0, BalloonRadius, 0), IsTrigger = true, Enabled = false }),
            SoundController = sounds,
        });
    }

    PartyDecoration ComposeDecoration(SceneObject root)
    {
        var arch = root.AddChild("Arch", ArchBehind * Back);
        arch.Add(new SpriteView { Sprite = arch.App.Resources.Sprite("party/arch") });
        arch.Place.LocalScale = new(IsOutdoors ? 1 : ArchIndoors);
        foreach (var (present, place) in Presents)
            arch.AddChild(present, place).Add(new SpriteView { Sprite = arch.App.Resources.Sprite("party/" + present) });
        arch.SetActive(false);
        var screen = root.AddCanvasChild("Decoration");
        screen.Add(new Canvas { StandsAlone = true, SortingOrder = CanvasOrder.Party, CatchesTaps = false });
        return root.Add(new PartyDecoration
        {
            Arch = arch,
            Garlands = [.. Garlands.Select((garland, i) => ComposeGarland(screen.AddChild(garland), garland, i - (Garlands.Length - 1) / 2f))],
            Poppers = [ComposePopper(screen, isLeft: true), ComposePopper(screen, isLeft: false)],
        });
    }

    /// <param name="garland">The object for it.</param>
    /// <param name="skeleton">The name of its skeleton.</param>
    /// <param name="place">How many garlands lie between its middle and that of the screen.</param>
    static SkeletonGraphic ComposeGarland(SceneObject garland, string skeleton, float place)
    {
        (garland.Rect.Anchor, garland.Rect.AnchoredPosition) = (new(.5f, 1), new(place * GarlandWidth, 0));
        garland.SetActive(false);
        return garland.Add(new SkeletonGraphic { Skeleton = skeleton });
    }

    static SceneObject ComposePopper(SceneObject screen, bool isLeft)
    {
        var side = isLeft ? 1 : -1;
        var popper = screen.AddPicture("party/popper", PopperPlace with { X = side * PopperPlace.X }, anchor: new(isLeft ? 0 : 1, 0)).Owner;
        popper.Place.LocalScale = new(side, 1, 1);
        popper.SetActive(false);
        return popper;
    }
}

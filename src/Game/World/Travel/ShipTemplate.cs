using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A ship with its deck, and the place on land where travellers go ashore.</summary>
public sealed class ShipTemplate : Template
{
    /// <summary>Units by which the sails are drawn as if they were farther away: the travellers stand between them and the hull.</summary>
    const float SailsSetBack = 5;

    static readonly string[] InFront = ["hull", "foam"], Behind = ["jib", "mast", "sail", "cabin"];

    public override string Name => "Ship";

    /// <summary>Where travellers go ashore, in the world.</summary>
    public required Vector3 ExitPoint { get; init; }
    public ShipSwimDirection Direction { get; init; } = ShipSwimDirection.Right;
    public ActionSounds SwimSound { get; init; } = ActionSounds.SwimFromHomeToJungle;

    public override void Compose(SceneObject root)
    {
        // It is drawn with its bow to the right.
        if (Direction == ShipSwimDirection.Left)
            root.Place.LocalScale = new(-1, 1, 1);
        root.Add(new Ship
        {
            Animations = AddFigure(root),
            CameraFocusTarget = root.AddChild("focus"),
            ExitPoint = ExitPoint,
            Direction = Direction,
            SwimSound = SwimSound,
        });
        // The hull never fades, because travellers stand behind its side.
        root.Add(new SeeThrough { Views = [root.Need<SkeletonView>()] });
    }

    /// <summary>Two halves, with room for travellers between them.</summary>
    public static ShipAnimations AddFigure(SceneObject root)
    {
        var figure = root.Add(new SkeletonView { Skeleton = "ship", SetBack = SailsSetBack });
        var hull = root.AddChild("hull").Add(new SkeletonView { Skeleton = "ship" });
        Hide(figure, InFront);
        Hide(hull, Behind);
        root.Add(new ShadowView { Size = new(10, 3), Tint = Tint.Hex("1f6aa3").WithAlpha(.35f) });
        var deck = root.AddChild("deck");
        deck.Add(new BoneFollower { Target = figure, Bone = "deck" });
        return root.Add(new ShipAnimations { TravellersHandle = deck, Hull = hull });
    }

    static void Hide(SkeletonView figure, string[] slots)
    {
        foreach (var slot in slots)
            figure.Puppet.FixSlot(slot, "none");
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The ship of the sea map, with the player's creature on deck.</summary>
public sealed class TransitionShipTemplate : Template
{
    const float ShipSize = .6f, CreatureSize = 1.3f;

    public override string Name => "Ship";

    public override void Compose(SceneObject root)
    {
        root.Place.LocalScale = new(ShipSize);
        var ship = ShipTemplate.AddFigure(root);
        var creature = ship.TravellersHandle.AddChild("Creature");
        creature.Place.LocalScale = new(CreatureSize);
        var figure = creature.Add(new SkeletonView { Skeleton = "adult" });
        CustomizationSkinsManager.SetMainCharSkin(figure);
        figure.Puppet.Play(0, "idle", true);
        // The ship is drawn in front of the islands, even of those that are nearer to the viewer.
        (ship.SkeletonAnimation.Order, figure.Order, ship.Hull.Order) = (3, 4, 5);
        root.Add(new TransitionShipSpine { ShipAnimations = ship });
    }
}

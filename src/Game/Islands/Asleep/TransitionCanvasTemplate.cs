/*
 * Builds the overlay that TransitionCanvas drives: a tiled sea with foam at both ends, bubbles and
 * a ship, all children of the sea so that they move with it. Components are made from the inside
 * out, because each one needs the one before.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The sea with its foam, its bubbles and the ship.</summary>
[Asleep]
public sealed class TransitionCanvasTemplate : Template
{
    /// <summary>How large the sea is: it begins at the edge of the widest screens.</summary>
    static readonly Vector2 Sea = new(2 * (FadeTexture.initX - 1100), 1000);

    static readonly ParticleStyle Bubbles = Effects.Water with
    {
        Pictures = ["effects/dot"],
        Area = new(14, 8, 0),
        Direction = Vector3.UnitY,
        Life = (.8f, 1),
        Speed = (2, 3),
        Gravity = 0,
        Size = (.2f, .7f),
        Alpha = [0, .7f, .7f, 0],
    };

    public override string Name => "TransitionCanvas";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = CanvasOrder.Loading });
        var sea = root.AddChild("sea");
        // 2 * (8192 - 1100) = 14184 wide: with its middle at 8192, the sea's near edge is 1100
        // from the screen's middle.
        sea.Rect.SizeDelta = Sea;
        sea.Add(new Image { Sprite = sea.App.Resources.Sprite("overlays/ripples"), Type = ImageType.Tiled });
        AddFoam(sea, 0);
        AddFoam(sea, 1);
        var foam = sea.AddChild("bubbles").Add(new ParticleGraphic { Style = Bubbles });
        var ship = sea.AddChild("ship");
        ship.Rect.AnchoredPosition = new(0, -140);
        ship.Add(new TransitionShip { ShipAnimations = ship.Add(new SkeletonGraphic { Skeleton = "ship", PixelsPerUnit = 50 }) });
        // FadeTexture sits on the sea, which it moves and switches off; the root with
        // TransitionCanvas stays active.
        root.Add(new TransitionCanvas { FadeTexture = sea.Add(new FadeTexture { Bubbles = foam }) });
    }

    static void AddFoam(SceneObject sea, float side)
    {
        // 0 is the left end, 1 the right, where the picture is mirrored.
        var edge = sea.AddPicture("overlays/foam", default, 1, new(side, .5f));
        edge.Place.LocalScale = new(side == 0 ? 1 : -1, 1, 1);
    }
}

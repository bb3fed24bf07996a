using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The walls and the floor of a room, with furniture that answers a touch. Its own point is the middle of the rug.</summary>
public sealed class RoomTemplate : Template
{
    static readonly Vector2 PictureSize = new(1280, 720), RugAt = new(640, 580);
    const float LivingRadius = 1.3f;

    /// <summary>Rooms count 72 pixels of their pictures as a unit.</summary>
    const float Scale = SpriteView.PixelsPerUnit / 72;

    static readonly ParticleStyle Notes = Effects.Hearts with { Pictures = ["effects/note"] };

    public required RoomLook Look { get; init; }

    public override string Name => "Room";

    public override void Compose(SceneObject root)
    {
        var resources = root.App.Resources;
        var wall = root.AddChild("Wall", PointOf(PictureSize / 2));
        var picture = wall.Add(new SpriteView { Sprite = resources.Sprite(Look.Background), SortingLayer = SortingLayers.Sea });
        var living = wall.AddChild("Living");
        living.Add(new SkeletonView { Skeleton = Look.LivingFigure, SortingLayer = SortingLayers.Ground, MovesUnseen = true });
        root.AddChild("Rug").Add(new SpriteView { Sprite = resources.Sprite(Look.Rug), SortingLayer = SortingLayers.Flat });

        // The window, the bed, the shelf and the large toy stand at the same places in every room, where no window cuts them off and no button lies over them.
        AddFurniture(root, "Bed", new(306, 465), new(280, 120), Effects.Hearts, "spots/Yawn");
        AddFurniture(root, "Window", new(264, 190), new(200, 200), Effects.Sparkle, "shore/Gull");
        AddFurniture(root, "Shelf", new(905, 225), new(200, 110), Effects.Burst, "actions/GiftItemClick");
        AddFurniture(root, "Toy", new(915, 410), new(170, 200), Notes, "ui/ClickGeneric");
        var touch = root.AddChild("Small life", PointOf(Look.LivingThing) - Vector3.UnitZ);
        touch.Add(new SphereCollider { Radius = LivingRadius, IsTrigger = true });
        touch.Add(new SceneryFigure { Figure = living.Need<SkeletonView>(), Sound = Look.LivingSound });
        root.Add(new FullScreenSprite { SpriteRenderer = picture, UsualScale = Scale });
    }

    static void AddFurniture(SceneObject root, string name, Vector2 at, Vector2 size, ParticleStyle answer, string sound)
    {
        var thing = root.AddChild(name, PointOf(at));
        thing.Add(new BoxCollider { Size = new(size / SpriteView.PixelsPerUnit, .1f), IsTrigger = true });
        thing.Add(new Furniture { Answer = answer, Sound = sound });
    }

    /// <summary>A point of the picture, seen from the rug.</summary>
    static Vector3 PointOf(Vector2 pixel) => new((pixel.X - RugAt.X) / SpriteView.PixelsPerUnit, (RugAt.Y - pixel.Y) / SpriteView.PixelsPerUnit, 0);
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>An island of the sea map with all that can show over it. Everything is laid out as on the screen, from the island's foot.</summary>
public sealed class IslandSelectionTemplate : Template
{
    const float IslandSize = 1.6f, ArrowSize = 1.6f, BubbleSize = 1.6f, EggSize = .85f, LockSize = 1.6f, TagSize = 2.3f;

    /// <summary>What of the picture can be touched; the rest is sea.</summary>
    static readonly Vector2 TouchedShare = new(.92f, .86f);

    static readonly Vector3 MiddlePlace = new(0, 4, 0), LockPlace = new(0, 3.6f, 0), TagPlace = new(0, 1.1f, 0);

    /// <summary>From the top of the island to the middle of the bubble, which lies towards the middle of the map.</summary>
    static readonly Vector3 BubblePlace = new(6.4f, .6f, 0);

    /// <summary>The part of the bubble that can be touched, around its egg.</summary>
    const float BubbleRadius = 1.7f;

    /// <summary>From the middle of the bubble to the foot of the egg in it.</summary>
    static readonly Vector3 EggFoot = new(0, -1.25f, 0);

    /// <summary>The middle of the number on its tag, whose foot is the origin.</summary>
    static readonly Vector3 NumberPlace = new(.36f, .46f, 0);

    public required IslandSetup Island { get; init; }
    public required Map Map { get; init; }

    string Key => Island.Island.OnMap();

    public override string Name => "island-" + Key;

    public override void Compose(SceneObject root)
    {
        (root.Place.Position, root.Place.Rotation) = (Map.Point(Name), MapCamera.Tilt);
        var sprite = root.App.Resources.Sprite("rooms/" + Name);
        var size = sprite.Size / SpriteView.PixelsPerUnit;
        var picture = root.AddChild("Picture");
        picture.Place.LocalScale = new(IslandSize);
        var middle = root.AddChild("Middle", MiddlePlace);
        var top = new Vector3(0, sprite.TrimMax.Y / SpriteView.PixelsPerUnit * IslandSize, 0);
        root.Add(new IslandSelectionButton
        {
            IslandType = Island.Island,
            LoadScene = Island.Scene,
            DockPosition = Map.Point("dock-" + Key),
            JettyPosition = Map.Point("jetty-" + Key),
            SpriteRenderer = picture.Add(new SpriteView { Sprite = sprite }),
            Col = picture.Add(new BoxCollider { Size = new(size * TouchedShare, .1f), Centre = new(0, size.Y / 2, 0), IsTrigger = true }),
            Middle = middle,
            Arrow = AddArrow(root, top),
            Bubble = AddBubble(root, top, root.Place.Position.X > 0 ? -1 : 1),
            TransitionLock = EntrancesConfig.GetEntranceLock(Island.Island, IslandZoneId.Main).Price < 0 ? null : AddLock(root),
        });
    }

    static SceneObject AddArrow(SceneObject root, Vector3 at)
    {
        var arrow = root.AddChild("Arrow");
        (arrow.Place.LocalPosition, arrow.Place.LocalScale) = (at, new(ArrowSize));
        var sprite = root.App.Resources.Sprite("rooms/arrow-down");
        arrow.Add(new SpriteView { Sprite = sprite, SortingLayer = SortingLayers.Above });
        // A tap on it means the island.
        var size = sprite.Size / SpriteView.PixelsPerUnit;
        arrow.Add(new BoxCollider { Size = new(size, .1f), Centre = new(0, size.Y / 2, 0), IsTrigger = true });
        return arrow;
    }

    static IslandSelectionButton.HintBubble AddBubble(SceneObject root, Vector3 top, int side)
    {
        var bubble = root.AddChild("Bubble");
        (bubble.Place.LocalPosition, bubble.Place.LocalScale) = (top + BubblePlace * new Vector3(side, 1, 1), new Vector3(side, 1, 1) * BubbleSize);
        var cloud = bubble.Add(new SkeletonView { Skeleton = "bubble", SortingLayer = SortingLayers.Above });
        var wish = bubble.AddChild("Wish");
        wish.Add(new BoneFollower { Target = cloud, Bone = "picture" });
        wish.Add(new SphereCollider { Radius = BubbleRadius, IsTrigger = true });
        var egg = wish.AddChild("Egg");
        (egg.Place.LocalPosition, egg.Place.LocalScale) = (EggFoot, new(EggSize));
        var figure = egg.Add(new SkeletonView { Skeleton = "egg", SortingLayer = SortingLayers.Above, Order = 1 });
        bubble.SetActive(false);
        return new() { Parent = cloud, EggSpine = figure };
    }

    TransitionLock AddLock(SceneObject root)
    {
        var padlock = root.AddChild("Lock");
        (padlock.Place.LocalPosition, padlock.Place.LocalScale) = (LockPlace, new(LockSize));
        var tag = root.AddChild("Price");
        (tag.Place.LocalPosition, tag.Place.LocalScale) = (TagPlace, new(TagSize));
        tag.Add(new SpriteView { Sprite = root.App.Resources.Sprite("rooms/price-tag"), Order = 1 });
        var number = tag.AddChild("Number", NumberPlace);
        return padlock.Add(new TransitionLock
        {
            LocksIsland = Island.Island,
            LockRenderer = padlock.Add(new SkeletonView { Skeleton = "lock", Order = 1 }),
            PriceTag = tag,
            PriceText = number.Add(new WorldLabel { Style = new() { Size = .56f, Tint = Tint.Hex("1f5c94") }, SortingLayer = SortingLayers.Standing, Order = 2 }),
        });
    }
}

/*
 * Builds the whole object tree of one house under a root: touch surfaces, trigger areas, door,
 * price tag, timer, thought bubble, and the looks of the site and the finished building. Compose
 * makes the children first, because their components are handed to one another and finally
 * gathered in a HomeParts. The Home made from those parts is added last, in a variant chosen by
 * the assignment. Positions are local to the root, with negative z in front of the house and
 * positive z behind it.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A house with its building site, its price and everything around it.</summary>
public sealed class HouseTemplate : Template
{
    const float NearRadius = 5.5f, SiteScale = .95f, SiteTop = 7.2f;

    /// <summary>Units within which a house greets the creature: in front of it and beside it, and then behind it. Farther behind, its rays would lie over the creature.</summary>
    const float HouseEnterAreaTriggerSize = 12, GreetsBehind = 3.5f;

    /// <summary>How wide a roof answers taps, as a share of the house's width: roofs are round or pointed.</summary>
    const float RoofShare = .7f;

    static readonly Vector2 SiteSize = new(8.8f, 7.8f);

    // The foot of a house is round, so that creatures slide past it on both sides; its front leaves the place in front of the door free.
    const float FootRadius = 3.1f, FootDepth = 2.5f;

    /// <summary>
    /// The foot's front edge lies at z = 2.5 - 3.1 = -0.6, so this place, at -1.8, stays 1.2 units
    /// clear of it. Widening the foot or moving it forward eats into that gap.
    /// </summary>
    static readonly Vector3 InFrontOfDoor = new(0, 0, -1.8f);

    public required HomeAssignments House { get; init; }
    public required Vector3 Position { get; init; }

    public override string Name => $"House {House.HouseNumber}";

    public override void Compose(SceneObject root)
    {
        root.Place.Position = Position;
        // With a roof share of 1 the site gets a single box, 8.8 wide and 7.8 high, which is the
        // collider later handed over as HomeCollider.
        var site = AddTouch(root, SiteSize, roof: 1);
        var plot = root.AddChild("Plot");
        plot.Add(new SpriteView { Sprite = root.App.Resources.Sprite("world/plot"), IsFlat = true, SortingLayer = SortingLayers.Flat });

        var yard = AddArea(root, "Yard", new SphereCollider { Radius = NearRadius, Centre = new(0, 0, -2), IsTrigger = true });
        // The box reaches 12 units to either side. Its depth is 12 + 3.5 = 15.5 and its centre
        // lies at z = (3.5 - 12) / 2 = -4.25, so it runs from -12 in front to 3.5 behind.
        var enterArea = AddArea(root, "EnterArea", new BoxCollider
        {
            Size = new(2 * HouseEnterAreaTriggerSize, 2 * HouseEnterAreaTriggerSize, HouseEnterAreaTriggerSize + GreetsBehind),
            Centre = new(0, 0, (GreetsBehind - HouseEnterAreaTriggerSize) / 2),
            IsTrigger = true,
        });
        // Starts switched off, so that an unfinished house doesn't notice the creature from afar.
        enterArea.Owner.SetActive(false);
        var rendezvous = root.AddChild("Rendezvous");
        rendezvous.Place.LocalPosition = new(4.8f, 0, -3.2f);
        var hint = root.AddChild("Hint");
        hint.Place.LocalPosition = new(.4f, 5.2f, -.5f);

        var front = root.AddChild("Door", InFrontOfDoor);
        var door = front.Add(new HouseDoor { HouseNumber = House.HouseNumber, HomeType = House.Type });
        var (price, upgrade, timer) = (ComposePrice(root), ComposeLook(root, plot, front), ComposeTimer(root));
        var (meeting, bubble) = (rendezvous.Add(new HomeRendezvous()), ComposeBubble(root));
        // Both components look up the Home on this root only when they need it, so they can be
        // added before it. The Home can't come first, since its parts include them.
        var (purchase, hints) = (root.Add(new HousePrice { PriceTag = price }), root.Add(new HouseHints { HintTarget = hint }));
        var parts = new HomeParts
        {
            House = House, Price = purchase, Hints = hints, HomeCollider = site.Need<Collider>(), Timer = timer, Rendezvous = meeting,
            Upgrade = upgrade, TriggerAreaCollider = yard, EnterArea = enterArea, MindBubble = bubble, Door = door,
            WaysToSite = [site.Add(new LeadsTo { Goal = front }), bubble.Owner.Add(new LeadsTo { Goal = front })],
        };
        // The order of the cases matters: the type of the house decides first, and the resident is
        // compared only for houses that are neither Main nor DailyBonus. A main house therefore
        // stays a MainCharacterHome even if its resident is of the first type.
        root.Add(House.Type switch
        {
            HomeType.Main => new MainCharacterHome(parts),
            HomeType.DailyBonus => new HomeDailyBonus(parts),
            _ when House.BabyType == EggHatchManager.FIRST_RESIDENT_TYPE => new TutorialFunnelHome(parts),
            _ => new Home(parts),
        });
    }

    static ColliderEvents AddArea(SceneObject root, string name, Collider shape)
    {
        var area = root.AddChild(name);
        area.Layer = ObjectLayers.Area;
        area.Add(shape);
        return area.Add(new ColliderEvents { OnlyCharacter = true });
    }

    Upgrade ComposeLook(SceneObject root, SceneObject plot, SceneObject front)
    {
        var look = root.AddChild("Look");
        var site = look.AddChild("Site");
        site.Place.LocalScale = new(SiteScale);
        var building = site.Add(new SkeletonView { Skeleton = "site" });
        site.Add(new ShadowView { Size = new(8, 3.2f) });
        site.Add(new SeeThrough { Views = [building] });
        var house = look.AddChild("House");
        var sprite = root.App.Resources.Sprite(House.Picture ?? "");
        var shown = house.Add(new SpriteView { Sprite = sprite });
        // The shadow follows the full picture: for one that is 10 units wide it measures 11 by 4.
        house.Add(new ShadowView { Size = new Vector2(1.1f, .4f) * (sprite.Size.X / SpriteView.PixelsPerUnit) });
        // The trimmed part of the picture, in units, so that taps on its empty margins don't count
        // as taps on the house.
        var size = (sprite.TrimMax - sprite.TrimMin) / SpriteView.PixelsPerUnit;
        house.Add(new SeeThrough { Views = [shown] });
        var touch = AddTouch(house, size, RoofShare);
        // The collider that stops creatures isn't part of the visible house, whose size changes when it pops up and swells.
        var foot = root.AddChild("Foot");
        // The centre lies one radius below the ground and FootDepth behind the root's origin. It
        // hangs on the root and not on the look, so tweens of the look's scale leave it alone.
        foot.Add(new CapsuleCollider { Radius = FootRadius, Height = 4 * FootRadius, Centre = new(0, -FootRadius, FootDepth) });
        // The finished house has its own way to the door, on its own touch surface. It leads to
        // the same spot as the two in WaysToSite.
        return look.Add(new Upgrade { Construction = site.Add(new ConstructionSite()), House = shown, Front = touch.Add(new LeadsTo { Goal = front }), Plot = plot, Foot = foot });
    }

    /// <summary>Makes something upright answer taps wherever its picture is seen.</summary>
    /// <param name="roof">The width of its upper part, as a share of the lower one's.</param>
    static SceneObject AddTouch(SceneObject thing, Vector2 size, float roof)
    {
        const float WallShare = .6f;
        var touch = thing.AddChild("Touch");
        touch.Place.LocalRotation = IslandScene.CameraTurn;
        // The box is raised by half its height, so that it stands on the ground. For a picture of
        // 10 by 10 and a roof share of .7, this one is 7 wide and 10 high, and the wall box below
        // is 10 wide and 6 high. Together they leave the upper corners free.
        touch.Add(new BoxCollider { Size = new(size.X * roof, size.Y, .1f), Centre = new(0, size.Y / 2, 0), IsTrigger = true });
        if (roof < 1)
            touch.Add(new BoxCollider { Size = new(size.X, size.Y * WallShare, .1f), Centre = new(0, size.Y * WallShare / 2, 0), IsTrigger = true });
        return touch;
    }

    static PriceTag ComposePrice(SceneObject root)
    {
        var tag = root.AddChild("Price");
        tag.Place.LocalPosition = new(0, SiteTop - 2.3f, -.2f);
        var board = tag.AddChild("Board");
        board.Add(new SpriteView { Sprite = root.App.Resources.Sprite("world/price-board"), SortingLayer = SortingLayers.Above });
        var diamond = tag.AddChild("Diamond");
        (diamond.Place.LocalPosition, diamond.Place.LocalScale) = (new(-.9f, .72f, 0), new(.48f));
        var gem = diamond.Add(new SpriteView { Sprite = root.App.Resources.Sprite("world/diamond"), SortingLayer = SortingLayers.Above, Order = 1 });
        var text = tag.AddChild("Text");
        text.Place.LocalPosition = new(.6f, 1.22f, 0);
        var label = text.Add(new WorldLabel { Style = new() { Size = 1.15f, Tint = Pieces.OnCream }, Order = 1 });
        var tapArea = tag.Add(new SphereCollider { Radius = 1.6f, Centre = new(0, 1, 0), IsTrigger = true });
        // PriceTag addresses the two steps by index, growing as 0 and shrinking as 1, so their
        // order must stay.
        var tween = tag.Add(new TweenAnimator { Data = TweenData.GrowAndShrink(.5f, .3f) });
        // Comes last because PriceTag records the scales of the label and the diamond when it is
        // created, and grows them back to those sizes.
        return tag.Add(new PriceTag { TagAnimator = tween, PriceText = label, Diamond = gem, TapArea = tapArea });
    }

    static HouseTimer ComposeTimer(SceneObject root)
    {
        var timer = root.AddChild("Timer");
        // Works out at a height of 8.5, above the 7.8 of the site's touch box.
        timer.Place.LocalPosition = new(0, SiteTop + 1.3f, 0);
        var bar = timer.AddChild("Bar");
        bar.Place.LocalPosition = new(0, -.95f, 0);
        var shown = bar.Add(new BarView { Width = 4 });
        var text = timer.AddChild("Text");
        var label = text.Add(new WorldLabel { Style = new() { Size = 1.2f, Tint = Tint.White, Outline = 70, OutlineTint = Pieces.OnCream } });
        timer.Add(new SphereCollider { Radius = 1.6f, IsTrigger = true });
        timer.Add(new KeepsClear { OtherPlace = new(0, 1.8f, -1), HalfWidth = 2 });
        return timer.Add(new HouseTimer { Text = label, Bar = shown });
    }

    static MindBubble ComposeBubble(SceneObject root)
    {
        var bubble = root.AddChild("Ready");
        (bubble.Place.LocalPosition, bubble.Place.LocalScale) = (new(1, SiteTop + .8f, 0), new(.75f));
        var cloud = bubble.Add(new SpriteView { Sprite = root.App.Resources.Sprite("ui/bubble-thought"), SortingLayer = SortingLayers.Above });
        // Its taps, like the timer's, reach the house; from afar they call the creature.
        bubble.Add(new SphereCollider { Radius = 2, IsTrigger = true });
        bubble.Add(new KeepsClear { OtherPlace = bubble.Place.LocalPosition, HalfWidth = 1.8f });
        var arrow = bubble.AddChild("Arrow");
        (arrow.Place.LocalPosition, arrow.Place.LocalScale) = (new(.1f, -.45f, 0), new(.9f));
        arrow.Add(new SpriteView { Sprite = root.App.Resources.Sprite("rooms/arrow-down"), SortingLayer = SortingLayers.Above, PaintedWith = cloud });
        // The bubble's scale of .75 and the arrow's of .9 must be set by now, since MindBubble
        // takes them as its full sizes.
        return bubble.Add(new MindBubble { Arrow = arrow });
    }
}

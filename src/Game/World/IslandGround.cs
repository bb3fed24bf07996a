using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Builds what every island has from its map: sea, ground, walls and all that grows there.</summary>
public static class IslandGround
{
    const float SeaSide = 1000;

    /// <summary>Walls reach from below the ground to over the creature's head.</summary>
    const float WallHeight = 6, WallThickness = 1;

    /// <summary>Units; lower things never hide a creature's face, however near they stand in front of it.</summary>
    const float AsHighAsChins = 2;

    /// <summary>Units; what is lower swings more when it is touched.</summary>
    const float High = 3.6f;

    /// <summary>How much of a plant's picture can be touched: less than all, so that it hides nothing from the finger.</summary>
    const float LeafShare = .3f, LeafHeight = .8f;

    /// <summary>The least radius in which a plant can be touched, in the plant's own scale, so that a small finger meets even a daisy.</summary>
    const float LeastTouch = .7f;

    /// <summary>Units from the middle of a creature to its side.</summary>
    const float HalfCreature = 1.5f;

    /// <summary>Degrees that low and high plants swing to both sides when they are touched.</summary>
    const float LowSwing = 18, HighSwing = 8;

    public static void Build(World world, Map map)
    {
        BuildSea(world, map);
        BuildGround(world, map);
        BuildWalls(world, map);
        var scenery = world.Create("Scenery");
        foreach (var thing in map.Scenery)
            Plant(scenery, thing);
    }

    static void BuildSea(World world, Map map)
    {
        var sea = world.Create("Sea");
        sea.Layer = ObjectLayers.Sea;
        sea.Add(new SeaView { Map = map });
        // The sea lies a little lower than the ground, so that a tap on land meets the land first.
        sea.Add(new FlatCollider { Corners = Rectangle(new(-SeaSide / 2), new(SeaSide / 2)), Centre = new(0, -.05f, 0) });
        sea.Add(new Splashing { Map = map });
    }

    static void BuildGround(World world, Map map)
    {
        var ground = world.Create("Ground");
        ground.Layer = ObjectLayers.Ground;
        ground.Add(new GroundView { Map = map });
        ground.Add(new Ground());
        // The ground's colliders reach over the bays, so it hears taps on their water.
        ground.Add(new Splashing { Map = map });
        foreach (var line in map.Walls)
            ground.Add(new FlatCollider { Corners = Rectangle(line.Aggregate(Vector2.Min), line.Aggregate(Vector2.Max)) });
    }

    static Vector2[] Rectangle(Vector2 min, Vector2 max) => [min, new(max.X, min.Y), max, new(min.X, max.Y)];

    static void BuildWalls(World world, Map map)
    {
        var walls = world.Create("Walls");
        foreach (var line in map.Walls)
            for (var i = 0; i < line.Length; i++)
            {
                var (from, to) = (line[i], line[(i + 1) % line.Length]);
                var outward = Vector2.Normalize(new(from.Y - to.Y, to.X - from.X)) * (WallThickness / 2);
                AddWall(walls, from + outward, to + outward);
            }
    }

    /// <summary>Adds a wall that no creature can cross, along a line given as x and z.</summary>
    public static void AddWall(SceneObject parent, Vector2 from, Vector2 to)
    {
        var (along, middle) = (to - from, (from + to) / 2);
        var wall = parent.AddChild("Wall");
        wall.Layer = ObjectLayers.Wall;
        wall.Place.Position = new(middle.X, 0, middle.Y);
        wall.Place.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -MathF.Atan2(along.Y, along.X));
        // As long as its line: where a bridge begins, an end that sticks out would stop a creature that slides along the rail.
        wall.Add(new BoxCollider { Size = new(along.Length(), WallHeight, WallThickness) });
    }

    static void Plant(SceneObject scenery, MapThing thing)
    {
        var plant = scenery.AddChild(thing.Kind);
        plant.Place.Position = thing.Position;
        plant.Place.LocalScale = new(thing.Size);
        if (thing.IsFlat)
        {
            var picture = plant.Add(new SpriteView { Sprite = thing.Sprite, IsFlat = true, SortingLayer = SortingLayers.Flat });
            if (thing.Sway > 0)
                plant.Add(new WaterPond { Surface = picture, Mult1 = thing.Sway, Mult2 = thing.Sway, WaveSpeed = .12f });
            return;
        }
        var answers = thing.Sway > 0 || thing.Swell > 0 || thing.Figure != "";
        // The leaves move when they are touched, and the trunk is in the way, so they are separate objects.
        var (view, ownSize) = Show(answers ? plant.AddChild("Leaves") : plant, thing);
        var size = ownSize * thing.Size;
        if (size.Y > AsHighAsChins)
            plant.Add(new SeeThrough { Views = [view], Most = 1 });
        if (thing.Shadow > 0)
            plant.Add(new ShadowView { Size = new Vector2(1.1f, .55f) * ownSize.X * thing.Shadow, Tint = thing.Shade.WithAlpha(.3f) });
        if (thing.Solid > 0)
            (answers ? plant.AddChild("Trunk") : plant).Add(new CapsuleCollider { Radius = thing.Solid, Height = WallHeight });
        if (!answers)
            return;
        if (thing.IsMetBeside)
            Beside.LeadTo(plant, distance: Math.Max(Beside.Distance, size.X / 2 + HalfCreature));
        plant.Add(new CapsuleCollider { Radius = Math.Max(LeastTouch, ownSize.X * LeafShare), Height = ownSize.Y * 2 * LeafHeight, IsTrigger = true });
        if (view is SkeletonView figure)
            plant.Add(new SceneryFigure { Figure = figure, Sound = thing.Sound });
        else if (thing.Swell > 0)
            plant.Add(new AnimatableObject { Sound = thing.Sound, AnimationType = AnimationType.Pulsate, TargetScale = new(thing.Swell), PulsateCount = 2 });
        else
            plant.Add(new AnimatableObject { Sound = thing.Sound, SwingAngle = size.Y > High ? HighSwing : LowSwing });
    }

    /// <summary>Adds the picture or the figure of a thing, and answers it with its size in units at a scale of 1.</summary>
    static (Drawn View, Vector2 Size) Show(SceneObject owner, MapThing thing)
    {
        if (thing.Sprite is { } sprite)
            return (owner.Add(new SceneryView { Sprite = sprite, Sway = thing.Sway }), (sprite.TrimMax - sprite.TrimMin) / SpriteView.PixelsPerUnit);
        var figure = owner.Add(new SkeletonView { Skeleton = thing.Figure });
        return (figure, figure.Puppet.Data.SheetSize);
    }
}

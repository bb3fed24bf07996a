using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The river that leads home. Everything on it comes from the right.</summary>
public sealed class RaftScene : SceneTemplate
{
    /// <summary>All of that is seen in any window.</summary>
    const float Width = 1280 / Stage.PixelsPerUnit;

    const int Water = 0, FarBank = 1, FarPlants = 2, NearBank = 300, NearPlants = 301;

    // Picture, place and size in the drawing of the screen.
    static readonly (string, float, float, float)[] Far =
    [
        ("bush", 262, 78, .5f), ("hibiscus", 372, 82, .48f), ("rock", 520, 76, .42f), ("fern", 640, 80, .5f), ("bush", 775, 78, .52f),
        ("flower", 868, 82, .55f), ("log", 985, 80, .4f), ("fern", 1110, 78, .48f), ("hibiscus", 1300, 80, .5f), ("fern", 60, 78, .46f),
    ];
    static readonly (string, float, float, float)[] Near =
    [
        ("fern", 70, 716, .62f), ("flower", 1190, 712, .62f), ("bush", 1262, 736, .66f), ("hibiscus", 190, 728, .5f), ("fern", 700, 730, .55f),
    ];

    /// <summary>What is nearer to the viewer lies over what is behind it.</summary>
    public static int OrderAt(float y) => 150 - (int)(y * 10);

    public override void Compose(World world)
    {
        SceneParts.AddGame(world, BackgroundMusic.River);
        var lens = world.Create("Camera");
        lens.Place.Position = new(0, 0, -50);
        var camera = lens.Add(new Camera { IsOrthographic = true, OrthographicSize = 6, LeastWidth = Width });
        lens.Add(new ScreenShake());

        var river = world.Create("River");
        BackgroundObject[] parts =
        [
            AddGround(river, "water", 560, 650, Water, 1),
            AddGround(river, "bank-far", 150, 138, FarBank, .8f),
            AddGround(river, "bank-near", 130, 730, NearBank, 1.3f),
        ];
        Plant(parts[1], Far, FarPlants);
        Plant(parts[2], Near, NearPlants);

        var canvas = world.CreateCanvasObject("Buttons");
        canvas.Add(new Canvas { SortingOrder = CanvasOrder.Hud });
        var raft = world.Create("Raft");
        raft.Place.Position = Stage.At(264, 470);
        var player = AddRaft(raft, SpotUiController.Add(canvas));
        world.Create("Ride").Add(new RaftGameController
        {
            PauseButton = SceneParts.AddPauseButton(canvas),
            Lens = camera,
            PlayerRef = player,
            Spawner = world.Create("Obstacles").Add(new RaftObstacleSpawner { Ride = RaftData.Instance.NextRide }),
            AboveHookPos = AddPost(raft, player.Raft, "rope-above"),
            BelowHookPos = AddPost(raft, player.Raft, "rope-below"),
            ScrollableObjects = parts,
        });
    }

    /// <param name="height">Of the picture.</param>
    /// <param name="lowerEdge">In the drawing of the screen.</param>
    static BackgroundObject AddGround(SceneObject river, string name, float height, float lowerEdge, int order, float speed)
    {
        const float Width = 1024, Reach = 30;
        var y = Stage.At(0, lowerEdge - height / 2).Y;
        var thing = river.AddChild(name);
        var ground = thing.Add(new LineView
        {
            Sprite = thing.App.Resources.Sprite("minigames/raft-" + name), Width = height / Stage.PixelsPerUnit, RepeatLength = Width / Stage.PixelsPerUnit,
            IsFlat = false, SortingLayer = SortingLayers.Standing, Order = order,
        });
        ground.SetPoints(new Vector3(-Reach, y, 0), new(Reach, y, 0));
        return thing.Add(new BackgroundObject { BgObject = ground, ScrollSpeedMultiplier = speed });
    }

    static void Plant(BackgroundObject bank, IEnumerable<(string, float, float, float)> plants, int order)
    {
        foreach (var (name, x, y, size) in plants)
        {
            var plant = Stage.Put(bank.Owner, "world/" + name, x, y, StageDepth.Wall, size);
            plant.Order = order;
            bank.AddPlant(plant.Owner);
        }
    }

    static RaftPlayer AddRaft(SceneObject raft, SpotUiController hearts)
    {
        const float RaftSize = .83f, RiderSize = .72f;
        var body = raft.AddChild("Body");
        body.Place.LocalScale = new(RaftSize);
        var figure = body.Add(new SkeletonView { Skeleton = "raft", Order = OrderAt(raft.Place.Position.Y), MovesUnseen = true });
        var rider = raft.AddChild("Rider");
        rider.Place.LocalScale = new(RiderSize);
        var creature = rider.Add(new SkeletonView { Skeleton = "adult", Order = figure.Order + 1, MovesUnseen = true });
        CustomizationSkinsManager.SetMainCharSkin(creature);
        rider.Add(new BoneFollower { Target = figure, Bone = "rider" });
        return raft.Add(new RaftPlayer { Raft = figure, Rider = creature, Hearts = hearts });
    }

    static SceneObject AddPost(SceneObject raft, SkeletonView figure, string joint)
    {
        var post = raft.AddChild(joint);
        post.Add(new BoneFollower { Target = figure, Bone = joint });
        return post;
    }
}

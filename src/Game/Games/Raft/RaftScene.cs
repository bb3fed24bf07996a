using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The river that leads home. Everything on it comes from the right.</summary>
public sealed class RaftScene : SceneTemplate
{
    /// <summary>Units of the river's length that any window shows: room for the raft and for what comes. More would make both small in a narrow window.</summary>
    const float LeastWidth = 16;

    /// <summary>What is nearer to the viewer lies over what is behind it.</summary>
    public static int OrderAt(float y) => 150 - (int)(y * 10);

    public override void Compose(World world)
    {
        SceneParts.AddGame(world, BackgroundMusic.River);
        var lens = world.Create("Camera");
        lens.Place.Position = new(0, 0, -50);
        var camera = lens.Add(new Camera { IsOrthographic = true, OrthographicSize = 6, LeastWidth = LeastWidth });
        lens.Add(new ScreenShake());

        var ride = RaftData.Instance.NextRide;
        var river = world.Create("River");
        var water = river.AddChild("Water").Add(new BackgroundObject { ScrollSpeedMultiplier = 1 });
        water.AddGround("minigames/raft-water", Stage.At(0, 392).Y, 560 / Stage.PixelsPerUnit, 1024 / Stage.PixelsPerUnit, order: 0);

        var canvas = world.CreateCanvasObject("Buttons");
        canvas.Add(new Canvas { SortingOrder = CanvasOrder.Hud });
        var raft = world.Create("Raft");
        raft.Place.Position = Stage.At(640, 470);
        var player = AddRaft(raft, SpotUiController.Add(canvas));
        world.Create("Ride").Add(new RaftGameController
        {
            PauseButton = SceneParts.AddPauseButton(canvas),
            Lens = camera,
            PlayerRef = player,
            Spawner = world.Create("Obstacles").Add(new RaftObstacleSpawner { Ride = ride }),
            AboveHookPos = AddPost(raft, player.Raft, "rope-above"),
            BelowHookPos = AddPost(raft, player.Raft, "rope-below"),
            ScrollableObjects = [water, .. RaftBanks.Add(river, ride.Look)],
        });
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
        // Lies behind all that floats, so that a tap on a rock beside the raft reaches the rock.
        raft.Add(new BoxCollider { Size = new(5.4f, 3.8f, 1), Centre = new(.1f, .9f, 5), IsTrigger = true });
        return raft.Add(new RaftPlayer { Raft = figure, Rider = creature, Hearts = hearts });
    }

    static SceneObject AddPost(SceneObject raft, SkeletonView figure, string joint)
    {
        var post = raft.AddChild(joint);
        post.Add(new BoneFollower { Target = figure, Bone = joint });
        return post;
    }
}

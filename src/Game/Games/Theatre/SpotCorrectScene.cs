using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A theatre from the inside.</summary>
public sealed class SpotCorrectScene : SceneTemplate
{
    /// <summary>Things of each island that can be carried over its stage.</summary>
    static readonly string[][] Things =
    [
        ["banana", "butterfly", "coconut", "drum", "feather", "flower", "frog", "melon", "mushroom", "pineapple"],
        ["cactus", "camel", "carpet", "fennec", "hourglass", "jug", "lamp", "pyramid", "scarab", "snake"],
        ["cocoa", "hat", "igloo", "lolly", "mitten", "penguin", "skate", "sledge", "snowflake", "snowman"],
        ["book", "crown", "cupcake", "lollipop", "potion", "rainbow", "slipper", "teapot", "unicorn", "wand"],
    ];

    /// <summary>How much of the stage is seen in any window, in units: enough for the longest table.</summary>
    const float LeastWidth = 13;

    public override void Compose(World world)
    {
        var theme = SpotCorrectData.Instance.CurrentTheme;
        var name = theme.ToString().ToLowerInvariant();
        SceneParts.AddGame(world);
        var lens = world.Create("Camera");
        lens.Place.Position = new(0, 0, -50);
        var camera = lens.Add(new Camera { IsOrthographic = true, OrthographicSize = 6, LeastWidth = LeastWidth, Background = Tint.Hex("451733") });
        lens.Add(new ScreenShake());

        var house = world.Create("Theatre");
        Backdrop.AddTo(house);
        var floors = house.Add(new PlatformsDistributor { Theme = name });
        var (left, right) = (house.AddChild("LeftCurtains"), house.AddChild("RightCurtains"));
        Stage.Put(left, "minigames/playhouse-curtain", 340, 590, StageDepth.Curtain);
        Stage.Put(right, "minigames/playhouse-curtain", 940, 590, StageDepth.Curtain, isMirrored: true);
        // Wide screens see more than the stage. The pictures overlap by whole boards and folds.
        for (var part = -1; part <= 1; part++)
        {
            Stage.Put(house, "minigames/playhouse-apron", 640 + 1152 * part, 720, StageDepth.Apron);
            Stage.Put(house, "minigames/playhouse-valance", 640 + 1170 * part, 110, StageDepth.Valance);
        }
        var drapes = house.Add(new SpotCorrectDrapes { Lens = camera, Left = AddWing(house, -1), Right = AddWing(house, 1) });
        AddHall(house);

        var canvas = world.CreateCanvasObject("Buttons");
        canvas.Add(new Canvas { SortingOrder = CanvasOrder.Hud });
        world.Create("Play").Add(new SpotCorrectController
        {
            PauseButton = SceneParts.AddPauseButton(canvas),
            PlatformsDistributor = floors,
            Drapes = drapes,
            LeftCurtains = left,
            RightCurtains = right,
            SpotItems = world.Create("Table").Add(new SpotItems { ThemeItems = [.. Things[(int)theme].Select(thing => house.App.Resources.Sprite($"minigames/item-{name}-{thing}"))] }),
            LevelText = AddTitle(house),
            Ui = SpotUiController.Add(canvas),
        });
    }

    /// <param name="side">1 is right.</param>
    static SceneObject AddWing(SceneObject house, int side)
    {
        var wing = house.AddChild("Wing");
        Stage.Put(wing, "minigames/playhouse-drape", 640 + 545 * side, 590, StageDepth.Drape, isMirrored: side > 0);
        // Seen on wide screens only, where it hides the drape's cut edge.
        Stage.Put(wing, "minigames/playhouse-curtain", 640 + 936 * side, 590, StageDepth.Drape, isMirrored: side < 0);
        // Takes the taps on the drape, which aren't meant for the animals behind it. Above its cord, the drape's edge is round.
        var cloth = wing.AddChild("Cloth", Stage.At(640 + 984 * side, 75) with { Z = -2 });
        cloth.Add(new SphereCollider { Radius = 8.8f, IsTrigger = true });
        cloth.Add(new BoxCollider { Size = new(15.6f, 22, .1f), IsTrigger = true });
        cloth.Add(new Backdrop());
        return wing;
    }

    /// <summary>What lies above and below the stage. Windows that are higher than wide see it.</summary>
    static void AddHall(SceneObject house)
    {
        foreach (var isRight in (ReadOnlySpan<bool>)[false, true])
        {
            Stage.Put(house, "minigames/playhouse-hall", 640, 0, StageDepth.Wall, isMirrored: isRight);
            Stage.Put(house, "minigames/playhouse-carpet", 640, 720, StageDepth.Wall, isMirrored: isRight);
        }
        Stage.Put(house, "minigames/playhouse-chandelier", 640, -780, StageDepth.Lights);
        Stage.Put(house, "minigames/playhouse-gable", 640, 0, StageDepth.Valance);
        // Each row sits nearer than the one before it.
        Stage.Put(house, "minigames/playhouse-audience", 640, 1138, StageDepth.Table, .8f);
        Stage.Put(house, "minigames/playhouse-audience", 640, 1326, StageDepth.TableThings, isMirrored: true);
        Stage.Put(house, "minigames/playhouse-audience", 700, 1570, StageDepth.Flying, 1.25f);
    }

    static SpotCorrectLevelText AddTitle(SceneObject house)
    {
        const float X = 640, Y = 330;
        var title = house.AddChild("Title", Stage.At(X, Y));
        var ray = title.AddChild("Ray");
        Stage.Put(ray, "minigames/playhouse-ray", X, Y, StageDepth.Title);
        Stage.Put(title, "minigames/playhouse-title", X, Y, StageDepth.Title).Order++;
        var style = new TextStyle { Size = 1.5f, Tint = Tint.White, Outline = 60, OutlineTint = Pieces.OnCream };
        var number = title.AddChild("Number", new(0, 0, -.1f)).Add(new WorldLabel { Style = style, Order = (int)StageDepth.Title + 2 });
        return house.Add(new SpotCorrectLevelText { MoveObject = title, RayObject = ray, Number = number });
    }
}

/// <summary>An actor, and the thing that it carries in its rear hand.</summary>
public sealed class SpotEnemyTemplate : Template
{
    const float Size = .5f, ItemSize = .8f, HintSize = 2.05f;

    public required SpotActor Actor { get; init; }
    public required Sprite? Item { get; init; }
    public required SpotCorrectRowDirection Direction { get; init; }
    public required Vector3 ThrowTarget { get; init; }

    public override string Name => Actor.Figure;

    public override void Compose(SceneObject root)
    {
        root.Place.LocalScale = new(Size);
        var figure = root.Add(new SkeletonView { Skeleton = Actor.Figure, Order = (int)StageDepth.Actors, MovesUnseen = true });
        // Children tap late, so the actor can also be tapped behind its back, up to the next actor.
        root.Add(new BoxCollider { Size = new(4.8f, 5.4f, 1), Centre = new(-.6f * (int)Direction, 2.5f, 0), IsTrigger = true });
        var (item, hint) = Item is null ? (null, null) : AddItem(root, figure, Item);
        var side = root.AddChild("Side", new(1.2f * (int)Direction, 2.2f, 0));
        root.Add(new SpotEnemy { Actor = Actor, Spine = figure, Item = item, ItemHint = hint, FreeSide = side, ThrowTarget = ThrowTarget });
    }

    (SpriteView, SpriteView) AddItem(SceneObject root, SkeletonView figure, Sprite sprite)
    {
        var item = root.AddChild("Item");
        item.Place.LocalScale = new(ItemSize);
        var glow = item.AddChild("Hint", new(0, 0, .1f));
        glow.Place.LocalScale = new(HintSize);
        var hint = glow.Add(new SpriteView { Sprite = root.App.Resources.Sprite("minigames/hint-glow"), Order = (int)StageDepth.Actors });
        glow.SetActive(false);
        // Carried things are painted over all actors, so that no actor hides what is looked for.
        var shown = item.Add(new SpriteView { Sprite = sprite, Order = (int)StageDepth.Carried });
        item.Add(new BoneFollower { Target = figure, Bone = Direction == SpotCorrectRowDirection.Right ? "hand-left" : "hand-right" });
        return (shown, hint);
    }
}

public sealed class SpotCorrectDiamondTemplate : Template
{
    const float GlowSize = 1.3f;

    public override string Name => "Diamond";

    public override void Compose(SceneObject root)
    {
        root.Add(new SpriteView { Sprite = root.App.Resources.Sprite("ui/icon-diamond"), Order = (int)StageDepth.Flying });
        // The light is the same as behind everything that is to be tapped next.
        var glow = root.AddChild("Glow");
        glow.Place.LocalScale = new(GlowSize);
        glow.Add(new SpriteView { Sprite = root.App.Resources.Sprite("minigames/hint-glow"), Order = (int)StageDepth.TableThings });
        root.Add(new SphereCollider { Radius = 1.2f, IsTrigger = true });
        root.Add(new SpotCorrectDiamondAward());
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Builds the tower when the game begins, and then hands out its platforms from below.</summary>
public sealed class JumperPlatformMaker : Singleton<JumperPlatformMaker>
{
    /// <summary>Pixels of the towers' pictures for one unit.</summary>
    public const float PixelsPerUnit = 14;

    /// <summary>Drawing orders of what flies into the nest, of the creature, and of dust, hearts and confetti.</summary>
    public const int BehindFinish = (int)Piece.Family, BeforeAll = (int)Piece.Shard + 1, Flying = BeforeAll + 2;

    const int ShardsPerDiamond = 4, PlatformsPerLevel = 5;
    const float ShardHeight = 4, BelowStart = 12, InFoot = 3, BesideStem = 31, DecorationDistance = 16;

    /// <summary>More doesn't fit between the platforms and the edge of a narrow window.</summary>
    const float WidestDecoration = 10;
    const float StemSize = .82f, TopSize = .86f, BackSize = 1.5f;

    /// <summary>Units of background above the finish: enough for the highest window when the camera sees most.</summary>
    const float AboveFinish = 125;

    /// <summary>From the stem's middle to where the platforms' arms come out of it, and from there to the middle of a platform as it was drawn.</summary>
    const float InStem = 3.4f, ArmLength = 10;

    /// <summary>Number of platforms from one figure that the creature meets to the next.</summary>
    const int CompanyDistance = 3;

    /// <summary>
    /// How far below a platform the creature meets a figure. One that looks out from the stem keeps clear of the creature on the
    /// platforms above and below.
    /// </summary>
    const float FlierBelow = 7, GuestBelow = 1.5f;

    readonly Queue<JumperPlatform> platforms = [];
    int platformCount = 10, diamondsCount = 2, totalShards, shardsSpawned;
    float platformOffset = 15, firstPlatformOffset = 10, finishOffsetFromLastPlatform = 30, centerOffset = 3.5f;
    ScreenPosition platformSpawnDirection = ScreenPosition.Top;
    JumperLevelData levelData = null!;

    // What lies over what, from the back.
    enum Piece { Back, Air, Decoration, Flier, Platform, Crack, Guest, Stem, Start, Ground, Crown, Family, Finish, Shard }

    public required JumperUIDiamondsCollector DiamondCollector { get; init; }

    /// <summary>The button and the counter that lie over the scene, so that nothing worth seeing belongs under them.</summary>
    public required IReadOnlyList<SceneObject> Covers { get; init; }

    /// <summary>The camera, which takes along what floats in the air.</summary>
    public required SceneObject Lens { get; init; }

    /// <summary>Platforms farther from the stem are larger, since their arms must reach the stem.</summary>
    float PlatformSize => (centerOffset - InStem) / ArmLength;

    public ScreenPosition PlatformSpawnDirection => platformSpawnDirection;
    public int PlatformCount => platformCount;
    public int PlatformsLeft => platforms.Count;
    public bool NextPlatformExists => PlatformsLeft > 0;

    public JumperPlatform? NextPlatform => platforms.TryPeek(out var next) ? next : null;

    /// <param name="taken">How many platforms before it are already the goals of taps that wait.</param>
    public ScreenPosition GetNextPlatformDirection(int taken = 0) => platforms.ElementAtOrDefault(taken)?.PlatformType ?? ScreenPosition.None;

    /// <summary>Takes out the next platform as the goal of a jump; null after the last one.</summary>
    public JumperPlatform? GetNextTargetPlatform() => platforms.TryDequeue(out var next) ? next : null;

    [Asleep] public Vector3 GetNextTargetWrongPosition() => GetNextTargetPlatform()?.WrongPosition ?? default;

    public void CollectDiamonds() => DiamondCollector.FinishLevel();

    /// <param name="isExplorationMode">The tower belongs to a spot, which tells how high it is.</param>
    public void Initialize(JumperLevelData level, bool isExplorationMode)
    {
        levelData = level;
        InitLevel(isExplorationMode);
        var at = Vector3.Zero;
        for (var i = 0; i < platformCount; i++)
            at = AddPlatform(i, at);
        SpawnLastInvisiblePlatform(at);
        AddScenery(at + platformSpawnDirection.Direction() * finishOffsetFromLastPlatform);
    }

    void InitLevel(bool isExplorationMode)
    {
        Use(levelData.JumpHeight, ref platformOffset);
        Use(levelData.PlatformDistanceFromCenter, ref centerOffset);
        Use(levelData.StartDistanceToPlatform, ref firstPlatformOffset);
        Use(levelData.FinishDistanceFromLastPlatform, ref finishOffsetFromLastPlatform);
        if (levelData.PlatformSpawnDirection != ScreenPosition.None)
            platformSpawnDirection = levelData.PlatformSpawnDirection;
        if (!isExplorationMode)
            platformCount += PlatformsPerLevel * TempDataManager.Instance.NonExplorationJumperDifficulty;
        else
        {
            if (JumperData.Instance.JumpCountToComplete > 0)
                platformCount = JumperData.Instance.JumpCountToComplete;
            if (levelData.RewardCount > 0)
                diamondsCount = levelData.RewardCount;
        }
        totalShards = diamondsCount * ShardsPerDiamond;
        DiamondCollector.Initialize(diamondsCount, totalShards);

        static void Use(float wanted, ref float value) => value = wanted == 0 ? value : wanted;
    }

    /// <returns>Where it stands along the tower.</returns>
    Vector3 AddPlatform(int index, Vector3 previous)
    {
        var isFirstKind = App.Random.Value >= .5f;
        var along = previous + platformSpawnDirection.Direction() * (index == 0 ? firstPlatformOffset : platformOffset);
        var side = platformSpawnDirection.IsVertical()
            ? isFirstKind ? ScreenPosition.Left : ScreenPosition.Right
            : isFirstKind ? ScreenPosition.Top : ScreenPosition.Bottom;
        var platform = BuildPlatform(isFirstKind ? "left" : "right", along + side.Direction() * centerOffset, $"Platform {index}");
        platform.PlatformType = side;
        TryAddShard(platform, index);
        if (index % CompanyDistance == 1)
            AddCompany(along, side);
        return along;
    }

    /// <summary>Adds a figure that the creature meets, on the side where there is no platform.</summary>
    void AddCompany(Vector3 along, ScreenPosition side)
    {
        var company = levelData.Company;
        var at = along - Vector3.UnitY * (company.Flies ? FlierBelow : GuestBelow);
        var look = company.Join(Owner, at, side == ScreenPosition.Right, (int)(company.Flies ? Piece.Flier : Piece.Guest));
        if (company.Flies)
            look.Owner.Add(new JumperOrnament { Look = look, Reach = look.Puppet.Data.SheetSize * company.Size / 2, Covers = Covers });
    }

    JumperPlatform BuildPlatform(string? picture, Vector3 at, string name)
    {
        var thing = Owner.AddChild(name, at);
        var look = thing.AddChild("Look");
        if (picture is not null)
            Show(look, levelData.Picture(picture), Piece.Platform, PlatformSize);
        if (picture is not null && levelData.PlatformsCanFall)
            look.AddChild("Crack").Add(new SpriteView { Sprite = App.Resources.Sprite("minigames/jumper-crack"), Order = (int)Piece.Crack });
        var platform = thing.Add(new JumperPlatform
        {
            Look = look,
            Dust = JumperAir.DustOf(levelData.Tower),
            ShouldAnimate = picture is not null,
        });
        platforms.Enqueue(platform);
        return platform;
    }

    /// <summary>Shards are spread evenly; the last platforms take what is left.</summary>
    void TryAddShard(JumperPlatform platform, int index)
    {
        if (shardsSpawned >= totalShards)
            return;
        var step = (platformCount + totalShards - 1) / totalShards;
        if (index % step != 0 && platformCount - index > totalShards - shardsSpawned)
            return;
        shardsSpawned++;
        var shard = platform.Owner.AddChild("Shard", new(0, ShardHeight, 0));
        Show(shard, "minigames/jumper-shard", Piece.Shard, 1);
        platform.SetShard(shard.Add(new JumperDiamondShard { OnCollect = DiamondCollector.Collect }));
    }

    /// <summary>Adds the platform on which the player has won. It has no look of its own: a separate piece of the tower is seen under the creature.</summary>
    void SpawnLastInvisiblePlatform(Vector3 last)
    {
        var (direction, offset) = (platformSpawnDirection.Direction(), levelData.FinalPlatformOffset);
        var isVertical = platformSpawnDirection.IsVertical();
        var at = last + direction * (platformOffset + (isVertical ? offset.Y : offset.X));
        at = isVertical ? at with { X = offset.X } : at with { Y = offset.Y };
        BuildPlatform(null, at, "FinalPlatform");
        Show(Owner.AddChild("Landing", at), levelData.Picture("right"), Piece.Platform, PlatformSize);
    }

    void AddScenery(Vector3 finish)
    {
        var top = finish.Y;
        AddBack(top + AboveFinish);
        Stack("stem", -InFoot, top, Piece.Stem, StemSize);
        Lens.AddChild("Air", -Vector3.UnitZ * Lens.Place.Position.Z).Add(new ParticleView { Style = JumperAir.Of(levelData.Tower), PlaysAtStart = true, Order = (int)Piece.Air });
        Show(Owner.AddChild("Start"), levelData.Picture("start"), Piece.Start, 1);
        AddGround();
        Show(Owner.AddChild("Crown", finish), levelData.Picture("crown"), Piece.Crown, TopSize);
        Show(Owner.AddChild("Finish", finish), levelData.Picture("finish"), Piece.Finish, TopSize);
        if (levelData.Friend.Flight == RescueAnimType.Bird)
            AddFamily(finish);
        for (var (y, isLeft) = (BelowStart, true); y < top; (y, isLeft) = (y + DecorationDistance, !isLeft))
        {
            var at = new Vector3((isLeft ? -1 : 1) * (BesideStem + App.Random.Range(-4f, 4f)), y + App.Random.Range(-4f, 4f), 0);
            var look = Show(Owner.AddChild("Decoration", at), levelData.Picture(isLeft ? "deco-1" : "deco-2"), Piece.Decoration, 1);
            look.Place.LocalScale *= Math.Min(1, WidestDecoration / look.Size.X);
            look.Owner.Add(new JumperOrnament { Look = look, Reach = look.Size / 2, Covers = Covers, Aside = at.X, Strength = .5f });
        }
    }

    /// <summary>Sets up the background, with its mirror image to both sides for wide windows.</summary>
    void AddBack(float top)
    {
        var width = App.Resources.Sprite(levelData.Picture("back")).Size.X / PixelsPerUnit * BackSize;
        for (var side = -1; side <= 1; side++)
            Stack("back", -BelowStart, top, Piece.Back, BackSize, side * width, side != 0);
    }

    /// <summary>A picture that repeats upwards, stretched a little so that whole ones fill the way.</summary>
    void Stack(string name, float from, float to, Piece piece, float size, float x = 0, bool isMirrored = false)
    {
        const float Overlap = .08f;
        var sprite = App.Resources.Sprite(levelData.Picture(name));
        var height = sprite.Size.Y / PixelsPerUnit * size;
        var count = MathF.Round((to - from) / height);
        var distance = (to - from) / count;
        for (var i = 0; i < count; i++)
        {
            // Places count from the picture's anchor.
            var part = Owner.AddChild(name, new(x, from + (i + sprite.Anchor.Y) * distance, 0));
            Show(part, levelData.Picture(name), piece, size).IsMirrored = isMirrored;
            part.Place.LocalScale *= new Vector3(1, (distance + Overlap) / height, 1);
        }
    }

    /// <summary>Lays the ground along the whole lower edge of the screen, however wide that is.</summary>
    void AddGround()
    {
        const float BelowFeet = 112 / PixelsPerUnit;
        const int ToEachSide = 2;
        var picture = levelData.Picture("ground");
        var width = App.Resources.Sprite(picture).Size.X / PixelsPerUnit;
        for (var i = -ToEachSide; i <= ToEachSide; i++)
            Show(Owner.AddChild("Ground", new(i * width, -BelowFeet, 0)), picture, Piece.Ground, 1);
    }

    void AddFamily(Vector3 finish)
    {
        const float FeetBelowRim = 30 / PixelsPerUnit;
        var mother = Owner.AddChild("Mother", finish - Vector3.UnitY * FeetBelowRim);
        mother.Place.LocalScale = new(SpriteView.PixelsPerUnit / PixelsPerUnit * TopSize);
        mother.Add(new SkeletonView { Skeleton = "mother-bird", Order = (int)Piece.Family }).Puppet.Play(0, "idle", true);
    }

    SpriteView Show(SceneObject thing, string picture, Piece piece, float size)
    {
        thing.Place.LocalScale = new(SpriteView.PixelsPerUnit / PixelsPerUnit * size);
        return thing.Add(new SpriteView { Sprite = App.Resources.Sprite(picture), Order = (int)piece });
    }
}

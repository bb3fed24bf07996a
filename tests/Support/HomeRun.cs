using System.Numerics;
using Lumoria;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Tests;

/// <summary>A child that plays on the home island.</summary>
public class HomeRun(int seed = 1, bool hasGames = true) : GameRun(seed, hasGames: hasGames)
{
    /// <summary>How far a finger that leads the creature stays from the screen's edges, in pixels, so that it meets neither the foods nor the counters.</summary>
    const float Margin = 170;

    public Character Player => Character.Instance ?? throw Failed("The player has no creature");
    public CameraController Camera => CameraController.Instance ?? throw Failed("There is no camera");
    public int Diamonds => GameData.GetWalletData().diamondCount;

    /// <summary>The creature of this kind that lives on the island; null when there is none, or it is still in its egg.</summary>
    public static BabyPomble? Resident(PombyType creature) => HomeCaretaker.Instance!.TryGetBabyPomble(creature, out var resident) ? resident : null;
    public static Egg? EggOf(PombyType creature) => HomeCaretaker.Instance!.TryGetEgg(creature, out var egg) ? egg : null;

    public static ResidentStatus StageOf(PombyType creature) => GameData.GetResidentData(creature).Status;

    /// <summary>Call it before the game is opened. The player then knows the island, stands in front of a house and has some diamonds.</summary>
    public void Settle(int house, int diamonds, bool knowsRooms = true) => Settle(InFrontOf($"house-{house}"), diamonds, knowsRooms);

    public Vector3 InFrontOf(string place) => App.Resources.Get<Map>("maps/home")!.Point(place) + new Vector3(0, 0, -4);

    /// <summary>Call it before the game is opened. The player then knows the island, stands at a place and has some diamonds.</summary>
    /// <param name="knowsRooms">True when the player has been in a house before; else the first visit to one is a lesson.</param>
    public void Settle(Vector3 place, int diamonds, bool knowsRooms = true)
    {
        SavedData.Init();
        Teach(TutorialTypes.Intro, TutorialTypes.Hub);
        if (knowsRooms)
            Teach(TutorialTypes.Interior);
        GameData.SetPlayerData(new() { lastScene = nameof(Scenes.Home), lastSeenPosition = place });
        GameData.GetWalletData().diamondCount = diamonds;
        GameData.SaveWallet();
        GameData.SaveCharacter();
        SavedData.Save();
    }

    /// <summary>Call it before the game is opened. A creature of this kind then lives on the island, and its house is in the given state.</summary>
    public static void MoveIn(PombyType creature, ResidentStatus stage = ResidentStatus.GROWN, HouseStatus house = HouseStatus.UpgradeFinished)
    {
        var number = HomeConfig.GetHouseNumber(creature);
        var record = new HouseData { HouseID = number, Name = $"House {number}", ResidentData = new(creature.ToString(), number) };
        record.ResidentData.SetStatus(stage);
        record.ResidentData.RecordFeedingDate();
        record.Status = house;
        record.CurrentTier = house == HouseStatus.UpgradeFinished ? 1 : 0;
        GameData.SetHouseData(record);
        GameData.SaveHomeIsland();
    }

    /// <summary>Call it before the game is opened. The creature then comes home from an island with eggs and gift boxes in its basket.</summary>
    public static void Carry(int boxes, params PombyType[] eggs)
    {
        var bag = new CarryingItemsData();
        foreach (var egg in eggs)
            bag.AddItemsData(new PortableItemData_Egg { skinName = egg.ToString(), orderNumber = bag.TotalItems });
        for (var i = 0; i < boxes; i++)
            bag.AddItemsData(new PortableItemData_Box { orderNumber = bag.TotalItems, boxData = new("Jungle", Island.Jungle, 60) { DiamondsCount = 2 } });
        GameData.SetCarryingItemsData(bag);
        GameData.SaveCharacter();
    }

    public bool IsThere(string name) => App.World.Find(name) is { IsActive: true };

    /// <summary>Opens the game, taps the big button, and waits until the creature has come to the island that this leads to.</summary>
    public void StartPlaying(Scenes island = Scenes.Home)
    {
        ComeFromFirstIsland();
        var title = App.Scenes.Load(0)!;
        RunUntil(() => title.IsDone && IsThere("Play"));
        Run(1);
        Tap("Play");
        RunUntil(() => App.Scenes.Active?.Name == island.ToString(), atMost: 20);
        Run(.2f);
    }

    /// <summary>Opens the game for a player who was standing where the ship lands, and waits until the creature may go.</summary>
    public void StartAtTheShore()
    {
        Settle(InFrontOf("start"), diamonds: 0);
        Open(Scenes.Home);
        WaitForFreedom();
        Run(1);
    }

    /// <summary>Opens the game for a player who was standing in front of a house, and waits until the creature may go.</summary>
    public void StartAtHouse(int house, int diamonds)
    {
        Settle(house, diamonds);
        StartPlaying();
        WaitForFreedom();
        Run(1);
    }

    /// <summary>Closes the game and opens it again.</summary>
    public void ComeBack(TimeSpan later = default)
    {
        Restart();
        SkipTime(later);
        StartPlaying();
        WaitForFreedom();
    }

    /// <summary>Lets sequences end, until the creature goes where the finger points.</summary>
    public void WaitForFreedom() => RunUntil(() => IsFree, atMost: 30, "the player to be free");

    /// <summary>True when the creature goes where the finger points, and the buttons are there.</summary>
    public bool IsFree =>
        Player.CurrentState == Character.CharacterState.STATE_IDLE && !Zindle.Hold.Keeps(Control.All) && !Camera.IsFocusingOnTarget
        && UIButtonsController.Instance is { IsHidden: false } && App.Canvases.FindAt(App.Screen.Size / 2) is null;

    /// <summary>Switches the island off for a second and on again, as when another scene is opened over it.</summary>
    public void PutIslandAway()
    {
        var island = App.Scenes.Active!.Roots.Where(root => root.IsActive).ToArray();
        foreach (var root in island)
            root.SetActive(false);
        Run(1);
        foreach (var root in island)
            root.SetActive(true);
        Run(1);
    }

    /// <summary>Switches the ways out of the island off, so that the creature can come near the ship without leaving.</summary>
    public void StayAshore()
    {
        foreach (var exit in App.World.FindFirst<EntrancesController>()!.SceneLoaders)
            exit.Enabled = false;
    }

    /// <summary>Keeps the finger on the way to a place until the creature is near it.</summary>
    public void Walk(Vector3 goal, float near = 2) => Walk([goal], near);

    /// <summary>Leads the creature from point to point without lifting the finger.</summary>
    public void Walk(IReadOnlyList<Vector3> way, float near = 2)
    {
        // The finger goes down at the creature's feet: anything else under it could become the creature's goal.
        App.Pointer.Press(PointOfGround(Player.Position));
        foreach (var goal in way)
            RunUntil(() =>
            {
                App.Pointer.Move(FingerTowards(goal));
                return Vector3.Distance(Player.Position, goal) < near;
            }, atMost: 40, $"the creature to come from {Player.Position:0} to {goal:0}");
        Release();
    }

    /// <summary>The square of the ground, one unit wide, around a place.</summary>
    public static (int X, int Z) Cell(Vector3 at) => ((int)MathF.Round(at.X), (int)MathF.Round(at.Z));

    /// <summary>The squares that the creature can get to, each with the one before it on the way from the start. With a wanted place, the search ends there.</summary>
    public Dictionary<(int X, int Z), (int X, int Z)> Reach(Vector3 start, Vector3? wanted = null)
    {
        const uint InTheWay = ~(1u << ObjectLayers.Ground | 1u << ObjectLayers.Sea);
        const int Most = 40_000;
        var met = new List<Collider>();
        var reached = new Dictionary<(int X, int Z), (int X, int Z)> { [Cell(start)] = Cell(start) };
        var next = new Queue<(int X, int Z)>(reached.Keys);
        while (reached.Count < Most && next.TryDequeue(out var at) && (wanted is not { } place || at != Cell(place)))
            foreach (var (x, z) in new[] { (at.X + 1, at.Z), (at.X - 1, at.Z), (at.X, at.Z + 1), (at.X, at.Z - 1) })
            {
                met.Clear();
                App.Physics.OverlapSphere(new(x, Zindle.Player.Radius, z), Zindle.Player.Radius, met, InTheWay);
                if (!met.Exists(collider => !collider.IsTrigger && collider.Owner != Player.Owner) && reached.TryAdd((x, z), at))
                    next.Enqueue((x, z));
            }
        return reached;
    }

    void RunTo(Vector3 place)
    {
        Player.RunTo(place);
        RunUntil(() => Player.CurrentState != Character.CharacterState.STATE_WALK);
        if (!Zindle.Hold.Keeps(Control.Creature) && Vector3.Distance(Player.Position, place) > 1)
            throw Failed($"The creature is stuck at {Player.Position:0} on its way to {place:0}");
    }

    /// <summary>Leads the creature around all obstacles to a place, until it is there or a sequence takes over.</summary>
    public void FindWay(Vector3 goal, float near = 2)
    {
        // From the goal, so that following the squares back leads there.
        var reached = Reach(goal, Player.Position);
        var at = reached.Keys.MinBy(cell => Vector3.Distance(Player.Position, Middle(cell)));
        if (Vector3.Distance(Player.Position, Middle(at)) > 1)
            throw Failed($"There is no way from {Player.Position:0} to {goal:0}");
        while (!Zindle.Hold.Keeps(Control.Creature) && Vector3.Distance(Player.Position, goal) > near)
        {
            at = reached[at];
            RunTo(at == Cell(goal) ? goal : Middle(at));
        }
        Player.UnlockMovement();

        static Vector3 Middle((int X, int Z) cell) => new(cell.X, 0, cell.Z);
    }

    public static Vector2 PointOfGround(Vector3 place)
    {
        var at = Engine.Camera.Main!.WorldToScreen(place);
        return new(at.X, at.Y);
    }

    Vector2 FingerTowards(Vector3 goal)
    {
        var (middle, half) = (App.Screen.Size / 2, App.Screen.Size / 2 - new Vector2(Margin));
        var way = PointOfGround(goal) - middle;
        return middle + way / Math.Max(1, Math.Max(MathF.Abs(way.X) / half.X, MathF.Abs(way.Y) / half.Y));
    }

    /// <summary>Waits until an egg lies in its nest, and walks there.</summary>
    public void WalkToEgg(PombyType creature)
    {
        RunUntil(() => App.World.Find($"Egg_{creature}") is { } egg && egg.Place.Position.Y < .1f, atMost: 20);
        WaitForFreedom();
        Walk(Find($"Egg_{creature}").Place.Position);
        Run(1);
    }

    /// <summary>Taps an egg until it breaks and the baby looks out.</summary>
    public void Hatch(PombyType creature)
    {
        RunUntil(() => StageOf(creature) == ResidentStatus.WAITING_TO_HATCH && IsThere($"Egg_{creature}"), atMost: 40);
        for (var taps = 0; IsThere($"Egg_{creature}"); taps++)
        {
            if (taps > 12)
                throw Failed($"The egg of {creature} doesn't break");
            Tap($"Egg_{creature}");
            Run(.6f);
        }
    }

    public void Feed(PombyType creature, FoodType food)
    {
        RunUntil(() => IsThere($"Foods/Row/{food}"), atMost: 15);
        Run(.5f);
        Press($"Foods/Row/{food}");
        Move($"Baby_{creature}");
        Release();
    }
}

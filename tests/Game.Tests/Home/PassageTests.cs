/*
 * Plays through the three ways from the home island to its desert, ice and fairytale areas, which
 * are paid for at the gate or on the map, or opened with a bomb. A table ties each area to its
 * island, its name on the map and a friend who lives there. Where prices or closed gates matter,
 * tests call Settle to place the player and move these friends in, and then Start, which returns
 * once the player is free to act. The bomb test replaces the scene's passages with one built by
 * hand.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>The ways to the other areas of the home island, which lie in a row.</summary>
public sealed class PassageTests : IDisposable
{
    /// <summary>
    /// Loops and indexes rely on this order, in which the ways open: ways[0] is the first gate, and
    /// ways[^1] lies behind all three.
    /// </summary>
    static readonly (Island Island, string Area, PombyType Friend)[] ways =
        [(Island.Desert, "desert", Dweller(HomeType.Desert)), (Island.Ice, "ice", Dweller(HomeType.Ice)), (Island.Fairytale, "fairytale", Dweller(HomeType.FairyTale))];

    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// First throws if no house is assigned to the area. As the table above calls it while the
    /// class is initialised, that would fail all tests here.
    /// </summary>
    static PombyType Dweller(HomeType area) => HomeConfig.Assignments.First(house => house.Type == area).BabyType;

    static int PriceOf(Island island) => EntrancesConfig.GetEntranceLock(island, IslandZoneId.Main).Price;

    MapPlace Bridge(string area) => game.App.Resources.Get<Map>("maps/home")!.Place("bridge-" + area);

    /// <summary>
    /// Needs a running home scene, as the caretaker is asked, and a friend who has moved in. Asked
    /// anew each time, since coming back to the game may replace the house.
    /// </summary>
    Zindle.Home HouseOf(PombyType friend) => HomeCaretaker.Instance!.GetOwnedHouse(friend)!;

    /// <summary>
    /// Ends before play starts, so that a test can still add residents.
    /// </summary>
    void Settle(string place, int diamonds)
    {
        game.Settle(game.InFrontOf(place), diamonds);
        game.Teach(Enum.GetValues<TutorialTypes>());
        GameData.GetPlayerData().worldSceneVisitCount = 3;
        GameData.SaveCharacter();
        foreach (var (_, _, friend) in ways)
            HomeRun.MoveIn(friend, house: HouseStatus.Uncomplete);
    }

    void Start()
    {
        game.StartPlaying();
        game.WaitForFreedom();
    }

    /// <summary>
    /// Pays for the three islands in the order of the table and returns home, where the creature
    /// still has to walk up to each gate before it opens.
    /// </summary>
    void BuyOnMap()
    {
        game.Tap("Buttons/Map");
        game.RunUntil(() => game.App.Scenes.Active!.Name == nameof(Scenes.Transition));
        game.Run(3);
        foreach (var (island, _, _) in ways)
        {
            // Names on the map are in lower case, so Island.Desert becomes "island-desert".
            game.Tap($"island-{island}".ToLowerInvariant());
            game.Run(2);
        }
        game.Tap("island-home");
        game.RunUntil(() => game.App.Scenes.Active!.Name == nameof(Scenes.Home), atMost: 20);
        game.WaitForFreedom();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void All_three_ways_open_one_after_the_other_and_lead_to_houses_that_can_be_built(bool isPaidOnMap)
    {
        var housePrices = ways.Sum(way => HomeConfig.GetFirstHousePrice(HomeConfig.GetHouseNumber(way.Friend)));
        // Exactly the price of the three ways plus the first price of the three houses, so a wrong
        // or double charge shows in the balance of 0 at the end.
        Settle("lock-desert", ways.Sum(way => PriceOf(way.Island)) + housePrices);
        Start();
        if (isPaidOnMap)
            BuyOnMap();
        foreach (var (island, area, friend) in ways)
        {
            game.FindWay(game.InFrontOf("lock-" + area), near: 3);
            game.Run(1);
            if (!isPaidOnMap)
            {
                // The diamonds would do, but a house behind a closed way can't be bought yet.
                Assert.False(HouseOf(friend).Price.IsSufficientToBuy);
                game.Tap("lock-" + area);
                Assert.True(GameData.IsZoneOpen(island, IslandZoneId.Main));
            }
            game.RunUntil(() => HouseOf(friend).HouseIsAccessible, atMost: 5);
            game.WaitForFreedom();
            // Greyness 0 means that the price is shown as one the player can pay.
            Assert.Equal(0, HouseOf(friend).Price.PriceTag.Diamond.Greyness);
            var house = $"house-{HouseOf(friend).Number}";
            game.FindWay(game.InFrontOf(house));
            game.Run(1);
            game.Tap(HouseOf(friend).Price.PriceTag.Owner);
            Assert.Equal(HouseStatus.BeingBuilt, HouseOf(friend).CurrentStatus);
        }
        Assert.Equal(0, game.Diamonds);
        // Shows that the open ways were saved and don't hold only for the scene in which they were
        // bought.
        game.ComeBack();
        Assert.All(ways, way => Assert.True(HouseOf(way.Friend).HouseIsAccessible));
    }

    [Fact]
    public void Who_looks_for_a_friend_behind_a_way_that_is_paid_for_sees_it_open()
    {
        Settle("start", ways.Sum(way => PriceOf(way.Island)));
        Start();
        BuyOnMap();
        foreach (var (_, _, friend) in ways)
        {
            // The target is the last friend in each round. The creature passes the desert, the ice
            // and the fairytale area on its way there, and each round waits for the next of them
            // to open.
            HomeCaretaker.Instance!.MoveMainCharacterToBaby(ways[^1].Friend);
            game.RunUntil(() => HouseOf(friend).HouseIsAccessible, atMost: 8);
            game.WaitForFreedom();
        }
    }

    [Fact]
    public void The_creature_is_never_taken_behind_a_closed_gate()
    {
        Settle("start", diamonds: 0);
        // Fills the houses numbered below 25 with eggs, leaving out the three friends whom Settle
        // has moved in already.
        foreach (var house in HomeConfig.Assignments.Where(house => house.HouseNumber < 25 && !ways.Any(way => way.Friend == house.BabyType)))
            HomeRun.MoveIn(house.BabyType, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        Start();
        // Taken before the creature is sent off, as the start of the search for reachable cells
        // below.
        var before = game.Player.Position;
        HomeCaretaker.Instance!.MoveMainCharacterToBaby(ways[0].Friend);
        game.Run(1);
        // The camera goes to the friend behind the gate, although the creature itself has to stop
        // in front of it.
        Assert.Equal(HomeRun.Resident(ways[0].Friend)!.Owner, game.Camera.CurrentFocusTarget);
        game.WaitForFreedom();
        Assert.True(Vector3.Distance(game.Find("lock-desert").Place.Position, game.Player.Position) < 7);
        Assert.False(HouseOf(ways[0].Friend).HouseIsAccessible);

        // There are more eggs than nests. All the same, each egg has a place of its own that the creature can reach.
        var eggs = HomeCaretaker.Instance!.EggsHolder.Items.Where(egg => egg.IsAlive()).Select(egg => egg.Place.Position).ToList();
        var reached = game.Reach(before);
        Assert.Distinct(eggs);
        // Cells are compared at height 0, and an egg counts as reached if some cell lies less than
        // 4 units away from it.
        Assert.All(eggs, egg => Assert.True(reached.Keys.Any(cell => Vector3.Distance(new(cell.X, 0, cell.Z), egg) < 4), $"Nobody gets to the egg at {egg}"));
    }

    [Fact]
    public void The_creature_walks_all_round_the_houses_behind_the_ways_and_is_seen_there()
    {
        const float SecondsToFade = .5f;
        game.Settle(game.InFrontOf("house-7"), diamonds: 0);
        game.Teach(Enum.GetValues<TutorialTypes>());
        (GameData.HomeDesertAreaState, GameData.HomeIceAreaState, GameData.HomeFairytaleAreaState) = (HomeAreaAccessState.Open, HomeAreaAccessState.Open, HomeAreaAccessState.Open);
        // House numbers 7 to 24. The creature is sent to five spots around each of them.
        var houses = HomeConfig.Assignments.Where(house => house.HouseNumber is > 6 and < 25).ToList();
        foreach (var house in houses)
            HomeRun.MoveIn(house.BabyType);
        Start();
        // Residents could stand in front of the creature as well, and they would spoil the measure
        // of what the houses hide.
        HomeCaretaker.Instance!.ToggleResidentsVisibility(default, isVisible: false);
        var sight = new Sight(game);
        foreach (var house in houses)
            foreach (var beside in new Vector3[] { new(0, 0, -4), new(5, 0, -2), new(-5, 0, -2), new(-4, 0, 4), new(4, 0, 4) })
            {
                game.FindWay(HouseOf(house.BabyType).Place.Position + beside, near: 1);
                // Gives what stands before the creature time to fade; measured at once, it would
                // still count as hiding it.
                game.Run(SecondsToFade);
                var (hidden, by) = sight.HiddenOf(game.Player.Owner.Need<SkeletonView>());
                Assert.True(hidden < .12f, $"House {house.HouseNumber}, {beside}: {hidden:P0} of the creature is hidden by {by}");
            }
    }

    [Fact]
    public void Where_keys_count_a_bomb_opens_the_way_and_footprints_lead_to_it()
    {
        game.Settle(game.InFrontOf("house-1"), diamonds: 0);
        game.Teach(Enum.GetValues<TutorialTypes>());
        Start();
        GameData.GetCarryingItemsData().AddItemsData(new PortableItemData_Bomb { originIsland = Island.Jungle });
        Config.NO_KEYS_TEST = false;
        // Flowers stand beside the way only for players who have had two daily bonuses.
        for (var day = 0; day < 2; day++)
            GameData.GetDailyBonusData().TakeDailyBonus();
        var world = game.App.World;
        // The scene's own controller goes first, and two frames let its removal take effect before
        // one is made that knows only the passage and the bonus built here.
        PassagesController.Instance!.Owner.Destroy();
        game.Frames(2);
        var rocks = world.Create("Rocks");
        rocks.Place.Position = game.Player.Position + new Vector3(16, 0, 0);
        rocks.Add(new SphereCollider { Radius = 2, IsTrigger = true });
        var (stones, flowers, wall) = (rocks.AddChild("Stones"), rocks.AddChild("Flowers"), rocks.AddChild("Wall"));
        var passage = rocks.Add(new DestructiblePassage { Type = HomeAreaAccessType.Desert, ColEvents = rocks.Add(new ColliderEvents()), BlockingObject = stones });
        var bonus = rocks.Add(new BonusPassage { AccessType = HomeAreaAccessType.Desert, PassagesDecorations = flowers, WallObject = wall });
        world.Create("Passages").Add(new PassagesController { Passages = [passage], BonusPassages = [bonus] });
        // Before the blast the wall stands and the flowers are hidden; the blast has to swap the
        // two.
        Assert.Equal((true, true, false), (passage.IsEnabled, wall.IsActive, flowers.IsActive));
        game.RunUntil(() => game.IsThere("Footprints"), atMost: 2);

        var (isExploded, highest) = (false, 0f);
        var bomb = world.Spawn(new ThrownBombTemplate()).Need<Bomb>();
        bomb.Place.Position = game.Player.Position;
        bomb.Throw(rocks.Place.Position, () => isExploded = true);
        game.RunUntil(() =>
        {
            // Once the bomb has exploded its place isn't read any more, as it may be gone by then.
            highest = Math.Max(highest, isExploded ? 0 : bomb.Place.Position.Y);
            return isExploded;
        });
        // The throw peaks at a fifth of its distance: 16 * .2 = 3.2 units, give or take .1.
        Assert.Equal(16 * .2f, highest, .1f);
        Assert.Equal((HomeAreaAccessState.Open, false, true), (GameData.HomeDesertAreaState, wall.IsActive, flowers.IsActive));
        // Wall and flowers change with the explosion, while the stones are given a little longer
        // to disappear.
        game.Run(1.2f);
        Assert.False(stones.IsActive);
        // Opening the desert moves the next way in the row on to Enabled, which isn't yet Open.
        Assert.Equal(HomeAreaAccessState.Enabled, PassagesController.Instance!.GetState(HomeAreaAccessType.Ice));
    }
}

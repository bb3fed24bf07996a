using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests.Home;

/// <summary>The ways to the other areas of the home island, which lie in a row.</summary>
public sealed class PassageTests : IDisposable
{
    static readonly (Island Island, string Area, PombyType Friend)[] ways =
        [(Island.Desert, "desert", Dweller(HomeType.Desert)), (Island.Ice, "ice", Dweller(HomeType.Ice)), (Island.Fairytale, "fairytale", Dweller(HomeType.FairyTale))];

    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    static PombyType Dweller(HomeType area) => HomeConfig.Assignments.First(house => house.Type == area).BabyType;

    static int PriceOf(Island island) => EntrancesConfig.GetEntranceLock(island, IslandZoneId.Main).Price;

    MapPlace Bridge(string area) => game.App.Resources.Get<Map>("maps/home")!.Place("bridge-" + area);

    Zindle.Home HouseOf(PombyType friend) => HomeCaretaker.Instance!.GetOwnedHouse(friend)!;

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

    void BuyOnMap()
    {
        game.Tap("Buttons/Map");
        game.RunUntil(() => game.App.Scenes.Active!.Name == nameof(Scenes.Transition));
        game.Run(3);
        foreach (var (island, _, _) in ways)
        {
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
                Assert.False(HouseOf(friend).IsSufficientToBuy);
                game.Tap("lock-" + area);
                Assert.True(GameData.IsZoneOpen(island, IslandZoneId.Main));
            }
            game.RunUntil(() => HouseOf(friend).HouseIsAccessible, atMost: 5);
            game.WaitForFreedom();
            Assert.Equal(0, HouseOf(friend).PriceTag.Diamond.Greyness);
                        var house = $"house-{HouseOf(friend).HouseNumber}";
            game.FindWay(game.InFrontOf(house));
            game.Run(1);
            game.Tap(HouseOf(friend).PriceTag.Owner);
            Assert.Equal(HouseStatus.BeingBuilt, HouseOf(friend).CurrentStatus);
        }
        Assert.Equal(0, game.Diamonds);
        game.ComeBack();
        Assert.All(ways, way => Assert.True(HouseOf(way.Friend).HouseIsAccessible));
    }

    [Fact]
    public void The_creature_is_never_taken_behind_a_closed_gate()
    {
        Settle("start", diamonds: 0);
        foreach (var house in HomeConfig.Assignments.Where(house => house.HouseNumber < 25 && !ways.Any(way => way.Friend == house.BabyType)))
            HomeRun.MoveIn(house.BabyType, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        Start();
        var before = game.Player.Position;
        HomeCaretaker.Instance!.MoveMainCharacterToBaby(ways[0].Friend);
        game.Run(1);
        Assert.Equal(HomeCaretaker.Instance!.GetBabyPomble(ways[0].Friend)!.Owner, game.Camera.CurrentFocusTarget);
        game.WaitForFreedom();
        Assert.Equal(before, game.Player.Position);

        // There are more eggs than nests.
        var eggs = HomeCaretaker.Instance!.EggsHolder.Items.Where(egg => egg.IsAlive()).Select(egg => egg.Place.Position).ToList();
        var reached = game.Reach(before);
        Assert.Distinct(eggs);
        Assert.All(eggs, egg => Assert.True(reached.Keys.Any(cell => Vector3.Distance(new(cell.X, 0, cell.Z), egg) < 4), $"Nobody gets to the egg at {egg}"));
    }
}

/*
 * Plays the watering activity by touch on a HomeRun and checks when plants grow, when the hint
 * hand plays and when the bed counts as completed. Most tests offer a bed, begin it at its first
 * plant, press the can and move the held finger over plants. The steps depend on that order,
 * because the finger has to be down before a move can water anything. The test class makes its own
 * game, which Dispose ends, and xunit creates a new instance for each case, so no growth carries
 * over.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Waters everything that is thirsty, where it stands.</summary>
public sealed class WateringTests : IDisposable
{
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    static List<ToolHoldActivityPart> PlantsOf(ToolHoldActivity bed) => bed.Owner.GetAllInChildren<ToolHoldActivityPart>();

    /// <summary>Holds the can over a plant until it blooms.</summary>
    void Water(ToolHoldActivityPart plant)
    {
        // Only moves the finger, so the caller must already hold the can and has to release it
        // afterwards. The can is aimed one unit to the right of the plant and five above it.
        game.Move(HomeRun.PointOfGround(plant.Place.Position + new Vector3(1, 5, 0)));
        game.RunUntil(() => plant.IsPartDisabled, atMost: 12);
    }

    [Theory]
    [MemberData(nameof(StationRun.Zones), MemberType = typeof(StationRun))]
    public void The_plants_bloom_in_a_minute_also_after_a_second_beginning(Island island, string zone)
    {
        var bed = game.Offer<ToolHoldActivity>(island, "water-" + zone);
        var plants = PlantsOf(bed);
        game.Begin(bed, plants[0].Owner);
        game.Press(bed.Tool!.Owner);
        Water(plants[1]);
        game.Release();
        game.Run(1);
        game.Abandon(bed);
        // The plant that has already bloomed must be waiting again too. Otherwise IsPartDisabled
        // would still be true in the second round and Water would return for it at once.
        Assert.All(plants, static plant => Assert.True(plant.IsPartWaiting));

        game.Begin(bed, plants[2].Owner);
        var can = bed.Tool.Place.Position with { Y = 0 };
        game.CheckIsSeenOnEveryScreen([(can, new(2.8f, 2.2f)), .. plants.Select(static plant => (plant.Place.Position, new Vector2(2.6f, 4.8f)))]);
        var begin = game.App.Time.Now;
        game.Press(bed.Tool.Owner);
        foreach (var plant in plants)
            Water(plant);
        // The limit of 40 on the game's clock covers all plants together, with the moves between
        // them.
        Assert.InRange(game.App.Time.Now - begin, 0, 40);
        // A finger that still holds the can there doesn't call the creature away while it is happy about its success.
        var joy = game.Player.Position;
        game.Run(3);
        Assert.InRange(Vector3.Distance(joy, game.Player.Position), 0, .5f);
        game.Release();
        game.CheckWasWon(bed);
    }

    [Fact]
    public void A_plant_grows_only_while_water_falls_on_it()
    {
        var bed = game.Offer<ToolHoldActivity>(Island.Jungle, "water-main");
        var plants = PlantsOf(bed);
        game.Begin(bed, plants[0].Owner);
        // The time of the animation on track 0 serves as the measure of growth. It has to stay at
        // 0 after the beginning, until water falls.
        var growth = plants[2].Figure.Puppet.Current(0)!;
        game.Run(1);
        Assert.Equal(0, growth.Time);

        game.Press(bed.Tool!.Owner);
        game.Move(HomeRun.PointOfGround(plants[2].Place.Position + new Vector3(1, 5, 0)));
        using (var watch = game.Watch())
        {
            game.Run(2);
            watch.Heard(nameof(ActivitySounds.WateringPlantGrowing));
        }
        game.Release();
        Assert.InRange(growth.Time, .4f, 1.2f);
        // Growth may run on briefly after the release, so its time is noted only after this pause
        // and must then stand still.
        game.Run(1.2f);
        var grown = growth.Time;
        game.Run(1);
        Assert.Equal(grown, growth.Time);
        Assert.Equal(0, plants[1].Figure.Puppet.Current(0)!.Time);

        // When the can isn't held for a while, a hand shows again how to water.
        game.Run(2.5f);
        Assert.Contains(game.App.World.FindAll<UIHint>(), static hand => hand.HintIsPlaying);

        // Hasty hands let go and take it again at once.
        game.Tap(bed.Tool.Owner);
        game.Press(bed.Tool.Owner);
        Assert.True(bed.Tool.IsToolPicked);
        game.Release();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(.8f)]
    public void Who_only_taps_the_can_soon_sees_a_hand_hold_it(float held)
    {
        var bed = game.Offer<ToolHoldActivity>(Island.Jungle, "water-main");
        game.Begin(bed, PlantsOf(bed)[0].Owner);
        var isShown = false;
        for (var taps = 0; taps < 4; taps++)
        {
            game.Press(bed.Tool!.Owner);
            game.Run(held);
            game.Release();
            game.Run(2);
            // Collected over four rounds, since the hand need not be playing at the moment of each
            // check.
            isShown |= game.App.World.FindAll<UIHint>().Exists(static hand => hand.HintIsPlaying);
        }
        Assert.True(isShown);
    }

    [Fact]
    public void Whoever_lets_go_when_the_last_flower_opens_has_won_and_needs_no_hand()
    {
        var bed = game.Offer<ToolHoldActivity>(Island.Jungle, "water-main");
        var plants = PlantsOf(bed);
        game.Begin(bed, plants[0].Owner);
        game.Press(bed.Tool!.Owner);
        Water(plants[0]);
        Water(plants[1]);
        game.Move(HomeRun.PointOfGround(plants[2].Place.Position + new Vector3(1, 5, 0)));
        var growth = plants[2].Figure.Puppet.Current(0)!;
        // Stops with less than .15 of the growth left but before the bloom, so that the release
        // comes first and the rest has to finish without the can.
        game.RunUntil(() => growth.Length - growth.Time < .15f, atMost: 12);
        game.Release();
        game.Run(1);
        Assert.True(bed.IsActivityCompleted);
        Assert.Null(game.App.World.FindFirst<UIHint>());
    }

    [Fact]
    public void Where_nothing_grows_nobody_has_to_wait()
    {
        game.Offer<ToolHoldActivity>(Island.Jungle, "water-main");
        game.Expect("nothing to water");
        // This bed has no plants among its children, so preparing it must complete it at once and
        // leave nothing that holds up the player.
        var bed = game.App.World.Create("Empty bed").Add(new ToolHoldActivity());
        bed.Initialize();
        bed.SetToWaiting();
        bed.PrepareToBegin();
        Assert.True(bed.IsActivityCompleted);
        game.WaitForFreedom();
    }
}

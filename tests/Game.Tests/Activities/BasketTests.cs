/*
 * Gives the creature a basket with HomeRun.Carry and checks that it never gets in the way of
 * playing. The main test begins each activity of the islands and lets CheckSees measure, for
 * several window shapes, how much of each toy the creature covers. The others check that the
 * basket stays on the back while a fruit is eaten and lies lower during a fight. Carry comes
 * before the scene is opened in each test.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>Plays everything on the islands with a full basket.</summary>
public sealed class BasketTests : IDisposable
{
    /// <summary>The share of a toy that the creature with its basket may hide; an ear may touch the toy's edge.</summary>
    const float MostHidden = .03f;

    readonly HomeRun game = new();
    readonly Sight sight;

    public BasketTests() => sight = new(game);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Each row is an island and the name of a station. The water stations aren't among the rows of
    /// StationRun, so their names are built from the zones: a zone "main" gives "water-main".
    /// </summary>
    public static IEnumerable<object[]> Toys =>
    [
        .. StationRun.Rows,
        .. StationRun.Zones.Select(static zone => new[] { zone[0], $"water-{zone[1]}" }),
        .. BuildingTests.Buildings,
    ];

    [Theory]
    [MemberData(nameof(Toys))]
    public void Its_carrier_hides_nothing_that_one_plays_with(Island island, string station)
    {
        HomeRun.Carry(boxes: 1, PombyType.Tiger, PombyType.CactusFluff);
        var activity = game.Offer<QuitableActivity>(island, station);
        game.Player.Place.Position = activity.Rendezvous!.Place.Position;
        // The condition itself asks the activity to begin, again at each check, until it is in
        // progress. A call that comes too early is thus simply repeated.
        game.RunUntil(() =>
        {
            activity.PrepareToBegin();
            return activity.IsActivityInProgress;
        });
        // Other activities show their toys all at once, but a building brings its parts in
        // batches. Each batch is checked while it still lies about and then put in place, because
        // only that brings the next one. The pattern ends the loop when no batch is left.
        if (activity is not DragDropActivity site)
            CheckSees([.. activity.Owner.GetAllInChildren<SkeletonView>()]);
        else
            while (site is { IsActivityInProgress: true, CurrentBatch: { } batch })
            {
                CheckSees([.. batch.Owner.GetAllInChildren<PieceView>()]);
                foreach (var part in batch.Parts)
                {
                    game.Drop(part);
                    game.RunUntil(() => part.IsPartCompleted, atMost: 1);
                }
            }
    }

    [Fact]
    public void It_stays_on_the_back_of_who_eats_a_fruit()
    {
        HomeRun.Carry(boxes: 1);
        game.Open(Islands.All[Island.Jungle].Scene);
        game.WaitForFreedom();
        game.Player.EatFruit("banana");
        // Looks six times, half a second apart, so a basket that disappears only for a part of the
        // eating is found too.
        for (var i = 0; i < 6; i++)
        {
            Assert.Equal("basket", game.Player.SkeletonAnimation.Puppet.PictureIn("bag"));
            game.Run(.5f);
        }
    }

    void CheckSees(IReadOnlyList<Drawn> things)
    {
        // A wide, a nearly square and an upright window: the view differs in each, and with it
        // what the creature covers. The 2.5 seconds let the view settle before anything is
        // measured.
        foreach (var (width, height) in ((int, int)[])[(1280, 720), (1024, 768), (720, 1280)])
        {
            game.App.Screen.Resize(width, height);
            game.Run(2.5f);
            // The shadow is left out, since only the body and what it carries can hide a toy.
            var creature = game.Player.Owner.GetAllInChildren<Drawn>().FindAll(static drawn => drawn is not ShadowView && drawn.IsVisible);
            // Things that lie nearer to the viewer than the creature are painted over it, so it can't hide them.
            foreach (var thing in things.Where(thing => thing.IsVisible && thing.Place.Position.Z > game.Player.Position.Z))
                if (sight.SharedWith(creature, thing) is var hidden and > MostHidden)
                    throw game.Failed($"In a window of {width} x {height}, {hidden:P0} of {thing.Owner.Path} is hidden");
        }
    }

    [Fact]
    public void The_basket_is_on_the_ground_as_long_as_a_fight_lasts()
    {
        HomeRun.Carry(boxes: 1);
        var fight = game.Offer<Fighting>(Island.Jungle, "rescue-main");
        var away = game.Player.Position;
        var carried = Height();
        // Five units in front of the fight is near enough for it to begin by itself.
        game.Player.Place.Position = fight.Place.Position - 5 * Vector3.UnitZ;
        game.RunUntil(() => fight.IsActivityInProgress);
        game.Run(1);
        // The slot must sink by at least a fifth of its carried height; one carried at 2 has to be
        // at 1.6 or lower.
        Assert.InRange(Height(), 0, .8f * carried);
        // Going away breaks the fight off. The basket has to return to its old height then, not
        // only after a victory.
        game.Player.Place.Position = away;
        game.RunUntil(() => fight.IsActivityWaiting);
        game.Run(1);
        Assert.Equal(carried, Height(), .1f);

        float Height() => game.Player.ItemsBag.Slots[0].Place.Position.Y;
    }
}

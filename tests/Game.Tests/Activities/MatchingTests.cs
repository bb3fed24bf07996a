using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Plays the matching activities where they stand on the islands: taps each face until the whole group laughs.</summary>
public sealed class MatchingTests : IDisposable
{
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    static List<Matchable> FacesOf(Matching group) => group.Owner.GetAllInChildren<Matchable>();

    [Theory]
    [MemberData(nameof(StationRun.Rows), MemberType = typeof(StationRun))]
    public void They_laugh_together_in_a_minute_also_after_a_second_beginning(Island island, string row)
    {
        var group = game.Offer<Matching>(island, row);
        var faces = FacesOf(group);
        Assert.Single(faces, static face => face.Correct);

        game.Begin(group, faces[0].Owner);
        game.Tap(faces.First(static face => !face.Correct).Owner);
        game.Abandon(group);
        Assert.Single(faces, static face => face.Correct);

        game.Begin(group, faces[^1].Owner);
        game.CheckIsSeenOnEveryScreen(faces.ConvertAll(static face => (face.Place.Position, new Vector2(3.4f, 5.4f))));
        var begin = game.App.Time.Now;
        foreach (var face in faces)
            game.TapUntilRight(face);
        Assert.InRange(game.App.Time.Now - begin, 0, 30);
        Assert.All(faces, static face => Assert.True(face.Complete));
        game.CheckWasWon(group);
    }

    [Theory]
    [InlineData("match-main", 2.7f)] // a crab's claws
    [InlineData("match-sub1", 2.2f)] // a camel's ears and back
    public void Also_the_ends_of_a_wide_animal_hear_taps(string row, float reach)
    {
        var group = game.Offer<Matching>(Island.Desert, row);
        var faces = FacesOf(group);
        // From afar, also the outermost end calls the creature.
        game.Tap(End(faces[0], -1));
        game.RunUntil(() => group.IsActivityInProgress);
        game.Run(1.5f);
        var clicked = 0;
        foreach (var face in faces)
            face.OnClicked.Add(_ => clicked++);
        var sad = faces.Find(static face => !face.Correct)!;
        foreach (var side in new[] { -1, 1 })
        {
            game.Tap(End(sad, side));
            game.Run(1);
        }
        Assert.Equal(2, clicked);

        Vector2 End(Matchable animal, int side) => HomeRun.PointOfGround(animal.Place.Position + new Vector3(reach * side, 1, 0));
    }

    [Fact]
    public void Whoever_is_tapped_too_often_ducks_away_and_comes_back()
    {
        var group = game.Offer<Matching>(Island.Desert, "match-main");
        var faces = FacesOf(group);
        game.Begin(group, faces[0].Owner);
        var right = faces.Find(static face => face.Correct)!;
        var seen = new List<bool>();
        right.OnClicked.Add(face => seen.Add(face.Correct));
        for (var taps = 0; taps < 4; taps++)
        {
            // The second of two hasty taps doesn't count.
            game.Tap(right.Owner);
            game.Tap(right.Owner);
            game.Run(.7f);
        }
        Assert.Equal([false, false, false, true], seen);

        game.Tap(right.Owner);
        game.RunUntil(() => right.Place.LocalScale.X < .1f, atMost: 1);
        game.Run(1);
        Assert.Equal(1, right.Place.LocalScale.X, .01f);
        game.Tap(right.Owner);
        Assert.Equal(5, seen.Count);

        game.Run(.7f);
        foreach (var face in faces)
            game.TapUntilRight(face);
        game.CheckWasWon(group);
    }

    [Theory]
    [InlineData(Island.Jungle, "match-main", -10, 0)]
    [InlineData(Island.Fairytale, "match-sub2", 0, 1)]
    public void Whoever_taps_them_from_behind_is_led_around_them(Island island, string row, float side, int tapped)
    {
        var group = game.Offer<Matching>(island, row);
        game.Player.Place.Position = group.Place.Position + new Vector3(side, 0, 5);
        game.Run(2);
        game.Begin(group, FacesOf(group)[tapped].Owner);
    }

    [Fact]
    public void In_easy_mode_whoever_laughs_goes_on_laughing()
    {
        var group = game.Offer<Matching>(Island.Jungle, "match-main");
        var faces = FacesOf(group);
        Assert.Equal(faces.Count, faces.Select(static face => face.Figure.Puppet.Current(0)!.Animation!.Name).Distinct().Count());
        game.Begin(group, faces[0].Owner);
        game.TapUntilRight(faces[0]);
        game.Tap(HomeRun.PointOfGround(faces[0].Place.Position + Vector3.UnitY));
        game.Run(.7f);
        Assert.True(faces[0].Correct);
    }

    [Theory]
    [MemberData(nameof(StationRun.Rows), MemberType = typeof(StationRun))]
    public void A_finger_meets_them_from_the_feet_to_the_forehead(Island island, string row)
    {
        var group = game.Offer<Matching>(island, row);
        game.Tap(FacesOf(group)[0].Owner);
        game.Run(6);
        foreach (var face in FacesOf(group))
            for (var height = 0f; height < 4.4f; height += .4f)
            {
                game.Press(Camera.Main!.WorldToScreen(face.Place.Position + Camera.Main.Axes.Up * height).AsVector2());
                Assert.Equal((height, face.Owner), (height, game.App.Pointer.Finger?.Target));
                game.Release();
            }
    }

    [Fact]
    public void A_monkey_is_tapped_on_its_ears_and_its_tail_too()
    {
        var group = game.Offer<Matching>(Island.Jungle, "match-monkeys");
        var faces = FacesOf(group);
        game.Begin(group, faces[0].Owner);
        var sad = faces.Find(static face => !face.Correct)!;
        var clicked = 0;
        sad.OnClicked.Add(_ => clicked++);
        foreach (var (x, height) in ((float, float)[])[(-1.9f, 2.9f), (1.9f, 2.9f), (2.1f, 1)])
        {
            game.Tap(Camera.Main!.WorldToScreen(sad.Place.Position + Vector3.UnitX * x + Camera.Main.Axes.Up * height).AsVector2());
            game.Run(1);
        }
        Assert.Equal(3, clicked);
    }

    [Fact]
    public void Animals_that_came_later_join_those_that_were_made_laugh_before()
    {
        game.Teach(Enum.GetValues<TutorialTypes>());
        var island = GameData.GetIslandData(Island.Jungle)!;
        var zone = island.GetIslandZoneData(IslandZoneId.Main);
        (island.IsGamePaused, zone.visitCount) = (true, 1);
        zone.AddActivityData(new(Island.Jungle, IslandZoneId.Main, "match-main") { completed = true, completedCount = 1 });
        game.Open(Scenes.Jungle);
        game.WaitForFreedom();
        Assert.True(game.Find("match-monkeys").Need<Matching>().IsActivityWaiting);
        Assert.Equal((true, false), (island.ActivityCompleted("Jungle_Main_match-main"), island.ActivityCompleted("Jungle_Main_match-monkeys")));
    }
}

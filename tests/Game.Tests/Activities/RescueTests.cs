/*
 * Plays the rescue of an egg from raccoons as a player would, with taps, walks and game time that
 * a HomeRun steps forward. Most tests visit an island at a place given relative to the rescue,
 * drive the raccoons off and wait until the egg is among the carried eggs. Fight and Raccoons
 * search the scene at each use, so they also hold after the island has been opened again. What is
 * carried or written is read from the static GameData, and records that shall shape a visit are
 * set before it.
 */
using System.Numerics;
using Zindle;
using static Zindle.Enemy;

namespace Zindlewood.Game.Tests;

/// <summary>An egg that raccoons hold, on the real islands.</summary>
public sealed class RescueTests : IDisposable
{
    /// <summary>
    /// Names the rescue in the scene and is also the last part of the key of its saved record.
    /// </summary>
    const string Rescue = "rescue-main";
    const PombyType CagedEgg = PombyType.Zebra;

    /// <summary>A place as seen from the egg: outside of the fight's area, but near enough to throw balls at the raccoons.</summary>
    static readonly Vector3 Outside = new(-2, 0, -15);

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no case sees the game of
    /// another.
    /// </summary>
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    EggBailout Fight => game.Find(Rescue).Need<EggBailout>();
    List<Enemy> Raccoons => game.Find(Rescue).GetAllInChildren<Enemy>();
    static List<PortableItemData_Bomb> Carried => GameData.GetCarryingItemsData().bombs;
    static bool HasEgg => GameData.GetCarryingEggData(CagedEgg) is not null;

    /// <summary>
    /// The key is built from island, zone and name. The record must exist already, since a missing
    /// one isn't checked for.
    /// </summary>
    static bool IsWritten => GameData.GetIslandData(Island.Jungle)!.GetIslandZoneData(IslandZoneId.Main).TryGetActivityData($"Jungle_Main_{Rescue}")!.completed;

    /// <summary>Taps a little beside the raccoon until a ball has hit it.</summary>
    void DriveOff(Enemy raccoon)
    {
        for (var tries = 0; !raccoon.IsDefeated; tries++)
        {
            // Allows six taps: the check fails at the start of a seventh round, when tries is 6.
            Assert.True(tries < 6, "The balls never meet");
            // Waits out a throw or a shove that is still going on, so that each tap meets a
            // creature that can act on it.
            game.RunUntil(() => game.Player.CurrentState == Character.CharacterState.STATE_IDLE);
            // The point is worked out anew for each tap because the raccoon walks about.
            game.Tap(game.PointOn(raccoon.Owner) + new Vector2(45, 0));
            game.Run(1.5f);
        }
    }

    [Theory]
    [InlineData(Island.Jungle, 1)]
    [InlineData(Island.Fairytale, 3)]
    public void A_ball_for_each_raccoon_and_the_egg_comes_along(Island island, int raccoons)
    {
        game.Visit(island, Rescue, Outside);
        Assert.Equal(raccoons, Raccoons.Count);
        var egg = Fight.Egg;
        // The list is taken once, before the first ball. With three raccoons, the check below
        // shows that neither one nor two defeats complete the rescue.
        foreach (var raccoon in Raccoons)
        {
            Assert.False(Fight.IsActivityCompleted);
            DriveOff(raccoon);
        }
        game.RunUntil(() => Fight.IsActivityCompleted);
        // Asks for the egg's own skin instead of CagedEgg, because this test also runs on another
        // island.
        Assert.NotNull(GameData.GetCarryingEggData(egg.Skin));
        game.WaitForFreedom();
        Assert.Equal("Slot", egg.Owner.Parent!.Name);
        Assert.Equal("1", UIDiamondBar.Instance!.Text.Text);
    }

    [Fact]
    public void An_egg_that_finds_the_basket_full_vanishes_in_it_and_not_before_its_carrier()
    {
        // Three eggs fill the basket, so the rescued one finds no slot.
        HomeRun.Carry(0, PombyType.Tiger, PombyType.CactusFluff, PombyType.PinkyHeart);
        game.Visit(Island.Jungle, Rescue, Outside);
        var egg = Fight.Egg;
        var last = egg.Place.Position;
        DriveOff(Raccoons[0]);
        // The condition also serves as a probe: each time it is asked, it notes where the egg was
        // last seen. IsAlive comes first, as the egg may be gone by then.
        game.RunUntil(() =>
        {
            if (egg.IsAlive() && egg.Owner.Need<SkeletonView>().IsVisible)
                last = egg.Place.Position;
            return game.IsFree && HasEgg;
        });
        // An egg that vanished on the ground would give a difference near 0; the basket is 3 to 7
        // above the creature's feet.
        Assert.InRange(last.Y - game.Player.Position.Y, 3, 7);
        // The egg counts as carried although it isn't shown: 3 + 1 = 4.
        Assert.Equal(4, GameData.GetCarryingItemsData().TotalItems);
    }

    [Fact]
    public void A_hand_taps_aloud_on_the_raccoon_and_the_basket_for_the_egg_comes_among_sparkles()
    {
        game.Visit(Island.Jungle, Rescue, Outside);
        var raccoon = Raccoons.Single();
        using var watch = game.Watch();
        game.Walk(Fight.Place.Position + new Vector3(0, 0, -8), near: 1);
        game.RunUntil(() => game.IsThere("UIHint/finger/figure"), what: "a hand that shows what to tap");
        game.Run(1);
        watch.Heard(nameof(ActionSounds.TutorialFingerTap));
        var tip = game.PointOn(game.Find("UIHint/finger"));
        // The Y of the screen grows upwards here, so the point 2 above the raccoon's feet is the
        // lower bound and the point 4 above them the upper one.
        Assert.InRange(tip.Y, HeightOn(raccoon, 2), HeightOn(raccoon, 4));

        // A raccoon can't shove a creature that is already throwing.
        game.RunUntil(() => raccoon.State == EnemyState.ATTACKING && game.Player.CurrentState == Character.CharacterState.STATE_IDLE);
        game.Run(.25f);
        game.Tap(raccoon.Owner);
        game.RunUntil(() => raccoon.IsDefeated, atMost: 1.5f);
        game.RunUntil(() => HasEgg);
        game.WaitForFreedom();
        watch.Saw("Character/particles/effects/sparkle", atLeast: .5f, size: 30);

        static float HeightOn(Enemy raccoon, float up) => HomeRun.PointOfGround(raccoon.Position + new Vector3(0, up, 0)).Y;
    }

    [Fact]
    public void A_raccoon_shoves_whoever_comes_near_and_calms_down_when_it_leaves()
    {
        game.Visit(Island.Jungle, Rescue, Outside);
        var raccoon = Raccoons.Single();
        game.Walk(Fight.Place.Position + new Vector3(0, 0, -8), near: 1);
        game.RunUntil(() => Fight.IsActivityInProgress && raccoon.State == EnemyState.SPOTTED_CHAR);
        game.RunUntil(() => game.Player.CurrentState == Character.CharacterState.STATE_PUSHED);
        game.RunUntil(() => game.IsThere("UIHint/finger/figure"), what: "a hand that shows what to tap");
        game.RunUntil(() => game.Player.CurrentState == Character.CharacterState.STATE_IDLE);
        // Outside is 15 before the cage, and the fight began about 8 before it, so this walk leads
        // out of the fight. It then waits again instead of counting as lost.
        game.Walk(Fight.Place.Position + Outside, near: .5f);
        Assert.True(Fight.IsActivityWaiting);
        game.RunUntil(() => raccoon.State == EnemyState.PATROLLING);
        game.WaitForFreedom();
        // Shows that a fight that was broken off can still be won.
        DriveOff(raccoon);
        game.RunUntil(() => HasEgg);
    }

    [Theory]
    [InlineData(Island.Jungle)]
    [InlineData(Island.Fairytale)]
    public void From_behind_the_flags_one_sees_the_raccoons_too(Island island)
    {
        game.Visit(island, Rescue, Outside);
        game.Player.Place.Position = Fight.Place.Position + new Vector3(0, 0, 15);
        game.Run(1);
        // Twenty looks, .4 seconds apart, cover 8 seconds, in which the raccoons walk to different
        // places.
        for (var looks = 0; looks < 20; looks++)
        {
            game.Run(.4f);
            Assert.All(Raccoons.Select(static raccoon => raccoon.Position).Append(game.Player.Position), place => Assert.True(game.Camera.PointVisibleToCamera(place), $"{place:0} is out of sight"));
        }
    }

    [Fact]
    public void A_tap_on_the_cage_leads_before_it_where_raccoons_leave_one_in_peace()
    {
        game.Visit(Island.Jungle, Rescue, Outside);
        var raccoon = Raccoons.Single().Owner;
        // With the raccoon away, nothing can shove the creature, so the place where it stops is
        // due to the tap alone.
        raccoon.SetActive(false);
        var egg = Fight.Egg.Owner;
        game.Tap(egg);
        game.RunUntil(() => game.Player.CurrentState == Character.CharacterState.STATE_IDLE);
        var place = game.Player.Position;
        Assert.InRange(egg.Place.Position.Z - place.Z, 9, 11);

        raccoon.SetActive(true);
        game.Run(6);
        // The places must be exactly equal: one shove within the 6 seconds would move the
        // creature.
        Assert.Equal(place, game.Player.Position);
    }

    [Fact]
    public void Whoever_goes_on_tapping_the_cage_is_shown_the_raccoon_and_then_meets_it()
    {
        game.Visit(Island.Jungle, Rescue, Outside);
        game.Tap(Fight.Egg.Owner);
        game.RunUntil(() => game.IsThere("UIHint/finger/figure"), atMost: 4, "a hand that shows what to tap");

        var raccoon = Raccoons.Single();
        // A raccoon in front of the cage could catch the tap that is meant for the egg.
        game.RunUntil(() => MathF.Abs(raccoon.Position.X - Fight.Place.Position.X) > 5, what: "the raccoon to stand beside the cage");
        game.Tap(Fight.Egg.Owner);
        game.RunUntil(() => raccoon.State == EnemyState.SPOTTED_CHAR, atMost: 2);
    }

    [Fact]
    public void However_often_it_is_shoved_the_creature_stays_ashore()
    {
        game.Visit(Island.Jungle, "fruit-main-1", new(0, 0, -2));
        // An activity into which it is shoved would begin.
        foreach (var activity in game.App.World.FindAll<Activity>())
            activity.Disable();
        var map = game.App.Resources.Get<Map>("maps/jungle")!;
        for (var push = 0; push < 40; push++)
        {
            // Each push turns by .7 radians, so forty of them go round a little more than four
            // times in ever new directions. The creature isn't put back in between, so the pushes
            // add up.
            var (sin, cos) = MathF.SinCos(push * .7f);
            game.Player.GetPushed(new(sin, 0, cos), 7);
            game.RunUntil(() => game.Player.CurrentState == Character.CharacterState.STATE_IDLE, atMost: 3);
            Assert.False(map.IsSea(game.Player.Position), $"It stands in the sea at {game.Player.Position:0.0}");
        }
    }

    [Fact]
    public void A_rescue_gives_one_egg_whenever_the_game_is_killed()
    {
        game.Visit(Island.Jungle, Rescue, Outside);
        var kills = 0;
        while (!IsWritten)
        {
            DriveOff(Raccoons.Single());
            // Each time, the game is killed a little later after the raccoon was driven off.
            for (var seconds = ++kills * .9f; seconds > 0 && !IsWritten; seconds -= .1f)
                game.Run(.1f);
            // Egg and record must change together: the record alone would lose the egg, the egg
            // alone would allow a second rescue.
            Assert.Equal(IsWritten, HasEgg);
            game.Kill();
            game.Return(Island.Jungle);
            Assert.Equal(!IsWritten, game.IsThere(Rescue));
        }
        // More than two rounds means that at least two kills came before the rescue was written.
        Assert.True(kills > 2 && HasEgg);
        Assert.Single(GameData.GetAllCarryingEggData());
    }

    [Fact]
    public void An_egg_that_was_found_already_is_in_no_cage()
    {
        HomeRun.Carry(0, CagedEgg);
        game.Visit(Island.Jungle, Rescue, Outside);
        Assert.False(game.IsThere(Rescue));
    }

    [Fact]
    public void On_later_visits_the_raccoons_come_back_without_an_egg()
    {
        HomeRun.Carry(0, CagedEgg);
        // Together with the egg carried already, an earlier visit on record makes this a later
        // one, where the raid stands instead of the rescue.
        GameData.GetIslandData(Island.Jungle)!.GetIslandZoneData(IslandZoneId.Main).visitCount = 1;
        GameData.SaveIsland(Island.Jungle);
        game.Visit(Island.Jungle, Rescue, Outside);
        var raid = game.Find("raid-main").Need<Fighting>();
        DriveOff(raid.GetInChildren<Enemy>()!);
        game.RunUntil(() => raid.IsActivityCompleted && game.Diamonds == 1);
        game.WaitForFreedom();
    }

    [Fact]
    public void A_caged_egg_may_also_wait_for_a_tap_from_near()
    {
        game.Visit(Island.Jungle, "start", Vector3.Zero);
        var egg = game.App.World.Spawn(new IslandEggTemplate()).Need<IslandEgg>();
        // Gives taps something to hit, from the ground up to a height of 4.
        egg.Owner.Add(new CapsuleCollider { Radius = 1, Height = 4, Centre = new(0, 2, 0) });
        egg.Skin = $"{CagedEgg}";
        egg.Place.Position = game.Player.Position + new Vector3(12, 0, 0);
        var taps = 0;
        egg.WaitForUserClick(() => taps++);
        game.Tap(egg.Owner);
        // From 12 away the first tap only makes the creature walk; the callback waits for the
        // second one.
        Assert.Equal((0, IslandEggState.WaitingForClick), (taps, egg.CurrentState));
        game.RunUntil(() => game.Player.CurrentState == Character.CharacterState.STATE_IDLE);
        game.Tap(egg.Owner);
        game.RunUntil(() => HasEgg);
        Assert.Equal(1, taps);
    }

    [Theory]
    [InlineData(HomeAreaAccessState.Enabled, 1)]
    [InlineData(HomeAreaAccessState.Open, 0)]
    public void Where_keys_count_the_raccoon_loses_a_bomb_for_a_way_that_is_closed_and_then_the_egg_comes_along(HomeAreaAccessState way, int bombs)
    {
        Config.NO_KEYS_TEST = false;
        game.Visit(Island.Jungle, Rescue, Outside);
        // Has to be set before the raccoon is beaten, since it decides about the bomb: one for
        // Enabled, none for Open.
        GameData.HomeDesertAreaState = way;
        DriveOff(Raccoons.Single());
        // For an open way this holds at once, as nothing is carried yet; for a closed one it waits
        // for the bomb, which must come before the egg.
        game.RunUntil(() => Carried.Count == bombs, atMost: 15);
        Assert.False(HasEgg);
        game.RunUntil(() => HasEgg, atMost: 15);
        game.WaitForFreedom();
        Assert.Equal(Enumerable.Repeat(Island.Jungle, bombs), Carried.Select(bomb => bomb.originIsland));
        // One slot for each bomb and one for the egg, with a single item in each.
        Assert.All(game.Player.ItemsBag.Slots.Take(bombs + 1), static slot => Assert.Single(slot.GetAllInChildren<PortableItem>()));
    }
}

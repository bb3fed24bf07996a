/*
 * Plays the tutorial and the first visit of home the way a player would, with taps, drags and
 * waiting, and checks where the creature, the egg, the diamonds and the scene end up. TutorialRun
 * does the driving: PlayTo plays on until a step of the given type is current and returns it,
 * PlayStep finishes the current one, and RunUntil lets frames pass until a condition holds. Most
 * tests begin with StartNewGame or open a scene directly, and then act within one step. A tap on
 * the ground needs a screen point, which PointOfGround works out from a place in the world. Some
 * tests kill the game and open it again to see what was saved.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>The first four minutes of a new player, up to the sea map.</summary>
public sealed class TutorialTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance of the class for each test, so each has a game of
    /// its own, which Dispose ends.
    /// </summary>
    readonly TutorialRun game = new();

    public void Dispose() => game.Dispose();

    string Scene => game.App.Scenes.Active!.Name;

    static bool HasEgg => GameData.GetCarryingItemsData().GetEggData(nameof(PombyType.Tiger)) is not null;

    /// <summary>
    /// Goes the player's way through the intro instead of opening the tutorial directly, and
    /// returns only once a first step exists, so callers can use Step at once.
    /// </summary>
    void StartNewGame()
    {
        game.Open(Scenes.Intro);
        game.Tap("Play");
        game.RunUntil(() => game.Step is not null);
    }

    [Fact]
    public void A_child_plays_from_the_film_to_the_sea_map()
    {
        StartNewGame();
        game.PlayTo<TutorialToolHold>();
        using (var watch = game.Watch())
        {
            game.PlayStep();
            watch.Saw("Top/Bar", atLeast: 2, size: 60);
        }
        var ship = game.PlayTo<TutorialShip>();
        // The four diamonds have been earned by the time the ship step begins.
        Assert.Equal(4, GameData.GetWalletData().diamondCount);
        using (var watch = game.Watch())
        {
            game.Run(.5f);
            watch.Heard("ShipArrives", atLeast: .6f);
        }
        game.Run(2.5f);
        game.Tap(HomeRun.PointOfGround(ship.ActiveArea.Position));
        game.RunUntil(static () => LoadingCanvas.Instance!.IsOverlayPresent, atMost: 15);
        game.Run(.7f);
        // Looked at while the loading overlay is there: the creature has to be in the middle part
        // of the picture, between .3 and .7 of its width.
        Assert.InRange(Camera.Main!.WorldToViewport(game.Creature.Position).X, .3f, .7f);
        game.RunUntil(() => Scene == nameof(Scenes.Home));
        Assert.True(HasEgg);
        game.PlayFirstVisit();
        game.RunUntil(() => Scene == nameof(Scenes.Transition), atMost: 40);
    }

    [Fact]
    public void The_ship_comes_home_also_when_the_game_falters()
    {
        game.Open(Scenes.Tutorial);
        var ship = game.PlayTo<TutorialShip>();
        game.Run(3);
        game.Tap(HomeRun.PointOfGround(ship.ActiveArea.Position));
        var wayHome = game.Find("ship-gone").Place.Position;
        game.RunUntil(() => wayHome.X - game.Creature.Position.X < 8, atMost: 15);
        // With less than 8 units to go, one frame of the greatest length carries the ship far in a
        // single step. The scene must still change, so arriving may not depend on a frame that
        // falls close to the spot.
        game.App.Frame(Clock.LongestFrame);
        game.RunUntil(() => Scene == nameof(Scenes.Home));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_first_visit_of_home_goes_on_where_the_game_was_closed(int killedAfter)
    {
        game.Open(Scenes.Home);
        game.PlayFirstVisit(killedAfter);
        game.RunUntil(() => Scene == nameof(Scenes.Transition), atMost: 40);
    }

    /// <summary>Its countdown may end while it still flies to its nest.</summary>
    [Theory]
    [InlineData(1.5f)]
    [InlineData(5)]
    public void The_first_egg_shines_when_it_asks_for_taps(float secondsToReady)
    {
        game.Open(Scenes.Home);
        game.RunUntil(static () => HomeRun.StageOf(PombyType.Tiger) == ResidentStatus.HATCHING, atMost: 20);
        game.Run(secondsToReady);
        HomeRun.EggOf(PombyType.Tiger)!.WaitForHatch();
        // The finger is the request for taps, so the glow is checked only once it is there.
        game.RunUntil(() => game.IsThere("UIHint/finger/figure"), atMost: 15);
        Assert.Equal("bright", game.Find("Egg_Tiger").Need<SkeletonView>().Puppet.PictureIn("glow"));
    }

    [Fact]
    public void Wrong_taps_break_nothing()
    {
        StartNewGame();
        // Each step gets up to 40 random taps, 0.15 seconds apart, and the inner loop stops as
        // soon as one of them finishes it. A step that is still there afterwards must be playable
        // in the usual way. The ship is left out, as it ends the tutorial.
        while (game.Step is { } step and not TutorialShip)
        {
            // Everywhere but on the button that skips it all.
            for (var i = 0; i < 40 && game.Step == step; i++)
            {
                game.Tap(new Vector2(game.App.Random.Range(0, 1100), game.App.Random.Range(0, 720)));
                game.Run(.15f);
            }
            if (game.Step == step)
                game.PlayStep();
        }
        game.PlayStep();
        game.RunUntil(() => Scene == nameof(Scenes.Home));
        Assert.True(HasEgg);
    }

    [Fact]
    public void Somebody_who_taps_a_raccoon_all_the_time_hits_it()
    {
        StartNewGame();
        var raccoon = game.PlayTo<TutorialEggBailout>().Enemy;
        game.Run(2);
        for (var taps = 0; taps < 50 && raccoon.IsAlive() && raccoon.State != TutorialEnemy.EnemyState.TAKE_DAMAGE; taps++)
        {
            // The remainder makes the taps wander one unit to the left, onto the middle and one to
            // the right, again and again, as a hasty finger would.
            game.Tap(HomeRun.PointOfGround(raccoon.GetPosition() + new Vector3(taps % 3 - 1, 1, 0)));
            game.Run(.15f);
        }
        Assert.Equal(TutorialEnemy.EnemyState.TAKE_DAMAGE, raccoon.State);

        // It runs off, and leaves no shadow behind.
        var shadow = raccoon.Get<ShadowView>()!;
        // The wait is the check: it ends only when the shadow has become fully transparent.
        game.RunUntil(() => shadow.Tint.A == 0);
    }

    [Fact]
    public void A_tap_on_the_first_cage_leads_before_it_past_the_raccoon()
    {
        StartNewGame();
        var rescue = game.PlayTo<TutorialEggBailout>();
        game.Run(2);
        game.Tap(rescue.BailoutEgg.Front);
        game.Run(4);
        Assert.Equal(TutorialCharacter.State.IDLE, game.Creature.CurrentState);
        // A smaller Z is nearer to the viewer, so the creature stands in front of the ring and not
        // in it. The step has therefore not begun and the egg is still locked up, but the step can
        // be played as usual.
        Assert.True(game.Creature.Position.Z < rescue.ActiveArea.Position.Z - rescue.ActiveArea.Radius);
        Assert.Equal(TutorialEggBailoutEgg.State.JAILED, rescue.BailoutEgg.CurrentState);
        game.PlayStep();
        Assert.True(HasEgg);
    }

    [Theory]
    [InlineData("shell")]
    [InlineData("flower")]
    public void What_lies_and_grows_about_moves_under_a_finger(string name)
    {
        StartNewGame();
        game.PlayTo<TutorialHatching>();
        game.Run(1);
        var thing = game.Find("Scenery").Children.First(thing => thing.Name == name);
        var (size, angle) = (thing.Children[0].Place.LocalScale, thing.Children[0].Place.LocalAngle);
        game.Tap(thing);
        game.Run(.1f);
        // The pairs differ as soon as either size or angle has changed, so it does not matter
        // which of the two a thing moves by.
        Assert.NotEqual((size, angle), (thing.Children[0].Place.LocalScale, thing.Children[0].Place.LocalAngle));
    }

    [Fact]
    public void The_hand_that_shows_how_to_water_goes_on_when_the_plant_is_tapped()
    {
        StartNewGame();
        var watering = game.PlayTo<TutorialToolHold>();
        game.Run(1.5f);
        game.Tap(HomeRun.PointOfGround(watering.ActiveArea.Position));
        game.RunUntil(() => game.LookForHand() is { Drags: true }, atMost: 15);
        // Lets the hand get away from where its drag begins. If the tap made it start over, it
        // would jump back by more than the 50 allowed below.
        game.Run(1.5f);
        var hand = game.LookForHand()!.Value.At;
        game.Tap(watering.Part.Owner);
        Assert.InRange(Vector2.Distance(hand, game.LookForHand()!.Value.At), 0, 50);
    }

    /// <summary>The height is where the finger goes down, in units above the creature's feet; below 0 it is the ground in front of them.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(.8f)]
    [InlineData(2.2f)]
    public void The_first_creature_follows_a_finger_that_has_rested(float height)
    {
        StartNewGame();
        game.PlayTo<TutorialToolHold>();
        game.Run(3);
        var start = game.Creature.Position;
        game.Press(HomeRun.PointOfGround(start + Camera.Main!.Axes.Up * height));
        game.Run(1.5f);
        Assert.Equal(TutorialCharacter.State.IDLE, game.Creature.CurrentState);
        // Pressed on its body, the creature must not move at all. For the point on the ground in
        // front of it, only the idle state is asked for.
        if (height > 0)
            Assert.Equal(start, game.Creature.Position);
        // The finger goes 6 units to the right and 3 towards the viewer within a second; a second
        // later the creature has to be within half a unit of the finger's X.
        game.Move(HomeRun.PointOfGround(start + new Vector3(6, 0, -3)), seconds: 1);
        game.Run(1);
        Assert.Equal(start.X + 6, game.Creature.Position.X, tolerance: .5f);
        game.Release();
    }

    /// <summary>The height is where the bottle is tapped, from 0 at its foot to 1 at its tip.</summary>
    [Theory]
    [InlineData(.08f)]
    [InlineData(.3f)]
    [InlineData(.92f)]
    public void The_first_bottle_answers_wherever_it_is_tapped(float height)
    {
        StartNewGame();
        var hatching = game.PlayTo<TutorialHatching>();
        var bottle = game.BringBottle(hatching);
        // The position of the bottle is the middle of its picture, so half is taken off the
        // height: .08 taps .42 of the picture's height below the middle, and .92 as far above it.
        game.Tap(HomeRun.PointOfGround(bottle.Place.Position + Camera.Main!.Axes.Up * (height - .5f) * bottle.Owner.Need<SpriteView>().Size.Y));
        game.RunUntil(() => hatching.Baby.State == TutorialBabyState.FEEDING, atMost: 2);
    }

    public static TheoryData<int> Steps => [.. Enumerable.Range(0, 10)];

    [Theory]
    [MemberData(nameof(Steps))]
    public void Whoever_skips_the_rest_comes_home_with_the_egg(int played)
    {
        StartNewGame();
        for (var i = 0; i < played; i++)
            game.PlayStep();
        var skip = game.Find("Skip");
        // While dressing up there is no button to skip with, so its absence is all there is to
        // check for that number of steps.
        if (game.Step is TutorialDressup)
        {
            Assert.False(skip.IsActive);
            return;
        }
        // A tap before the curtain counts as open skips nothing, so the button is used only
        // afterwards.
        game.RunUntil(static () => LoadingCanvas.IsOpen);
        game.Run(1.2f);
        var diamonds = GameData.GetWalletData().diamondCount;
        game.Tap(skip);
        game.RunUntil(() => Scene == nameof(Scenes.Home));
        Assert.True(HasEgg);
        // Skipping may add diamonds but must not take away any that were already earned.
        Assert.True(GameData.GetWalletData().diamondCount >= diamonds);
    }

    [Fact]
    public void A_tap_on_the_opening_curtain_skips_nothing()
    {
        StartNewGame();
        // The hole is already wide, but the curtain does not yet count as open. That is the moment
        // in which a tap could reach the button too early.
        game.RunUntil(static () => LoadingCanvas.Instance!.Curtain.HoleWidth > 1100);
        Assert.False(LoadingCanvas.IsOpen);
        game.Tap("Skip");
        game.Run(4);
        Assert.Equal(nameof(Scenes.Tutorial), Scene);
    }

    [Fact]
    public void Closed_before_the_ship_is_boarded_it_begins_anew_and_later_the_game_opens_at_home()
    {
        // Closed after one to ten steps, the tutorial begins with its intro again, while the
        // diamonds survive. The last round then plays up to the ship and stays there, since the
        // code after the loop takes the current step for the ship.
        for (var played = 1; played < 11; played++)
        {
            StartNewGame();
            Assert.IsType<TutorialIntro>(game.Step);
            for (var i = 0; i < played; i++)
                game.PlayStep();
            game.Run(.7f);
            var diamonds = GameData.GetWalletData().diamondCount;
            game.Kill();
            Assert.Equal(diamonds, GameData.GetWalletData().diamondCount);
            if (played == 10)
            {
                StartNewGame();
                game.PlayTo<TutorialShip>();
            }
        }
        var ship = (TutorialShip)game.Step!;
        game.Run(1.5f);
        game.Tap(HomeRun.PointOfGround(ship.ActiveArea.Position));
        game.RunUntil(() => GameData.IsTutorialCompleted);
        // Killed as soon as the tutorial counts as completed, before home is reached. The egg must
        // be saved by then, and Play must lead home instead of into the tutorial.
        game.Kill();
        Assert.True(HasEgg);
        game.Open(Scenes.Intro);
        game.Tap("Play");
        game.RunUntil(() => Scene == nameof(Scenes.Home));
    }

    [Fact]
    public void The_other_ending_leads_over_rocks_and_past_a_ruin_to_the_dock()
    {
        // Puts another list of steps under the name of the tutorial, which has to happen before
        // the scene is opened.
        game.App.Scenes.Add(nameof(Scenes.Tutorial), static () => new TutorialScene(static (_, character) =>
        [
            new TutorialEggBailoutTemplate { Character = character },
            new TutorialRewardingTemplate { Number = 4, Action = "13_FourthDiamond", Look = "look-raccoon" },
            new TutorialRocksTemplate(),
            new TutorialUpgradingTemplate(),
            new TutorialDockTemplate(),
        ]));
        game.Open(Scenes.Tutorial);
        // This list has no intro that would bring the creature in, so it is set up, placed and
        // shown by hand before the first step is played.
        game.Creature.Initialize();
        game.Creature.Place.Position = game.App.Resources.Get<Map>("maps/tutorial")!.Point("after-3");
        game.Creature.Appear();
        var diamond = game.PlayTo<TutorialRewarding>().Reward.Place;
        var spot = diamond.Position.X;
        game.RunUntil(() => diamond.Position.X != spot);
        Assert.Equal(0, diamond.Position.Y, .1f);
        var heap = game.PlayTo<TutorialRocks>();
        game.Tap(HomeRun.PointOfGround(heap.ActiveArea.Position));
        game.RunUntil(() => heap.State == TutorialActivity.TutorialActivityState.IN_PROGRESS);
        // Taps the heap quickly until the step is over, and gives up after 30, so that a heap
        // which never gives way fails the check below instead of hanging.
        for (var hastyTaps = 0; hastyTaps < 30 && game.Step == heap; hastyTaps++)
        {
            game.Tap(heap.Rocks.Owner);
            game.Run(.15f);
        }
        Assert.NotEqual<object?>(heap, game.Step);
        var site = game.PlayTo<TutorialUpgrading>();
        // Brings the balance to exactly 4, whatever was collected before; with 1 diamond it adds
        // 3. The 0 further down then shows that building the house took all four.
        Wallet.Instance!.AddDiamonds(4 - Wallet.Instance.DiamondBalance);
        game.PlayTo<TutorialDock>();
        Assert.Equal(0, Wallet.Instance.DiamondBalance);
        Assert.True(site.House.HouseRenderer.IsActive);
        game.PlayStep();
        game.RunUntil(() => Scene == nameof(Scenes.Home));
        Assert.True(HasEgg);
    }

    [Fact]
    public void Behind_everything_that_stands_there_the_creature_is_seen()
    {
        const float SecondsToSettle = 2, MostHidden = .33f;
        game.Open(Scenes.Tutorial);
        game.PlayTo<TutorialDressup>();
        game.Run(SecondsToSettle);
        var sight = new Sight(game);
        // The camera stays with the lesson, so only things in its sight can be checked.
        var near = game.App.World.FindAll<SeeThrough>().Where(static thing => Camera.Main!.Sees(thing.Place.Position));
        // The list is made before the creature is moved. Otherwise the query would ask what the
        // camera sees again and again while the test goes on. One thing of each name is enough.
        foreach (var thing in near.DistinctBy(static thing => thing.Owner.Name).ToList())
        {
            // A larger Z is farther from the viewer, so this puts the creature 2.5 units behind
            // the thing. It gets two seconds to settle before the hidden share is measured, which
            // must stay below a third.
            game.Creature.Place.Position = thing.Place.Position + new Vector3(0, 0, 2.5f);
            game.Run(SecondsToSettle);
            var (hidden, by) = sight.HiddenOf(game.Creature.Owner.Need<SkeletonView>());
            Assert.True(hidden < MostHidden, $"Behind {thing}, {hidden:P0} of the creature is hidden by {by}");
        }
    }

    [Fact]
    public void From_behind_plants_and_palms_the_creature_finds_to_a_ring_that_is_tapped()
    {
        game.Open(Scenes.Tutorial);
        Follow(game.PlayTo<TutorialToolHold>().ActiveArea, new(28, 0, 5), new(27, 0, 9));
        Follow(game.PlayTo<TutorialDressup>().ActiveArea, new(45.2f, 0, 7), new(45.2f, 0, 9.8f));

        // For each place, sets the creature down there, taps the ring and gives it 6 seconds to
        // come within the ring's radius. The places lie behind scenery, so a creature that gets
        // stuck there is named by its starting point in the message.
        void Follow(TutorialActiveArea ring, params ReadOnlySpan<Vector3> places)
        {
            foreach (var place in places)
            {
                game.Run(1.5f);
                game.Creature.Place.Position = place;
                game.Tap(HomeRun.PointOfGround(ring.Position));
                game.RunUntil(() => Vector3.Distance(game.Creature.Position, ring.Position) < ring.Radius, atMost: 6, $"the creature to come from {place}");
                // Sends the creature away again before it stops in the ring, which would begin the step.
                game.Creature.GoTo(place);
            }
        }
    }
}

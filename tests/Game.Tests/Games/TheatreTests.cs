/*
 * Plays the theatre game, in which actors cross a stage and the right ones have to be tapped, and
 * checks its hints, hearts, prizes, curtains and layout. Begin opens a play through PlayTests, for
 * a spot or, with null, the first play with its tutorial. InSight picks an actor whom a finger
 * could reach at this moment, and the tests tap him or wait for him. Play goes on to the win and
 * out of the scene, while LoseHearts goes the other way, up to the offer to buy the hearts back.
 * Time passes only through the calls on the game, so a test decides itself how long it waits
 * between a tap and a check.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>A child watches a play: it taps what lies on the table as soon as it sees it.</summary>
public sealed class TheatreTests : IDisposable
{
    readonly HomeRun game = new();

    /// <summary>
    /// The 20 diamonds are what the tests on buying hearts count from: one payment leaves 19.
    /// </summary>
    public TheatreTests() => game.Settle(1, diamonds: 20);

    public void Dispose() => game.Dispose();

    void Begin(NonIslandActivityType? spot) => PlayTests.Begin(game, spot);

    /// <summary>
    /// Gives null when nobody fits. An actor fits when he is less than 5 from the middle and
    /// nothing on a canvas lies over his point, since a tap there would go to the canvas. A wrong
    /// actor must also hold a thing; a right one is taken without that check.
    /// </summary>
    SpotEnemy? InSight(bool isWanted) => game.App.World.FindAll<SpotEnemy>().FirstOrDefault(actor =>
        actor.IsCorrectEnemy == isWanted && (isWanted || actor.Item is not null) && MathF.Abs(actor.X) < 5 && game.App.Canvases.FindAt(game.PointOn(actor.Owner)) is null);

    /// <summary>Wins the play and leaves.</summary>
    void Play()
    {
        PlayTests.Play(game, Child.Seven, 1, () => game.IsThere("PopupWin"));
        game.Run(1);
        game.Tap("Go on");
        game.RunUntil(() => game.App.Scenes.Active?.Name != nameof(Scenes.SpotCorrect), atMost: 10);
    }

    /// <summary>
    /// Five wrong taps are more than the three hearts of a normal play would bear. The mode must
    /// still be Tutorial after them, and the tutorial counts as completed only after the win.
    /// </summary>
    [Fact]
    public void The_first_play_of_all_costs_no_hearts()
    {
        Begin(null);
        for (var taps = 0; taps < 5; taps++)
        {
            game.RunUntil(() => InSight(isWanted: false) is not null, atMost: 15);
            game.Tap(InSight(isWanted: false)!.Owner);
            game.Run(1);
        }
        Assert.Equal(MinigameBase.MinigameMode.Tutorial, MinigameBase.Instance!.Mode);
        Play();
        Assert.True(TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.SpotCorrect));
    }

    /// <summary>
    /// Looks 300 times, a tenth of a second apart, at what the hand is on. Moments without an actor
    /// are skipped, so the set of seen actors is needed at the end: without it, a hand that doesn't
    /// come at all would pass.
    /// </summary>
    [Fact]
    public void In_the_first_play_a_hand_lies_on_somebody_who_can_be_seen_and_tapped()
    {
        Begin(null);
        var seen = new HashSet<Component>();
        for (var i = 0; i < 300; i++)
        {
            game.Run(.1f);
            if (MinigameBase.Instance!.Shown is not SpotEnemy actor)
                continue;
            seen.Add(actor);
            Assert.True(actor.IsCorrectEnemy && MathF.Abs(actor.X) < 8, $"It lies on somebody at {actor.X}");
        }
        Assert.NotEmpty(seen);
    }

    /// <summary>
    /// Whoever is tapped plays an animation and then goes back to a looping one. The condition
    /// given to RunUntil also counts: it adds one for each look at which the current animation is
    /// complete, so that the actor stands frozen. Up to three such looks are allowed before the
    /// loop begins.
    /// </summary>
    [Fact]
    public void Whoever_is_tapped_while_all_run_in_moves_until_he_runs_on()
    {
        const int LongestRest = 3;
        Begin(NonIslandActivityType.SpotCorrectHouse_2);
        game.RunUntil(() => InSight(isWanted: false) is not null, atMost: 15);
        var actor = InSight(isWanted: false)!;
        game.Tap(actor.Owner);
        var rest = 0;
        game.RunUntil(() =>
        {
            rest += actor.Spine.Puppet.Current(0)!.IsComplete ? 1 : 0;
            return actor.Spine.Puppet.Current(0)!.Loop;
        });
        Assert.InRange(rest, 0, LongestRest);
    }

    [Fact]
    public void A_found_thing_goes_to_the_table_as_soon_as_the_next_one_is_tapped()
    {
        // Looks anew at each call, and a tapped actor no longer counts as right. The foreach below
        // calls it once and goes through that array, so the first tap can't take the second actor
        // out of the round.
        SpotEnemy[] Wanted() => [.. game.App.World.FindAll<SpotEnemy>().Where(static actor => actor.IsCorrectEnemy && MathF.Abs(actor.X) < PlayTests.StageEnd)];
        Begin(NonIslandActivityType.SpotCorrectHouse_2);
        game.RunUntil(() => Wanted().Length == 2, atMost: 60);
        foreach (var actor in Wanted())
        {
            game.Tap(actor.Owner);
            game.Run(.2f);
        }
        // The time is short on purpose: the first thing must be on the table within .7 seconds
        // after the last wait, hurried by the second tap.
        game.RunUntil(() => game.App.World.FindAll<SpotUiItem>().Exists(static item => item.IsCollected), atMost: .7f);
    }

    /// <summary>
    /// The curtain is closed when its local X is 0. It must get there within a second, and the look
    /// .3 seconds later fails if it only passed through 0 or was moved away again.
    /// </summary>
    [Fact]
    public void Whoever_leaves_a_paused_play_sees_the_curtains_close()
    {
        Begin(NonIslandActivityType.SpotCorrectHouse_2);
        game.RunUntil(() => game.IsThere("Pause"));
        game.Run(.5f);
        game.Tap("Pause");
        game.Run(1);
        game.Tap("Leave");
        var curtain = game.Find("LeftCurtains").Place;
        game.RunUntil(() => curtain.LocalPosition.X == 0, atMost: 1);
        game.Run(.3f);
        Assert.Equal(0, curtain.LocalPosition.X);
    }

    /// <summary>
    /// Taps a wrong actor about every .8 seconds until the offer to go on is there, and returns at
    /// once, so that callers can measure time from that moment. Rounds with nobody in sight count
    /// towards the limit too.
    /// </summary>
    void LoseHearts()
    {
        Begin(NonIslandActivityType.SpotCorrectHouse_2);
        for (var taps = 0; !game.IsThere("ContinueSpotCorrect"); taps++)
        {
            if (taps > 100)
                throw game.Failed("The hearts don't end");
            game.Run(.8f);
            if (InSight(isWanted: false) is { } actor)
                game.Tap(actor.Owner);
            game.Frames(2);
        }
    }

    /// <summary>
    /// Counted from the return of LoseHearts, the first .3 seconds must be without the tune, and it
    /// must have been heard by .6 seconds.
    /// </summary>
    [Fact]
    public void The_tune_of_a_loss_waits_until_the_last_cry_is_over()
    {
        LoseHearts();
        using var watch = game.Watch();
        game.Run(.3f);
        watch.NeverHeard(nameof(MinigameSounds.PlayhouseLose));
        game.Run(.3f);
        watch.Heard(nameof(MinigameSounds.PlayhouseLose));
    }

    [Fact]
    public void Wrong_taps_cost_hearts_and_then_all_of_them_can_be_bought_back()
    {
        LoseHearts();
        game.Run(1);
        // The button for more diamonds is off while the popup lies over it.
        Assert.False(UIDiamondAddBtn.Shown!.IsEnabled);
        game.Tap("Pay");
        game.Run(1);
        Assert.Equal(19, game.Diamonds);
        // One more wrong tap after paying tells whether the purchase gave back more than one
        // heart: with a single heart, the offer would open again.
        game.RunUntil(() => InSight(isWanted: false) is not null, atMost: 15);
        game.Tap(InSight(isWanted: false)!.Owner);
        game.Run(1);
        Assert.False(game.IsThere("ContinueSpotCorrect"));
        Play();
    }

    /// <summary>
    /// Taps go on at a steady pace through the closing of the popup: nine taps .15 apart take 1.35
    /// seconds, six taps .25 apart take 1.5. They must neither pay twice nor cost a heart that was
    /// just bought.
    /// </summary>
    [Theory]
    [InlineData(.15f, 9)]
    [InlineData(.25f, 6)]
    public void Quick_fingers_that_buy_the_hearts_back_keep_them(float between, int taps)
    {
        LoseHearts();
        game.Run(1);
        // The point is kept because the button is gone after the payment, while the finger goes on
        // tapping the same place.
        var button = game.PointOn(game.Find("Pay"));
        for (; taps > 0; taps--)
        {
            // In the worst case, a wrong actor stands where the button was.
            game.Tap(game.IsThere("ContinueSpotCorrect") || InSight(isWanted: false) is not { } actor ? button : game.PointOn(actor.Owner));
            game.Run(between);
        }
        game.Run(1);
        Assert.Equal(19, game.Diamonds);
        // Once all hearts are lost again, none is to be seen.
        Assert.Equal(["full", "full", "full"],
            game.App.World.FindAll<SkeletonGraphic>().Where(static heart => heart.Owner.Name == "Heart").Select(static heart => heart.Puppet.Current(0)!.Animation!.Name));
    }

    /// <summary>
    /// For the cloth of both wings, the share that DeafShareOf measures may be .05 at most, in a
    /// wide and in a tall window.
    /// </summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void Taps_on_the_drapes_are_not_for_whoever_walks_behind_them(int width, int height)
    {
        const float Rim = .05f;
        game.App.Screen.Resize(width, height);
        Begin(NonIslandActivityType.SpotCorrect_1);
        game.Run(1);
        // In wide windows this button lies over a drape.
        game.Find("Pause").SetActive(false);
        var drapes = game.App.World.FindFirst<SpotCorrectDrapes>()!;
        foreach (var wing in (SceneObject[])[drapes.Left, drapes.Right])
        {
            var drape = wing.GetAllInChildren<SpriteView>().Find(static cloth => cloth.Owner.Name == "minigames/playhouse-drape")!;
            Assert.InRange(new Sight(game).DeafShareOf(drape, wing), 0, Rim);
        }
    }

    /// <summary>
    /// Nobody is tapped here, so the hint has to come from waiting alone, within 17 seconds after a
    /// right actor was first in sight. The check before it makes sure that no hint was there from
    /// the start.
    /// </summary>
    [Fact]
    public void Who_finds_nothing_for_a_while_gets_a_hint()
    {
        Begin(NonIslandActivityType.SpotCorrectHouse_2);
        game.RunUntil(() => InSight(isWanted: true) is not null, atMost: 15);
        Assert.False(IsAnyHinted());
        game.RunUntil(IsAnyHinted, atMost: 17);

        // An actor without a hint object counts as not hinted, just like one whose hint is
        // switched off.
        bool IsAnyHinted() => game.App.World.FindAll<SpotEnemy>().Any(static actor => actor.ItemHint is { Owner.IsActive: true });
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(720, 1280)]
    public void The_whole_stage_and_the_table_are_in_sight_under_no_button_and_large_enough_for_a_finger(int width, int height)
    {
        const float BehindDrapes = 1.57f, ActorHeight = 2, Finger = 110;
        Begin(NonIslandActivityType.SpotCorrectHouse_1);
        // The Pause button must be there before the canvases are searched, or a button over the
        // stage would go unnoticed.
        game.RunUntil(() => game.IsThere("Pause"));
        game.App.Screen.Resize(width, height);
        game.Run(.5f);
        // Turns the height of an actor into pixels: world units times window width, divided by the
        // width that the camera sees. At 1280 pixels, 2 * 1280 / ViewSize.X is above 110 only
        // while the camera sees less than about 23.3 units; at 720 the limit is about 13.1.
        Assert.True(ActorHeight * width / Camera.Main!.ViewSize.X > Finger);
        // The stage is checked up to this X on both sides: the reach of the drapes, less the part
        // that may lie behind them.
        var side = game.App.World.FindFirst<SpotCorrectDrapes>()!.Reach - BehindDrapes;
        var heads = Enumerable.Range(0, PlatformsDistributor.PlatformsCount).Select(static floor => PlatformsDistributor.GetStandingPositionY(floor) + ActorHeight);
        // One row of points lies at head height over each floor, and one at the middle of the
        // table. The left and the right end of a row must be inside the camera's view and free of
        // canvas objects.
        foreach (var y in heads.Append(SpotItems.TableCenterWorldPos.Y))
            foreach (var x in (float[])[-side, side])
            {
                Assert.True(Camera.Main!.Sees(new(x, y, 0)));
                Assert.Null(game.App.Canvases.FindAt(Camera.Main.WorldToScreen(new(x, y, 0)).AsVector2()));
            }
    }

    /// <summary>
    /// The window changes while a right actor is already on the stage, so that the running round
    /// has to cope with it. Two frames pass before the play goes on, and it must still be winnable.
    /// </summary>
    [Theory]
    [InlineData(1024, 768)]
    [InlineData(720, 1280)]
    public void A_play_goes_on_in_a_window_that_became_narrow(int width, int height)
    {
        Begin(NonIslandActivityType.SpotCorrect_1);
        game.RunUntil(() => InSight(isWanted: true) is not null, atMost: 15);
        game.App.Screen.Resize(width, height);
        game.Frames(2);
        Play();
    }

    /// <summary>
    /// Uses the condition that ends the play as a probe: it is asked again and again, and measures
    /// two kinds of gaps until PopupWin comes. One is the time with nothing to see, the other the
    /// time without a right actor.
    /// </summary>
    [Fact]
    public void Between_two_rounds_there_is_always_something_to_see()
    {
        const float LongestEmpty = 1.2f, LongestBreak = 7.5f;
        Begin(NonIslandActivityType.SpotCorrectHouse_1);
        // seen and found hold the last time at which there was something; empty and rest hold the
        // longest gaps so far. With a right actor last there at 20 and the next one at 26.5, rest
        // becomes 6.5, which is under the limit of 7.5. As found starts at 0, the wait for the
        // first right actor counts as well.
        var (seen, found, empty, rest) = (0d, 0d, 0d, 0d);
        // This child leaves the diamonds alone.
        PlayTests.Play(game, Child.Seven, 1, () =>
        {
            var now = game.App.Time.Now;
            var isSomebodyThere = game.App.World.FindAll<SpotEnemy>().Any(static actor => MathF.Abs(actor.X) < PlayTests.StageEnd);
            if (isSomebodyThere || game.IsThere("Title") || game.App.World.FindFirst<SpotCorrectDiamondAward>() is not null)
                seen = now;
            if (game.App.World.FindAll<SpotEnemy>().Any(static actor => actor.IsCorrectEnemy))
                found = now;
            (empty, rest) = (Math.Max(empty, now - seen), Math.Max(rest, now - found));
            return game.IsThere("PopupWin");
        });
        Assert.InRange(empty, 0, LongestEmpty);
        Assert.InRange(rest, 0, LongestBreak);
    }

    /// <summary>
    /// The dangerous moment lies between the tap on the last right actor and the arrival of his
    /// thing on the table. With one heart left, wrong taps in that moment must not lead to the
    /// offer to buy hearts, not even after a short pause.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_found_everything_can_no_longer_lose(bool pauses)
    {
        const float Stage = 8;
        Begin(NonIslandActivityType.SpotCorrectHouse_2);
        // Runs twice, for 3 and for 2, and so leaves one heart.
        for (var hearts = 3; hearts > 1; hearts--)
        {
            game.RunUntil(() => InSight(isWanted: false) is not null, atMost: 15);
            game.Tap(InSight(isWanted: false)!.Owner);
            game.Run(1);
        }
        SpotEnemy[] Wanted() => [.. game.App.World.FindAll<SpotEnemy>().Where(static actor => actor.IsCorrectEnemy && MathF.Abs(actor.X) < Stage)];
        int Found() => game.App.World.FindAll<SpotUiItem>().Count(static item => item.IsCollected);
        game.RunUntil(() => Wanted().Length == 3, atMost: 60);
        foreach (var actor in Wanted())
        {
            game.Tap(actor.Owner);
            game.Run(.4f);
        }
        // Two things have arrived and the third is still on its way, which is the state that the
        // taps below need.
        game.RunUntil(() => Found() == 2);
        if (pauses)
        {
            // Pausing and going on without any time between them must not make wrong taps count
            // again.
            MinigameBase.Instance!.Pause(showPausePopup: false);
            MinigameBase.Instance.Unpause();
        }
        // The actors are copied into an array first, because the taps change what the query looks
        // at.
        foreach (var actor in game.App.World.FindAll<SpotEnemy>().Where(static actor => actor.Item is not null && MathF.Abs(actor.X) < Stage).ToArray())
            game.Tap(actor.Owner);
        // Still two: the taps did fall into the time before the third thing arrived. Otherwise the
        // test would prove nothing.
        Assert.Equal(2, Found());
        game.RunUntil(() => game.App.World.FindFirst<SpotCorrectDiamondAward>() is not null);
        Assert.False(game.IsThere("ContinueSpotCorrect"));
    }

    /// <summary>
    /// The places are rounded to three digits, to allow for float noise, and sorted, because the
    /// order in which the diamonds are found doesn't matter. The sizes must be exactly equal.
    /// </summary>
    [Fact]
    public void Two_diamonds_lie_on_both_sides_of_the_middle_and_are_of_one_size()
    {
        Begin(NonIslandActivityType.SpotCorrectHouse_1);
        SpotCorrectDiamondAward[] Awards() => [.. game.App.World.FindAll<SpotCorrectDiamondAward>()];
        PlayTests.Play(game, Child.Seven, 1, () => Awards().Length == 2);
        game.Run(1);
        var awards = Awards();
        Assert.Equal([-.8f, .8f], awards.Select(static award => MathF.Round(award.Place.Position.X, 3)).Order());
        Assert.Equal(awards[0].Place.LocalScale, awards[1].Place.LocalScale);
    }

    [Fact]
    public void A_diamond_can_hop_aside_and_an_actor_take_its_thing_into_the_other_hand()
    {
        Begin(NonIslandActivityType.SpotCorrectHouse_1);
        // This diamond is put into the world by the test itself, so that no round has to be won
        // first.
        var award = game.App.World.Spawn(new SpotCorrectDiamondTemplate()).Need<SpotCorrectDiamondAward>();
        award.ShootRight();
        game.Run(1);
        Assert.InRange(award.Place.Position.X, 3, 7);
        Assert.Equal(0, award.Place.Position.Y, .001f);

        game.RunUntil(() => InSight(isWanted: true) is not null, atMost: 15);
        var actor = InSight(isWanted: true)!;
        var before = actor.Item!.Place.Position.X - actor.X;
        // Asks which bone the thing follows and names the other hand, so the test works whichever
        // hand the actor began with. Two frames later, the thing's distance from the actor must
        // have changed by more than .2.
        actor.ChangeHoldingHand(actor.Item.Owner.Need<BoneFollower>().Bone == "hand-left" ? "hand-right" : "hand-left");
        game.Frames(2);
        Assert.NotEqual(before, actor.Item.Place.Position.X - actor.X, .2f);
    }

    /// <summary>
    /// Each moment gets a watch of its own, so that stars from an earlier one can't stand in for
    /// those of a later one. The order follows the play: actors coming in, a wrong tap, a right
    /// tap, the diamond appearing, and the tap on it.
    /// </summary>
    [Fact]
    public void Paper_stars_and_clouds_fly_before_the_stage()
    {
        const float Moment = .3f;
        const int Size = 50;
        Begin(NonIslandActivityType.SpotCorrectHouse_1);
        using (var watch = game.Watch())
        {
            game.RunUntil(() => InSight(isWanted: false) is not null, atMost: 15);
            watch.Saw("particles/effects/confetti", Moment, Size);
            game.Tap(InSight(isWanted: false)!.Owner);
            game.Run(1);
            watch.Saw("particles/effects/puff", Moment, size: 65);
        }
        game.RunUntil(() => InSight(isWanted: true) is not null, atMost: 15);
        using (var watch = game.Watch())
        {
            game.Tap(InSight(isWanted: true)!.Owner);
            game.Run(1);
            watch.Saw("particles/effects/star", Moment, Size);
        }
        PlayTests.Play(game, Child.Seven, 1, () => game.App.World.FindFirst<SpotCorrectDiamondAward>() is not null);
        using (var watch = game.Watch())
        {
            game.Run(1);
            watch.Saw("particles/effects/star", Moment, Size);
        }
        using (var watch = game.Watch())
        {
            game.Tap(game.App.World.FindFirst<SpotCorrectDiamondAward>()!.Owner);
            game.Run(1);
            watch.Saw("particles/effects/star", Moment, Size);
        }
    }

    /// <summary>
    /// Builds a row apart from the running play, fills it with three actors and sends them off. The
    /// callback must have been called once as soon as the row is empty, and not before.
    /// </summary>
    [Fact]
    public void A_row_tells_once_when_its_last_actor_has_gone()
    {
        Begin(NonIslandActivityType.SpotCorrectHouse_1);
        var row = new SpotCorrectRow();
        row.SetDirection(SpotCorrectRowDirection.Left);
        row.InitRound(distance: 2, speed: 1);
        for (var i = 0; i < 3; i++)
        {
            var actor = game.App.World.Spawn(new SpotEnemyTemplate { Actor = SpotActor.All[0], Item = null, Direction = row.Direction, ThrowTarget = default }).Need<SpotEnemy>();
            actor.SetupEnemy(row.Direction, isCorrect: false, showHints: false, hintVisibility: 0);
            row.AddEnemy(actor, 0);
        }
        var calls = 0;
        row.BeginWalk();
        row.SetRunSpeedAndDisappear();
        row.ResetAfterLastEnemyDisappears(() => calls++);
        for (var i = 0; i < 300; i++)
        {
            // Checked before each step, so a call that comes a step too early or too late fails at
            // once. The 300 steps of 1/60 second give the actors five seconds to get away.
            Assert.Equal(row.IsEmpty ? 1 : 0, calls);
            game.Frames(1);
            // The row belongs to the test alone, so the test has to move it on itself.
            row.UpdateRow(resetSpeed: false, seconds: 1 / 60f);
        }
        Assert.Equal(1, calls);
    }

    /// <summary>
    /// Aims at where the actor was a moment ago. His way in .1 seconds gives the direction: if X
    /// grew, the sign is 1 and the tap lands 1.4 to his left, one unit above his feet. A tap that
    /// met him shows in IsCorrectEnemy, which turns false.
    /// </summary>
    [Fact]
    public void A_late_tap_behind_somebody_still_meets_him()
    {
        Begin(NonIslandActivityType.SpotCorrectHouse_1);
        game.RunUntil(() => InSight(isWanted: true) is not null, atMost: 15);
        var actor = InSight(isWanted: true)!;
        var way = actor.X;
        game.Run(.1f);
        var behind = actor.Place.Position + new Vector3(-1.4f * MathF.Sign(actor.X - way), 1, 0);
        game.Tap(Camera.Main!.WorldToScreen(behind).AsVector2());
        Assert.False(actor.IsCorrectEnemy);
    }
}

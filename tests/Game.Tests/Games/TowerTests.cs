/*
 * Climbs the towers of the jumping game and checks falling, paying to go on, cracked platforms,
 * pauses, layout and rewards. Begin sets the spot and the height and then opens the scene; with
 * null the tower is one from home that belongs to no spot. Jump asks the tower for the side of the
 * next platform and taps it, or the other one to fall on purpose, and Climb repeats this up to the
 * top. HasClimbed enters an earlier win into the saved island data and has to come before Begin.
 * GoOn takes over once the top is reached, and leaves through the popup.
 */
using System.Numerics;
using Lumoria;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>A child climbs the towers: it looks for the next platform, and taps that side after a while.</summary>
public sealed class TowerTests : IDisposable
{
    readonly HomeRun game = new();

    public TowerTests() => game.Settle(1, diamonds: 20);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Read anew at each use, because Begin may open another tower within the same test. It is of
    /// use only while a tower is open.
    /// </summary>
    JumperPlayerController Tower => (JumperPlayerController)MinigameBase.Instance!;

    void Begin(NonIslandActivityType? spot, int height = 15)
    {
        // The activity and the height are set before Open, so that they are there when the scene
        // starts.
        TempDataManager.Instance.CurrentActivityState = spot is { } type ? (type, ActivityState.STATE_IN_PROGRESS) : null;
        JumperData.Instance.JumpCountToComplete = height;
        game.Open(Scenes.Jumper);
        game.Run(1);
    }

    /// <summary>Taps the side on which the next platform is; the wrong side when isRight is false.</summary>
    void Jump(bool isRight = true) =>
        game.Tap(Tower.PlatformMaker.GetNextPlatformDirection() == ScreenPosition.Right == isRight ? nameof(ScreenPosition.Right) : nameof(ScreenPosition.Left));

    /// <summary>Call it before the game is opened. The player has then been at the top of a tower.</summary>
    internal static void HasClimbed()
    {
        var zone = GameData.GetIslandData(Island.Jungle)!.GetIslandZoneData(IslandZoneId.Main);
        zone.AddActivityData(new(Island.Jungle, zone.zoneId, nameof(NonIslandActivityType.Tree_JungleJumper)) { completedCount = 1 });
    }

    /// <summary>
    /// Asks for the direction anew before each tap, so a tap that is forgotten during a jump is
    /// simply made up for in the next round. The pace must suit the tower: on cracked platforms, a
    /// long reaction would let the player fall.
    /// </summary>
    void Climb(float reaction)
    {
        while (Tower.PlatformMaker.NextPlatformExists)
        {
            game.Run(reaction);
            Jump();
        }
    }

    void GoOn()
    {
        // Waits for the popup, watches one second of its party for the stars, and only then goes
        // on.
        game.RunUntil(() => game.IsThere("PopupWin"), atMost: 15);
        using (var watch = game.Watch())
        {
            game.Run(1);
            watch.Saw("PopupWin/board/party/sparkles/effects/star", size: 60);
        }
        game.Tap("Go on");
        game.RunUntil(() => game.App.Scenes.Active?.Name != nameof(Scenes.Jumper), atMost: 10);
    }

    /// <summary>
    /// The finger taps the same point all the time, first on the offer and then on the tower behind
    /// it. For a while after the payment, such taps must not count as jumps, or they might lead to
    /// the wrong side.
    /// </summary>
    [Fact]
    public void Whoever_still_taps_on_the_offer_to_go_on_does_not_fall_again()
    {
        const float Between = .2f, Reaction = .6f;
        HasClimbed();
        Begin(null);
        Jump();
        game.Run(1);
        Jump(isRight: false);
        game.RunUntil(() => game.IsThere("Pay"));
        game.Run(1);
        var (pay, left) = (game.PointOn(game.Find("Pay")), Tower.PlatformMaker.PlatformsLeft);
        // since stands still while the button is there and grows by .2 in each round without it,
        // so the tapping goes on for about three rounds after the popup has gone.
        for (var since = 0f; since < Reaction; since += game.IsThere("Pay") ? 0 : Between)
        {
            game.Tap(pay);
            game.Run(Between);
        }
        game.Run(1);
        Assert.Equal(left, Tower.PlatformMaker.PlatformsLeft);
        // Taps must work again after that time: one right jump leaves one platform less.
        Jump();
        game.Run(1);
        Assert.Equal(left - 1, Tower.PlatformMaker.PlatformsLeft);
    }

    /// <summary>
    /// Goes through the levels in one window shape. From where the player stands, the platforms of
    /// this height and of the next two must be in view on both sides, and the left ones must not
    /// reach under the diamond counter.
    /// </summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(720, 1280)]
    public void Windows_of_every_shape_show_two_jumps_ahead_beside_the_diamonds(int width, int height)
    {
        const float HalfPlatform = 9.5f;
        HasClimbed();
        game.App.Screen.Resize(width, height);
        foreach (var level in JumperLevels.Levels)
        {
            Begin(level.Activity);
            game.Run(1);
            var plate = game.App.World.FindFirst<JumperUIDiamondsCollector>()!.Plate.Owner;
            // The right edge of the counter in pixels: its middle plus half its width, scaled by
            // its canvas. A middle at 100, a width of 160 and a scale of 1.5 give 100 + 80 * 1.5 =
            // 220.
            var free = game.PointOn(plate).X + plate.Rect.SizeDelta.X / 2 * Engine.Canvas.Of(plate)!.Scale;
            var view = Camera.Main!;
            for (var jump = 0; jump <= 2; jump++)
            {
                var at = Tower.Place.Position.Y + jump * level.JumpHeight;
                foreach (var side in new[] { -1, 1 })
                    Assert.True(view.Sees(new(side * (level.PlatformDistanceFromCenter + HalfPlatform), at, 0)));
                // The left end of the left platform, brought to the screen, must lie at or right
                // of that edge.
                Assert.True(view.WorldToScreen(new(-level.PlatformDistanceFromCenter - HalfPlatform, at, 0)).X >= free);
            }
        }
    }

    /// <summary>
    /// Follows one fall from the wrong tap to the win. The purse shows which taps paid: 20 after
    /// the hasty ones, 19 after the later one. The rest of the same tower must then still lead to
    /// PopupWin.
    /// </summary>
    [Fact]
    public void Who_jumps_to_the_wrong_side_falls_and_may_pay_to_go_on_from_there()
    {
        HasClimbed();
        Begin(NonIslandActivityType.Tree_JungleJumper);
        Jump();
        game.Run(.5f);
        // The second tap comes too late, and is forgotten.
        Jump(isRight: false);
        Jump(isRight: false);
        game.RunUntil(() => game.IsThere("ContinueJumper"), atMost: 6);
        // A hasty finger still taps to jump when the popup has just opened. These taps must neither close it nor pay.
        game.Run(.5f);
        game.Tap("ContinueJumper/board/close");
        game.Tap("Pay");
        game.Run(.5f);
        Assert.Equal(20, game.Diamonds);
        game.Tap("Pay");
        game.Run(2);
        Assert.Equal(19, game.Diamonds);
        game.RunUntil(() => game.App.World.FindFirst<UIHint>() is not null, atMost: 6);
        Climb(.5f);
        game.RunUntil(() => game.IsThere("PopupWin"), atMost: 15);
    }

    /// <summary>
    /// Opens the offer once for each different figure of the levels, and once without a friend.
    /// What covers the picture of the balloons must be a SkeletonGraphic, an animated figure and no
    /// plain image.
    /// </summary>
    [Fact]
    public void The_balloons_for_going_on_are_tied_to_whoever_fell()
    {
        // Here the strings are thick enough to be measured.
        game.App.Screen.Resize(3840, 2160);
        game.Open(Scenes.Jumper);
        var sight = new Sight(game);
        foreach (var friend in JumperLevels.Levels.Select(static level => level.Friend.Figure).Distinct().Append(null))
        {
            PopupController.Instance!.ShowPopupAdToContinueJumper(1, null, null, friend: friend);
            game.Run(1);
            Assert.IsType<SkeletonGraphic>(sight.Look().First(static thing => thing.Who.Owner.Name == "ui/again-tower").HiddenBy);
            game.App.World.FindFirst<PopupAdToContinue>()!.ClosePopup(null);
            // Gives the closed popup time to go, so that the next round doesn't find the picture
            // of the old one.
            game.Run(1);
        }
    }

    /// <summary>
    /// The price is a third of the reward, rounded to the nearest number: 4 gives 1.33 and so 1, 5
    /// gives 1.67 and so 2, 8 gives 2.67 and so 3. With 2 diamonds for a price of 3 there is no
    /// offer, unless films are on; then it comes even with an empty purse.
    /// </summary>
    [Theory]
    [InlineData(4, 1, false, "1")]
    [InlineData(5, 2, false, "2")]
    [InlineData(8, 3, false, "3")]
    [InlineData(8, 2, false, null)]
    [InlineData(8, 0, true, "3")]
    public void Who_falls_may_go_on_for_a_third_of_the_reward_or_for_a_film(int reward, int diamonds, bool hasFilms, string? price)
    {
        HasClimbed();
        GameData.GetWalletData().diamondCount = diamonds;
        Begin(NonIslandActivityType.Tree_JungleJumper);
        // The films and the reward are set once the tower is open, and before the fall that leads
        // to the offer.
        AppConfig.settings!.rewarded_ads_enabled = hasFilms;
        Tower.CurrentDiamondReward = reward;
        Jump(isRight: false);
        game.RunUntil(() => game.IsThere("ContinueJumper") || game.IsThere("PopupLose"), atMost: 6);
        // Without the offer there is no popup to be found, and the expression gives null, which is
        // what the fourth case expects.
        Assert.Equal(price, game.App.World.FindFirst<PopupAdToContinue>()?.Price.Text);
    }

    /// <summary>
    /// After the first press, the key is reported as held about 40 times over two seconds, far
    /// longer than one jump takes. Only one platform may be used up.
    /// </summary>
    [Fact]
    public void A_key_that_is_held_down_is_one_jump()
    {
        HasClimbed();
        Begin(NonIslandActivityType.Tree_JungleJumper);
        var key = Tower.PlatformMaker.GetNextPlatformDirection() == ScreenPosition.Left ? KeyName.Left : KeyName.Right;
        var ahead = Tower.PlatformMaker.PlatformsLeft;
        game.App.Keys.Press(key);
        for (var time = 0f; time < 2; time += .05f)
        {
            game.App.Keys.Press(key, isHeld: true);
            game.Run(.05f);
        }
        Assert.Equal(ahead - 1, Tower.PlatformMaker.PlatformsLeft);
    }

    /// <summary>
    /// With an empty purse, the tap on Pay must leave the offer open and make the plus at the
    /// diamonds swell to more than 1.2 times its size, seen .2 seconds later.
    /// </summary>
    [Fact]
    public void Who_cannot_pay_to_go_on_sees_at_the_counter_what_is_missing()
    {
        HasClimbed();
        GameData.GetWalletData().diamondCount = 0;
        Begin(NonIslandActivityType.Tree_JungleJumper);
        Jump(isRight: false);
        game.RunUntil(() => game.IsThere("ContinueJumper"), atMost: 6);
        game.Run(1);
        game.Tap("Pay");
        game.Run(.2f);
        Assert.True(game.Find("Diamonds/plus").Place.LocalScale.X > 1.2f);
        Assert.True(game.IsThere("ContinueJumper"));
    }

    /// <summary>Begins a tower whose platforms break under a creature that stands still, and jumps onto the first one.</summary>
    void BeginOnCracks()
    {
        HasClimbed();
        // Not every tower from home has cracks, so it is opened again until one shows them.
        do
            Begin(null);
        while (!game.IsThere("Crack"));
        Jump();
    }

    /// <summary>
    /// The first platform must turn by more than one degree while the player stands on it. From the
    /// first frame after the jump away, and for 40 frames, its angle must be exactly 0.
    /// </summary>
    [Fact]
    public void Cracked_platforms_tremble_only_under_who_stands_on_them()
    {
        BeginOnCracks();
        var look = game.Find("Platform 0/Look");
        game.RunUntil(() => look.Place.LocalAngle > 1, atMost: 1);
        Jump();
        for (var i = 0; i < 40; i++)
        {
            game.Frames(1);
            Assert.Equal(0, look.Place.LocalAngle);
        }
    }

    /// <summary>
    /// The pause of five seconds falls between .6 and .5 seconds of standing. If the time of the
    /// pause counted, the platform would give way right after it and the height would change; it
    /// may break only later, within 8 seconds.
    /// </summary>
    [Fact]
    public void Cracked_platforms_break_under_who_stands_still_but_not_during_a_pause()
    {
        BeginOnCracks();
        game.Run(.6f);
        game.Tap("Pause");
        game.Run(5);
        var height = Tower.Place.Position.Y;
        game.Tap("Stay");
        game.Run(.5f);
        Assert.Equal(height, Tower.Place.Position.Y, .01f);
        game.RunUntil(() => game.IsThere("ContinueJumper"), atMost: 8);
    }

    /// <summary>
    /// Pauses once before the hand has come and once while it is there. In the 8 seconds behind the
    /// popup, neither its picture nor its sound may turn up, and after Stay it must come back.
    /// HasClimbed isn't called here, because the hand leads those who are new to towers.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_hand_taps_behind_the_pause(bool isHandThere)
    {
        Begin(null);
        game.RunUntil(() => (game.LookForHand() is not null) == isHandThere);
        game.Tap("Pause");
        game.Run(1);
        using (var watch = game.Watch())
        {
            game.Run(8);
            watch.NeverSaw("finger");
            watch.NeverHeard("TutorialFingerTap");
        }
        game.Tap("Stay");
        game.RunUntil(() => game.LookForHand() is not null);
    }

    /// <summary>
    /// Climbs until one platform is left and then waits for the one below the player to break.
    /// Going on from there has no further jump to offer, so the payment itself must lead to the
    /// win.
    /// </summary>
    [Fact]
    public void Who_pays_to_go_on_from_the_last_platform_has_won()
    {
        BeginOnCracks();
        while (Tower.PlatformMaker.PlatformsLeft > 1)
        {
            game.Run(.4f);
            Jump();
        }
        game.RunUntil(() => game.IsThere("ContinueJumper"), atMost: 12);
        // Taps on Pay right after the popup has opened don't count, so a second passes first.
        game.Run(1);
        game.Tap("Pay");
        game.RunUntil(() => game.IsThere("PopupWin"), atMost: 15);
    }

    /// <summary>
    /// Compares three looks at the air: at the pause, two seconds later, and two seconds after
    /// going on. The first two must be equal; in the third, each single thing must differ, so that
    /// one bird in motion can't hide a diamond that stands still.
    /// </summary>
    [Fact]
    public void The_air_around_a_tower_stands_still_during_a_pause()
    {
        HasClimbed();
        Begin(NonIslandActivityType.Tree_JungleJumper_2);
        game.Tap("Pause");
        var before = Air();
        game.Run(2);
        Assert.Equal(before, Air());
        game.Tap("Stay");
        game.Run(2);
        Assert.All(before.Zip(Air()), static pair => Assert.NotEqual(pair.First, pair.Second));

        // The state of what moves in the air: birds, diamonds, and a falling leaf.
        List<Vector3> Air() =>
        [
            .. game.App.World.FindAll<JumperPasser>().Select(static bird => bird.Place.Position),
            .. game.App.World.FindAll<JumperDiamondShard>().Select(static shard => new Vector3(shard.Place.LocalAngle, 0, 0)),
            game.Find("Air").Need<ParticleView>().Cloud.Live[0].Position,
        ];
    }

    /// <summary>
    /// Climbs the whole tower and looks at the ornaments 15 times after each jump, a tenth of a
    /// second apart. One whose picture overlaps the diamond counter must be fully transparent.
    /// </summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(720, 1280)]
    public void No_ornament_is_seen_behind_the_diamonds(int width, int height)
    {
        HasClimbed();
        game.App.Screen.Resize(width, height);
        // This tower also has birds that fly past.
        Begin(NonIslandActivityType.IceJumper_1_Squirrel);
        var plate = game.App.World.FindFirst<JumperUIDiamondsCollector>()!.Plate.Owner;
        // The middle and half the size of the counter in pixels, to be compared with the edges
        // that FindEdges gives.
        var (middle, half) = (game.PointOn(plate), plate.Rect.Size / 2 * Engine.Canvas.Of(plate)!.Scale);
        var most = 0f;
        while (Tower.PlatformMaker.NextPlatformExists)
        {
            Jump();
            for (var i = 0; i < 15; i++)
            {
                game.Run(.1f);
                foreach (var ornament in game.App.World.FindAll<JumperOrnament>())
                {
                    var (low, high) = FindEdges(ornament.Look);
                    // Two rectangles overlap when each begins before the other ends, in both
                    // directions. A counter from 40 to 240 and an ornament from 230 to 260 overlap
                    // in X, as 230 < 240 and 260 > 40.
                    if (low.X < middle.X + half.X && high.X > middle.X - half.X && low.Y < middle.Y + half.Y && high.Y > middle.Y - half.Y)
                        Assert.Equal(0, ornament.Look.Tint.A);
                    most = Math.Max(most, ornament.Look.Tint.A);
                }
            }
        }
        // Somewhere an ornament must have been fully visible. Otherwise a tower that hides all of
        // them would pass.
        Assert.Equal(1, most);
    }

    /// <summary>The lower left and the upper right corner of a thing's picture on the screen.</summary>
    static (Vector2 Low, Vector2 High) FindEdges(Drawn thing)
    {
        // Draws the thing into a list of its own and brings each corner to the screen. The edges
        // start at infinity, so the first corner sets both. Something without corners keeps low
        // above high, and so overlaps with nothing in the test above.
        var (painted, view) = (new DrawList(), Camera.Main!);
        thing.Draw(painted, view.Axes);
        var (low, high) = (new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));
        foreach (var corner in painted.Vertices)
        {
            var at = view.WorldToScreen(corner.Position).AsVector2();
            (low, high) = (Vector2.Min(low, at), Vector2.Max(high, at));
        }
        return (low, high);
    }

    /// <summary>
    /// The figure that keeps the level company must be in the camera's view. The look is taken when
    /// its angle is nearly 0, and at least 90% of it must then be hidden.
    /// </summary>
    [Theory]
    [InlineData(NonIslandActivityType.Tree_JungleJumper)]
    [InlineData(NonIslandActivityType.DesertJumper_1_Pyramid)]
    [InlineData(NonIslandActivityType.IceJumper_1_Goat)]
    public void Hardly_more_than_an_ear_is_seen_of_whoever_hides_behind_a_tower(NonIslandActivityType spot)
    {
        const float Hidden = .9f, Near = .001f;
        HasClimbed();
        Begin(spot);
        var figure = JumperLevels.Levels.First(level => level.Activity == spot).Company.Figure;
        var guest = game.App.World.FindAll<SkeletonView>().First(look => look.Owner.Name == figure && Camera.Main!.Sees(look.Place.Position));
        game.RunUntil(() => MathF.Abs(guest.Place.LocalAngle) < Near, atMost: 10);
        Assert.InRange(new Sight(game).HiddenOf(guest).Share, Hidden, 1);
    }

    /// <summary>
    /// The win raises the difficulty from 1 to 2 and pays 2 diamonds, seen at home as 22 after the
    /// 20 of the start. After a restart, the first climb must count as done, though HasClimbed
    /// wasn't called.
    /// </summary>
    [Fact]
    public void A_tower_from_home_grows_with_each_win_and_is_paid_at_home()
    {
        TempDataManager.Instance.NonExplorationJumperDifficulty = 1;
        game.Open(Scenes.Home);
        // Called while the home is open and before the tower is, so that the home is the scene to
        // come back to.
        TempDataManager.Instance.SetLastVisitedScene();
        Begin(null);
        Assert.Equal(15, Tower.PlatformMaker.PlatformCount);
        Climb(.3f);
        GoOn();
        Assert.Equal(2, TempDataManager.Instance.NonExplorationJumperDifficulty);
        game.WaitForFreedom();
        Assert.Equal(22, game.Diamonds);
        game.Kill();
        game.StartPlaying();
        Assert.False(FirstClimb.IsNeeded);
    }

    /// <summary>
    /// Leaving puts the difficulty from 3 back to 1, and not just one step down.
    /// </summary>
    [Fact]
    public void A_tower_from_home_is_lower_for_who_has_given_up()
    {
        TempDataManager.Instance.NonExplorationJumperDifficulty = 3;
        Begin(null);
        game.Tap("Pause");
        game.Run(1);
        game.Tap("Leave");
        game.RunUntil(static () => TempDataManager.Instance.NonExplorationJumperDifficulty == 1);
    }

    /// <summary>
    /// The leaves belong to a jump, the hearts and the confetti to the win. The second watch begins
    /// after the climb, so it sees only what flies at the top.
    /// </summary>
    [Fact]
    public void Dust_hearts_and_confetti_fly_before_the_tower()
    {
        HasClimbed();
        Begin(NonIslandActivityType.Tree_JungleJumper);
        using (var watch = game.Watch())
        {
            Jump();
            game.Run(1);
            watch.Saw("particles/effects/leaf", atLeast: .4f, size: 40);
        }
        Climb(.3f);
        using (var watch = game.Watch())
        {
            game.RunUntil(() => game.IsThere("PopupWin"), atMost: 15);
            watch.Saw("particles/effects/heart", atLeast: 1, size: 30);
            watch.Saw("particles/effects/confetti", atLeast: 1, size: 130);
        }
    }

    /// <summary>
    /// Builds the bar by hand on an empty canvas at home. It has a scale of 0 until Show is called.
    /// Half of the way on a width of 200 gives 100, both for the width of the fill and for the
    /// place of the icon.
    /// </summary>
    [Fact]
    public void A_bar_can_tell_how_far_up_one_is()
    {
        game.Open(Scenes.Home);
        var root = game.App.World.CreateCanvasObject("Progress");
        root.Add(new Engine.Canvas());
        var (bar, icon) = (root.AddChild("Bar"), root.AddChild("Icon"));
        var progress = root.Add(new JumperProgressController { Container = root, Fill = bar, Icon = icon, Width = 200 });
        game.Frames(2);
        Assert.Equal(0, root.Place.LocalScale.X);
        progress.Show(immediate: true);
        progress.UpdateProgress(.5f);
        game.Run(2);
        Assert.Equal((1, 100, 100), (root.Place.LocalScale.X, bar.Rect.SizeDelta.X, icon.Rect.AnchoredPosition.X));
    }
}

using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests.Games;

/// <summary>A child watches a play: it taps what lies on the table as soon as it sees it.</summary>
public sealed class TheatreTests : IDisposable
{
    readonly HomeRun game = new();

    public TheatreTests() => game.Settle(1, diamonds: 20);

    public void Dispose() => game.Dispose();

    void Begin(NonIslandActivityType? spot, bool knowsTheatres = true)
    {
        if (knowsTheatres)
            game.Teach(TutorialTypes.SpotCorrect);
        TempDataManager.Instance.CurrentActivityState = spot is { } type ? (type, ActivityState.STATE_IN_PROGRESS) : null;
        SpotCorrectData.Instance.DiamondsToSpawn = 0;
        game.Open(Scenes.SpotCorrect);
    }

    SpotEnemy? InSight(bool isWanted) => game.App.World.FindAll<SpotEnemy>().FirstOrDefault(actor =>
        actor.IsCorrectEnemy == isWanted && (isWanted || actor.Item is not null) && MathF.Abs(actor.X) < 5 && game.App.Canvases.FindAt(game.PointOn(actor.Owner)) is null);

    void Play(float reaction)
    {
        for (var taps = 0; !game.IsThere("PopupWin"); taps++)
        {
            if (taps > 400)
                throw game.Failed("The play doesn't end");
            game.Run(reaction);
            if (InSight(isWanted: true) is { } actor)
                game.Tap(actor.Owner);
        }
        game.Run(1);
        game.Tap("Go on");
        game.RunUntil(() => game.App.Scenes.Active?.Name != nameof(Scenes.SpotCorrect), atMost: 10);
    }

    [Theory]
    [InlineData(.3f)]
    [InlineData(1.2f)]
    public void Every_play_can_be_won(float reaction)
    {
        foreach (var level in SpotCorrectLevels.Levels)
        {
            Begin(level.Activity);
            Play(reaction);
            Assert.Equal(level.Rounds.Sum(static round => round.DiamondsReward), SpotCorrectData.Instance.DiamondsToSpawn);
        }
    }

    [Fact]
    public void The_first_play_of_all_costs_no_hearts()
    {
        Begin(null, knowsTheatres: false);
        for (var taps = 0; taps < 5; taps++)
        {
            game.RunUntil(() => InSight(isWanted: false) is not null, atMost: 15);
            game.Tap(InSight(isWanted: false)!.Owner);
            game.Run(1);
        }
        Assert.Equal(MinigameBase.MinigameMode.Tutorial, MinigameBase.Instance!.Mode);
        Play(.6f);
        Assert.True(TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.SpotCorrect));
    }

    [Fact]
    public void In_the_first_play_a_hand_lies_on_somebody_who_can_be_seen_and_tapped()
    {
        Begin(null, knowsTheatres: false);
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

    [Fact]
    public void Wrong_taps_cost_hearts_and_then_the_play_can_be_bought_back()
    {
        Begin(NonIslandActivityType.SpotCorrectHouse_2);
        for (var taps = 0; !game.IsThere("ContinueSpotCorrect"); taps++)
        {
            if (taps > 100)
                throw game.Failed("The hearts don't end");
            game.Run(.8f);
            if (InSight(isWanted: false) is { } actor)
                game.Tap(actor.Owner);
        }
        game.Run(1);
        game.Tap("Pay");
        game.Run(1);
        Play(.6f);
    }

    [Fact]
    public void A_diamond_can_hop_aside_and_an_actor_take_its_thing_into_the_other_hand()
    {
        Begin(NonIslandActivityType.SpotCorrectHouse_1);
        var award = game.App.World.Spawn(new SpotCorrectDiamondTemplate()).Need<SpotCorrectDiamondAward>();
        award.ShootRight();
        game.Run(1);
        Assert.InRange(award.Place.Position.X, 3, 7);
        Assert.Equal(0, award.Place.Position.Y, .001f);

        game.RunUntil(() => InSight(isWanted: true) is not null, atMost: 15);
        var actor = InSight(isWanted: true)!;
        var before = actor.Item!.Place.Position.X - actor.X;
        actor.ChangeHoldingHand(actor.Item.Owner.Need<BoneFollower>().Bone == "hand-left" ? "hand-right" : "hand-left");
        game.Frames(2);
        Assert.NotEqual(before, actor.Item.Place.Position.X - actor.X, .2f);
    }

    [Fact]
    public void A_row_tells_once_when_its_last_actor_has_gone()
    {
        Begin(NonIslandActivityType.SpotCorrectHouse_1);
        var row = new SpotCorrectRow();
        row.SetDirection(SpotCorrectRowDirection.Left);
        row.InitRound(distance: 2, speed: 1);
        for (var i = 0; i < 3; i++)
        {
            var actor = game.App.World.Spawn(new SpotEnemyTemplate { Kind = "Mouse", Item = null, Direction = row.Direction, ThrowTarget = default }).Need<SpotEnemy>();
            actor.SetupEnemy(row.Direction, isCorrect: false, showHints: false, hintVisibility: 0);
            row.AddEnemy(actor, 0);
        }
        var calls = 0;
        row.BeginWalk();
        row.SetRunSpeedAndDisappear();
        row.ResetAfterLastEnemyDisappears(() => calls++);
        for (var i = 0; i < 300; i++)
        {
            Assert.Equal(row.IsEmpty ? 1 : 0, calls);
            game.Frames(1);
            row.UpdateRow(resetSpeed: false, seconds: 1 / 60f);
        }
        Assert.Equal(1, calls);
    }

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

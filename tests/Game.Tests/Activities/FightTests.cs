using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>Small children drive off raccoons. Their taps come late: where the raccoon was when they decided to tap.</summary>
public sealed class FightTests : IDisposable
{
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Island.Jungle, "rescue-main", .3f, 10)]
    [InlineData(Island.Ice, "rescue-main", .3f, 10)]
    [InlineData(Island.Ice, "rescue-main", .6f, 15)]
    [InlineData(Island.Ice, "rescue-main", 1.2f, 20)]
    [InlineData(Island.Fairytale, "rescue-main", 1.2f, 30)]
    public void Whoever_taps_late_wins_all_the_same(Island island, string rescue, float late, float atMost)
    {
        game.Visit(island, rescue, new(-2, 0, -11));
        var fight = game.Find(rescue).Need<EggBailout>();
        var begin = game.App.Time.Now;
        while (fight.Enemies.FirstOrDefault(static raccoon => !raccoon.IsDefeated) is { } raccoon)
        {
            Assert.True(game.App.Time.Now - begin < atMost, $"{fight.Enemies.Count} raccoons are still there");
            var seen = HomeRun.PointOfGround(raccoon.Position + Vector3.UnitY);
            game.Run(late);
            if (game.App.Canvases.FindAt(seen) is null && seen.X > 0 && seen.Y > 0 && seen.X < game.App.Screen.Width && seen.Y < game.App.Screen.Height)
                game.Tap(seen);
        }
        game.RunUntil(() => fight.IsActivityCompleted, atMost: 15);
    }

    [Fact]
    public void A_ball_meets_what_was_tapped_however_slow_the_picture_is()
    {
        game.Visit(Island.Jungle, "rescue-main", new(-2, 0, -15));
        var raccoon = game.Find("rescue-main").Need<EggBailout>().Enemies.Single();
        game.Tap(raccoon.Owner);
        for (var frames = 0; frames < 20; frames++)
            game.App.Frame(.15f);
        Assert.True(raccoon.IsDefeated);
    }

    [Theory]
    [InlineData(0, 3)]
    [InlineData(3, 1)]
    public void Hasty_taps_on_somebody_out_of_reach_let_nobody_run_into_him(int onGround, int onRaccoon)
    {
        game.Visit(Island.Jungle, "rescue-main", new(-2, 0, -26));
        var raccoon = game.Find("rescue-main").Need<EggBailout>().Enemies.Single();
        for (var taps = 0; taps < onGround + onRaccoon; taps++)
        {
            game.Tap(taps < onGround ? HomeRun.PointOfGround(game.Player.Position + new Vector3(-8, 0, 0)) : game.PointOn(raccoon.Owner));
            game.Run(.1f);
        }
        var start = game.Player.Position;
        game.Run(.25f);
        Assert.InRange(Vector3.Distance(start, game.Player.Position) / .25f, 1, Config.POMBLE_WALK_SPEED + 1);
    }

    [Fact]
    public void A_finger_that_threw_a_ball_leads_nowhere_when_it_slips_off()
    {
        game.Visit(Island.Jungle, "rescue-main", new(-2, 0, -12));
        var raccoon = game.Find("rescue-main").Need<EggBailout>().Enemies.Single();
        // A cage behind the raccoon hears the finger, too.
        var cage = raccoon.Owner.AddChild("Cage");
        cage.Add(new BoxCollider { Size = new(9), IsTrigger = true });
        cage.Add(new LeadsTo { Goal = cage });
        var (start, at) = (game.Player.Position, game.PointOn(raccoon.Owner));
        game.Press(at);
        game.Move(at + new Vector2(100, 0));
        game.Run(1);
        Assert.Equal(start, game.Player.Position);
        game.Release();
    }

    [Fact]
    public void A_throw_that_is_broken_off_leaves_no_ball_in_the_hand()
    {
        game.Visit(Island.Jungle, "rescue-main", new(-2, 0, -15));
        var hand = game.Player.CharacterAnimations.HoldingHand!.Owner.Need<SpriteView>();
        game.Tap(game.Find("rescue-main").Need<EggBailout>().Enemies.Single().Owner);
        Assert.NotNull(hand.Sprite);
        using var hold = new Hold(game.Player, Control.Creature);
        Assert.Null(hand.Sprite);
    }

    [Fact]
    public void A_finger_on_the_map_breaks_a_throw_off_and_the_next_tap_repeats_it()
    {
        game.Visit(Island.Jungle, "rescue-main", new(-2, 0, -15));
        var hand = game.Player.CharacterAnimations.HoldingHand!.Owner.Need<SpriteView>();
        var raccoon = game.Find("rescue-main").Need<EggBailout>().Enemies.Single();
        game.Tap(raccoon.Owner);
        game.Tap("Treasure map");
        Assert.Null(hand.Sprite);
        game.WatchAd(toTheEnd: false);
        game.Tap(raccoon.Owner);
        Assert.NotNull(hand.Sprite);
        game.RunUntil(() => raccoon.IsDefeated, atMost: 2);
    }

    [Fact]
    public void A_raccoon_that_gets_nowhere_stops_walking()
    {
        const int Posts = 6;
        game.Visit(Island.Jungle, "rescue-main", new(-2, 0, -24));
        var raccoon = game.Find("rescue-main").Need<EggBailout>().Enemies.Single();
        for (var i = 0; i < Posts; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Posts);
            var post = game.App.World.Create("Post");
            post.Place.Position = raccoon.Position + new Vector3(cos, 0, sin) * 2.85f;
            post.Add(new CapsuleCollider { Radius = 1.2f, Height = 4, Centre = new(0, 2, 0) });
        }
        game.RunUntil(() => raccoon.State == Enemy.EnemyState.PATROLLING);
        game.RunUntil(() => raccoon.State == Enemy.EnemyState.IDLE, atMost: 1);
    }

    [Fact]
    public void Raccoons_stroll_on_behind_an_offer()
    {
        game.Visit(Island.Jungle, "rescue-main", new(-2, 0, -12));
        var raccoon = game.Find("rescue-main").Need<EggBailout>().Enemies.Single();
        game.Player.Place.Position += new Vector3(0, 0, 4);
        game.Run(.1f);
        game.Tap("plus");
        game.RunUntil(() => raccoon.State == Enemy.EnemyState.PATROLLING);
        game.RunUntil(() => raccoon.State == Enemy.EnemyState.IDLE, atMost: 4);
    }

    [Fact]
    public void A_raccoon_tells_when_a_movement_is_over()
    {
        game.Visit(Island.Jungle, "rescue-main", new(-2, 0, -15));
        var raccoon = game.Find("rescue-main").Need<EggBailout>().Enemies.Single();
        var calls = 0;
        raccoon.StartRoutine(raccoon.Animations.PlayAnimCallback("surprise", () => calls++));
        game.Run(.1f);
        Assert.Equal(0, calls);
        game.Run(3);
        Assert.Equal(1, calls);
    }
}

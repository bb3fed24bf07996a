/*
 * Checks how the player's creature answers touches, throws, pushes, locks and orders to walk, and
 * how the camera follows it. The constructor starts each test at the shore, and some tests then
 * open the home scene instead. Enemies, walls and signs are built at offsets from the creature's
 * position, so the results don't depend on where the scene puts it. Tests act through taps or
 * direct calls, let the game run, and then read the creature's state, its position or the events
 * it raised.
 */
using System.Numerics;
using Zindle;
using static Zindle.Character;

namespace Zindlewood.Game.Tests;

public sealed class CharacterTests : IDisposable
{
    readonly HomeRun game = new();

    public CharacterTests() => game.StartAtTheShore();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A least possible enemy: it can be tapped as an IAttackable and counts the balls that reach
    /// its trigger.
    /// </summary>
    sealed class Raccoon : Component, IAttackable, ITriggerEnter
    {
        public int Hits;
        public bool IsBeingAttacked { get; set; }
        public float TapReach => 2;
        public Vector3 GetPosition() => Place.Position;

        public void OnTriggerEnter(Collider other)
        {
            // Other colliders, such as the creature's own, must not count as hits.
            if (other.Get<Projectile>() is not null)
                Hits++;
        }
    }

    Raccoon AddEnemy(float away)
    {
        var thing = game.App.World.Create("Raccoon");
        thing.Place.Position = game.Player.Position + new Vector3(away, 0, 0);
        // With its centre at half its height, the capsule stands on the ground and reaches from 0
        // to 3.
        thing.Add(new CapsuleCollider { Radius = 1, Height = 3, Centre = new(0, 1.5f, 0), IsTrigger = true });
        return thing.Add(new Raccoon());
    }

    [Theory]
    [InlineData(-8, false)]
    [InlineData(8, false)]
    [InlineData(8, true)]
    public void A_tapped_enemy_gets_a_ball_and_the_creature_goes_on(float away, bool isDisturbed)
    {
        var enemy = AddEnemy(away);
        game.Tap("Raccoon");
        Assert.Equal(CharacterState.STATE_ATTACK, game.Player.CurrentState);
        // The product is positive only if hand and enemy are on the same side. For an enemy at -8
        // the hand must be left of the creature, as a negative times a negative is positive.
        Assert.True((game.Player.CharacterAnimations.HandPosition!.Position.X - game.Player.Position.X) * away > 0, "It holds the ball in the wrong hand");
        // When another movement interrupts the throw, the ball stays in the creature's hand.
        if (isDisturbed)
            game.Player.Cheer();
        game.RunUntil(() => game.Player.CurrentState == CharacterState.STATE_IDLE, atMost: 4);
        game.Run(2);
        Assert.Equal(isDisturbed ? 0 : 1, enemy.Hits);

        // The creature can throw again, whatever became of the first ball.
        game.Tap("Raccoon");
        game.Run(3);
        game.Tap("Raccoon");
        game.Run(3);
        // Two more throws need to add only one hit, so a single miss doesn't fail the test.
        Assert.True(enemy.Hits > (isDisturbed ? 0 : 1));
    }

    [Fact]
    public void It_is_glad_of_every_touch_and_stays_where_it_is()
    {
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        var at = game.Player.Position;
        for (var touch = 0; touch < 2; touch++)
        {
            // A point 1.7 from its feet along the camera's up direction lies on the creature's
            // body, so the tap meets it and not the ground.
            game.Tap(HomeRun.PointOfGround(at + Camera.Main!.Place.Up * 1.7f));
            game.Run(.2f);
            Assert.Equal("inLove", game.Player.CharacterAnimations.SkeletonAnimation.Puppet.Current(1)?.Animation?.Name, ignoreCase: true);
            game.Run(4);
        }
        Assert.Equal(at, game.Player.Position);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_tap_that_it_may_not_follow_is_answered_all_the_same(bool isKept)
    {
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        var at = game.Player.Position;
        // Without a hold this is null, which using accepts. With one, the creature stays held
        // until the test ends.
        using var hold = isKept ? new Hold(game.Player, Control.Creature) : null;
        game.Tap(HomeRun.PointOfGround(at + new Vector3(3, 0, -1)));
        game.Run(.3f);
        // Held, it stays exactly where it was and particles answer the tap. Free, it has moved and
        // there are none.
        Assert.Equal(isKept, at == game.Player.Position);
        Assert.Equal(isKept, game.IsThere("particles"));
    }

    [Fact]
    public void The_ball_that_it_wears_is_the_one_it_throws()
    {
        // The ball has to be in the saved outfit before the scene opens and dresses the creature.
        DressupDataManager.AddToDressUpData(GameData.GetPlayerData().MainCharType, ClothTypes.Ball, "melon-ball");
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        AddEnemy(8);
        game.Tap("Raccoon");
        var melon = DressUpCategoryDataHolder.All.Find(ClothTypes.Ball, "melon-ball")!.Skin.Attachments.Values.First().Sprite!;
        game.RunUntil(() => game.IsThere("Ball/Picture"), atMost: 2);
        var thrown = game.Find("Ball/Picture").Need<SpriteView>().Sprite!;
        // Compares the atlas page and the corner on it, so the same picture counts even if the
        // sprite is another object.
        Assert.Equal((melon.Page, melon.UvMin), (thrown.Page, thrown.UvMin));
    }

    SceneObject AddSign()
    {
        var thing = game.App.World.Create("Thing");
        thing.Place.Position = game.Player.Position + new Vector3(6, 0, 0);
        thing.Add(new BoxCollider { Size = new(2), IsTrigger = true });
        thing.Add(new LeadsTo { Goal = thing });
        return thing;
    }

    [Fact]
    public void A_finger_that_rests_on_a_thing_doesnt_keep_the_creature_from_arriving_there()
    {
        var (thing, arrivals) = (AddSign(), 0);
        game.Player.OnCharacterStopped.Add(() => arrivals++);
        game.Press(HomeRun.PointOfGround(thing.Place.Position));
        game.Run(3);
        // The finger has rested there for the whole time, yet the creature must have stopped
        // exactly once and not set off again.
        Assert.Equal((CharacterState.STATE_IDLE, 1), (game.Player.CurrentState, arrivals));

        // When the finger slides on, the creature follows again.
        game.Move(HomeRun.PointOfGround(thing.Place.Position + new Vector3(-6, 0, 0)));
        Assert.True(game.Player.IsWalking);
        game.Release();
    }

    [Fact]
    public void A_tap_on_it_stops_it_also_in_front_of_a_bush()
    {
        game.Tap(HomeRun.PointOfGround(game.Player.Position + new Vector3(8, 0, 0)));
        game.Run(.5f);
        var at = game.Player.Position;
        var bush = game.App.World.Create("Bush");
        bush.Place.Position = at + new Vector3(4, 0, 1);
        // The box is 9 wide with its centre 4 to the right, so it reaches from half a unit left of
        // the creature to 8.5 right of it, one unit further back. The tap on the creature can thus
        // meet both, and the creature has to win.
        bush.Add(new BoxCollider { Size = new(9, 6, .5f), IsTrigger = true });
        game.Tap(HomeRun.PointOfGround(at + Camera.Main!.Place.Up * 1.7f));
        game.Run(2);
        Assert.Equal(0, Vector3.Distance(at, game.Player.Position), tolerance: .3f);
    }

    [Fact]
    public void Taps_that_go_on_lead_past_the_thing_that_the_first_one_met()
    {
        var thing = AddSign();
        // Worked out once, so it stays fixed on the screen. As the camera follows the creature,
        // later taps there point to ground further right, beyond the thing.
        var spot = HomeRun.PointOfGround(thing.Place.Position);
        for (var taps = 0; taps < 10; taps++)
        {
            game.Tap(spot);
            game.Run(.3f);
        }
        Assert.True(game.Player.Position.X > thing.Place.Position.X + 3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_push_throws_it_back_but_not_through_walls(bool isGoingAroundWall)
    {
        if (isGoingAroundWall)
        {
            var wall = game.App.World.Create("Wall");
            wall.Place.Position = game.Player.Position + new Vector3(4, 0, 0);
            wall.Add(new BoxCollider { Size = new(2, 3, 8) });
            game.Tap(HomeRun.PointOfGround(game.Player.Position + new Vector3(9, 0, 0)));
            // Waits until it is more than 2 to the side of the wall's middle, so that the push
            // meets it on its way around.
            game.RunUntil(() => MathF.Abs(game.Player.Position.Z - wall.Place.Position.Z) > 2, atMost: 3);
        }
        var from = game.Player.Position;
        game.Player.GetPushed(-Vector3.UnitX, 5);
        game.RunUntil(() => game.Player.CurrentState == CharacterState.STATE_IDLE, atMost: 3);
        Assert.Equal(5, Vector3.Distance(from, game.Player.Position), 1f);
        // The total distance may differ from 5 by 1, as a wall can turn the creature aside, but
        // more than 3 of it must go in the direction of the push.
        Assert.True(from.X - game.Player.Position.X > 3);
        game.Tap(new Vector2(900, 300));
        Assert.Equal(CharacterState.STATE_WALK, game.Player.CurrentState);
    }

    [Fact]
    public void Between_walls_it_stops_and_everybody_knows_that_it_stands()
    {
        foreach (var side in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
        {
            var wall = game.App.World.Create("Wall");
            wall.Place.Position = game.Player.Position + side * 3;
            // Makes each wall thin along its own side: for X the size is (7, 3, 7) - (6, 0, 0) =
            // (1, 3, 7). Placed 3 away, the four of them close the creature in.
            wall.Add(new BoxCollider { Size = new Vector3(7, 3, 7) - Vector3.Abs(side) * 6 });
        }
        // Follows the events alone, as a listener would. An idle state isn't enough if nobody is
        // told about the stop.
        var isKnownToWalk = false;
        game.Player.OnCharacterMoved.Add(() => isKnownToWalk = true);
        game.Player.OnCharacterStopped.Add(() => isKnownToWalk = false);
        game.Tap(new Vector2(900, 300));
        Assert.True(isKnownToWalk);
        game.RunUntil(() => game.Player.CurrentState == CharacterState.STATE_IDLE, atMost: 3);
        Assert.False(isKnownToWalk);
    }

    [Fact]
    public void Only_the_owner_of_a_lock_can_open_it()
    {
        var player = game.Player;
        // This lock must survive a plain unlock and an unlock by Egg. The later lock by Egg
        // doesn't take it over or add a second one, since the unlock by BabyPomble alone sets the
        // creature free.
        player.LockMovementStrict<BabyPomble>();
        player.UnlockMovement();
        player.UnlockMovementStrict<Egg>();
        player.LockMovementStrict<Egg>();
        game.Run(.1f);
        Assert.True(player.IsLocked);
        game.Tap(new Vector2(300, 300));
        Assert.True(player.IsLocked);
        player.UnlockMovementStrict<BabyPomble>();
        game.Run(.1f);
        game.Tap(new Vector2(300, 300));
        Assert.True(player.IsWalking);
    }

    [Fact]
    public void Held_on_its_way_it_is_seen_from_as_near_as_when_it_stands()
    {
        var view = Camera.Main!.FieldOfView;
        game.Tap(new Vector2(300, 300));
        game.Tap(new Vector2(300, 300));
        game.Run(.8f);
        // Walking widens the view by more than 1. The lock then stops the creature on its way, and
        // the view has to return without an arrival.
        Assert.True(Camera.Main.FieldOfView > view + 1);
        game.Player.LockMovement();
        game.Run(2);
        Assert.Equal(view, Camera.Main.FieldOfView, .1f);
    }

    [Fact]
    public void Sent_somewhere_it_arrives_and_hears_taps_again_only_when_released()
    {
        var (player, goal) = (game.Player, game.Player.Position + new Vector3(-6, 0, 0));
        player.GoToPosition(goal);
        game.RunUntil(() => player.CurrentState == CharacterState.STATE_IDLE);
        Assert.Equal(goal, player.Position);
        game.Tap(new Vector2(900, 300));
        // Arriving doesn't give control back. Until UnlockMovement is called, taps are ignored.
        Assert.False(player.IsWalking);

        player.GoToPosition(goal + new Vector3(6, 0, 0));
        // Unlocking on the way must not cancel the walk: it still arrives exactly at its goal and
        // only then gets the next tap.
        player.UnlockMovement();
        game.RunUntil(() => player.CurrentState == CharacterState.STATE_IDLE);
        Assert.Equal(goal + new Vector3(6, 0, 0), player.Position);
        game.Tap(new Vector2(300, 300));
        Assert.True(player.IsWalking);
    }

    [Fact]
    public void The_camera_looks_where_it_is_told_and_comes_back()
    {
        var (camera, nest, view) = (game.Camera, game.Find("Nest"), Camera.Main!.FieldOfView);
        // The camera's usual offset from the creature, by which the test later tells whether it
        // looks at the house or is back at the creature.
        var (house, apart) = (game.Find("House 1"), game.Camera.Position - game.Player.Position);
        // The callback at the end of a look may begin another one.
        camera.FocusOnTarget(nest, 1, ZoomFactors.Close, () => camera.FocusOnTarget(house, 1.5f, ZoomFactors.None));
        game.Run(.9f);
        Assert.True(Camera.Main.FieldOfView < view * .8f);
        // At .9 the first look, which lasts 1, is still on. At 2.4 the one begun by its callback
        // is, and at 5.4 both are over.
        game.Run(1.5f);
        Assert.True(camera.CurrentFocusTarget == house && Vector3.Distance(camera.Position - house.Place.Position, apart) < 1.5f);
        game.Run(3);
        Assert.False(camera.IsFocusingOnTarget);
        Assert.Equal(view, Camera.Main.FieldOfView, .1f);
        Assert.True(Vector3.Distance(camera.Position - game.Player.Position, apart) < .1f);

        // Leaving this block ends the look at the nest after the one at the house has begun. The
        // second look's handle isn't disposed, so the camera must stay in focus.
        using (camera.LookAt(nest, ZoomFactors.Close))
            camera.LookAt(house, ZoomFactors.None);
        Assert.True(camera.IsFocusingOnTarget, "A look that ends takes the camera from the next one");
    }
}

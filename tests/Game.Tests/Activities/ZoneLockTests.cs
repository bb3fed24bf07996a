/*
 * Checks what it takes to open a locked zone: the price, the creature standing near, and a tap
 * that was meant for the gate. Most tests use Visit to put the creature at a distance from the
 * desert gate with a set number of diamonds, then tap and compare the saved zone state with the
 * balance. The last one builds a lock by hand to check payment in keys. Saved state and scene are
 * looked at separately, because a paid gate stays in the scene for a while.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class ZoneLockTests : IDisposable
{
    const string Gate = "lock-sub1";

    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Reads the saved data and not the scene, so it turns true on payment, while the gate itself
    /// can still be there.
    /// </summary>
    static bool IsOpen => GameData.IsZoneOpen(Island.Desert, IslandZoneId.Sub1);

    [Theory]
    [InlineData(14, false)]
    [InlineData(15, true)]
    public void A_gate_opens_for_its_full_price_and_takes_it_once(int diamonds, bool opens)
    {
        // Three times InFront is 12 units before the gate, too far for the price to show.
        game.Visit(Island.Desert, Gate, 3 * Visiting.InFront, diamonds);
        // From afar there is no price, and a tap only calls the creature.
        var price = game.Find(Gate + "/Price").Place;
        Assert.Equal(Vector3.Zero, price.LocalScale);
        game.Tap(Gate);
        game.RunUntil(() => game.Player.CurrentState == Character.CharacterState.STATE_IDLE);
        Assert.Equal((false, Vector3.One), (IsOpen, price.LocalScale));
        game.Run(3);
        // The pointing finger comes only to those who can pay: with 15 diamonds it is there, with
        // 14 it isn't.
        Assert.Equal(opens, game.IsThere("finger"));
        // Noted before the gate opens: a spot ten units further on, which the creature can walk to
        // at the end only if the way is free.
        var beyond = game.Player.Position + new Vector3(0, 0, 10);
        game.Tap(Gate);
        game.Tap(Gate);
        // With 15 diamonds two quick taps leave 0 and an open zone. With 14 they leave all 14 and
        // a closed one.
        Assert.Equal((opens, opens ? 0 : diamonds), (IsOpen, game.Diamonds));

        game.Run(4);
        Assert.Equal(!opens, game.IsThere(Gate));
        if (opens)
            game.Walk(beyond);
    }

    /// <summary>A resting finger leads the creature. When this takes it past a gate, the finger must not pay for the gate.</summary>
    [Theory]
    [InlineData(.8f)]
    [InlineData(3)]
    public void A_finger_that_calls_the_creature_from_afar_pays_nothing_when_it_is_there(float seconds)
    {
        game.Visit(Island.Desert, Gate, 3 * Visiting.InFront, diamonds: 15);
        game.Press(Gate);
        game.Run(seconds);
        game.Release();
        game.Run(1);
        Assert.Equal((false, 15), (IsOpen, game.Diamonds));
    }

    [Fact]
    public void A_gift_on_the_back_of_who_stands_before_it_keeps_no_tap_from_a_gate()
    {
        HomeRun.Carry(boxes: 1);
        game.Visit(Island.Desert, Gate, Visiting.InFront, diamonds: 15);
        game.Tap(Gate);
        Assert.True(IsOpen);
    }

    [Fact]
    public void A_paid_gate_is_gone_even_if_the_game_was_killed_before_it_swung_open()
    {
        game.Visit(Island.Desert, Gate, Visiting.InFront, diamonds: 15);
        game.Tap(Gate);
        Assert.True(game.IsThere(Gate));
        game.Kill();
        // Return doesn't set up the player again as Visit does, so what is checked next comes from
        // what was saved before the kill.
        game.Return(Island.Desert);
        Assert.Equal((true, false, 0), (IsOpen, game.IsThere(Gate), game.Diamonds));
    }

    [Fact]
    public void Some_locks_take_keys()
    {
        game.Visit(Island.Desert, "start", Vector3.Zero, diamonds: 50);
        var thing = game.App.World.Create("lock");
        var area = thing.AddChild("area");
        area.Add(new SphereCollider { Radius = 5, IsTrigger = true });
        var figure = thing.AddChild("figure");
        figure.Add(new SkeletonView { Skeleton = "gate" });
        var tag = thing.AddChild("tag");
        var price = tag.Add(new LockPriceContainer
        {
            SpriteRenderer = tag.Add(new SpriteView()),
            DiamondRenderer = tag.AddChild("key").Add(new SpriteView()),
            PriceText = tag.Add(new WorldLabel()),
            Animator = tag.Add(new TweenAnimator { Data = TweenData.GrowAndShrink(.1f, .1f) }),
            AlwaysVisible = false,
        });
        var keyLock = thing.Add(new KeyLock
        {
            LocksIsland = Island.Ice,
            LocksZone = IslandZoneId.Sub1,
            LockAnimations = figure.Add(new KeyLockAnimations()),
            LockPriceContainer = price,
            ColliderEvents = area.Add(new ColliderEvents { OnlyCharacter = true }),
        });
        // Puts the creature inside the trigger sphere of radius 5, which makes the price grow to
        // its full size.
        thing.Place.Position = game.Player.Position;
        game.Run(1);
        Assert.Equal(Vector3.One, tag.Place.LocalScale);
        keyLock.TryPurchaseUnlock();
        Assert.False(GameData.IsZoneOpen(Island.Ice, IslandZoneId.Sub1));

        Wallet.Instance!.AddKeys(26);
        keyLock.TryPurchaseUnlock();
        Assert.True(GameData.IsZoneOpen(Island.Ice, IslandZoneId.Sub1));
        // One of the 26 added keys is left and the 50 diamonds are untouched, so this lock charges
        // keys alone.
        Assert.Equal((1, 50), (Wallet.Instance!.KeyBalance, game.Diamonds));
    }
}

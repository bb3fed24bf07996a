/*
 * Follows diamonds, keys, bombs, eggs and boxes from the world into the wallet or the creature's
 * basket. Tests on HomeRun go through scenes, while those on HudRun mostly work on the creature,
 * its bag and the counters directly. Money is checked in the wallet and often on the counter too.
 * The basket is checked both in its figures and in the carried data, because something can be
 * carried without being shown. Wallet, GameData and Config are reached through statics, so each
 * test opens a run of its own and disposes it at the end.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public class PickupTests
{
    [Fact]
    public void The_first_diamond_is_found_once()
    {
        using var game = new HomeRun();
        game.Teach(TutorialTypes.Intro, TutorialTypes.Hub);
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        var diamond = game.Find("InitialDiamond").Place.Position;
        game.Run(1);
        Assert.False(game.IsThere("InitialDiamond/Diamond"), "It fell while nobody could see it");
        game.Player.Place.Position = diamond + new Vector3(7, 0, 3);
        using var watch = game.Watch();
        // That the diamond exists is not enough. It must also have come down to its place, because
        // the tap below is aimed there.
        game.RunUntil(() => game.IsThere("InitialDiamond/Diamond") && game.Find("InitialDiamond/Diamond").Place.Position == diamond, atMost: 3);
        watch.Saw("InitialDiamond/Diamond", size: 40);
        watch.Heard(nameof(ActionSounds.DiamondSpawn));
        // Taps the diamond's upper edge. If the ground behind it got the tap, the creature would stop too far away to get the diamond.
        game.Tap(HomeRun.PointOfGround(diamond + new Vector3(0, 1.8f, 0)));
        game.Run(3);
        watch.Saw("particles/effects/star", atLeast: .4f, size: 30);
        Assert.Equal(1, game.Diamonds);
        // Coming back must neither count the diamond a second time nor put it out again.
        game.ComeBack();
        Assert.Equal(1, game.Diamonds);
        Assert.False(game.IsThere("InitialDiamond"));
    }

    [Fact]
    public void Diamonds_from_a_game_fly_before_the_creature_once_the_curtain_is_open()
    {
        using var game = new HomeRun();
        game.StartAtTheShore();
        (JumperData.Instance.IsSuccess, JumperData.Instance.RewardCount) = (true, 3);
        // Flying diamonds are won but not yet counted in. The home scene has to let them out as
        // gems, and the counter reaches 3 only when they arrive.
        Wallet.WinDiamonds(3, areFlying: true);
        GameData.GetPlayerData().lastSeenPosition = game.Player.Position;
        // Kept so that the check below can tell the new scene from the one the creature leaves.
        var island = game.App.Scenes.Active;
        LoadingCanvas.ChangeBehind(Island.Home, static () => SceneLoader.LoadSceneSimple(Scenes.Home));
        using var watch = game.Watch();
        game.RunUntil(() => game.App.World.FindFirst<Gem>() is not null);
        Assert.True(game.App.Scenes.Active != island && LoadingCanvas.IsOpen);
        // The difference is positive when a gem has the smaller z, so the gems must start 4 to 6
        // units on that side of the creature.
        Assert.All(game.App.World.FindAll<Gem>(), gem => Assert.InRange(game.Player.Position.Z - gem.Place.Position.Z, 4, 6));
        Assert.Equal(3, game.App.World.FindAll<Gem>().Count());
        game.RunUntil(() => UIDiamondBar.Instance!.Text.Text == "3");
        watch.Saw("Gem", atLeast: .5f, size: 30);
    }

    [Fact]
    public void A_diamond_runs_after_the_creature_from_near_but_not_from_far()
    {
        using var game = new HudRun();
        var (near, far) = (game.App.World.Spawn(new GemTemplate()), game.App.World.Spawn(new GemTemplate()));
        var away = new Vector3(60, 0, 0);
        (near.Place.Position, far.Place.Position) = (new(10, 0, 0), away);
        near.Need<Gem>().Scatter(near.Place.Position);
        far.Need<Gem>().Scatter(away);
        game.Run(4);
        Assert.True(near.IsGone);
        Assert.Equal(1, Wallet.Instance!.DiamondBalance);
        // Scattering may carry the gem up to 13 units from its centre, but it must not have set
        // off for the creature 60 units away.
        Assert.InRange(Vector3.Distance(far.Place.Position, away), 0, 13);
        // At 14 units from the centre the creature is outside the 13 that the gem may have
        // scattered. At least one unit lies between them, so the gem has to come by itself.
        HudRun.Creature.Place.Position = away + new Vector3(0, 0, 14);
        game.Run(3);
        Assert.Equal(2, Wallet.Instance.DiamondBalance);
    }

    [Fact]
    public void A_key_waits_a_moment_and_counts_when_it_has_reached_its_counter()
    {
        using var game = new HudRun();
        var key = game.App.World.Spawn(new KeyTemplate());
        key.Place.Position = HudRun.Creature.Position + new Vector3(20, 0, 0);
        game.Run(.9f);
        // After .9 seconds the key still rests 20 units away.
        Assert.Equal(20, key.Place.Position.X - HudRun.Creature.Position.X, 3);
        game.RunUntil(() => key.Need<Key>().State == Reward.RewardState.STATE_COLLECTING);
        // The key counts on arrival and not on departure, so the balance is still 0 when it sets
        // off.
        Assert.Equal(0, Wallet.Instance!.KeyBalance);
        game.Run(.6f);
        Assert.Equal((true, 1), (key.IsGone, Wallet.Instance.KeyBalance));

        // A key that the creature touches before it begins to fly counts once, too.
        var early = game.App.World.Spawn(new KeyTemplate());
        early.Place.Position = HudRun.Creature.Position + new Vector3(20, 0, 0);
        // Shorter than the .9 seconds for which the first key was seen to rest, so this one has
        // not begun to fly when it is put onto the creature.
        game.Run(.8f);
        early.Place.Position = HudRun.Creature.Position;
        game.Run(1.5f);
        Assert.Equal(2, Wallet.Instance.KeyBalance);
    }

    [Fact]
    public void Diamonds_won_in_a_scene_without_a_counter_are_there_afterwards()
    {
        using var game = new HomeRun();
        game.Settle(house: 1, diamonds: 0);
        game.Open(Scenes.Intro);
        // Makes sure that this scene really has no counter, as the test would prove nothing
        // otherwise.
        Assert.Null(UI.Instance);
        game.App.World.Spawn(new GetDiamondsTemplate()).Need<PopupGetDiamonds>().SpawnReward();
        game.Run(1);
        game.ComeBack();
        Assert.Equal(("5", 5), (UIDiamondBar.Instance!.Text.Text, Wallet.Instance!.DiamondBalance));
    }

    [Fact]
    public void What_has_not_been_caught_cannot_be_spent_until_the_next_scene()
    {
        using var game = new HudRun();
        Wallet.WinDiamonds(3, areFlying: true);
        // One of the three has landed and two are still in the air. Spending 2 is therefore
        // refused, although 3 were won, while spending 1 works.
        Wallet.Instance!.CountIn(1);
        Assert.Equal("1", UIDiamondBar.Instance!.Text.Text);
        Assert.False(Wallet.Instance.SpendDiamonds(2));
        Assert.True(Wallet.Instance.SpendDiamonds(1));
        game.Open(Scenes.Transition);
        // The change of scene counts in what was still flying: 3 won less 1 spent leaves 2.
        Assert.Equal(("2", 2), (UIDiamondBar.Instance.Text.Text, Wallet.Instance.DiamondBalance));
    }

    [Fact]
    public void What_flies_to_the_counter_through_the_world_meets_it()
    {
        using var game = new HomeRun();
        game.StartAtTheShore();
        var counter = UIDiamondBar.Instance!;
        var seen = HomeRun.PointOfGround(counter.WorldPosition);
        // Compares two points on the screen: where the counter's place in the world is seen, and
        // where its icon is drawn.
        Assert.InRange(Vector2.Distance(seen, SceneReport.PointOn(counter.Icon)!.Value), 0, 2);
    }

    [Fact]
    public void What_lives_at_home_already_leaves_the_basket_without_a_gap()
    {
        using var game = new HudRun();
        var bag = GameData.GetCarryingItemsData();
        PombyType[] carried = [PombyType.Tiger, PombyType.Zebra, PombyType.Giraffe];
        for (var i = 0; i < carried.Length; i++)
            bag.AddItemsData(new PortableItemData_Egg { skinName = carried[i].ToString(), orderNumber = i });
        // Tiger moves in while its egg is still carried as number 0. Initialize then drops that
        // egg and closes the gap, so Zebra goes from 1 to 0 and Giraffe from 2 to 1.
        HomeRun.MoveIn(PombyType.Tiger);
        HudRun.Creature.ItemsBag.Initialize();
        Assert.Equal([("Zebra", 0), ("Giraffe", 1)], GameData.GetCarryingItemsData().eggs.Select(egg => (egg.skinName, egg.orderNumber)));
    }

    [Fact]
    public void Bombs_and_what_is_handed_over_leave_the_basket_with_their_figures()
    {
        using var game = new HudRun();
        var bag = HudRun.Creature.ItemsBag;
        HomeRun.Carry(0, PombyType.Zebra);
        bag.Initialize();
        // ToArray is needed, because every new pass over the bare query would spawn two more
        // bombs.
        var bombs = Enumerable.Range(0, 2).Select(_ => game.App.World.Spawn(new BombTemplate()).Need<Bomb>()).ToArray();
        foreach (var bomb in bombs)
            bag.AddItem(bomb, null);
        bag.RemoveBombFromBag();
        game.Frames(1);
        // The bomb that was added last leaves first, so the first one stays in the basket and in
        // the data.
        Assert.Equal((1, false, true), (GameData.GetCarryingItemsData().bombs.Count, bombs[0].IsGone, bombs[1].IsGone));
        bag.RemoveAllBombs();
        var egg = game.Find("Zebra");
        // Read before the removal, which hands back the place where the egg's figure was and then
        // lets the figure go.
        var seen = egg.Place.Position;
        bag.RemoveItemFromBag(GameData.GetCarryingItemsData().eggs[0], out var origin);
        game.Frames(1);
        Assert.Equal((seen, true, false, false), (origin, egg.IsGone, bag.HasBomb, bag.HasEggs));
    }

    [Fact]
    public void A_bomb_for_which_the_basket_has_no_room_is_carried_unseen()
    {
        using var game = new HudRun();
        var bag = HudRun.Creature.ItemsBag;
        bag.Initialize();
        var (seen, unseen) = (game.App.World.Spawn(new BombTemplate()).Need<Bomb>(), game.App.World.Spawn(new BombTemplate()).Need<Bomb>());
        Character.AddItemToBag(seen, seen.AppearInBag);
        // Adds as many boxes to the data as the basket has slots, so the next bomb finds no room.
        // That bomb loses its figure but still counts among the carried ones.
        foreach (var _ in bag.Slots)
            GameData.GetCarryingItemsData().AddItemsData(new PortableItemData_Box());
        Character.AddItemToBag(unseen, unseen.AppearInBag);
        game.Frames(1);
        Assert.Equal((bag.Slots[0], true, 2), (seen.Owner.Parent, unseen.IsGone, GameData.GetCarryingItemsData().bombs.Count));
    }

    [Fact]
    public void Where_keys_count_a_bomb_is_seen_in_the_basket_on_the_next_island_too()
    {
        using var game = new HudRun();
        Config.NO_KEYS_TEST = false;
        var bag = HudRun.Creature.ItemsBag;
        // Slots count from 0, so the second number lies just past the last slot. That bomb is in
        // the data but gets no figure.
        foreach (var place in (int[])[1, bag.Slots.Count])
            GameData.GetCarryingItemsData().AddItemsData(new PortableItemData_Bomb { orderNumber = place });
        bag.Initialize();
        Assert.Equal(bag.Slots[1], Assert.Single(bag.Owner.GetAllInChildren<Bomb>()).Owner.Parent);
        Assert.True(bag.Animations.FarSide.IsActive);
        bag.RemoveBombFromBag();
        game.Frames(1);
        // The bomb that was seen is the one removed. The unseen one stays in the data, so HasBomb
        // is still true with no figure left.
        Assert.Equal((true, 0), (bag.HasBomb, bag.Owner.GetAllInChildren<Bomb>().Count));
    }

    [Fact]
    public void Carried_goods_look_the_same_on_the_next_island()
    {
        using var game = new HudRun();
        HomeRun.Carry(1, PombyType.Zebra);
        // Builds the figures from the carried data alone, so their skins must be stored there.
        HudRun.Creature.ItemsBag.Initialize();
        game.Run(.1f);
        Assert.Equal(("Zebra", "Jungle"), (game.Find("Zebra").Need<IslandEgg>().Skin, game.Find("GiftBox_Jungle").Need<IslandGiftBox>().Skin));
    }
}

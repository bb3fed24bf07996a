/*
 * Plays chests and tents through, from the first dig to the creature's return in new clothes.
 * Visit writes the saved state and enters the island from it; DigUp walks to the chest through
 * GoTo and digs until the tent rises; DressAndComeBack then follows the creature into the dressing
 * room and out again. A change of scene builds a new world, so the tests fetch the tent afresh
 * with Tent afterwards instead of keeping the old one. Boxes reads the gifts that the creature
 * carries from the game's data.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Digs up chests, and goes into the tents that rise in their places.</summary>
public sealed class TentTests : IDisposable
{
    /// <summary>
    /// Nine units in front of a thing, near enough for a tap to send the creature there. It serves
    /// the chest as well as House 1 and the tent at home.
    /// </summary>
    static readonly Vector3 Nearby = new(0, 0, -9);

    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    static List<PortableItemData_Box> Boxes => GameData.GetCarryingItemsData().boxes;

    /// <summary>
    /// Opens an island with the creature near its chest. The player doesn't know the portal yet: another find would bring that
    /// lesson, but the gift from a chest must not.
    /// </summary>
    DressUpActivity Visit(Island island, Island? found = null, Vector3? from = null)
    {
        game.Settle(Vector3.Zero, diamonds: 0);
        game.Teach([.. Enum.GetValues<TutorialTypes>().Where(static lesson => lesson != TutorialTypes.Portal)]);
        // The position is that of the map's tent-main plus an offset, so from: (8, 0, -6) puts the
        // creature 8 units to the side and 6 in front. It must be saved before Return, which
        // enters the island with it.
        GameData.SetPlayerData(new() { lastScene = Islands.All[island].Scene.ToString(), lastSeenPosition = BareIsland.PointOn(game, island, "tent-main") + (from ?? Nearby) });
        GameData.SaveCharacter();
        if (found is { } earlier)
        {
            // The first argument is the tent, the second the island on which it stands. Here the
            // earlier tent is found on its own island, but not yet at home.
            DressupDataManager.SetActivityState(earlier, earlier, true);
            DressupDataManager.SaveActivities();
        }
        game.Return(island);
        return Tent(island);
    }

    /// <summary>
    /// Single fails unless exactly one tent of this type is in the world, so the lookup is a check
    /// too.
    /// </summary>
    DressUpActivity Tent(Island island) => game.App.World.FindAll<DressUpActivity>().Single(tent => tent.Type == island);

    void GoTo(DressUpActivity tent)
    {
        // While the chest is still closed the tent is inactive and can't be tapped, so the tap
        // goes to whichever of the two stands there.
        game.Tap(tent.Tent.Owner.IsActive ? tent.Tent.Owner : tent.Chest.Owner);
        game.RunUntil(() => tent.IsActivityInProgress);
    }

    void DigUp(DressUpActivity tent)
    {
        GoTo(tent);
        game.Run(4);
        // Three digs count, each given its full DigDuration before the next. The tent must still
        // be down after them, for it is the fourth counted tap that raises it.
        for (var dig = 0; dig < 3; dig++)
        {
            game.Tap(tent.Chest.Owner);
            // This tap doesn't count: the creature is still digging.
            game.Tap(tent.Chest.Owner);
            game.Run(game.Player.DigDuration);
        }
        Assert.False(tent.Tent.Owner.IsActive);
        game.Tap(tent.Chest.Owner);
        Assert.True(tent.Tent.Owner.IsActive);
    }

    void DressAndComeBack(string? garment = null)
    {
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Dressup));
        using (var watch = game.Watch())
        {
            // A tap on the curtain, behind which the button is, changes nothing.
            game.Run(.2f);
            // Were this tap to get through, the creature would leave before the garments come into
            // sight, and the checks below would fail.
            game.Tap("Done");
            game.RunUntil(static () => LoadingCanvas.IsOpen);
            watch.NeverSaw("Garments");
            game.Run(2.5f);
            watch.Sees("Garments", size: 150);
        }
        if (garment is not null)
        {
            // Without a garment the creature leaves in what it wore when it came.
            game.Tap(garment);
            game.Run(1);
        }
        // The watch must begin before the tap, since the confetti may be over by the time the
        // creature is back.
        using (var watch = game.Watch())
        {
            game.Tap("Done");
            // The dressing room has no Character, so its instance appears when the scene with the
            // creature has been loaded again.
            game.RunUntil(() => Character.Instance is not null, atMost: 20);
            watch.Saw("effects/confetti", atLeast: 1, size: 60);
        }
        game.WaitForFreedom();
        game.Run(2);
        Assert.True(game.IsFree);
    }

    /// <summary>
    /// The taps are spread over about .9 seconds (3 x .3) or 2.1 seconds (3 x .7), while the
    /// creature is under way from different sides.
    /// </summary>
    [Theory]
    [InlineData(8, -6, .3f)]
    [InlineData(-12, -8, .3f)]
    [InlineData(14, -10, .3f)]
    [InlineData(14, -10, .7f)]
    public void Three_taps_on_the_same_spot_mean_the_same_thing(float x, float z, float between)
    {
        var tent = Visit(Island.Jungle, from: new(x, 0, z));
        // The point on the screen is taken once. If the view moves with the creature, the later
        // taps still land on the old spot, as those of an impatient finger do.
        var chest = game.PointOn(tent.Chest.Owner);
        for (var tap = 0; tap < 3; tap++)
        {
            game.Tap(chest);
            game.Run(between);
        }
        game.RunUntil(() => tent.IsActivityInProgress);
    }

    [Fact]
    public void The_first_tent_is_seen_from_inside_at_once_and_stays_open()
    {
        DigUp(Visit(Island.Jungle));
        DressAndComeBack();
        // Single also proves that the chest gave one box and no more; it holds 3 diamonds.
        Assert.Equal((ClothingCategory.Jungle, 3), (TempDataManager.Instance.EnteredDressupMixedCategory, Assert.Single(Boxes).boxData.DiamondsCount));
        // The creature stands in front of the tent's door. A tap on the creature itself must not send it in again.
        var outside = game.Player.Position;
        game.Tap(HomeRun.PointOfGround(outside + Vector3.UnitY * 2.4f));
        game.Run(2);
        Assert.Equal(outside, game.Player.Position);
        GoTo(Tent(Island.Jungle));
        DressAndComeBack();
        // The second visit to the same tent must add no second box.
        Assert.Single(Boxes);
    }

    [Fact]
    public void Clothes_from_tents_and_houses_are_worn_everywhere_after_a_restart()
    {
        DigUp(Visit(Island.Jungle));
        DressAndComeBack("leaf-hat");
        // An adult friend must live at home, or nobody would be there to put the boots on.
        HomeRun.MoveIn(PombyType.Tiger, ResidentStatus.ADULT);
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        game.Player.Place.Position = game.Find("House 1").Place.Position + Nearby;
        game.Run(2);
        game.Tap("House 1/Look/House");
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.HouseInterior), atMost: 15);
        game.Run(2);
        game.Tap("Dressup");
        game.RunUntil(() => game.IsThere("Done"), atMost: 6);
        game.Run(1);
        game.Tap("Shoes");
        game.Run(1);
        game.Tap("rubber-boots");
        game.Run(1);
        game.Tap("Done");
        game.Run(2);

        // From here on the clothes can come from nothing but the saved data: the boots on a
        // friend, the hat in three scenes.
        game.Restart();
        game.StartPlaying();
        Assert.Contains(game.App.World.FindAll<BabyPomble>(), static friend => ClothesTests.Wears(friend.SkeletonAnimation, "rubber-boots"));
        foreach (var scene in (Scenes[])[Scenes.Home, Scenes.Jungle, Scenes.Transition])
        {
            game.Open(scene);
            Assert.Contains(game.App.World.FindAll<SkeletonView>(), static figure => ClothesTests.Wears(figure, "leaf-hat"));
        }
    }

    [Fact]
    public void A_chest_is_never_empty_before_its_gift_is_saved()
    {
        // The game is killed right after the tap that raises the tent, without a visit to the
        // dressing room, so the box must have been saved by then.
        DigUp(Visit(Island.Desert));
        game.Kill();
        Assert.Single(Boxes);
    }

    [Fact]
    public void A_tent_comes_home_when_its_chest_was_opened()
    {
        // As the jungle's tent counts as found, this isn't the first one, and digging it up leaves
        // the creature on the island instead of taking it inside.
        GoTo(Visit(Island.Ice, found: Island.Jungle));
        game.Run(4);
        // The creature has reached the chest but no dig has been tapped, so the restart must leave
        // no ice tent at home.
        game.Restart();
        game.Return(Island.Ice);
        Assert.False(DressupDataManager.DoesActivityExist(Island.Ice, Island.Home));

        DigUp(Tent(Island.Ice));
        game.WaitForFreedom();
        game.Run(3);
        Assert.True(game.IsFree);

        game.Open(Scenes.Home);
        // On the first visit home after the find, the camera turns to the new tent by itself.
        game.RunUntil(() => game.Camera.IsFocusingOnTarget && game.Camera.CurrentFocusTarget == Tent(Island.Ice).Owner, atMost: 20);
        game.WaitForFreedom();
        // The jungle's tent was found on its own island alone, so it must not stand here.
        Assert.Equal([Island.Ice], game.App.World.FindAll<DressUpActivity>().Where(static tent => tent.Owner.IsActive).Select(static tent => tent.Type));

        // The game is closed while the creature still digs: from then on, the tent is open.
        game.Player.Place.Position = Tent(Island.Ice).Place.Position + Nearby;
        game.Run(2);
        GoTo(Tent(Island.Ice));
        game.Run(4);
        game.Restart();
        game.Return(Island.Home);
        Assert.True(Tent(Island.Ice).Tent.Owner.IsActive);
        GoTo(Tent(Island.Ice));
        // The curtain follows the tent's type and not the island, which is Home here.
        Assert.Same(game.App.Resources.Sprite("overlays/ice"), LoadingCanvas.Instance!.Curtain.Sprite);
        DressAndComeBack();
    }

    [Theory]
    [InlineData(Island.Home, 4)]
    [InlineData(Island.Jungle, 1)]
    [InlineData(Island.Desert, 1)]
    [InlineData(Island.Ice, 1)]
    [InlineData(Island.Fairytale, 1)]
    public void The_creature_has_room_around_each_tent(Island island, int count)
    {
        // Whatever is not ground, sea or a baby counts as an obstacle.
        const uint InTheWay = ~(1u << ObjectLayers.Ground | 1u << ObjectLayers.Sea | 1u << ObjectLayers.BabyPomble);
        game.Teach(Enum.GetValues<TutorialTypes>());
        // The tents must be marked as found before the scene opens. At home that makes four stand;
        // the other islands have just their own.
        foreach (var type in Islands.All.Keys)
            DressupDataManager.SetActivityState(type, island, true);
        game.Open(Islands.All[island].Scene);
        game.Run(.2f);
        var tents = game.App.World.FindAll<DressUpActivity>();
        Assert.Equal(count, tents.Count());
        var met = new List<Collider>();
        foreach (var tent in tents)
            foreach (var place in (SceneObject[])[tent.ExitPoint, tent.Rendezvous!, tent.RewardDigPoint])
            {
                met.Clear();
                // The sphere is raised by its own radius, so that it rests on the place as the
                // creature would, instead of sinking halfway into the ground.
                game.App.Physics.OverlapSphere(place.Place.Position + Vector3.UnitY * Player.Radius, Player.Radius, met, InTheWay);
                // Triggers don't stop anybody, and the creature itself may be standing on the
                // place.
                var thing = met.Find(static thing => !thing.IsTrigger && thing.Get<Character>() is null);
                Assert.True(thing is null, $"{place.Path} meets {thing?.Owner.Path}");
            }
    }
}

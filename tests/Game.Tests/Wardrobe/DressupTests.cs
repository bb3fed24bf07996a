/*
 * Plays the dressing tent in a simulated game: it taps shelves and cards, then compares the saved
 * clothes, the marks, the diamonds and the locks. xUnit builds a new instance for each test case,
 * so each begins in a settled house with five diamonds. A test usually calls GoIn, acts through
 * Tap or the game itself, and reads Worn, which comes from static player data and so works after a
 * restart too. Restart or Kill, followed by StartPlaying, shows what was really saved.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>In the tents where the player's creature is dressed.</summary>
public sealed class DressupTests : IDisposable
{
    readonly HomeRun game = new();

    public DressupTests() => game.Settle(house: 1, diamonds: 5);

    public void Dispose() => game.Dispose();

    static PombyType Creature => GameData.GetPlayerData().MainCharType;
    /// <summary>
    /// Sorted, because the order of the stored values is not under test; expected lists must
    /// therefore be alphabetical. The query runs anew at each enumeration, so it shows the clothes
    /// of that moment.
    /// </summary>
    static IEnumerable<string> Worn => DressupDataManager.GetAnimalDressUpData(Creature).Values.Order();

    void GoIn(Island island = Island.Jungle, ClothingCategory shelf = ClothingCategory.Jungle)
    {
        game.StartPlaying();
        TempDataManager.Instance.SetLastVisitedScene();
        (TempDataManager.Instance.CurrentIsland, TempDataManager.Instance.EnteredDressupMixedCategory) = (island, shelf);
        game.Open(Scenes.Dressup);
        game.Run(2);
    }

    void Tap(string name, float wait = .8f)
    {
        game.Tap(name);
        game.Run(wait);
    }

    ItemCard Card(string garment) => game.Find(garment).Need<ItemCard>();

    /// <summary>
    /// The pattern matches whatever Card returns and merely names it, so that both sprites are read
    /// from one lookup. A card is marked when its background shows the active sprite.
    /// </summary>
    bool IsMarked(string garment) => Card(garment) is var card && card.Background.Sprite == card.ActiveSprite;

    [Fact]
    public void What_is_put_on_in_a_tent_is_worn_outside_and_after_a_restart()
    {
        GoIn(Island.Desert, ClothingCategory.Desert);
        Assert.False(game.IsThere("Jungle"));
        Tap("baggy-trousers");
        Tap("Hats");
        Tap("straw-hat");
        Tap("Dresses");
        Tap("summer-dress");
        Tap("Desert");
        Assert.False(IsMarked("baggy-trousers"));
        Tap("baggy-trousers");
        Assert.True(IsMarked("baggy-trousers"));
        // Another shelf is opened before the dress has come.
        Tap("Dresses");
        // With no wait, the dress is still on its way when the trousers are chosen below. The
        // later choice has to win, so summer-dress may not turn up in the final list.
        Tap("summer-dress", wait: 0);
        Tap("Desert");
        Assert.False(IsMarked("baggy-trousers"));
        Tap("baggy-trousers");
        game.Tap("Done");
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Home));

        // The beach-ball was never tapped here: the creature wears it from the start.
        string[] clothes = ["baggy-trousers", "beach-ball", "straw-hat"];
        Assert.Equal(clothes, Worn);
        game.Restart();
        game.StartPlaying();
        Assert.Equal(clothes, Worn);
    }

    /// <summary>
    /// Taking off by island spares the rubber-boots, which came from the Shoes shelf, while No Hats
    /// removes the leaf-hat although it was chosen on the Jungle shelf.
    /// </summary>
    [Fact]
    public void The_shelf_of_an_island_takes_off_its_own_clothes_and_every_other_one_its_kind()
    {
        GoIn();
        Tap("leaf-hat");
        Tap("Shoes");
        Tap("rubber-boots");
        Tap("Jungle");
        Tap("No Jungle");
        Assert.Equal(["beach-ball", "rubber-boots"], Worn);
        Assert.False(IsMarked("leaf-hat"));

        Tap("leaf-hat");
        Tap("Hats");
        Tap("No Hats");
        Assert.Equal(["beach-ball", "rubber-boots"], Worn);
        game.Find("Balls").Need<DressUpCategory>().ShowCategoryItems();
        game.Run(.5f);
        game.App.World.FindFirst<DressupBoard>()!.ItemsScrollRect.Position = Vector2.One;
        Tap("No Balls");
        Assert.False(game.IsThere("Platform/Ball"));
    }

    [Fact]
    public void A_ball_that_is_tapped_fast_neither_leaps_nor_hangs_in_the_air()
    {
        GoIn();
        var picture = game.Find("Platform/Ball/Picture");
        var heights = new List<float>();
        for (var tap = 0; tap < 8; tap++)
        {
            game.Tap("Platform/Ball");
            for (var frame = 0; frame < 10; frame++, game.Frames(1))
                heights.Add(picture.Place.LocalPosition.Y);
        }
        // Eight rounds of ten frames give 80 heights. After the first round, the lowest must be
        // near the ground, so the ball does come down despite the tapping. Neighbouring heights,
        // also across a tap, may differ by 1 at most.
        Assert.InRange(heights.Skip(10).Min(), 0, .2f);
        Assert.All(heights.Zip(heights.Skip(1)), static pair => Assert.InRange(pair.Second - pair.First, -1, 1));
    }

    [Fact]
    public void Whoever_is_killed_while_buying_has_the_garment_or_the_diamonds()
    {
        GoIn();
        var unlocked = File.ReadAllText(ClothesFile);
        game.Tap("leaf-dress");
        // The finger has only just left the card, but the purchase must be saved already.
        Assert.NotEqual(unlocked, File.ReadAllText(ClothesFile));
        game.Kill();
        GoIn();
        // Five diamonds less the 4 for the leaf-dress leave 1, too few for the explorer-hat, which
        // stays locked and unworn.
        Assert.Equal(1, game.Diamonds);
        Assert.False(Card("leaf-dress").DiamondLock!.IsActive);

        Tap("explorer-hat");
        Assert.True(Card("explorer-hat").DiamondLock!.IsActive);
        Assert.Equal(["beach-ball"], Worn);
        Assert.Equal(1, game.Diamonds);
    }

    /// <summary>At its beginning, the shelf glides on after a flick; at its end, it comes back.</summary>
    [Theory]
    [InlineData(0, .05f)]
    [InlineData(0, .5f)]
    [InlineData(1, .05f)]
    [InlineData(1, .5f)]
    public void A_finger_on_a_gliding_shelf_stops_it_and_chooses_nothing(float place, float rest)
    {
        GoIn();
        var shelf = game.App.World.FindFirst<DressupBoard>()!.ItemsScrollRect;
        shelf.Position = new(0, place);
        var from = game.PointOn(shelf.Owner);
        game.Press(from);
        game.Move(from + new Vector2(0, 150), .1f);
        game.Release();
        game.Run(.05f);
        // This press comes .05 s after the flick and stays in one spot, so it could pass for a tap
        // on a card. That would open a popup, spend diamonds or change the clothes.
        game.Press(from);
        game.Run(rest);
        game.Release();
        game.Run(1);
        Assert.Null(game.App.World.Foreground);
        Assert.Equal((5, "beach-ball"), (game.Diamonds, string.Join(' ', Worn)));
    }

    [Theory]
    [InlineData("football", "football")]
    [InlineData("cannon-ball", "beach-ball")]
    public void Only_a_ball_that_nobody_knows_any_more_is_replaced(string ball, string worn)
    {
        // The ball goes into the save before the tent opens, so that entering has to judge it:
        // football stays, cannon-ball gives way to the beach-ball.
        DressupDataManager.AddToDressUpData(Creature, ClothTypes.Ball, ball);
        DressupDataManager.SaveDressupItems();
        GoIn();
        Assert.Equal([worn], Worn);
    }

    string ClothesFile => Directory.GetFiles(game.Folder, "ClothesData*").Order().First();

    [Fact]
    public void An_ad_opens_a_garment_for_good_when_it_is_watched_to_its_end()
    {
        GoIn();
        var cards = game.App.World.FindFirst<DressupBoard>()!.ItemsScrollRect;
        cards.Position = Vector2.One;
        game.Run(.1f);
        var vest = game.Find("explorer-vest");
        // Cards further down have lower, negative heights: one at -900 gives an offset of 700,
        // which leaves it 200 below the upper edge, where it can be tapped.
        cards.Offset = new(0, -vest.Rect.AnchoredPosition.Y - 200);
        game.Run(.1f);
        game.Tap(vest);
        game.WatchAd(toTheEnd: false);
        game.Run(1);
        Assert.Equal(["beach-ball"], Worn);
        game.Tap(vest);
        game.WatchAd();
        game.Run(1);
        Assert.Equal(["beach-ball", "explorer-vest"], Worn);

        game.Kill();
        GoIn();
        Assert.False(Card("explorer-vest").AdLock!.IsActive);
    }

    [Fact]
    public void Diamonds_for_an_ad_can_be_spent_at_once()
    {
        GoIn();
        game.Tap(game.App.World.FindFirst<UIDiamondAddBtn>()!.Owner);
        game.Run(1);
        game.Tap("PopupGetDiamonds/board/Watch");
        game.WatchAd();
        game.Run(1);
        // The ad adds 5 to the first 5. The dress then costs 4 and the hat 3, which leaves the 3
        // checked below.
        Assert.Equal(10, game.Diamonds);
        Tap("leaf-dress");
        Tap("explorer-hat");
        Assert.Equal(["beach-ball", "explorer-hat", "leaf-dress"], Worn);
        Assert.Equal(3, game.Diamonds);
    }

    [Theory]
    [InlineData(2560, 1080)]
    [InlineData(960, 720)]
    [InlineData(720, 1200)]
    public void The_creature_stands_beside_the_wardrobe_in_every_window(int width, int height)
    {
        game.App.Screen.Resize(width, height);
        GoIn();
        var (creature, board, camera) = (game.Find("Creature"), game.Find("DressupBoard/Panel"), Camera.Main!);
        // A point two units left of the creature, taken onto the board's canvas, must lie beyond
        // the board's right edge. That edge is reckoned as position plus scaled width, which holds
        // for a pivot on the left.
        var left = Canvas.Of(board)!.FromWorld(creature.Place.Position - new Vector3(2, 0, 0), camera);
        Assert.True(left.X > board.Place.Position.X + board.Rect.Size.X * board.Place.WorldScale.X);
        Assert.InRange(camera.WorldToViewport(creature.Place.Position + new Vector3(2, 0, 0)).X, 0, 1);
    }

    [Fact]
    public void What_is_new_is_marked_until_it_is_touched_or_the_player_is_done()
    {
        GoIn();
        var (jungle, hats) = (game.Find("Jungle").Need<DressUpCategory>(), game.Find("Hats").Need<DressUpCategory>());
        jungle.SetNotification(0);
        jungle.SetNotification(1);
        hats.SetNotification(2);
        game.App.World.FindFirst<DressupBoard>()!.CategoryScrollRect.ScrollTo(hats.Owner);
        game.Run(2);
        Assert.Equal(["Hats", "Jungle", "leaf-dress", "leaf-hat"], Marked());
        Tap("leaf-hat");
        Assert.Equal(["Hats", "Jungle", "leaf-dress"], Marked());
        Tap("leaf-dress");
        // The Jungle mark goes with the last marked garment on that shelf, whereas Hats, whose cap
        // nobody has touched, keeps its own.
        Assert.Equal(["Hats"], Marked());
        Tap("Hats");
        Assert.Equal(["Hats", "propeller-cap"], Marked());

        var opener = game.Find("Done").Parent!.AddChild("Opener");
        opener.Add(new TweenAnimator { Data = Pieces.ButtonSteps(opener) });
        opener.Add(new DressUpPopupButton());
        DressupControllerBase.OnNotificationAppear.Raise();
        // Single throws unless the opener has exactly one child, the mark that the raised event
        // switches on and Done switches off.
        Assert.True(opener.Children.Single().IsActive);
        Tap("Done");
        Assert.Empty(Marked());
        Assert.False(opener.Children.Single().IsActive);

        IEnumerable<string> Marked() => game.App.World.FindAll<UINotification>().Select(mark => mark.Owner.Parent!.Name).Order();
    }

    [Fact]
    public void What_was_put_on_is_kept_without_the_tick()
    {
        GoIn();
        Tap("leaf-hat");
        // Done is not tapped before the kill, so the hat must have been saved when it was put on.
        game.Kill();
        game.StartPlaying();
        Assert.Equal(["beach-ball", "leaf-hat"], Worn);
    }

    [Fact]
    public void Clothes_on_their_way_are_kept_when_the_window_goes_to_the_back()
    {
        GoIn();
        game.Tap("leaf-hat");
        // No time passes after the tap, so the hat is still on its way. Pausing has to record it,
        // and Finish gives the files up to a second before the kill.
        game.App.SetPaused(true);
        game.App.Files.Finish(TimeSpan.FromSeconds(1));
        game.Kill();
        game.StartPlaying();
        Assert.Equal(["beach-ball", "leaf-hat"], Worn);
    }
}

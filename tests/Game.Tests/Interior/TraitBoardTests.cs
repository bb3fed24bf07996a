/*
 * Tests the board on which a friend's traits are chosen, bought, opened by an ad or taken away.
 * The constructor gives a friend four traits, one of them unknown to the game, and shows the
 * board; a handler writes each choice into the friend and into a list. That list begins with the
 * three known traits, which the board tells by itself, so later checks count from there. Cards are
 * looked up anew each time, because a change of tab changes what they hold.
 */
using System.Numerics;
using Lumoria;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class TraitBoardTests : IDisposable
{
    readonly HudRun game = new();
    readonly ResidentData friend = new("Tiger");
    readonly TraitsUIController board;
    readonly List<string> chosen = [];

    public TraitBoardTests()
    {
        friend.SetTrait(TraitTypes.Name, "Pip");
        friend.SetTrait(TraitTypes.Color, "colour-of-long-ago");
        friend.SetTrait(TraitTypes.Animal, "companion-snail");
        friend.SetTrait(TraitTypes.Symbol, "symbol-star");
        board = game.App.World.Spawn(new TraitsBoardTemplate()).Need<TraitsUIController>();
        board.SetCharData(friend);
        // The handler is added before the board is shown, so that it also hears of the traits the
        // friend already has.
        board.OnTraitSelected.Add(trait =>
        {
            chosen.Add(trait.Name);
            friend.SetTrait(trait.Type, trait.Name);
        });
        game.Frames(2);
        board.Show();
        game.Run(1);
    }

    public void Dispose() => game.Dispose();

    void Open(TraitTypes type)
    {
        game.Tap($"Tab{type}");
        game.Run(.3f);
    }

    /// <summary>
    /// Cards without data are left out; they belong to no trait of the open tab.
    /// </summary>
    List<TraitsContentButton> Cards => [.. board.ScrollRect.Content.GetAllInChildren<TraitsContentButton>().Where(card => card.BtnData is not null)];

    /// <summary>
    /// Finds a card in the open tab only, and fails unless exactly one carries the trait.
    /// </summary>
    TraitsContentButton Card(string trait) => Cards.Single(card => card.BtnData!.Name == trait);

    static bool IsSelected(TraitsContentButton card) => card.Card.Background.Sprite == card.Card.ActiveSprite;

    [Fact]
    public void What_a_friend_has_is_told_and_marked_and_what_the_game_forgot_counts_as_none()
    {
        Assert.Equal(["Pip", "companion-snail", "symbol-star"], chosen);
        // The tabs have different numbers of cards.
        foreach (var type in (ReadOnlySpan<TraitTypes>)[TraitTypes.Animal, TraitTypes.Symbol, TraitTypes.Color, TraitTypes.Name, TraitTypes.Animal])
        {
            Open(type);
            Assert.Equal(Traits.All[type], Cards.Select(card => card.BtnData));
            // The friend's colour is not in the game's list, so in that tab no card may be marked.
            Assert.Equal(type == TraitTypes.Color ? [] : [friend.GetTrait(type)!], Cards.Where(IsSelected).Select(card => card.BtnData!.Name));
        }
    }

    [Fact]
    public void What_is_bought_is_written_down_before_it_is_paid()
    {
        var snail = Card("companion-snail");
        var bee = Card("companion-bee");
        Wallet.Instance!.AddDiamonds(2);
        game.Tap(bee.Owner);
        game.Run(1);
        // The bee costs 3 diamonds. With 2 the lock stays and the snail remains chosen.
        Assert.True(bee.Card.DiamondLock!.IsActive && IsSelected(snail));

        Wallet.Instance.AddDiamonds(2);
        var whenChosen = (Diamonds: 0, IsOnDisk: false);
        // Records the moment of the choice: the bee is already in the file while all 4 diamonds
        // are still there. Only afterwards does the balance fall to 1.
        board.OnTraitSelected.Add(_ => whenChosen =
            (Wallet.Instance.DiamondBalance, File.ReadAllText(Path.Combine(game.Folder, "preferences.json")).Contains("companion-bee")));
        game.Tap(bee.Owner);
        game.Run(1);
        Assert.Equal((4, true), whenChosen);
        Assert.Equal(1, Wallet.Instance.DiamondBalance);
        Assert.True(IsSelected(bee) && !IsSelected(snail));
        // The tick must be visible as a whole, with nothing drawn over a part of it.
        var tick = new Sight(game).Look().Single(glimpse => glimpse.Who == bee.Card.Tick);
        Assert.Equal(tick.Whole, tick.Seen);

        // A trait that has been bought once costs nothing any more, for any friend.
        Open(TraitTypes.Symbol);
        Open(TraitTypes.Animal);
        game.Tap(Card("companion-bee").Owner);
        // The first three entries come from the opening of the board. The bee follows twice, once
        // bought and once free, and the balance stays at 1.
        Assert.Equal(["companion-bee", "companion-bee"], chosen[3..]);
        Assert.Equal(1, Wallet.Instance.DiamondBalance);
    }

    [Fact]
    public void An_ad_opens_a_trait_when_it_is_watched_to_its_end()
    {
        Open(TraitTypes.Symbol);
        // The moon must be scrolled into view before it can be tapped.
        board.ScrollRect.Position = Vector2.One / 2;
        game.Run(.1f);
        var moon = Card("symbol-moon");
        game.Tap(moon.Owner);
        game.WatchAd(toTheEnd: false);
        game.Run(1);
        // An ad that was broken off leaves the lock on, and the card can be tapped again.
        Assert.True(moon.Card.AdLock!.IsActive);
        game.Tap(moon.Owner);
        game.WatchAd();
        Assert.False(moon.Card.AdLock.IsActive);
        Assert.Equal("symbol-moon", friend.GetTrait(TraitTypes.Symbol));
        Assert.True(GeneralDataManager.Instance.IsTraitUnlocked("symbol-moon"));
    }

    [Fact]
    public void While_there_are_no_ads_their_traits_are_free_and_a_chosen_one_stays_so()
    {
        // While ads are disabled, a tap chooses the moon at once, with no ad in between.
        AdServices.state = AdServices.STATE_DISABLED;
        Open(TraitTypes.Symbol);
        board.ScrollRect.Position = Vector2.One / 2;
        game.Run(.1f);
        game.Tap(Card("symbol-moon").Owner);
        Assert.Equal("symbol-moon", friend.GetTrait(TraitTypes.Symbol));
        AdServices.state = AdServices.STATE_ENABLED;
        // Going to another tab and back fills the cards again, now with ads enabled. The moon must
        // stay open because it was chosen before.
        Open(TraitTypes.Animal);
        Open(TraitTypes.Symbol);
        Assert.False(Card("symbol-moon").Card.AdLock!.IsActive);
    }

    [Fact]
    public void The_card_with_the_cross_takes_a_trait_away()
    {
        var cleared = new List<TraitTypes>();
        board.OnTraitCleared.Add(cleared.Add);
        foreach (var type in (ReadOnlySpan<TraitTypes>)[TraitTypes.Name, TraitTypes.Symbol])
        {
            Open(type);
            // Names have a clear button of their own; symbols use the one for the other traits.
            game.Tap((type == TraitTypes.Name ? board.ClearNamesBtn : board.ClearTraitsBtn).Owner);
            Assert.DoesNotContain(Cards, IsSelected);
        }
        Assert.Equal([TraitTypes.Name, TraitTypes.Symbol], cleared);
    }

    [Fact]
    public void A_finger_reaches_the_last_name_and_chooses_none_on_the_way()
    {
        Open(TraitTypes.Name);
        var last = Cards[^1].Owner;
        var window = board.ScrollRect.Owner;
        for (var pull = 0; pull < 12; pull++)
        {
            var from = game.PointOn(window);
            game.Press(from);
            // The finger moves 200 in a tenth of a second and starts on the names, so it must
            // count as a pull and not as a tap. The second after it lets the list come to rest.
            game.Move(from + new Vector2(0, 200), .1f);
            game.Release();
            game.Run(1);
        }
        // Still the three from the start: no pull has chosen a name.
        Assert.Equal(3, chosen.Count);
        // Tests the lower edge of the last card, so that it must be inside the window down to its
        // end.
        Assert.True(window.Rect.Contains(new(last.Place.Position.X, last.Place.ToWorld(new(last.Rect.Min, 0)).Y)));

        // The next tab begins at its top, and nothing scrolls before the board is there.
        Open(TraitTypes.Color);
        Assert.Equal(Vector2.Zero, board.ScrollRect.Offset);
        board.Show();
        game.Run(.3f);
        // The board has just begun to show again, and turning the wheel at this point must not
        // move the list.
        game.App.Pointer.Scroll(new(0, -3));
        game.Run(.1f);
        Assert.Equal(Vector2.Zero, board.ScrollRect.Offset);
    }
}

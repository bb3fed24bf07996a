/*
 * Composes the wardrobe panel: a strip of tabs at the left, and beside it a head above a scrolling
 * window. AddShelf gives each shelf a tab, a grid of cards in the window and a card for undressing
 * in the head. All shelves share that head and window, so their contents start inactive, and
 * DressUpCategory switches them on and off.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The wardrobe at the left side of the screen. It comes hidden.</summary>
public sealed class DressupBoardTemplate : Template
{
    const float ShelvesWidth = 108, ShelfHeight = 67, ShelvesMargin = 9, CardDistance = 140, Margin = 12, IconSize = 104;

    static readonly Vector2 PricePlace = new(0, -45), PadlockPlace = new(47, 45), RemoveSize = new(CardPieces.CardSize.X, 76);

    public override string Name => "DressupBoard";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = CanvasOrder.Hud, LeastWidth = 960 });
        var (panel, paper) = root.AddSideBoard();
        var room = paper.Rect.SizeDelta;
        // Offsets count from the paper's middle. On a paper 600 wide, the strip's middle is at
        // (108 - 600) / 2 = -246, and the garments take the other 492 around 54.
        paper.AddFrame("rooms/board-side", new(ShelvesWidth, room.Y), new((ShelvesWidth - room.X) / 2, 0));
        var shelves = paper.AddWindow("Shelves", new(ShelvesWidth, room.Y), new((ShelvesWidth - room.X) / 2, 0));
        var garments = paper.AddChild("Garments");
        (garments.Rect.SizeDelta, garments.Rect.AnchoredPosition) = (new(room.X - ShelvesWidth, room.Y), new(ShelvesWidth / 2, 0));
        var (head, cards) = garments.AddHeadAndWindow("rooms/board-head-beside");
        var tabs = shelves.AddCardGrid("Tabs", new(ShelvesWidth, ShelfHeight), 1, default, ShelvesMargin);
        // True sorts before false, so the mixed shelves come first; within both groups the data's
        // order stays. ToList makes AddShelf run just once for each shelf.
        var categories = DressUpCategoryDataHolder.All.DataList.OrderByDescending(static shelf => shelf.Category >= ClothingCategory.Jungle)
            .Select(shelf => AddShelf(tabs, head, cards, shelf)).ToList();
        root.Add(new DressupBoard
        {
            Pivot = panel,
            ActiveScale = CardPieces.LargestScale,
            Categories = categories,
            CategoryScrollRect = shelves.Add(new ScrollView { Content = tabs }),
            ItemsScrollRect = cards.Add(new ScrollView { Content = categories[0].ItemsRect }),
        });
        panel.SetActive(false);
    }

    static DressUpCategory AddShelf(SceneObject tabs, SceneObject head, SceneObject window, DressupCategorySetupData shelf)
    {
        var (tab, open, closed) = tabs.AddTab($"{shelf.Category}", $"dressup/shelf-{shelf.Category}".ToLowerInvariant(), 0);
        tab.Add(new TweenAnimator { Data = Pieces.ButtonSteps(tab) });
        open.SetActive(false);
        // The gap is what the card's height leaves of CardDistance, so cards repeat every 140
        // whatever their height.
        var cards = window.AddCardGrid($"{shelf.Category}", CardPieces.CardSize, 1, new(CardDistance - CardPieces.CardSize.Y), Margin);
        var remove = AddCard(head, $"No {shelf.Category}", RemoveSize, static card => new() { Card = card.AddEmptyCard("rooms/item-card") });
        cards.SetActive(false);
        remove.Owner.SetActive(false);
        // Cards and Garments must have the same order, because SetUpCategory pairs them by
        // position. It also reads Garments[0], so a shelf needs at least one garment.
        var category = tab.Add(new DressUpCategory
        {
            CategoryIndex = shelf.Category,
            Garments = shelf.ItemData,
            ItemsRect = cards,
            RemoveButton = remove,
            CategoryItems = [.. shelf.ItemData.Select(garment => AddCard(cards, garment.Name, CardPieces.CardSize, AddGarment))],
            ActiveStateIcon = open,
            InactiveStateIcon = closed,
        });
        // DressupBoard.ShowFirstCategory switches a mixed tab on when it is the first category.
        tab.SetActive(!category.IsMixed);
        return category;
    }

    static DressUpBaseItem AddGarment(SceneObject card)
    {
        var icon = card.AddChild("Icon");
        var face = card.AddCard("rooms/item-card", icon, PricePlace, PadlockPlace, static picture => new DressUpAdLock { LockImage = picture });
        icon.Rect.SizeDelta = new(IconSize);
        // The picture lets taps through, so that they reach the card's button beneath it.
        return new() { Card = face, ThumbnailImage = icon.Add(new Image { CatchesTaps = false, KeepsAspect = true }) };
    }

    static DressUpBaseItem AddCard(SceneObject cards, string name, Vector2 size, Func<SceneObject, DressUpBaseItem> compose)
    {
        var card = cards.AddChild(name);
        card.Rect.SizeDelta = size;
        card.Add(new TweenAnimator { Data = Pieces.ButtonSteps(card) });
        return card.Add(compose(card));
    }
}

/*
 * Builds the board's canvas, tabs and two lists, then hands them all to one TraitsUIController.
 * Traits with pictures go into a grid of two columns, names into a single column below a clearing
 * row of their own. Both lists lie in the same scrolling window, which starts with the picture
 * cards as its content.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The trait board at the left side of a room. It comes hidden.</summary>
public sealed class TraitsBoardTemplate : Template
{
    /// <summary>
    /// Tabs are spread evenly around the middle of the head: with four of them, (i - 1.5) * 69
    /// gives -103.5, -34.5, 34.5 and 103.5.
    /// </summary>
    const float TabDistance = 69;
    const float Margin = 14, Gap = 12, NameGap = 8;

    static readonly (TraitTypes Type, string Icon)[] Tabs =
        [(TraitTypes.Symbol, "rooms/icon-symbol"), (TraitTypes.Animal, "rooms/icon-companion"), (TraitTypes.Color, "rooms/icon-colour"), (TraitTypes.Name, "rooms/icon-name")];

    public override string Name => "TraitsBoard";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = CanvasOrder.Hud, LeastWidth = 960 });
        var (panel, paper) = root.AddSideBoard();
        var (head, window) = paper.AddHeadAndWindow();

        var cards = window.AddCardGrid("Cards", CardPieces.CardSize, 2, new(Gap), Margin);
        var clearTraits = AddClearCard(cards, "rooms/item-card", CardPieces.CardSize);
        var names = window.AddChild("Names");
        names.Rect.SizeDelta = new(window.Rect.Size.X, 0);
        // Stands outside the list's grid, so it is placed by hand: 14 + 76 / 2 = 52 below the
        // upper edge.
        var clearNames = AddClearCard(names, "rooms/item-row", TraitNameTemplate.Size);
        (clearNames.Owner.Rect.Anchor, clearNames.Owner.Rect.AnchoredPosition) = (new(.5f, 1), new(0, -Margin - TraitNameTemplate.Size.Y / 2));
        // The list starts 76 down and has a margin of 22, together 98: the margin of 14, the
        // clearing row of 76 and a gap of 8.
        var list = names.AddCardGrid("List", TraitNameTemplate.Size, 1, new(0, NameGap), Margin + NameGap);
        (list.Rect.Anchor, list.Rect.Pivot, list.Rect.AnchoredPosition) = (new(0, 1), new(0, 1), new(0, -TraitNameTemplate.Size.Y));
        names.SetActive(false);

        root.Add(new TraitsUIController
        {
            Pivot = panel,
            CategoryButtons = [.. Tabs.Select((tab, i) => AddTab(head, tab.Type, tab.Icon, (i - (Tabs.Length - 1) / 2f) * TabDistance))],
            ScrollRect = window.Add(new ScrollView { Content = cards }),
            ContentRect = cards,
            NamesRect = names,
            NamesParent = list.Need<GridLayout>(),
            ClearTraitsBtn = clearTraits,
            ClearNamesBtn = clearNames,
            TraitContentPrefab = new TraitCardTemplate(),
            NamesContentPrefab = new TraitNameTemplate(),
        });
        // Only the panel is switched off; the root, which holds the controller, stays active.
        panel.SetActive(false);
    }

    /// <summary>
    /// Gets no trait, so BtnData stays null and a tap doesn't raise the button's own OnClick.
    /// </summary>
    static TraitsContentButton AddClearCard(SceneObject parent, string picture, Vector2 size)
    {
        var card = parent.AddChild("None");
        card.Rect.SizeDelta = size;
        card.Add(new TweenAnimator { Data = Pieces.ButtonSteps(card) });
        return card.Add(new TraitsContentButton { Card = card.AddEmptyCard(picture) });
    }

    static TraitsCategoryButton AddTab(SceneObject head, TraitTypes type, string icon, float x)
    {
        var (tab, open, closed) = head.AddTab($"Tab{type}", icon, x);
        tab.Add(new TweenAnimator { Data = Pieces.ButtonSteps(tab) });
        return tab.Add(new TraitsCategoryButton { Type = type, ActiveImage = open, InactiveImage = closed });
    }
}

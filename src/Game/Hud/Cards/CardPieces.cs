using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The parts of boards on which the player chooses something, such as clothes.</summary>
public static class CardPieces
{
    public static readonly Vector2 CardSize = new(124);

    const float TabScale = .65f, OpenTabScale = .75f, TabHeight = -2;
    const float HeadHeight = 92, PriceScale = .8f, FilmScale = .48f, PadlockScale = .4f;

    /// <summary>The scale of a side board's panel on wide screens. The board on it is enlarged by as much, so that its pictures are as large as they were drawn.</summary>
    public const float LargestScale = .95f;

    /// <summary>Where the tick lies on a chosen card, seen from the card's upper right corner.</summary>
    static readonly Vector2 TickPlace = new(-24);

    static readonly Vector2 TabSize = new(68, 84), SideBoardSize = new(340, 620), SideBoardPlace = new(20, -40);

    /// <summary>The wood around the paper of a board: left, top, right, bottom.</summary>
    static readonly Vector4 Wood = new(29, 30, 29, 36);

    extension(SceneObject parent)
    {
        /// <summary>A wooden board at the left side of the screen. The caller shows and hides its panel, and puts the contents on its paper.</summary>
        public (SceneObject Panel, SceneObject Paper) AddSideBoard()
        {
            var panel = parent.AddChild("Panel");
            var place = panel.Rect;
            (place.Anchor, place.Pivot, place.SizeDelta, place.AnchoredPosition) = (new(0, .5f), new(0, .5f), SideBoardSize / LargestScale, SideBoardPlace);
            var board = panel.AddFrame("ui/panel-wood", SideBoardSize).Owner;
            board.Name = "Board";
            board.Place.LocalScale = new(1 / LargestScale);
            var paper = board.AddChild("Paper");
            paper.Rect.SizeDelta = SideBoardSize - new Vector2(Wood.X + Wood.Z, Wood.Y + Wood.W);
            paper.Rect.AnchoredPosition = new Vector2(Wood.X - Wood.Z, Wood.W - Wood.Y) / 2;
            return (panel, paper);
        }

        /// <summary>Divides the paper of a board into a head with room for what stays, and a window below it for what scrolls.</summary>
        public (SceneObject Head, SceneObject Window) AddHeadAndWindow(string picture = "rooms/board-head")
        {
            var paper = parent.Rect.SizeDelta;
            var head = parent.AddFrame(picture, new(paper.X, HeadHeight), new Vector2(0, (paper.Y - HeadHeight) / 2)).Owner;
            return (head, parent.AddWindow("Window", paper - new Vector2(0, HeadHeight), -new Vector2(0, HeadHeight / 2)));
        }

        /// <summary>A window in which contents can scroll: it cuts off what lies outside.</summary>
        public SceneObject AddWindow(string name, Vector2 size, Vector2 at)
        {
            var window = parent.AddChild(name);
            (window.Rect.SizeDelta, window.Rect.AnchoredPosition) = (size, at);
            window.Add(new Image { Tint = Tint.Clear });
            window.Add<RectMask>();
            return window;
        }

        /// <summary>A round tab on a board, with two looks: one to show while the tab's cards are open, one while they are closed.</summary>
        public (SceneObject Tab, SceneObject Open, SceneObject Closed) AddTab(string name, string icon, float x)
        {
            var tab = parent.AddChild(name);
            (tab.Rect.SizeDelta, tab.Rect.AnchoredPosition) = (TabSize, new(x, TabHeight));
            tab.Add(new Image { Tint = Tint.Clear });
            return (tab, AddDisc(tab, "green", icon, OpenTabScale), AddDisc(tab, "yellow", icon, TabScale));
        }

        /// <summary>A grid for cards, as wide as its parent.</summary>
        public SceneObject AddCardGrid(string name, Vector2 cellSize, int columns, Vector2 spacing, float margin)
        {
            var grid = parent.AddChild(name);
            var side = (parent.Rect.Size.X - columns * cellSize.X - (columns - 1) * spacing.X) / 2;
            grid.Add(new GridLayout { CellSize = cellSize, Columns = columns, Spacing = spacing, Padding = new(side, margin, side, margin), FitsSize = true });
            return grid;
        }

        /// <summary>Makes this object a card, with a lock for an ad and one for diamonds.</summary>
        /// <param name="picture">The card's look; that of a chosen one ends in "-worn".</param>
        /// <param name="icon">The picture of the offered thing, if it has to make room for the price.</param>
        /// <param name="price">Where the price hangs, or the symbol of the ad.</param>
        /// <param name="padlock">Where the padlock hangs.</param>
        /// <param name="lockBehind">Makes the lock that an ad opens, around the picture that it is given.</param>
        public ItemCard AddCard(string picture, SceneObject? icon, Vector2 price, Vector2 padlock, Func<SceneObject, AdLockBase> lockBehind)
        {
            var film = parent.AddChild("AdLock");
            var adLock = film.Add(lockBehind(AddBadge(film, "ui/icon-ad", price, FilmScale, padlock).Badge));
            var (badge, tag) = AddBadge(parent, "rooms/price-tag", price, PriceScale, padlock);
            var number = tag.AddText("", 28 * PriceScale, new Vector2(18, 1) * PriceScale, new(56, 40));
            var tick = parent.AddPicture("rooms/icon-chosen", TickPlace, anchor: Vector2.One);
            tick.Enabled = false;
            return AddFace(parent, picture, picture + "-worn", icon, tick, adLock, badge.Add(new ItemDiamondLock { Content = badge, PriceLabel = number }));
        }

        /// <summary>The card that takes away what was chosen. Its look ends in "-none".</summary>
        public ItemCard AddEmptyCard(string picture)
        {
            var look = picture + "-none";
            var card = AddFace(parent, look, look, null, null, null, null);
            parent.AddPicture("rooms/icon-none", new(0, parent.Rect.Size.Y * .04f), parent.Rect.Size.Y / CardSize.Y);
            return card;
        }
    }

    static SceneObject AddDisc(SceneObject tab, string colour, string icon, float scale)
    {
        var disc = tab.AddChild(colour);
        disc.AddRoundFace(colour, icon);
        disc.Place.LocalScale = new(scale);
        return disc;
    }

    static ItemCard AddFace(SceneObject card, string free, string chosen, SceneObject? icon, Image? tick, AdLockBase? adLock, ItemDiamondLock? diamondLock)
    {
        var resources = card.App.Resources;
        var face = card.Add(new Image { Sprite = resources.Sprite(free), Type = ImageType.Sliced });
        return card.Add(new ItemCard
        {
            Background = face,
            Icon = icon,
            Tick = tick,
            InactiveSprite = resources.Sprite(free),
            ActiveSprite = resources.Sprite(chosen),
            AdLock = adLock,
            DiamondLock = diamondLock,
        });
    }

    static (SceneObject Badge, SceneObject Tag) AddBadge(SceneObject card, string picture, Vector2 at, float scale, Vector2 padlock)
    {
        var badge = card.AddChild("Locked");
        var tag = badge.AddPicture(picture, at, scale).Owner;
        badge.AddPicture("ui/icon-lock", padlock, PadlockScale);
        badge.SetActive(false);
        return (badge, tag);
    }
}

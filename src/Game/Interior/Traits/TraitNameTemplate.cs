/*
 * Builds a row for a trait that is shown by its name: a text aligned to the left, a price and a
 * padlock, joined in one TraitsNameButton. It passes no icon to AddCard.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A card as wide as the board, with a name.</summary>
sealed class TraitNameTemplate : Template
{
    /// <summary>
    /// TraitsBoardTemplate also lays out its clearing row and its list by this size.
    /// </summary>
    public static readonly Vector2 Size = new(254, 76);

    const float TextSize = 30;

    static readonly Vector2 TextPlace = new(-30, 4), TextRoom = new(150, 44), PricePlace = new(66, 2), PadlockPlace = new(112, 22);

    public override string Name => "Name";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Rect.SizeDelta = Size;
        var text = root.AddText("", TextSize, TextPlace, TextRoom);
        text.Align = TextAlign.Left;
        root.Add(new TweenAnimator { Data = Pieces.ButtonSteps(root) });
        root.Add(new TraitsNameButton
        {
            Card = root.AddCard("rooms/item-row", null, PricePlace, PadlockPlace, static picture => new TraitItemAdLock { LockImage = picture }),
            NameText = text,
        });
    }
}

/*
 * Builds the canvas object for a trait that has a picture, and joins icon, card and button steps
 * in one TraitsContentButton.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A card with the picture of a trait.</summary>
sealed class TraitCardTemplate : Template
{
    static readonly Vector2 PricePlace = new(0, -45), PadlockPlace = new(47, 45);

    public override string Name => "Trait";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Rect.SizeDelta = CardPieces.CardSize;
        // Made before the button because it is used twice: AddCard takes it, and the button's
        // Image is then put on it.
        var icon = root.AddChild("Icon");
        root.Add(new TweenAnimator { Data = Pieces.ButtonSteps(root) });
        root.Add(new TraitsContentButton
        {
            Card = root.AddCard("rooms/item-card", icon, PricePlace, PadlockPlace, static picture => new TraitItemAdLock { LockImage = picture }),
            Image = icon.Add(new Image { CatchesTaps = false, KeepsAspect = true }),
        });
    }
}

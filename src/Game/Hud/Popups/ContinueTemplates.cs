/*
 * Composes the popups that offer to continue a lost game, within the layout of GamePopupTemplate.
 * Finish adds both payment pills first, because Create needs the price label inside the second
 * one, and only then can the popup's methods be wired to the buttons. Each subclass supplies a
 * picture and its own kind of popup.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The popup that lets a lost game go on: its picture, the two ways to pay, and a cross for giving up.</summary>
public abstract class ContinueTemplate : GamePopupTemplate
{
    protected override string Title => "Go on?";

    protected override void Finish(SceneObject root, SceneObject board, TweenAnimator steps)
    {
        var watch = Pieces.AddPill(board, "Watch", "green", "Watch", "ui/icon-ad", new(-98, -200), new(260, 88), new AnimatableButton());
        // The "0" stands only until the popup's Initialize writes the real price into this label.
        var pay = Pieces.AddPill(board, "Pay", "blue", "0", "ui/icon-diamond", new(136, -200), new(176, 88), new AnimatableButton());
        var popup = root.Add(Create(board, steps, pay.GetInChildren<Label>()!));
        watch.AddTriggerAction(popup.WatchAd);
        pay.AddTriggerAction(popup.SpendCoins);
        PopupPieces.AddCross(board).AddTriggerAction(popup.Leave);
    }

    protected abstract PopupAdToContinue Create(SceneObject board, TweenAnimator steps, Label price);
}

public sealed class ContinueJumperTemplate : ContinueTemplate
{
    protected override void Illustrate(SceneObject board) => board.AddPicture("ui/again-tower", new(0, 6));

    /// <summary>
    /// The board goes along because this popup adds a platform and a passenger to it later, in its
    /// own Illustrate.
    /// </summary>
    protected override PopupAdToContinue Create(SceneObject board, TweenAnimator steps, Label price) => new PopupAdToContinueJumper { Board = board, PopupAnimator = steps, Price = price };
}

public sealed class ContinueSpotCorrectTemplate : ContinueTemplate
{
    protected override void Illustrate(SceneObject board) => board.AddPicture("ui/again-playhouse", new(0, 6));

    protected override PopupAdToContinue Create(SceneObject board, TweenAnimator steps, Label price) => new PopupAdToContinueSpotCorrect { PopupAnimator = steps, Price = price };
}

/*
 * Lays out the mini-game popups in a fixed order: canvas, board, picture, animator, then buttons.
 * GamePopupTemplate keeps that order in Compose and leaves the picture to Illustrate and the
 * ending to Finish. CreaturePopupTemplate fills in Illustrate with a stage and a looping creature,
 * so the pause, lose and win templates mainly choose texts and wire buttons. In their Finish the
 * popup component comes before the buttons, since these call its methods.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A popup of the mini-games: a picture tells how things stand, and buttons say what comes next.</summary>
public abstract class GamePopupTemplate : Template
{
    protected abstract string Title { get; }
    protected virtual float Height => 400;

    /// <summary>
    /// The class name without its ending: PopupPauseTemplate gives PopupPause.
    /// </summary>
    public override string Name => GetType().Name.Replace("Template", "");
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = CanvasOrder.Popups });
        var board = PopupPieces.AddBoardOnDim(root, Title, new(500, Height));
        Illustrate(board);
        // Step 0 grows the popup when it is enabled, step 1 shrinks it. ActivityPopupBase closes
        // with step 1 by default and PopupWinTemplate hooks onto step 0, so both rely on this
        // order.
        var steps = root.Add(new TweenAnimator { Data = TweenData.GrowAndShrink(.4f, .3f, growOnEnable: true) });
        Finish(root, board, steps);
    }

    /// <summary>Fills the middle of the board.</summary>
    protected abstract void Illustrate(SceneObject board);

    protected abstract void Finish(SceneObject root, SceneObject board, TweenAnimator steps);
}

/// <summary>A popup that shows the player's creature on a little stage.</summary>
public abstract class CreaturePopupTemplate : GamePopupTemplate
{
    protected abstract string Stage { get; }

    /// <summary>What the creature does, again and again.</summary>
    protected abstract string Movement { get; }

    protected override void Illustrate(SceneObject board)
    {
        board.AddPicture(Stage, new(0, 2));
        var creature = board.AddChild("creature");
        creature.Rect.AnchoredPosition = new(0, -92);
        var figure = creature.Add(new SkeletonGraphic { Skeleton = "adult" });
        CustomizationSkinsManager.SetMainCharSkin(figure);
        figure.Puppet.Play(0, Movement, true);
    }

    /// <summary>A choice on the board's lower edge.</summary>
    protected static AnimatableButton AddChoice(SceneObject board, string name, string colour, string icon, float x, Action choose)
    {
        // The anchor (.5, 0) is the middle of the lower edge, and x runs from there: -80 and 80
        // make a pair, 0 a single button in the middle.
        var button = Pieces.AddRoundButton(board, name, colour, icon, new(x, 6), new(.5f, 0), new AnimatableButton());
        button.AddTriggerAction(choose);
        return button;
    }
}

public sealed class PopupPauseTemplate : CreaturePopupTemplate
{
    protected override string Title => "Pause";
    protected override string Stage => "ui/stage-pause";
    protected override string Movement => "idle";

    protected override void Finish(SceneObject root, SceneObject board, TweenAnimator steps)
    {
        var popup = root.Add(new PopupPause { PopupAnimator = steps });
        AddChoice(board, "Leave", "yellow", "ui/icon-home", -80, popup.Leave);
        AddChoice(board, "Stay", "green", "ui/icon-on", 80, popup.Stay);
    }
}

public sealed class PopupLoseTemplate : CreaturePopupTemplate
{
    protected override string Title => "Once more?";
    protected override string Stage => "ui/stage-again";
    protected override string Movement => "nod";

    protected override void Finish(SceneObject root, SceneObject board, TweenAnimator steps)
    {
        var popup = root.Add(new PopupLose { PopupAnimator = steps });
        // Leave only closes the popup and tells the listeners of its signal, while Retry also
        // reloads the scene, through the fader if there is one.
        AddChoice(board, "Leave", "yellow", "ui/icon-home", -80, popup.Leave);
        AddChoice(board, "Retry", "green", "ui/icon-again", 80, popup.Retry);
    }
}

public sealed class PopupWinTemplate : CreaturePopupTemplate
{
    /// <summary>The stars start around the creature, so that they don't cover its face.</summary>
    static readonly ParticleStyle Stars = Effects.Stars with { Area = new(1, .8f, 0), IsRing = true, Speed = (5, 10), Size = (.5f, 1) };

    protected override string Title => "Hooray!";
    protected override string Stage => "ui/stage-win";
    protected override string Movement => "dance01";
    protected override float Height => 484;

    protected override void Illustrate(SceneObject board)
    {
        var party = board.AddChild("party");
        // This board is 84 taller than the usual 400, so its top edge lies 42 higher. Moving the
        // party up by 42 keeps the stage as far from the top as in the other popups (242 - 44 =
        // 200 - 2 = 198) and leaves the new room below for the prize.
        party.Rect.AnchoredPosition = new(0, 42);
        base.Illustrate(party);
        var sparkles = party.AddChild("sparkles");
        sparkles.Rect.AnchoredPosition = new(0, 20);
        sparkles.Add(new ParticleGraphic { Style = Stars });
    }

    protected override void Finish(SceneObject root, SceneObject board, TweenAnimator steps)
    {
        var prize = board.AddChild("prize");
        prize.Rect.AnchoredPosition = new(0, -126);
        var popup = root.Add(new PopupWin { PopupAnimator = steps, Prize = prize });
        // The stars wait until the board has grown. The lookup runs only then and expects the
        // sparkles from Illustrate; another ParticleGraphic under the board could be found in
        // their place.
        steps.Data[0].OnComplete.Add(() => board.GetInChildren<ParticleGraphic>()!.Play());
        var goOn = AddChoice(board, "Go on", "green", "ui/icon-on", 0, popup.Leave).Owner;
        goOn.Add(new Throbbing());
        goOn.Add(new WayOnHint());
    }
}

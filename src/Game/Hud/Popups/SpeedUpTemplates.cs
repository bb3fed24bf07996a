using System.Numerics;
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The popup that shortens a wait: what waits on the left, the two times on the right.</summary>
public abstract class SpeedUpTemplate : Template
{
    static readonly Vector2 Size = new(650, 440);

    protected abstract string Title { get; }
    protected virtual AdLocationKeyword AdLocation => Config.AD_LOCATION_SPEEDUP_HATCHING;
    protected virtual string? TrackLocation => null;

    public override string Name => Title;
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = CanvasOrder.Popups });
        var board = PopupPieces.AddBoardOnDim(root, Title, Size);
        var picture = board.AddFrame("ui/panel-soft", new(230, 236), new(-160, 6)).Owner;
        var parts = new Parts(
            board,
            picture,
            AddTime(board, "hud-clock", new(130, 68), Pieces.OnCream),
            AddTime(board, "hud-film", new(130, -56), Pieces.GoodNews),
            PopupPieces.AddSteps(board),
            Pieces.AddPill(board, "Watch", "green", "Watch", "ui/icon-ad", new(0, -216), new(290, 96), new PopupWatchAdBtn { AdLocation = AdLocation, TrackLocation = TrackLocation }),
            PopupPieces.AddCross(board));
        Finish(root, parts);
    }

    protected abstract void Finish(SceneObject root, Parts parts);

    /// <summary>The feet of what waits, beside the time without the film and beside the one with it.</summary>
    protected const float Upper = 8, Lower = -100;

    protected static SkeletonGraphic AddFigure(SceneObject picture, string skeleton, string movement, float feet, float pixelsPerUnit)
    {
        var holder = picture.AddChild(skeleton);
        holder.Rect.AnchoredPosition = new(0, feet);
        var figure = holder.Add(new SkeletonGraphic { Skeleton = skeleton, PixelsPerUnit = pixelsPerUnit });
        figure.Puppet.Play(0, movement, true);
        return figure;
    }

    static GenericTimerUI AddTime(SceneObject board, string icon, Vector2 at, Tint tint)
    {
        var plate = board.AddFrame("ui/panel-soft", new(298, 112), at).Owner;
        plate.AddMovingIcon(icon, new(-100, 4), .72f);
        var text = plate.AddText("00:00", 42, new(46, 16), new(196, 56), tint);
        return plate.Add(new GenericTimerUI { TimerText = text, ProgressBar = plate.AddBar(new(186, 32), new(46, -28)) });
    }

    protected sealed record Parts(
        SceneObject Board, SceneObject Picture, GenericTimerUI Before, GenericTimerUI After, TweenAnimator Steps, PopupWatchAdBtn Watch, AnimatableButton Quit);
}

public sealed class SpeedUpHatchTemplate : SpeedUpTemplate
{
    protected override string Title => "Speed up hatching";
    protected override string TrackLocation => "Speedup_Hatching";

    protected override void Finish(SceneObject root, Parts parts)
    {
        root.Add(new PopupSpeedUpHatch
        {
            Eggs = [AddFigure(parts.Picture, "egg", "incubationIdle", Upper, 34), AddFigure(parts.Picture, "egg", "incubationIdle", Lower, 34)],
            PopupTweenAnimator = parts.Steps, Before = parts.Before, After = parts.After, WatchButton = parts.Watch, PopupQuitButton = parts.Quit,
        });
    }
}

public sealed class SpeedUpHouseTemplate : SpeedUpTemplate
{
    protected override string Title => "Speed up building";

    protected override void Finish(SceneObject root, Parts parts)
    {
        AddFigure(parts.Picture, "site", "constructingIdle", Upper, 12);
        var house = parts.Picture.AddChild("house");
        (house.Rect.SizeDelta, house.Rect.AnchoredPosition) = (new(190, 94), new(0, Lower + 47));
        root.Add(new PopupSpeedUpHouse
        {
            HouseRenderer = house.Add(new Image { KeepsAspect = true, CatchesTaps = false }),
            PopupTweenAnimator = parts.Steps, Before = parts.Before, After = parts.After, WatchButton = parts.Watch, PopupQuitButton = parts.Quit,
        });
    }
}

public sealed class SpeedUpGiftBoxTemplate : SpeedUpTemplate
{
    protected override string Title => "Open sooner";
    protected override AdLocationKeyword AdLocation => Config.AD_LOCATION_SPEEDUP_GIFTBOX;

    protected override void Finish(SceneObject root, Parts parts)
    {
        var rays = parts.Picture.AddPicture("islands/gift-glow", new(0, 2), .52f);
        rays.Tint = Tint.Hex("ffb52e");
        var box = parts.Picture.AddChild("box");
        box.Rect.AnchoredPosition = new(0, -84);
        var figure = box.Add(new SkeletonGraphic { Skeleton = "gift", PixelsPerUnit = 56 });
        figure.Puppet.Play(0, "idleClosedPassive", true);
        root.Add(new PopupGiftBoxAD
        {
            GiftBox = figure, GodRays = rays.Owner, PopupTweenAnimator = parts.Steps, Before = parts.Before, After = parts.After, WatchButton = parts.Watch, PopupQuitButton = parts.Quit,
        });
    }
}

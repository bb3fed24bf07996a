/*
 * Builds the popups that offer an ad to shorten the wait for an egg, a house or a gift box. The
 * base Compose lays out what they share, from the canvas and board to the two time rows and the
 * buttons, and bundles the pieces in Parts. It then calls Finish, where each subclass draws its
 * picture on the left and adds the popup component wired to those pieces.
 */
using System.Numerics;
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The popup that shortens a wait. On the right is the time left, and below it the time left after an ad; on the left, what the player waits for.</summary>
public abstract class SpeedUpTemplate : Template
{
    static readonly Vector2 Size = new(650, 440);

    /// <summary>Where the middles of the two times are, and how high each is.</summary>
    protected const float Upper = 68, Lower = -56;
    /// <summary>
    /// The row middles are 68 + 56 = 124 apart, so a height of 112 leaves a gap of 12 between the
    /// rows.
    /// </summary>
    protected const float RowHeight = 112;

    protected abstract string Title { get; }
    /// <summary>
    /// Must match the location that the popup's own availability check asks about:
    /// PopupSpeedUpBase.CanSpeedUp uses this one, PopupGiftBoxAD.IsAdAvailable the gift box's.
    /// </summary>
    protected virtual AdLocationKeyword AdLocation => Config.AD_LOCATION_SPEEDUP_HATCHING;
    /// <summary>
    /// Null keeps PopupWatchAdBtn from reporting the ad.
    /// </summary>
    protected virtual string? TrackLocation => null;

    public override string Name => Title;
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        // The canvas has to exist before the board, because AddBoard looks it up and raises its
        // LeastWidth, here to at least 650 + 2 * 60 = 770.
        root.Add(new Canvas { SortingOrder = CanvasOrder.Popups });
        var board = PopupPieces.AddBoardOnDim(root, Title, Size);
        // These pieces are only placed here. PopupSpeedUp.Open later starts both timers, gives the
        // watch button its outcome and ties the cross to Hide.
        var parts = new Parts(
            board,
            AddTime(board, "hud-clock", Upper, Pieces.OnCream),
            AddTime(board, "hud-film", Lower, Pieces.GoodNews),
            PopupPieces.AddSteps(board),
            Pieces.AddPill(board, "Watch", "green", "Watch", "ui/icon-ad", new(0, -216), new(290, 96), new PopupWatchAdBtn { AdLocation = AdLocation, TrackLocation = TrackLocation }),
            PopupPieces.AddCross(board));
        Finish(root, parts);
    }

    protected abstract void Finish(SceneObject root, Parts parts);

    /// <summary>A place on the left for a picture.</summary>
    protected static SceneObject AddPlace(SceneObject board, float y, float height = RowHeight) => board.AddFrame("ui/panel-soft", new(230, height), new(-160, y)).Owner;

    /// <summary>
    /// The figure gets a holder of its own, so that feet can shift it up or down without moving the
    /// place around it.
    /// </summary>
    protected static SkeletonGraphic AddFigure(SceneObject place, string skeleton, string movement, float feet, float pixelsPerUnit)
    {
        var holder = place.AddChild(skeleton);
        holder.Rect.AnchoredPosition = new(0, feet);
        var figure = holder.Add(new SkeletonGraphic { Skeleton = skeleton, PixelsPerUnit = pixelsPerUnit });
        figure.Puppet.Play(0, movement, true);
        return figure;
    }

    static GenericTimerUI AddTime(SceneObject board, string icon, float y, Tint tint)
    {
        var plate = board.AddFrame("ui/panel-soft", new(298, RowHeight), new(130, y)).Owner;
        plate.AddMovingIcon(icon, new(-100, 4), .72f);
        var text = plate.AddText("00:00", 42, new(46, 16), new(196, 56), tint);
        return plate.Add(new GenericTimerUI { TimerText = text, ProgressBar = plate.AddBar(new(186, 32), new(46, -28)) });
    }

    protected sealed record Parts(
        SceneObject Board, GenericTimerUI Before, GenericTimerUI After, TweenAnimator Steps, PopupWatchAdBtn Watch, AnimatableButton Quit);
}

public sealed class SpeedUpHatchTemplate : SpeedUpTemplate
{
    protected override string Title => "Speed up hatching";
    protected override string TrackLocation => "Speedup_Hatching";

    protected override void Finish(SceneObject root, Parts parts)
    {
        // PopupSpeedUpHatch.Initialize gives each egg in this list the resident's skin, so an egg
        // left out would not get it.
        root.Add(new PopupSpeedUpHatch
        {
            Eggs = [AddEgg(Upper, "incubationIdle"), AddEgg(Lower, "readyBasket")],
            PopupTweenAnimator = parts.Steps, Before = parts.Before, After = parts.After, WatchButton = parts.Watch, PopupQuitButton = parts.Quit,
        });

        SkeletonGraphic AddEgg(float y, string movement) => AddFigure(AddPlace(parts.Board, y), "egg", movement, -43, 30);
    }
}

public sealed class SpeedUpHouseTemplate : SpeedUpTemplate
{
    protected override string Title => "Speed up building";

    protected override void Finish(SceneObject root, Parts parts)
    {
        AddFigure(AddPlace(parts.Board, Upper), "site", "constructingIdle", -44, 11);
        var house = AddPlace(parts.Board, Lower).AddChild("house");
        house.Rect.SizeDelta = new(190, 90);
        // The image gets no sprite here; PopupSpeedUpHouse.SetHouseSprite supplies it.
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
        // One place spans both rows: its middle is (68 - 56) / 2 = 6 and its height 124 + 112 =
        // 236, so it ends level with the rows at 124 and -112.
        var place = AddPlace(parts.Board, (Upper + Lower) / 2, Upper - Lower + RowHeight);
        // Added before the figure so that the rays lie behind the box; PopupGiftBoxAD.Update turns
        // them.
        var rays = place.AddPicture("islands/gift-glow", new(0, 2), .52f);
        rays.Tint = Tint.Hex("ffb52e");
        var figure = AddFigure(place, "gift", "idleClosedPassive", -84, 56);
        root.Add(new PopupGiftBoxAD
        {
            GiftBox = figure, GodRays = rays.Owner, PopupTweenAnimator = parts.Steps, Before = parts.Before, After = parts.After, WatchButton = parts.Watch, PopupQuitButton = parts.Quit,
        });
    }
}

using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>
/// A small child that knows nothing of the game. It does what hands show, else it goes along a dashed line, else it taps what
/// shines or stands alone. It sees no more than the picture.
/// </summary>
sealed class Follower(GameRun game)
{
    /// <summary>Seconds from one tap to the next.</summary>
    const float Pause = 1.5f;

    /// <summary>How many units ahead on a line the child taps: at least Step, and Stride where it can.</summary>
    const float Step = 3, Stride = 9;

    /// <summary>Pixels along the edges of the screen where the child doesn't tap the ground.</summary>
    const float Margin = 100;

    /// <summary>Buttons that the child taps without a hint: each is the only large one in its picture.</summary>
    static readonly string[] buttons = ["Play", "Done", "Go on"];

    readonly Hit[] hits = new Hit[1];
    double lastTap, lastSign;

    /// <summary>Seconds since something told it what to do.</summary>
    public double Lost => game.App.Time.Now - lastSign;

    /// <summary>Looks at the next picture, and does what that shows unless it has only just done something.</summary>
    public void PlayOn()
    {
        game.Frames(1);
        var hand = game.LookForHand();
        if (hand is null && FindLine() is null && FindCall() is null)
            return;
        lastSign = game.App.Time.Now;
        if (hand is not { Drags: true } && lastSign - lastTap < Pause)
            return;
        if (!game.FollowHand())
            game.Tap(FindLine() ?? FindCall()!.Value);
        lastTap = lastSign = game.App.Time.Now;
    }

    /// <summary>Some steps ahead on the line, where nothing stands in front of it.</summary>
    Vector2? FindLine()
    {
        if (game.App.World.FindAll<PathBase>().Select(static path => path.GetInChildren<LineView>()!).FirstOrDefault(static line => line is { Points.Count: > 1, Tint.A: > .5f }) is not { } line)
            return null;
        var (way, last, seen) = (0f, line.Points[0], default(Vector2?));
        foreach (var point in line.Points)
        {
            way += Vector3.Distance(last, point);
            last = point;
            if (way > Step && HomeRun.PointOfGround(point) is var at && IsFreeGround(at))
                seen = at;
            if (way > Stride && seen is not null)
                break;
        }
        return seen;
    }

    bool IsFreeGround(Vector2 at) => game.IsInPicture(at, Margin) && game.App.Canvases.FindAt(at) is null
        && game.App.Physics.Raycast(Camera.Main!.ScreenToRay(at), 1000, hits, ObjectLayers.Tappable) > 0 && hits[0].Object.Layer == ObjectLayers.Ground;

    Vector2? FindCall()
    {
        foreach (var thing in FindCalling())
            if (thing.IsActive && SceneReport.PointOn(thing) is { } at && game.IsInPicture(at))
                return at;
        return null;
    }

    IEnumerable<SceneObject> FindCalling()
    {
        var world = game.App.World;
        // On the first island a ring breathes on the ground, on the sea map an arrow hops.
        foreach (var area in world.FindAll<TutorialActiveArea>())
            yield return area.Ring;
        if (world.FindAll<IslandSelectionButton>().FindAll(static island => island.Arrow.IsActive) is [var goal])
            yield return goal.Owner;
        // In the theatre things shine, and then diamonds lie on the table.
        foreach (var actor in world.FindAll<SpotEnemy>())
            if (actor.ItemHint is { } glow)
                yield return glow.Owner;
        foreach (var diamond in world.FindAll<SpotCorrectDiamondAward>())
            yield return diamond.Owner;
        foreach (var button in world.FindAll<AnimatableButton>())
            if (buttons.Contains(button.Owner.Name) && SceneReport.PointOn(button.Owner) is { } at && game.App.Canvases.FindAt(at) == button.Owner)
                yield return button.Owner;
    }
}

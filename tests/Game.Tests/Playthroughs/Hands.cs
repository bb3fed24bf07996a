using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>Sees the hands in the picture that show what to do, and does the same.</summary>
static class Hands
{
    /// <summary>From this size on, a hand that is still growing counts as seen.</summary>
    const float Seen = .1f;

    /// <summary>Where a hand points now, and whether it takes something along.</summary>
    public static (Vector2 At, bool Drags)? LookForHand(this GameRun game)
    {
        if (game.App.World.FindAll<UIHint>().Find(static hint => hint is { HintIsPlaying: true, UIHintFinger.IsSeen: true }) is { UIHintFinger: var finger })
            return (game.PointOn(finger.Owner), finger.SkeletonGraphic.Puppet.Current(0)?.Animation?.Name == "swipe");
        if (game.App.World.FindAll<Hint>().Find(static hint => hint.Place.LocalScale.X > Seen) is not { } hand)
            return null;
        var at = HomeRun.PointOfGround(hand.Place.Position);
        return game.IsInPicture(at) ? (at, false) : null;
    }

    /// <summary>Taps where a hand taps. Where it drags something, watches it to the end first.</summary>
    public static bool FollowHand(this GameRun game)
    {
        if (game.LookForHand() is not { } hand)
            return false;
        var to = hand.At;
        while (game.LookForHand() is { Drags: true } next)
        {
            to = next.At;
            game.Frames(1);
        }
        game.Press(hand.At);
        if (hand.Drags)
            game.Move(to);
        game.Release();
        return true;
    }
}

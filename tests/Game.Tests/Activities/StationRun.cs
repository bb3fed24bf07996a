using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Helps tests to play the activities that stand on the islands: to begin, to leave and to check them.</summary>
static class StationRun
{
    /// <summary>The zones with plants to water: all of the islands whose creatures come to live at home.</summary>
    public static IEnumerable<object[]> Zones =>
        from island in Islands.All.Values
        where island.HomeArea is not null
        from zone in Stations.On(island.Island)
        select new object[] { island.Island, zone.Suffix };

    public static IEnumerable<object[]> Rows =>
        from island in Enum.GetValues<Island>()
        from zone in Stations.On(island)
        from row in zone.Rows
        select new object[] { island, row.Place };

    /// <summary>Opens an island with the creature near an activity, which waits there even if only a later visit would offer it.</summary>
    public static T Offer<T>(this HomeRun game, Island island, string station) where T : Activity
    {
        game.Teach(Enum.GetValues<TutorialTypes>());
        game.Open(Islands.All[island].Scene);
        game.WaitForFreedom();
        var activity = game.Find(station).Need<T>();
        activity.SetToWaiting();
        var before = new Vector3(-2, 0, -11);
        // Where the sea or a hedge lies in front of the activity, the creature comes from behind.
        if (game.App.Resources.Get<Map>("maps/" + island.OnMap())!.IsSea(activity.Place.Position + before)
            || game.App.Physics.Raycast(new(activity.Place.Position, Vector3.Normalize(before)), before.Length(), new Hit[1], 1u << ObjectLayers.Wall) > 0)
            before.Z = -before.Z;
        game.Player.Place.Position = activity.Place.Position + before;
        game.Run(2);
        return activity;
    }

    /// <summary>Taps a part of an activity, which calls the creature there, and waits until the activity has begun.</summary>
    public static void Begin(this HomeRun game, Activity activity, SceneObject tapped)
    {
        game.Tap(HomeRun.PointOfGround(tapped.Place.Position + Vector3.UnitY));
        game.RunUntil(() => activity.IsActivityInProgress);
        game.Run(1.5f);
    }

    /// <summary>Drags a part to a free place.</summary>
    public static void Drop(this HomeRun game, DragDropPart part)
    {
        game.Press(part.Owner);
        var finger = HomeRun.PointOfGround(part.Targets.First(static target => !target.IsOccupied).Place.Position);
        game.Move(finger);
        Assert.InRange(Vector2.Distance(finger, HomeRun.PointOfGround(part.Place.Position)), 0, 1);
        game.Release();
    }

    public static void TapUntilRight(this HomeRun game, Matchable face)
    {
        for (var taps = 0; !face.Correct; taps++)
        {
            Assert.True(taps < 20, $"{face.Figure.SkinName} never laughs: its name begins with the number of taps until it ducks away, and it needs one for each face");
            game.Tap(face.Owner);
            game.Run(.7f);
        }
    }

    public static void Abandon(this HomeRun game, Activity activity)
    {
        game.Tap(PopupController.Instance!.PauseButton.Owner);
        game.WaitForFreedom();
        Assert.True(activity.IsActivityWaiting);
        game.Run(1);
        Assert.Null(game.App.World.FindFirst<UIHint>());
    }

    public static void CheckWasWon(this HomeRun game, Activity activity)
    {
        Assert.True(activity.IsActivityCompleted);
        game.WaitForFreedom();
        game.Run(1);
        Assert.Null(game.App.World.FindFirst<UIHint>());
        Assert.Equal(1, game.Diamonds);
        game.Kill();
        Assert.True(GameData.GetIslandData(activity.Data!.IslandType)!.ActivityCompleted(activity.Data.Identifier));
    }

    /// <summary>Checks on screens of several shapes that things are wholly in sight, and that no button lies over them.</summary>
    public static void CheckIsSeenOnEveryScreen(this HomeRun game, IReadOnlyList<(Vector3 Foot, Vector2 Size)> things)
    {
        foreach (var (width, height) in ((int, int)[])[(1920, 1080), (1024, 768), (720, 1280), (1280, 720)])
        {
            game.App.Screen.Resize(width, height);
            game.Run(2.5f);
            var view = Engine.Camera.Main!.Axes;
            foreach (var (foot, size) in things)
                foreach (var (x, y) in ((float, float)[])[(-.5f, 0), (.5f, 0), (-.5f, 1), (.5f, 1)])
                {
                    var at = HomeRun.PointOfGround(foot + view.Right * (x * size.X) + view.Up * (y * size.Y));
                    if (at.X < 0 || at.Y < 0 || at.X > width || at.Y > height || game.App.Canvases.FindAt(at) is not null)
                        throw game.Failed($"Something at {foot:0.0} is hidden at {at:0} on a screen of {width} x {height}");
                }
        }
    }
}

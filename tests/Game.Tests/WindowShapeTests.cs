/*
 * Resizes the window of a running game and checks that things can still be touched and that views
 * fit. CheckReach goes through the shapes, asks which canvas object would get a tap on each thing,
 * and lets IsMeant judge the answer; the first mismatch throws with the window and both paths.
 * GoIn prepares a house with a tiger and a turtle for the indoor scenes. Some tests resize on
 * their own, because they check the ends of furniture, cameras or the scale of a popup.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Checks in windows of every shape that a finger reaches everything to play with.</summary>
public sealed class WindowShapeTests : IDisposable
{
    static readonly (int Width, int Height)[] shapes = [(1280, 720), (1024, 768), (720, 1280)];

    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Looks for things again in each window, as some only come in a wide one.</summary>
    void CheckReach(Func<IEnumerable<SceneObject>> find)
    {
        foreach (var (width, height) in shapes)
        {
            game.App.Screen.Resize(width, height);
            // Gives layouts and cameras time to settle in the new shape before a point is worked
            // out.
            game.Run(2.5f);
            // The pattern var met matches null too, so a tap that meets nothing on a canvas is
            // judged as well.
            foreach (var thing in find())
                if (game.App.Canvases.FindAt(game.PointOn(thing)) is var met && !IsMeant(met, thing))
                    throw game.Failed($"In a window of {width} x {height}, {met?.Path ?? "nothing"} gets the tap for {thing.Path}");
        }
    }

    /// <summary>True when the thing gets the tap. Things in the world get the taps that meet nothing on a canvas.</summary>
    static bool IsMeant(SceneObject? met, SceneObject thing)
    {
        if (thing.Place is not RectPlacement)
            return met is null;
        // A tap may meet a part inside a button, so it counts when the way up through the parents
        // passes the thing.
        for (var above = met; above is not null; above = above.Parent)
            if (above == thing)
                return true;
        return false;
    }

    IEnumerable<SceneObject> Named(params IEnumerable<string> names) => names.Select(game.Find);

    void GoIn(Scenes scene)
    {
        game.Settle(house: 1, diamonds: 5);
        game.Teach(TutorialTypes.SwitchChar);
        HomeRun.MoveIn(PombyType.Tiger, ResidentStatus.ADULT);
        GameData.GetResidentData(PombyType.Tiger).SetTrait(TraitTypes.Animal, "companion-turtle");
        game.StartPlaying();
        TempDataManager.Instance.SetLastVisitedScene();
        TempDataManager.Instance.CurrentIsland = Island.Jungle;
        game.Open(scene);
        game.Run(3);
    }

    [Fact]
    public void In_a_room()
    {
        GoIn(Scenes.HouseInterior);
        var stage = game.App.World.FindFirst<HouseInteriorController>()!.Stage;
        // The guest is included only while active, so a room without a visitor on show passes too.
        CheckReach(() =>
        [
            stage.HouseChar.Owner, .. stage.VisitorChar!.Owner is { IsActive: true } guest ? [guest] : Array.Empty<SceneObject>(),
            .. Named("Board", "companion-turtle", "Foods/Row/Lemon", "Back", "Dressup", "Customise", "Choose"),
        ]);
        // CheckReach ends in the high window, so the wide one is restored before Dressup is
        // tapped.
        game.App.Screen.Resize(1280, 720);
        game.Tap("Dressup");
        game.Run(4);
        CheckReach(() => [stage.HouseChar.Owner, .. Named("Platform/Ball", "Done", "Customise", "Jungle", "Balls", "No Jungle")]);
    }

    /// <summary>Both ends of each piece are checked, because one half is easily cut off, or under a button.</summary>
    [Fact]
    public void Furniture_in_a_room()
    {
        GoIn(Scenes.HouseInterior);
        foreach (var (width, height) in shapes)
        {
            game.App.Screen.Resize(width, height);
            game.Run(2.5f);
            foreach (var thing in game.App.World.FindAll<Furniture>())
                foreach (var side in (ReadOnlySpan<float>)[-.5f, .5f])
                {
                    // Half the collider's width to either side gives the ends in the piece's own
                    // space: a width of 3 gives x -1.5 and 1.5.
                    var end = HomeRun.PointOfGround(thing.Place.ToWorld(new(side * thing.Owner.Need<BoxCollider>().Size.X, 0, 0)));
                    // Whatever lies on a canvas at that point counts against the piece, because it
                    // would take the tap.
                    if (end.X < 0 || end.X > width || game.App.Canvases.FindAt(end) is not null)
                        throw game.Failed($"In a window of {width} x {height}, {thing.Owner.Name} can't be touched at {end:0}");
                }
        }
    }

    [Fact]
    public void In_a_tent()
    {
        GoIn(Scenes.Dressup);
        CheckReach(() => Named("Creature", "Platform/Ball", "Done", "Jungle", "Balls", "No Jungle"));
    }

    [Theory]
    [InlineData(Island.Home)]
    [InlineData(Island.Jungle)]
    [InlineData(Island.Desert)]
    [InlineData(Island.Ice)]
    [InlineData(Island.Fairytale)]
    public void At_an_islands_ship(Island island)
    {
        // Carry runs before the visit, so that the two eggs looked for below are there when the
        // scene opens.
        if (island == Island.Home)
            HomeRun.Carry(boxes: 1, PombyType.Tiger, PombyType.CactusFluff);
        game.Visit(island, "ship-exit", new(0, 0, island == Island.Home ? 3 : 0));
        CheckReach(() => Named(island == Island.Home ? ["Ship/hull", "Egg_Tiger", "Egg_CactusFluff"] : ["Ship/hull"]));
    }

    [Fact]
    public void In_the_popups()
    {
        game.StartAtTheShore();
        PopupController.Instance!.ShowMiniGamesPopup();
        game.Run(1);
        var popup = game.App.World.FindFirst<MiniGamesPopup>()!;
        CheckReach(() => popup.Owner.GetAllInChildren<AnimatableButton>().Select(static button => button.Owner));
    }

    /// <summary>If the camera only glided to its new view, the player would see what lies under a tower and beside a film.</summary>
    [Theory]
    [InlineData(Scenes.Jumper)]
    [InlineData(Scenes.Tutorial)]
    public void A_camera_takes_the_view_of_a_new_shape_at_once(Scenes scene)
    {
        game.Settle(house: 1, diamonds: 5);
        game.Open(scene);
        game.Run(4);
        foreach (var (width, height) in shapes.Reverse())
        {
            game.App.Screen.Resize(width, height);
            game.Frames(1);
            // The camera gets one frame to take its new view. Six frames later, that view may have
            // changed by less than .05.
            var view = View();
            game.Frames(6);
            Assert.True(Vector3.Distance(view, View()) < .05f, $"In a window of {width} x {height}, it glides from {view} to {View()}");
        }

        // Height, orthographic size and field of view share one vector, so that a single distance
        // shows a change in each of them.
        static Vector3 View() => new(Camera.Main!.Place.Position.Y, Camera.Main.OrthographicSize, Camera.Main.FieldOfView);
    }

    [Fact]
    public void A_popup_that_is_just_opening_fits_the_window_that_it_ends_in()
    {
        game.App.Screen.Resize(1600, 500);
        game.StartAtTheShore();
        PopupController.Instance!.ShowMiniGamesPopup();
        // The popup is still opening after .2 s, so its final scale of 1 has to come from the
        // window it ends in, not from the low one it began in.
        game.Run(.2f);
        game.App.Screen.Resize(1280, 720);
        game.Run(1);
        Assert.Equal(1, game.App.World.FindFirst<MiniGamesPopup>()!.Board.Place.LocalScale.X);
    }
}

/*
 * Follows the way from the studio's scene through the start menu into the game. Play is the shared
 * path: it opens the menu, taps its button and answers the name of the scene that comes next.
 * Tests that may land on an island call AddIslands before it, which registers a bare Meadow under
 * three names, so that the choice of scene is tested and not the island itself. What decides that
 * choice is put into the player's data first.
 */
using System.Numerics;
using Lumoria;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>The way into the game: the studio's scene, the start menu, and where its button leads.</summary>
public sealed class MenuTests : IDisposable
{
    static readonly string[] Islands = [nameof(Scenes.Tutorial), nameof(Scenes.Jungle), nameof(Scenes.Desert)];

    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    string Scene => game.App.Scenes.Active?.Name ?? "";

    void AddIslands()
    {
        foreach (var name in Islands)
            game.App.Scenes.Add(name, () => new Meadow());
    }

    /// <summary>Taps the menu's button, waits until the next scene is there, and answers its name.</summary>
    string Play()
    {
        game.Open(Scenes.Intro);
        game.Tap("Play");
        game.RunUntil(() => Scene != nameof(Scenes.Intro), atMost: 3);
        return Scene;
    }

    [Theory]
    [InlineData(900, 700)]
    [InlineData(720, 1200)]
    [InlineData(1600, 600)]
    [InlineData(640, 360)]
    public void Every_window_shows_the_whole_name_of_the_game_before_a_picture_without_edges(int width, int height)
    {
        game.Open(Scenes.Intro);
        game.App.Screen.Resize(width, height);
        game.Frames(1);
        var canvas = game.Find("Menu").Need<Canvas>();
        // For a window of 900 by 700 the title must measure between 350 and 900 pixels. The
        // background may be wider than the window but not narrower, or its edges would show.
        Assert.InRange(WidthOf("menu/title"), .5f * Math.Min(width, height), width);
        Assert.True(WidthOf("menu/back") >= width - .01f);
        game.Tap("Play");
        Assert.True(LoadingCanvas.Instance!.IsOverlayPresent);

        float WidthOf(string picture) => game.Find(picture).Rect.Size.X * game.Find(picture).Place.LocalScale.X * canvas.Scale;
    }

    [Fact]
    public void Parents_find_the_privacy_policy_as_soon_as_its_address_is_known()
    {
        using var server = new LocalServer();
        server.Answer($"silent/{SystemUtils.GetBundleID()}.android.json", 0);
        server.Answer($"{SystemUtils.GetBundleID()}.android.json", 200, """{"info":{},"settings":{"privacy_policy_link":"https://parents.example/privacy"}}""");
        // Set before the menu opens. The first mirror is given the status 0 and the second 200
        // with the settings, so the address can come only from the second.
        BaseSettings.ConfigurationMirrors = [server.Address + "silent/", server.Address];
        game.Open(Scenes.Intro);
        var button = game.App.World.FindFirst<PrivacyPolicyBtn>()!.Owner;
        Assert.False(button.Get<Label>()!.Enabled);
        for (var third = 0; third < 31 * 3; third++)
            game.App.Frame(Clock.LongestFrame);
        game.WaitFor(() => button.Get<Label>()!.Enabled);
        game.App.Web.HasNetwork = () => true;
        game.Tap(button);
        game.Run(.1f);
        Assert.Equal("https://parents.example/privacy", Assert.Single(game.OpenedPages).AbsoluteUri);
    }

    [Fact]
    public void The_owl_wakes_up_and_the_menu_follows()
    {
        game.App.Scenes.Load(0);
        game.Run(.5f);
        Assert.Equal(StudioScene.Name, Scene);
        Assert.False(game.Find("progress").IsActive);
        game.RunUntil(() => Scene == nameof(Scenes.Intro), atMost: 2.3f);
        // The studio's picture fades over the menu and leaves nothing behind.
        Assert.NotNull(game.App.World.Find("Logo"));
        game.Run(1);
        Assert.Null(game.App.World.Find("Logo"));
    }

    [Fact]
    public void Who_taps_the_owl_is_in_the_menu_at_once()
    {
        game.App.Scenes.Load(0);
        game.Run(.5f);
        // Without a tap this change of scenes is allowed 2.3 s, so the limit of .2 s shows that
        // the tap cut it short.
        game.Tap(new Vector2(640, 400));
        game.RunUntil(() => Scene == nameof(Scenes.Intro), atMost: .2f);
    }

    [Fact]
    public void A_slow_load_shows_how_far_it_is()
    {
        // Loads take turns, so this one keeps the menu waiting.
        game.App.Scenes.Load(0);
        game.Frames(1);
        game.App.Scenes.Add("Slow", () => new Meadow());
        // Held back before its activation, this load blocks the queue, so the menu's own load
        // stays at 0% and the progress bar has time to appear.
        var slow = game.App.Scenes.Load("Slow", LoadMode.Additive, allowActivation: false, keepVisible: game.App.Scenes.Active!.Roots)!;
        game.Run(4);
        Assert.True(game.Find("progress").IsActive);
        Assert.Equal("0%", game.Find("progress").Get<global::ProgressBar>()!.FillText.Text);

        slow.AllowActivation = true;
        game.Run(.15f);
        Assert.Equal("Slow", Scene);
        // The bar has to be underway here, neither still at its start nor already full.
        Assert.InRange(game.Find("progress").Get<global::ProgressBar>()!.Value, .1f, .99f);
        game.RunUntil(() => Scene == nameof(Scenes.Intro), atMost: 1);
    }

    /// <summary>
    /// Twelve hours are the limit for going on where one was. The saved name must also match
    /// exactly: Enum.TryParse would accept the number and the list with a comma, so parsing alone
    /// isn't enough.
    /// </summary>
    [Theory]
    [InlineData("Desert", 11.99, "Desert")]
    [InlineData("Desert", 12.01, "Home")]
    [InlineData("", 0, "Home")]
    [InlineData("desert", 0, "Home")]
    [InlineData("4", 0, "Home")]
    [InlineData("Jungle, Desert", 0, "Home")]
    [InlineData("Jumper", 0, "Home")] // a mini-game, not an island
    public void Play_goes_on_where_the_player_was_today(string savedScene, double hoursAgo, string opened)
    {
        AddIslands();
        game.Teach(TutorialTypes.Intro);
        GameData.SetPlayerData(new() { lastScene = savedScene, lastSeenPosition = new(3, 0, 4) });
        GameData.SaveCharacter();
        game.Restart();
        // The islands are added again because Restart comes between, and the time is skipped only
        // after the save, so that hoursAgo counts from there.
        AddIslands();
        game.SkipTime(TimeSpan.FromHours(hoursAgo));

        Assert.Equal(opened, Play());
        Assert.Equal(opened == "Desert" ? TransitionTypes.Intro : TransitionTypes.Boat, TempDataManager.Instance.LastTransitionType);
    }

    [Fact]
    public void New_players_begin_with_the_tutorial_wherever_they_were()
    {
        AddIslands();
        // Intro is not taught here, and that must outweigh the saved Desert.
        GameData.SetPlayerData(new() { lastScene = "Desert" });
        Assert.Equal("Tutorial", Play());
    }

    [Fact]
    public void The_home_button_leads_to_the_menu_and_Play_back_to_the_same_place()
    {
        game.Teach(TutorialTypes.Intro, TutorialTypes.Hub);
        Assert.Equal("Home", Play());
        game.RunUntil(() => UIButtonsController.Instance is { IsHidden: false }, atMost: 20);
        game.Run(1);
        // Walks away from the arrival point first; otherwise a game that forgot the place could
        // pass as well.
        game.Tap(new Vector2(900, 300));
        game.Run(2);
        var place = Character.Instance!.Position;

        var button = UIButtonsController.Instance!.Buttons[ButtonTypes.MainMenu].Owner;
        game.Tap(button);
        game.RunUntil(() => Scene == nameof(Scenes.Intro), atMost: 2);
        game.Frames(1);
        Assert.Null(UI.Instance);
        Assert.Equal("Home", Play());
        game.Run(.1f);
        Assert.True(Vector3.Distance(place, Character.Instance!.Position) < 1, $"{Character.Instance.Position} is not {place}");
    }

    sealed class Meadow : SceneTemplate
    {
        public override void Compose(World world) => world.Create("Camera").Add(new Camera());
    }
}

using System.Numerics;
using Lumoria;

namespace Zindlewood.Game.Tests;

/// <summary>A game that has nothing but the base services in it.</summary>
class ServicesRun : GameRun
{
    /// <summary>The first text is the configuration that comes with the game, the other one what an earlier download left.</summary>
    public ServicesRun(string? configuration = null, string? kept = null, params string[] mirrors)
    {
        if (kept is not null)
            File.WriteAllText(Path.Combine(Folder, "app_config.json"), kept);
        BaseSettings.ConfigurationMirrors = mirrors;
        App.Scenes.Add("First", () => new ServicesScene());
        App.Scenes.Load("First");
        App.Frame(Clock.Step);
        if (configuration is not null)
            App.Resources.Register(AppConfig.CONFIG_FILE_NAME_ANDROID, () => configuration);
    }

    /// <summary>Taps twice where a button is, as impatient children do.</summary>
    public void TapTwice(Button button)
    {
        var at = Canvas.Of(button.Owner)!.ToScreenPoint(new Vector2(button.Place.Position.X, button.Place.Position.Y));
        for (var tap = 0; tap < 2; tap++)
        {
            App.Pointer.Press(at);
            Run(.05f);
            App.Pointer.Release();
            Run(.05f);
        }
    }
}

using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using Lumoria;
using Lumoria.Utils.Debug;
using Console = Lumoria.Utils.Debug.Console;

namespace Zindlewood.Game.Tests;

/// <summary>The whole game with the testers' console, and a tester who knows the code.</summary>
sealed class ConsoleRun : GameRun
{
    public const string Code = "open sesame";

    /// <param name="configuration">Replaces the configuration that comes with the game. The game has then run for a single frame only.</param>
    /// <param name="analytics">The address of an analytics service.</param>
    public ConsoleRun(bool isOpen = true, int width = 1280, int height = 720, string? configuration = null, string analytics = "") : base(width: width, height: height)
    {
        BaseSettings.AnalyticsService = analytics;
        Start(configuration);
        if (isOpen)
            Open();
    }

    public static Console Console => DebugConsole.instance!.console;

    /// <summary>Whether the command line is there.</summary>
    public static bool IsAsking => DebugConsole.instance!.input.Owner.IsActive;

    public string Clipboard => App.Clipboard.Text;

    /// <summary>Begins at the first scene, with a key for the console.</summary>
    public void Start(string? configuration = null)
    {
        BaseSettings.ConsoleKey = Convert.ToHexStringLower(SHA512.HashData(Encoding.UTF8.GetBytes(Code)));
        App.Scenes.Load(0);
        Frames(1);
        if (configuration is null)
            Frames(2);
        else
            App.Resources.Register(AppConfig.CONFIG_FILE_NAME_ANDROID, () => configuration);
    }

    /// <summary>Opens the console and unfolds the list of its tabs.</summary>
    public void Open()
    {
        TapEdge(7);
        Type(Code);
        Tap("Debug console/Console/Header/Tabs");
    }

    /// <summary>Taps the middle of the upper edge, where seven taps open the console.</summary>
    public void TapEdge(int times)
    {
        for (var i = 0; i < times; i++)
            Tap(new Vector2(App.Screen.Width / 2f, App.Screen.Height - 10));
    }

    /// <summary>Types a line and sends it.</summary>
    public void Type(string line)
    {
        foreach (var sign in line)
            App.Keys.Type($"{sign}");
        App.Keys.Press(KeyName.Enter);
        Frames(2);
    }

    /// <summary>Types into a field of the tab that is open.</summary>
    public void Fill(string field, string text)
    {
        Tap(Find(field));
        Type(text);
    }

    public void Command(string line) => Fill("Debug console/Input/Command", line);

    public void OpenTab(string name)
    {
        Tap("Button-" + name);
        Frames(2);
    }

    /// <summary>The texts that a tab shows, in their order.</summary>
    public List<string> Texts(string tab) => [.. Find("Tab-" + tab).GetAllInChildren<Label>().Select(static label => label.Text).Where(static text => text != "")];
}

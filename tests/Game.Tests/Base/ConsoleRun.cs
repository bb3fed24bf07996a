using System.Security.Cryptography;
using System.Text;
using Lumoria;
using Lumoria.Utils.Debug;

namespace Zindlewood.Game.Tests;

/// <summary>The whole game with the testers' console, and a tester who knows the code.</summary>
sealed class ConsoleRun : GameRun
{
    public const string Code = "open sesame";

    public static readonly string Key = Convert.ToHexStringLower(SHA512.HashData(Encoding.UTF8.GetBytes(Code)));

    public ConsoleRun(bool isOpen = true)
    {
        BaseSettings.ConsoleKey = Key;
        App.Scenes.Load(0);
        Frames(3);
        if (!isOpen)
            return;
        TapEdge(7);
        Type(Code);
    }

    public bool IsTyping => DebugConsole.instance!.input.Owner.IsActive;

    /// <summary>Taps on the hidden place that counts.</summary>
    public void TapEdge(int times)
    {
        for (var i = 0; i < times; i++)
            Tap(new System.Numerics.Vector2(App.Screen.Width / 2, App.Screen.Height - 10));
    }

    /// <summary>Types a line and sends it.</summary>
    public void Type(string line)
    {
        foreach (var sign in line)
            App.Keys.Type($"{sign}");
        App.Keys.Press(Engine.Key.Enter);
        Frames(2);
    }
}

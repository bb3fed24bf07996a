namespace Lumoria.Utils.Debug;

/// <summary>A word that testers type. What it does gets the whole line.</summary>
public sealed record DebugConsoleCommand(string command, string description, DebugConsoleCommand.CommandCallback commandCallback)
{
    public delegate void CommandCallback(string line);
}

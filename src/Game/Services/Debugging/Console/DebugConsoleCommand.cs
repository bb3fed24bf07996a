namespace Lumoria.Utils.Debug;

/// <summary>A command of the console. Its callback gets the whole line that the tester has typed.</summary>
public sealed record DebugConsoleCommand(string command, string description, DebugConsoleCommand.CommandCallback commandCallback)
{
    public delegate void CommandCallback(string line);
}

using Lumoria.Logging;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria.Base.Samples;

/// <summary>An example for those who build packages: a tab in the testers' console, and a command with one argument. No scene has it.</summary>
[Asleep]
public sealed class CustomTabsAndCommands : Component
{
    public required ConsoleTab tab { get; init; }

    protected override void OnCreated()
    {
        DebugConsole.AddTab("TAB_NAME", tab);
        DebugConsole.AddCommand("cmd_name", "Changes some variable", ChangeVariable);
    }

    static void ChangeVariable(string line)
    {
        if (line.Split(' ').Length != 2)
            LumoLogger.Log("This command uses 1 argument");
    }
}

/*
 * Registers console commands once the component starts; each handler gets the whole typed line,
 * and only "unlockall" reads a parameter from it. The handlers for residents, houses and timers
 * edit the home island's data in memory and then end in ShowHome, which saves that data and
 * reloads the scene if home is open. The diamonds go to the wallet and the tutorial command to the
 * scene's skipper, so neither takes that path.
 */
using Lumoria.Utils.Debug;
using Zindle;
using Zindlewood.Engine;

/// <summary>
/// Adds commands to the testers' console, with which they change the game. Changes are saved at once; if the home island is
/// open, it is loaded again to show them.
/// </summary>
public sealed class DebugCommandsController : Component
{
    const string IncorrectParameterMessage = "Incorrect parameter";
    const string AdultsParameter = "adults";
    const int Diamonds = 350;
    /// <summary>
    /// In seconds: 10 * 3600.
    /// </summary>
    const float TenHours = 36000;

    protected override void OnStarted()
    {
        AddCommand("adddiamonds", $"Gives {Diamonds} diamonds", AddDiamonds);
        AddCommand("skiptutorial", "Leaves the first island for home", SkipTutorial);
        AddCommand("unlockall", $"Lets all creatures live at home, grown; \"unlockall {AdultsParameter}\" makes them adults", UnlockAllAnimals);
        AddCommand("buildhouses", "Builds the houses of all creatures that are grown", BuildAllHouses);
        AddCommand("skiptimers", "Ends the wait for eggs, and ten hours of that for gift boxes", SkipTimers);
    }

    public static void AddCommand(string command, string description, DebugConsoleCommand.CommandCallback handler) => DebugConsole.AddCommand(command, description, handler);

    public static void AddDiamonds(string line) => Wallet.WinDiamonds(Diamonds);

    public static void SkipTutorial(string line)
    {
        // The skipper's presence in the world is what tells the first island from others.
        if (App.Current.World.FindFirst<TutorialSkipper>() is { } skipper)
            skipper.Skip();
        else
            DebugConsole.Answer("This isn't the first island");
    }

    public static void UnlockAllAnimals(string line)
    {
        // "unlockall adults" splits into two words and gives "adults"; "unlockall" alone has no
        // second word and gives the empty text, which means grown.
        var parameter = line.Split(' ').ElementAtOrDefault(1) ?? "";
        // Checked before anything is changed, so a mistyped parameter leaves the data as it was.
        if (parameter is not ("" or AdultsParameter))
        {
            Log.Warning(IncorrectParameterMessage);
            Log.Info($"Available parameter: {AdultsParameter}");
            DebugConsole.ShowLogs();
            return;
        }
        var stage = parameter == "" ? ResidentStatus.GROWN : ResidentStatus.ADULT;
        foreach (var house in HomeConfig.Assignments)
        {
            // Goes by the configured houses and adds those that the island's data lacks, so
            // creatures not met yet are unlocked too.
            var resident = GameData.GetHomeIslandData().FindOrAddHouse(house.HouseNumber)!.ResidentData;
            // An adult is never turned back: plain "unlockall" leaves ADULT alone and moves other
            // residents to GROWN. Those already at the wanted stage don't get their status set
            // again.
            if (resident.Status != ResidentStatus.ADULT && resident.Status != stage)
                resident.SetStatus(stage);
        }
        GameData.RemoveAllCarryingEggData();
        // ShowHome saves only the home island, so the character needs a save of its own after its
        // eggs are removed.
        GameData.SaveCharacter();
        ShowHome(parameter == "" ? "All creatures live at home, grown" : "All creatures live at home as adults");
    }

    public static void BuildAllHouses(string line)
    {
        // Reaches only houses already in the island's data; unlike "unlockall", it adds none.
        foreach (var house in GameData.GetHomeIslandData().HousesData)
            house.Status = HouseStatus.UpgradeFinished;
        ShowHome("The houses are built");
    }

    public static void SkipTimers(string line)
    {
        var home = GameData.GetHomeIslandData();
        // The earliest possible date puts the start of hatching far enough back for the wait to be
        // over. Residents in other stages keep their timestamps.
        foreach (var resident in home.GetAllResidentData())
            if (resident.Status == ResidentStatus.HATCHING)
                resident.Timestamp = RecordDate.ToText(DateTime.MinValue);
        foreach (var box in home.GiftBoxesData)
            box.ReduceWaitTime(TenHours);
        ShowHome("All eggs can hatch, and gift boxes are ten hours further");
    }

    static void ShowHome(string change)
    {
        // Saved before the reload, so that the change is stored by the time the scene loads again.
        GameData.SaveHomeIsland();
        // At home the island itself shows the change, and a tab would cover it.
        if (TryReloadScene(Scenes.Home))
            Log.Info(change);
        else
            DebugConsole.Answer(change);
    }

    /// <summary>Loads a scene again; false when it isn't open.</summary>
    public static bool TryReloadScene(Scenes scene)
    {
        // Scenes are matched by the enum member's own name, so renaming a member without its scene
        // makes this return false.
        if (App.Current.Scenes.Active?.Name != $"{scene}")
            return false;
        App.Current.Scenes.Load($"{scene}");
        return true;
    }
}

using System.Security.Cryptography;
using System.Text;
using Lumoria.Logging;
using Lumoria.SavedDataManager;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>
/// The testers' console over the running game. It opens after some taps on a hidden place and a code. If it is open when the
/// game ends, the next run begins with it. Without a <see cref="BaseSettings.ConsoleKey"/> there is no console, and
/// <see cref="instance"/> is null.
/// </summary>
public sealed class DebugConsole : Component, IUpdate
{
    const string KeySavedState = "debug_console_enabled";

    /// <summary>Presses in a row that bring up the command line, and the seconds for which it then waits for the code.</summary>
    const int ClickThreshold = 7;
    const float InputActivationLimit = 15;
    const int MostKeys = 5;

    static readonly LiveInstance<DebugConsole> Live = new();
    static readonly PerGame<List<string>> hashKeys = new(static () => [BaseSettings.ConsoleKey]);
    static readonly PerGame<LogQueue> logsQueue = new(static () => new());

    public static readonly Signal OnShow = new(isStatic: true);
    public static readonly Signal OnHide = new(isStatic: true);

    readonly OrderedDictionary<string, DebugConsoleCommand> command_list = [], locked_command_list = [];
    bool input_active;
    float input_timeout;

    public static DebugConsole? instance => Live.Value;
    public static bool console_open => instance is { console_active: true };

    public bool console_active { get; private set; }
    public required Console console { get; init; }
    public required Input input { get; init; }
    public required Label txtGameInfo { get; init; }

    /// <summary>Begins to keep the game's log for the testers.</summary>
    public static void RegisterLogs()
    {
        // Makes the queue before other threads look for it.
        _ = logsQueue.Value;
        App.Current.Logged += static entry => HandleLogs($"{entry}", entry.Exception is null ? "" : $"{entry.Exception}\n", TypeOf(entry));
    }

    /// <summary>Keeps a line until the console shows it. Any thread may call it.</summary>
    public static void HandleLogs(string logString, string stackTrace, LogType type) => logsQueue.Value.Add(new(logString, stackTrace, type));

    static LogType TypeOf(Zindlewood.Engine.LogEntry entry) => entry switch
    {
        { Exception: not null } => LogType.Exception,
        { Level: LogLevel.Error } => LogType.Error,
        { Level: LogLevel.Warning } => LogType.Warning,
        _ => LogType.Log,
    };

    /// <param name="enable_on_locked_console">It also works while the command line waits for the code.</param>
    public static void AddCommand(string name, string description, DebugConsoleCommand.CommandCallback callback, bool enable_on_locked_console = false)
    {
        var command = new DebugConsoleCommand(name, description, callback);
        instance!.command_list[name] = command;
        if (enable_on_locked_console)
            instance.locked_command_list[name] = command;
    }

    public static SceneObject AddTab(string name, ConsoleTab template) => instance!.console.AddTab(name, template);

    public static void RemoveTab(string name) => instance!.console.RemoveTab(name);

    /// <summary>Adds a package and what it carries to the tab of versions.</summary>
    public static void AddSDKVersion(IReadOnlyList<PackageVersion>? package_versions)
    {
        if (package_versions is not null)
            instance!.console.LogVersion(string.Concat(package_versions.Select(static version => $"{version}\n")));
    }

    /// <summary>Lets one more code open the console.</summary>
    /// <param name="hashKey">Its SHA-512 digest in small hex digits.</param>
    public static void AddHashKey(string hashKey)
    {
        if (hashKeys.Value.Count < MostKeys)
            hashKeys.Value.Add(hashKey);
        else
            LumoLogger.LogWarning("Can`t add more than 5 hashKeys");
    }

    protected override void OnCreated()
    {
        if (!Live.Claim(this))
        {
            Destroy();
            return;
        }
        InitDefaultTabs();
        PackageVersions.Init();
    }

    void InitDefaultTabs()
    {
        console.content_ads = console.AddTab("Ads", new AdsTab()).Need<ContentAds>();
        console.content_versions = console.AddTab("Versions", new LogTab(LogSource.Versions)).Need<ContentText>();
        console.content_logs = console.AddTab("Logs", new LogTab(LogSource.Game)).Need<ContentText>();
        console.AddTab("Stats", new StatsTab());
        console.content_sdk_debugging = console.AddTab("SDK Debugging", new SDKDebuggingTab()).Need<ContentSDKDebugging>();
        console.AddTab("SDK Debugging Logs", new LogTab(LogSource.SDKs));
        console.content_integration_tests = console.AddTab(ContentIntegrationTest.TabName, new IntegrationTestsTab()).Need<ContentIntegrationTest>();
        console.AddTab("Saved Data", new SavedDataTab(SnapshotStorageType.Local));
        if (GameSnapshotController.HasService)
            console.AddTab("Online Data", new SavedDataTab(SnapshotStorageType.Online));
        console.AddTab("General", new GeneralTab()).Need<ContentGeneral>().Init();
        console.AddTab("A/B", new ABTab());
        console.content_sdk_debugging.Init();
    }

    protected override void OnStarted()
    {
        AddCommand("close", "Closes console", Close);
        AddCommand("help", "List of all commands", ListAllCommands);
        input.Line.Submitted.Add(Enter);
        if (SavedData.GetInt(KeySavedState) <= 0)
            return;
        Show();
        ShowUnlockField();
    }

    public void Update()
    {
        if (console_active)
        {
            UpdateGameInfo();
            logsQueue.Value.Empty(console.HandleLog);
        }
        TryShow();
        if (!input_active || console_active)
            return;
        // One tap too many on the hidden place must not take the focus from the command line.
        input.Line.IsFocused = true;
        if ((input_timeout -= Time.RealDelta) <= 0)
            Close();
    }

    void TryShow()
    {
        if (input_active || ActionButton.ActionCounted < ClickThreshold)
            return;
        ActionButton.Reset();
        ShowUnlockField();
        (input_active, input_timeout) = (true, InputActivationLimit);
    }

    void ShowUnlockField()
    {
        if (!input_active)
            input.SetActive(true);
    }

    void Enter(string line)
    {
        input.Line.SetText("");
        var word = line.Split(' ')[0];
        if (!console_active)
            Unlock(line, word);
        else if (command_list.TryGetValue(word, out var command))
            command.commandCallback(line);
        else if (word != "")
            Answer($"Command '{word}' not found, use 'help' to get all commands");
    }

    void Unlock(string line, string word)
    {
        if (hashKeys.Value.Contains(ComputeHash(line)))
            Show();
        else if (locked_command_list.TryGetValue(word, out var command))
            command.commandCallback(line);
        else
            Close();
    }

    static string ComputeHash(string data) => Convert.ToHexStringLower(SHA512.HashData(Encoding.UTF8.GetBytes(data)));

    void Show()
    {
        if (console_active)
            return;
        console_active = true;
        console.Owner.SetActive(true);
        // What opens the console is a secret; what is typed afterwards isn't.
        input.Line.HidesText = false;
        SavedData.SetInt(KeySavedState, 1);
        OnShow.Raise();
        logsQueue.Value.Empty(console.HandleLog);
    }

    public void Close(string line = "")
    {
        ActionButton.Reset();
        input_active = console_active = false;
        console.Owner.SetActive(false);
        input.SetActive(false);
        input.Line.HidesText = true;
        DebugErrorText.Close();
        SavedData.SetInt(KeySavedState, 0);
        OnHide.Raise();
    }

    void ListAllCommands(string line) =>
        Answer("List of all available commands:" + string.Concat(command_list.Values.Select(static command => $"\n'{command.command}' - {command.description}")));

    /// <summary>Tells the tester what became of a command.</summary>
    public static void Answer(string text)
    {
        ShowLogs();
        instance!.console.content_logs.AddLog(text, (int)LogType.Log).Unfold();
    }

    public static void ShowLogs() => instance!.console.ShowCustomTab(instance.console.content_logs.Owner);

    void UpdateGameInfo()
    {
        var rate = Time.RealDelta > 0 ? $"{(int)(1 / Time.RealDelta)}" : "";
        txtGameInfo.Text = $"Game ID: {SystemUtils.GetBundleID()}, v:{GeneratorConstants.Version}\nScene ID: {App.Scenes.Active?.Name}\n"
            + $"Current time: {Time.LocalNow:yyyy-MM-dd HH:mm:ss.fff}   FPS: {rate}";
    }

    public void UpdateLastAdInfo(string ad_network, string ad_type, bool reward_given) =>
        console.content_ads.UpdateLastAdInfo($"Last completed ad info:\nAd network: {ad_network}\nAd type: {ad_type}\nReward given: {reward_given}\n");
}

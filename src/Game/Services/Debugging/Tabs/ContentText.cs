using Lumoria.Logging;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>A list of log rows. It follows its end, unless the tester has scrolled up to read.</summary>
public sealed class ContentText : Component, IUpdate
{
    const string TimeForm = "yyyy-MM-dd HH:mm:ss.fff";
    const int NoService = -1;

    DebugLog? lastDebugLog;
    bool shouldScrollDown;

    LogEntry? lastLogEntry { get => field.OrNull(); set; }

    public required ConsolePage Page { get; init; }

    /// <summary>One colour for each <see cref="LogType"/>.</summary>
    public required IReadOnlyList<Tint> log_colors { get; init; }

    /// <summary>The most rows that are kept; older ones are removed.</summary>
    public int rows_limit { get; init; } = 50;

    /// <summary>True when the list shows the log lines of services that are being debugged, false when it shows the game's log or the packages' versions.</summary>
    public bool isSDKLogs { get; init; }

    public ToolButton? stop_button { get => field.OrNull(); set; }

    static Console Host => DebugConsole.instance!.console;

    protected override void OnEnabled()
    {
        FillLogs();
        Page.ShowEnd();
    }

    public void Update()
    {
        FillLogs();
        if (shouldScrollDown)
            Page.ShowEnd();
        shouldScrollDown = false;
    }

    /// <summary>Adds a line of the game's log; what comes several times in a row is counted.</summary>
    public void AddLog(DebugLog log)
    {
        var text = $"{log.logString}\n{log.stackTrace}{log.sceneName}\n{log.time.ToString(TimeForm)}\n";
        if (lastLogEntry is { } last && log.logString == lastDebugLog?.logString && log.stackTrace == lastDebugLog.stackTrace)
        {
            last.IncreaseCounter();
            last.UpdateText(text);
            return;
        }
        lastLogEntry = AddLog(text, (int)log.type);
        lastLogEntry.ShowKind(log.type);
        lastDebugLog = log;
    }

    /// <param name="color">The place of its colour in <see cref="log_colors"/>.</param>
    /// <param name="filter">The service that it comes from.</param>
    public LogEntry AddLog(string text, int color, int filter = NoService)
    {
        shouldScrollDown |= Page.IsAtEnd;
        var row = LogEntry.AddTo(Page.List);
        row.Init(text, log_colors[color]);
        if (filter >= 0)
        {
            row.is_debug_log = true;
            row.Owner.Add(new SDKDebuggingLogEntry { filter = (SDKDebug.ServiceName)filter });
        }
        while (Page.List.Children.Count > rows_limit)
            Page.List.Children[0].DestroyNow();
        return row;
    }

    public void FillLogs()
    {
        if (!isSDKLogs)
            return;
        while (SDKDebug.logQueue.Last is { } oldest)
        {
            SDKDebug.logQueue.RemoveLast();
            AddLog($"{oldest.Value.Message}\n{oldest.Value.date.ToString(TimeForm)}\n", 0, (int)oldest.Value.service_name);
        }
    }

    public void PrintLog(string text) => Host.HandleLog(new(text, "", LogType.Log));

    public void ChangePauseState()
    {
        Host.logsActive = !Host.logsActive;
        stop_button?.Text = Host.logsActive ? "Pause Logs" : "Continue Logs";
    }

    public void ClearWarningIndicator() => Host.GetButtonForTab("Logs")?.WarningEnabled = false;

    public void CopyLogs()
    {
        App.Clipboard.Copy(GetLogs());
        LumoLogger.Log("Logs were coppied");
    }

    public void SaveLogs()
    {
        var kind = isSDKLogs ? "_sdk_logs" : "_logs";
        var path = Path.Combine(App.Setup.DataFolder, $"_{SystemUtils.GetBundleID()}_{Time.LocalNow:HH-mm}{kind}.txt");
        FileWrapper.WriteFileAsync(path, GetLogs(), code =>
        {
            if (code == FileTaskCode.Success)
                LumoLogger.Log($"Logs were saved in: {path}");
            else
                LumoLogger.LogError($"Logs could not be saved in: {path}");
        });
    }

    string GetLogs() => isSDKLogs ? GetContentText(true) : GetLogsText();

    public string GetLogsText()
    {
        if (AppConfig.settings is { } settings)
        {
            PrintLog($"AppConfig.settings.ads_enabled: {settings.ads_enabled}");
            PrintLog($"AppConfig.settings.rewarded_ads_enabled: {settings.rewarded_ads_enabled}");
            PrintLog($"AppConfig.settings.interstitial_ads_enabled: {settings.interstitial_ads_enabled}");
        }
        PrintLog($"AdServices.state: {AdServices.state}");
        return GetContentText(false);
    }

    /// <summary>The rows of all tabs, either those of debugged services or all others.</summary>
    public static string GetContentText(bool debug) =>
        string.Concat(LogEntry.instances.Where(row => row.is_debug_log == debug).Select(static row => row.full_text + "\n"));
}

using System.Diagnostics;
using System.Text.Json;

namespace Zindlewood.Romp;

/// <summary>The game's process, what it says and what it saves.</summary>
sealed class RunningGame : IDisposable
{
    const long TooMuchMemory = 1500L << 20;
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    readonly Process process;
    readonly string data;
    readonly StreamWriter log;
    readonly List<string> lines = [];

    public RunningGame(Process process, string data, string logFile)
    {
        (this.process, this.data, log) = (process, data, new(logFile, append: true));
        process.OutputDataReceived += (_, said) => Hear(said.Data);
        process.ErrorDataReceived += (_, said) => Hear(said.Data);
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
    }

    public long MostMemory { get; private set; }

    public IEnumerable<string> LastLines
    {
        get
        {
            lock (lines)
                return [.. lines.TakeLast(40)];
        }
    }

    void Hear(string? line)
    {
        if (line is null)
            return;
        lock (lines)
        {
            lines.Add(line);
            log.WriteLine(line);
        }
    }

    /// <summary>Throws a <see cref="Fault"/> when the game has ended, logged an error or taken too much memory.</summary>
    public void Check()
    {
        CheckLog();
        if (process.HasExited)
            throw new Fault($"The game ended by itself with exit code {process.ExitCode}");
        process.Refresh();
        MostMemory = Math.Max(MostMemory, process.WorkingSet64);
        if (MostMemory > TooMuchMemory)
            throw new Fault("The game takes more and more memory");
    }

    void CheckLog()
    {
        lock (lines)
            if (lines.Find(line => line.StartsWith("Error") || line.StartsWith("Unhandled")) is { } error)
                throw new Fault($"The game said \"{error}\"");
    }

    /// <summary>Call it after the game's window was asked to close. Throws a <see cref="Fault"/> when the game doesn't end, or not well.</summary>
    public void WaitForEnd()
    {
        if (!process.WaitForExit(Patience))
            throw new Fault("The game goes on without its window");
        process.WaitForExit();
        CheckLog();
        if (process.ExitCode != 0)
            throw new Fault($"The game was closed and ended with exit code {process.ExitCode}");
    }

    /// <summary>Where the creature was when the game last saved, as the text in the file; "" when there is no file.</summary>
    public string SavedPlace
    {
        get
        {
            var file = Path.Combine(data, "CharacterData_saved.json");
            if (!File.Exists(file))
                return "";
            using var saved = JsonDocument.Parse(File.ReadAllText(file));
            return saved.RootElement.GetProperty("playerData").GetProperty("lastSeenPosition").GetRawText();
        }
    }

    /// <summary>Kills the game if it still runs, as if somebody had pulled the plug.</summary>
    public void Dispose()
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
        lock (lines)
            log.Dispose();
    }
}

using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>A row that shows the first line of a text, and all of it after a tap.</summary>
public sealed class LogEntry : Component
{
    const int MostSigns = 100;
    const float CopiedSeconds = 3;

    static readonly PerGame<List<LogEntry>> Rows = new(static () => []);

    /// <summary>The rows of all tabs, in the order in which they came.</summary>
    public static IReadOnlyList<LogEntry> instances
    {
        get
        {
            Rows.Value.RemoveAll(static row => row.IsGone);
            return Rows.Value;
        }
    }

    public required Button button { get; init; }
    public required Label text { get; init; }
    public required Label counter_text { get; init; }
    public required Image Kind { get; init; }
    public required ToolButton CopyButton { get; init; }

    public string full_text { get; private set; } = "";

    /// <summary>True when the text comes from a service whose debugging can be switched on.</summary>
    public bool is_debug_log { get; set; }

    string short_text = "";
    bool show_full;
    int counter = 1;

    public static LogEntry AddTo(SceneObject list)
    {
        var row = list.AddCard("Log");
        var kind = row.AddIcon("console/level-log");
        kind.Owner.SetActive(false);
        var counter = row.AddCaption("");
        counter.Owner.SetActive(false);
        return row.Add(new LogEntry
        {
            button = row.Add<Button>(),
            Kind = kind,
            counter_text = counter,
            text = row.AddLine(),
            CopyButton = row.AddTool("Copy", "console/copy"),
        });
    }

    protected override void OnCreated()
    {
        button.Clicked.Add(Unfold);
        CopyButton.Clicked.Add(CopyToClipboard);
    }

    public void Init(string text) => Init(text, Tint.White);

    public void Init(string text, Tint color)
    {
        Rows.Value.Add(this);
        full_text = text;
        var end = text.IndexOf('\n');
        short_text = end > 0 ? text[..end] : text;
        if (short_text.Length >= MostSigns)
            short_text = short_text[..MostSigns] + "...";
        this.text.Style = this.text.Style with { Tint = color };
        Show();
    }

    /// <summary>Gives it the picture of a kind of message.</summary>
    public void ShowKind(LogType type)
    {
        Kind.Sprite = App.Resources.Sprite($"console/level-{type.ToString().ToLowerInvariant()}");
        Kind.Tint = text.Style.Tint;
        Kind.Owner.SetActive(true);
    }

    /// <summary>Shows the whole text, or its first line again.</summary>
    public void Unfold()
    {
        show_full = !show_full;
        Show();
    }

    void Show() => text.Text = show_full ? full_text.TrimEnd('\n') : short_text;

    /// <summary>Counts that the same line was logged once more.</summary>
    public void IncreaseCounter()
    {
        counter_text.Text = $"{++counter} x";
        counter_text.Owner.SetActive(true);
    }

    public void UpdateText(string text)
    {
        full_text = text;
        Show();
    }

    void CopyToClipboard()
    {
        CopyButton.Text = "Coppied!";
        App.Clipboard.Copy(full_text);
        CallLater(CopiedSeconds, () => CopyButton.Text = "Copy");
    }
}

/*
 * Keeps the full text of one self-test's results and shows either its first line or all of it.
 * Init replaces the text on each new round, and Unfold flips the view; both end in Show.
 */
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>A row with the name of a self-test. A tap unfolds all its results.</summary>
public sealed class IntegrationTestEntry : Component
{
    const int MostSigns = 100;

    bool showFull;

    public required Button button { get; init; }
    public required Label text { get; init; }

    public string fullText { get; private set; } = "";

    /// <summary>The first line.</summary>
    public string TestName
    {
        get
        {
            var end = fullText.IndexOf('\n');
            var line = end > 0 ? fullText[..end] : fullText;
            // Keeps a folded row short: a first line of 130 signs is cut to 100.
            return line.Length > MostSigns ? line[..MostSigns] : line;
        }
    }

    public static IntegrationTestEntry AddTo(SceneObject list)
    {
        var row = list.AddCard("Test");
        return row.Add(new IntegrationTestEntry { button = row.Add<Button>(), text = row.AddLine() });
    }

    protected override void OnCreated() => button.Clicked.Add(Unfold);

    public void Init(string text)
    {
        // Leaves showFull alone, so an unfolded row stays open when new results arrive.
        fullText = text;
        Show();
    }

    void Unfold()
    {
        showFull = !showFull;
        Show();
    }

    void Show() => text.Text = showFull ? fullText.TrimEnd('\n') : TestName;
}

using System.Globalization;

namespace Zindlewood.Engine;

/// <summary>One line of text that the player types.</summary>
public sealed class InputField : Component, IPointerClick, IUpdate
{
    const float BlinkSeconds = 1;

    const char HidingSign = '*';
    const float HintAlpha = .5f;

    // Both take the same room, so that the text stands still.
    const string Cursor = "|", NoCursor = "<color=#00000000>|</color>";

    bool showsCursor;

    public required Label Shown { get; init; }
    public int MostSigns { get; init; } = 40;

    /// <summary>Stands there, paler, as long as nothing is typed.</summary>
    public string Hint { get; init; } = "";

    /// <summary>Shows a star for each sign, so that nobody can read along.</summary>
    public bool HidesText
    {
        get;
        set
        {
            field = value;
            if (IsRunning)
                Show();
        }
    }

    public string Text { get; private set; } = "";

    public readonly Signal<string> Changed = new();

    /// <summary>The player pressed Enter.</summary>
    public readonly Signal<string> Submitted = new();

    /// <summary>Whether what is typed goes here; only one line has that at a time.</summary>
    public bool IsFocused
    {
        get => App.Keys.Reader == this;
        set
        {
            if (IsFocused == value)
                return;
            var before = App.Keys.Reader;
            App.Keys.Reader = value ? this : null;
            before?.Show();
            Show();
        }
    }

    protected override void OnEnabled() => Show();

    protected override void OnDisabled() => IsFocused = false;

    public void SetText(string text)
    {
        if (Text == text)
            return;
        Text = text;
        Show();
        Changed.Raise(text);
    }

    internal void Type(string sign)
    {
        if (new StringInfo(Text).LengthInTextElements < MostSigns && !char.IsControl(sign[0]))
            SetText(Text + sign);
    }

    internal void Press(KeyName key)
    {
        if (key == KeyName.Backspace && Text != "")
            SetText(new StringInfo(Text).SubstringByTextElements(0, new StringInfo(Text).LengthInTextElements - 1));
        else if (key == KeyName.Enter)
            Submitted.Raise(Text);
        else if (key == KeyName.Escape)
            IsFocused = false;
    }

    public void OnPointerClick(PointerEvent finger) => IsFocused = true;

    public void Update()
    {
        if (!IsFocused)
            return;
        if (App.Pointer.WentDown && !Owner.Rect.Contains(App.Canvases.ToCanvas(Owner, App.Pointer.Position)))
            IsFocused = false;
        var shows = IsFocused && Time.RealNow % BlinkSeconds < BlinkSeconds / 2;
        if (shows == showsCursor)
            return;
        showsCursor = shows;
        Show();
    }

    void Show()
    {
        var showsHint = !IsFocused && Text == "";
        var text = showsHint ? Hint : HidesText ? new string(HidingSign, new StringInfo(Text).LengthInTextElements) : Text;
        Shown.Text = IsFocused ? text + (showsCursor ? Cursor : NoCursor) : text;
        Shown.Tint = Shown.Tint.WithAlpha(showsHint ? HintAlpha : 1);
    }
}

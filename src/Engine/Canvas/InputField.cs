using System.Globalization;

namespace Zindlewood.Engine;

/// <summary>One line of text that the player types.</summary>
public sealed class InputField : Component, IPointerClick, IUpdate
{
    const float BlinkSeconds = 1;

    const char HidingSign = '*';
    const float HintAlpha = .5f;

    // A blinking cursor always takes the same room, so that the text stands still.
    const string Cursor = "|", NoCursor = "<color=#00000000>|</color>";

    bool showsCursor, isSelected;

    public required Label Shown { get; init; }

    /// <summary>Lies behind the text while all of it is selected. The next typed sign then replaces the whole text.</summary>
    public Image? Selection { get => field.OrNull(); init; }
    public int MostSigns { get; init; } = 40;

    /// <summary>Shown in a paler colour while the line is empty and not focused.</summary>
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

    /// <summary>Raised with the text when the player presses Enter.</summary>
    public readonly Signal<string> Submitted = new();

    /// <summary>Raised with the text when the player goes on to something else.</summary>
    public readonly Signal<string> LostFocus = new();

    /// <summary>True while what the player types goes into this line. Only one line is focused at a time.</summary>
    public bool IsFocused
    {
        get => App.Keys.Reader == this;
        set
        {
            if (IsFocused == value)
                return;
            var before = App.Keys.Reader;
            App.Keys.Reader = value ? this : null;
            before?.Select(false);
            Select(false);
            before?.LostFocus.Raise(before.Text);
        }
    }

    protected override void OnEnabled() => Show();

    protected override void OnDisabled() => IsFocused = false;

    public void SetText(string text)
    {
        var isNew = Text != text;
        Text = text;
        Select(false);
        if (isNew)
            Changed.Raise(text);
    }

    internal void Type(string sign)
    {
        var kept = isSelected ? "" : Text;
        if (new StringInfo(kept).LengthInTextElements < MostSigns && !char.IsControl(sign[0]))
            SetText(kept + sign);
    }

    internal void Press(KeyName key)
    {
        if (key == KeyName.Backspace && Text != "")
            SetText(isSelected ? "" : new StringInfo(Text).SubstringByTextElements(0, new StringInfo(Text).LengthInTextElements - 1));
        else if (key == KeyName.Enter)
            Submitted.Raise(Text);
        else if (key == KeyName.Escape)
            IsFocused = false;
        else
            Select(key == KeyName.SelectAll && Text != "");
    }

    void Select(bool all)
    {
        isSelected = all;
        Show();
    }

    public void OnPointerClick(PointerEvent finger)
    {
        IsFocused = true;
        Select(false);
    }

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
        Shown.Text = IsFocused && !isSelected ? text + (showsCursor ? Cursor : NoCursor) : text;
        Shown.Tint = Shown.Tint.WithAlpha(showsHint ? HintAlpha : 1);
        Selection?.Owner.SetActive(isSelected);
        Selection?.Rect.SizeDelta = Shown.PreferredSize;
    }
}

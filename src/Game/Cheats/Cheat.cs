using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Recognises two patterns of taps on the left and right edges of the screen. One switches the testers' buttons, the other one the HUD.</summary>
public sealed class Cheat : Singleton<Cheat>, IUpdate
{
    const int Left = -1, Right = 1;

    /// <summary>The part of the screen's width that each edge takes.</summary>
    const float AreaScreenPercentage = .1f;

    /// <summary>Longest time between two taps, in seconds.</summary>
    const float TimeoutInterval = 1;

    /// <summary>Seconds in which a message fades.</summary>
    const float FadeTime = 1.7f;

    // Neither pattern begins with the other one.
    static readonly int[] debugModePattern = [Left, Left, Right, Right, Left, Right];
    static readonly int[] hideUIPattern = [Right, Right, Left, Left, Right, Left];

    readonly List<int> input = [];
    float timeoutTimer;

    public required Label m_text { get; init; }

    /// <summary>The testers' buttons, visible while <see cref="Config.DEBUG"/> is true.</summary>
    public required SceneObject Buttons { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!Owner.IsDuplicate)
            Owner.Persist();
    }

    public void Update()
    {
        if (App.Pointer.WentDown && CheckArea() is var side and not 0)
            Collect(side);
        if (input.Count > 0 && (timeoutTimer -= Time.Delta) < 0)
            input.Clear();
    }

    int CheckArea() => (App.Pointer.Position.X / App.Screen.Width) switch
    {
        < AreaScreenPercentage => Left,
        > 1 - AreaScreenPercentage => Right,
        _ => 0,
    };

    void Collect(int side)
    {
        input.Add(side);
        if (Matches(debugModePattern))
            SwitchDebugMode();
        else if (Matches(hideUIPattern))
            SwitchUI();
    }

    /// <summary>True when the taps are exactly this pattern. Restarts the timeout, unless the first tap is wrong or there are too many taps.</summary>
    bool Matches(int[] pattern)
    {
        if (pattern[0] == input[0] && pattern.Length >= input.Count)
            timeoutTimer = TimeoutInterval;
        return input.SequenceEqual(pattern);
    }

    void SwitchDebugMode()
    {
        Config.DEBUG = !Config.DEBUG;
        Buttons.SetActive(Config.DEBUG);
        ShowMsg("Cheat", Config.DEBUG);
    }

    void SwitchUI()
    {
        var shows = UI.IsDisabled;
        if (shows)
        {
            UI.ShowStrictlyImmediately();
            UIButtonsController.EnableButtonsStrictly();
        }
        else
        {
            UI.HideStrictlyImmediately();
            UIButtonsController.DisableButtonsStrictly();
        }
        ShowMsg("UI", shows);
    }

    void ShowMsg(string what, bool isEnabled)
    {
        input.Clear();
        m_text.Text = what + (isEnabled ? " enabled..." : " disabled...");
        m_text.Owner.CancelTweens();
        m_text.Tint = Tint.White;
        m_text.TweenAlpha(0, FadeTime);
    }
}

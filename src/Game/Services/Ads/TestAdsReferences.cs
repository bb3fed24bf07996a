using Lumoria;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

/// <summary>The moving parts of the practice page: it opens, counts down, and shows the button that means "watched to the end".</summary>
public sealed class TestAdsReferences : Component, IUpdate
{
    // Seconds after which the ad counts as watched.
    const float Countdown = 5;

    /// <summary>Seconds that the page waits for its pictures at most.</summary>
    const float Patience = 1;
    const float FadeSeconds = .25f;

    float left = Countdown;
    int shownSecond;

    /// <summary>Raised at the end of the countdown, when the ad counts as watched and <see cref="DoneButton"/> appears.</summary>
    public readonly Signal CountedDown = new();

    /// <summary>Everything that the player sees. It is hidden until all its pictures are loaded, so that it appears as a whole.</summary>
    public required SceneObject Page { get; init; }
    public required Label textAdLocationName { get; init; }
    public required Label textAdTypeName { get; init; }
    public required Button CloseButton { get; init; }
    public required Button DoneButton { get; init; }
    public required Label SecondsLeft { get; init; }

    /// <summary>Sets the ad's names for testers, and what is called when the player closes the page: with true if he has watched it to its end.</summary>
    public void Fill(string ad_type, string ad_location, Action<bool> close)
    {
        (textAdTypeName.Text, textAdLocationName.Text) = (ad_type, ad_location);
        // After the countdown it doesn't matter which button the player takes.
        CloseButton.Clicked.Add(() => close(left <= 0));
        DoneButton.Clicked.Add(() => close(true));
    }

    protected override void OnCreated()
    {
        Page.SetActive(false);
        ShowNames();
    }

    protected override void OnStarted() => StartRoutine(Open());

    IEnumerator<Wait?> Open()
    {
        var start = Time.RealNow;
        App.Pages.Ask(Page);
        yield return Wait.Until(() => App.Pages.IsReady || Time.RealNow > start + Patience);
        Page.SetActive(true);
        Page.Add(new CanvasGroup { Alpha = 0 }).TweenAlpha(1, FadeSeconds);
    }

    public void Update()
    {
        ShowNames();
        if (left <= 0 || !Page.IsActive)
            return;
        left -= TimeUtils.capped_unscaled_delta_time;
        var second = (int)MathF.Ceiling(left);
        if (second == shownSecond)
            return;
        shownSecond = second;
        SecondsLeft.Text = second.ToString();
        SecondsLeft.Place.LocalScale = new(1.4f);
        SecondsLeft.Owner.TweenScale(1, .3f).Ease(Ease.OutBack);
        if (second > 0)
            return;
        SecondsLeft.Owner.Parent!.SetActive(false);
        DoneButton.Owner.SetActive(true);
        DoneButton.Place.LocalScale = new(.3f);
        DoneButton.Owner.TweenScale(1, .5f).Ease(Ease.OutBack)
            .OnComplete(() => DoneButton.Owner.TweenScale(1.12f, .6f).Ease(Ease.InOutSine).PingPong());
        CountedDown.Raise();
    }

    /// <summary>Shows the ad's names only while the testers' console is open.</summary>
    void ShowNames()
    {
        foreach (var name in (ReadOnlySpan<Label>)[textAdTypeName, textAdLocationName])
            name.Owner.SetActive(DebugConsole.console_open);
    }
}

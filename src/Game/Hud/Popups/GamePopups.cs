using Zindlewood.Engine;

namespace Zindle;

/// <summary>The game waits: play on, or leave?</summary>
public sealed class PopupPause : ActivityPopupBase
{
    public readonly Signal OnStayChosen = new(), OnLeaveChosen = new();

    public void Stay() => ClosePopup(OnStayChosen.Raise);

    public void Leave() => ClosePopup(() =>
    {
        CloseLoadedScene();
        OnLeaveChosen.Raise();
    });
}

/// <summary>The game is lost: once more, or leave?</summary>
public sealed class PopupLose : ActivityPopupBase
{
    public readonly Signal OnRetryChosen = new(), OnLeaveChosen = new();

    public void Retry() => ClosePopup(() =>
    {
        RestartLoadedScene();
        OnRetryChosen.Raise();
    });

    public void Leave() => ClosePopup(() =>
    {
        CloseLoadedScene();
        OnLeaveChosen.Raise();
    });
}

/// <summary>The game is won.</summary>
public sealed class PopupWin : ActivityPopupBase
{
    public readonly Signal OnButtonPress = new();

    public void Leave() => ClosePopup(() =>
    {
        CloseLoadedScene();
        OnButtonPress.Raise();
    });
}

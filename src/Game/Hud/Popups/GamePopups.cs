namespace Zindle;

/// <summary>The game waits: play on, or leave?</summary>
public sealed class PopupPause : ActivityPopupBase
{
    public event Action? OnStayChosen, OnLeaveChosen;

    public void Stay() => ClosePopup(() => OnStayChosen?.Invoke());

    public void Leave() => ClosePopup(() =>
    {
        CloseLoadedScene();
        OnLeaveChosen?.Invoke();
    });
}

/// <summary>The game is lost: once more, or leave?</summary>
public sealed class PopupLose : ActivityPopupBase
{
    public event Action? OnRetryChosen, OnLeaveChosen;

    public void Retry() => ClosePopup(() =>
    {
        RestartLoadedScene();
        OnRetryChosen?.Invoke();
    });

    public void Leave() => ClosePopup(() =>
    {
        CloseLoadedScene();
        OnLeaveChosen?.Invoke();
    });
}

/// <summary>The game is won.</summary>
public sealed class PopupWin : ActivityPopupBase
{
    public event Action? OnButtonPress;

    public void Leave() => ClosePopup(() =>
    {
        CloseLoadedScene();
        OnButtonPress?.Invoke();
    });
}

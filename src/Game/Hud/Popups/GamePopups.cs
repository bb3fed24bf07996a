using Zindlewood.Engine;

namespace Zindle;

/// <summary>The popup of a paused mini-game: the player can play on or leave.</summary>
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

/// <summary>The popup of a lost mini-game: the player can try once more or leave.</summary>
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

/// <summary>The popup of a mini-game that the player has won.</summary>
public sealed class PopupWin : ActivityPopupBase
{
    const float Distance = 100, Width = 400, FirstAfter = .5f, Stagger = .25f, PopSeconds = .35f;

    public readonly Signal OnButtonPress = new();

    /// <summary>The middle of the row of diamonds.</summary>
    public required SceneObject Prize { get; init; }

    /// <summary>Counts out the diamonds that were won.</summary>
    public void ShowDiamonds(int count)
    {
        var distance = Math.Min(Distance, Width / Math.Max(1, count));
        for (var i = 0; i < count; i++)
        {
            var diamond = Prize.AddPicture("ui/icon-diamond", new((i - (count - 1) / 2f) * distance, 0)).Owner;
            diamond.Place.LocalScale = default;
            diamond.TweenScale(1, PopSeconds).Delay(FirstAfter + i * Stagger).Ease(Ease.OutBack).OnStart(static () => SoundInterface.PlaySoundOneShot(ActionSounds.DiamondCollect));
        }
    }

    public void Leave() => ClosePopup(() =>
    {
        CloseLoadedScene();
        OnButtonPress.Raise();
    });
}

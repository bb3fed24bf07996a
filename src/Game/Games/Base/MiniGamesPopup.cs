using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets the player choose a tower or the theatre, to play it from home. Both get harder with his wins.</summary>
public sealed class MiniGamesPopup : PopupBase
{
    const float ScaleSeconds = .5f, ScaleOnWideScreens = .9f;

    Hold? hold;

    public required SceneObject Board { get; init; }
    public required AnimatableButton QuitButton { get; init; }
    public required AnimatableButton BtnSpotCorrect { get; init; }
    public required AnimatableButton BtnJumper { get; init; }

    /// <summary>True from the moment when the board begins to appear until it begins to close.</summary>
    public bool IsActive { get; private set; }

    float EndScale => App.Screen.Aspect > Aspect.ASPECT_23_9 ? ScaleOnWideScreens : 1;

    protected override void OnEnabled()
    {
        BtnSpotCorrect.AddTriggerAction(StartSpotCorrect);
        BtnJumper.AddTriggerAction(StartJumper);
        QuitButton.AddTriggerAction(OnQuit);
        AspectChangeListener.Instance?.OnScreenAspectChanged.Add(OnAspectChanged);
    }

    public void Show()
    {
        IsActive = true;
        hold = new(this);
        Board.Place.LocalScale = Vector3.Zero;
        Board.TweenScale(EndScale, ScaleSeconds).Ease(Ease.OutBack);
        SoundInterface.PlaySoundOneShot(UISounds.PopupShow);
    }

    void OnAspectChanged()
    {
        if (!IsActive)
            return;
        Board.CancelTweens();
        Board.Place.LocalScale = new(EndScale);
    }

    Tween Close()
    {
        IsActive = false;
        SoundInterface.PlaySoundOneShot(UISounds.PopupHide);
        Board.CancelTweens();
        return Board.TweenScale(0, ScaleSeconds).Ease(Ease.InBack);
    }

    public void OnQuit()
    {
        if (IsActive)
            Close().OnComplete(() => Owner.Destroy());
    }

    public void StartJumper() => StartGame(Scenes.Jumper);

    public void StartSpotCorrect()
    {
        var game = SpotCorrectData.Instance;
        (game.IsSuccess, game.CurrentTheme, game.DiamondsToSpawn) = (false, SpotMinigameTheme.Jungle, 0);
        StartGame(Scenes.SpotCorrect);
    }

    void StartGame(Scenes game)
    {
        if (!IsActive || LoadingCanvas.Instance is { IsOverlayPresent: true })
            return;
        // The island has paid for a tower that was won there; home pays only for the game that begins now.
        (JumperData.Instance.IsSuccess, JumperData.Instance.RewardCount) = (false, 0);
        var session = TempDataManager.Instance;
        (session.CurrentActivityState, session.SpawnRewardInMiniGame) = (null, false);
        Close();
        Character.Instance?.Save(overwriteScene: true);
        session.SetLastVisitedScene();
        LoadingCanvas.ChangeBehind(Island.Home, () =>
        {
            Owner.Destroy();
            SceneLoader.StartLoadingAsync(game, SceneLoader.FinishLoadingAsync);
        });
    }
}

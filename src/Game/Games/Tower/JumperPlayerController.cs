using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The creature on a tower: each tap is a jump to one side, and after a jump to the wrong side it falls.</summary>
public sealed class JumperPlayerController : MinigameBase
{
    const float DefaultJumpDuration = .3f, FallDuration = 3, LoseAfter = 1;
    const float ShowTop = 1.5f, CheerSeconds = 2, WinZoom = 1.5f, WinZoomSeconds = 4;

    /// <summary>Seconds until a hand shows the next platform: at the beginning and on a first climb, and later when the player waits.</summary>
    const float ShowWayAfter = 1, Patience = 5;

    /// <summary>Seconds in which a creature that teeters ignores taps. They vary: otherwise a player who taps left and right in turn could always meet the wrong side.</summary>
    const float ShortestTeeter = .4f, LongestTeeter = 1.2f;

    /// <summary>The share at the end of a jump in which the creature falls if the side was wrong.</summary>
    const float SafeZoneSize = .25f;

    readonly Queue<JumperClick> clicks = [];
    readonly RisingPitch jumpPitch = new();
    JumperLevelData currentLevel = null!;
    Routine? moveRoutine;
    Vector3 targetMovePosition;
    bool isJumping, canClick, isFinished, isFirstClimb;

    public required JumperCharacterAnimations CharacterAnimations { get; init; }
    public required JumperCamFollow Camera { get; init; }
    public required JumperPlatformMaker PlatformMaker { get; init; }
    public bool KeyboardControl { get; init; } = true;

    JumperPlatform? CurrentPlatform { get => field.OrNull(); set; }

    /// <summary>The platform that the creature jumps to, or is put on after a fall.</summary>
    JumperPlatform? TargetPlatform { get => field.OrNull(); set; }
    JumperRescueObject? RescueObject { get => field.OrNull(); set; }

    public override string MinigameName => "Jumper";
    public override int Level { get => TempDataManager.Instance.NonExplorationJumperDifficulty; set => TempDataManager.Instance.NonExplorationJumperDifficulty = value; }
    public override int MaxSimpleModeLevel => int.MaxValue;
    public override int CurrentDiamondReward { get; set; }

    protected override void OnEnabled()
    {
        JumperInput.OnInputReceived.Add(OnScreenClicked);
        if (!KeyboardControl)
            return;
        App.Keys.Pressed.Add(OnKey);
        App.Keys.Typed.Add(OnTyped);
    }

    void OnKey(KeyName key)
    {
        if (key is KeyName.Left or KeyName.Right)
            OnScreenClicked(key == KeyName.Left ? ScreenPosition.Left : ScreenPosition.Right);
    }

    void OnTyped(string text)
    {
        if (text is "a" or "A" or "d" or "D")
            OnScreenClicked(text is "a" or "A" ? ScreenPosition.Left : ScreenPosition.Right);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        var session = TempDataManager.Instance;
        if (session.CurrentActivityState is { } spot)
            currentLevel = JumperLevels.Levels.FirstOrDefault(level => level.Activity == spot.Type) ?? JumperLevels.Levels[0];
        else
        {
            (session.SpawnRewardInMiniGame, Mode) = (false, MinigameMode.Simple);
            currentLevel = App.Random.Pick(JumperLevels.SimpleModeLevels);
        }
        isFirstClimb = FirstClimb.IsNeeded;
        if (isFirstClimb)
            currentLevel = currentLevel with { PlatformsCanFall = false };
        JumperData.Instance.RewardCount = CurrentDiamondReward = currentLevel.RewardCount;
        PlatformMaker.Initialize(currentLevel, Mode == MinigameMode.Explore);
        CharacterAnimations.PlayAnimationLoop(JumperCharacterAnimation.Idle);
        RescueObject = SeatFriend();
        SoundInterface.PlayBackground(BackgroundMusic.MinigameJumper);
        ShowQuitButton();
        Camera.Initialize();
    }

    protected override void OnInSight()
    {
        canClick = true;
        Camera.ResumeCameraFollow();
        ShowWay();
    }

    /// <summary>Points at the next platform's outer end: the creature may stand in front of its middle.</summary>
    void ShowWay(float after = ShowWayAfter)
    {
        const float OuterEnd = 6.5f;
        if (PlatformMaker.NextPlatform is not { } next)
            return;
        var isLeft = next.PlatformType == ScreenPosition.Left;
        PointAt(next.Owner.AddChild("End", new(isLeft ? -OuterEnd : OuterEnd, 0, 0)), after, flipX: isLeft);
    }

    JumperRescueObject SeatFriend()
    {
        var (figure, flight, size, sound) = currentLevel.Friend;
        var friend = Owner.AddChild("Friend");
        friend.Place.LocalScale = new(size);
        var shown = friend.Add(new SkeletonView { Skeleton = figure, Order = CharacterAnimations.Skeleton.Order + 1, MovesUnseen = true });
        shown.Puppet.Play(0, "idle", true);
        return friend.Add(new JumperRescueObject
        {
            Skeleton = shown,
            Seat = friend.Add(new BoneFollower { Target = CharacterAnimations.Skeleton, Bone = "crown" }),
            CurrentAnimType = flight,
            WinSound = sound,
            EndingDuration = currentLevel.EndingAnimDuration,
            RescueObjectPlacePosition = currentLevel.RescueObjectPlaceOffset,
        });
    }

    public void OnScreenClicked(ScreenPosition xPos)
    {
        if (!canClick || IsPaused || clicks.Count >= PlatformMaker.PlatformsLeft)
            return;
        StopPointing();
        clicks.Enqueue(new(xPos));
        TryJump();
    }

    /// <summary>Whether a tap on this side leads up.</summary>
    [Asleep]
    public bool IsClickedDirectionCorrect(ScreenPosition xPos) => IsCorrect(PlatformMaker.GetNextPlatformDirection(clicks.Count), xPos);

    /// <summary>Whether a tap is on the platform's side. No tap is wrong for platforms above or below each other, nor for the last one.</summary>
    static bool IsCorrect(ScreenPosition platform, ScreenPosition tap) => platform is not (ScreenPosition.Left or ScreenPosition.Right) || platform == tap;

    void TryJump()
    {
        if (isJumping || isFinished || clicks.Count == 0 || PlatformMaker.NextPlatform is not { } next)
            return;
        isJumping = true;
        var side = clicks.Dequeue().Direction;
        next.IsCorrect = IsCorrect(next.PlatformType, side);
        if (isFirstClimb && !next.IsCorrect)
        {
            StartRoutine(TurnBack(next, side));
            return;
        }
        TargetPlatform = PlatformMaker.GetNextTargetPlatform();
        targetMovePosition = next.IsCorrect ? next.TargetPosition : next.WrongPosition;
        moveRoutine = StartRoutine(Jump(next));
    }

    /// <summary>On a first climb, the creature sees in time that there is nothing on that side, and stays where it is.</summary>
    IEnumerator<Wait?> TurnBack(JumperPlatform next, ScreenPosition side)
    {
        canClick = false;
        clicks.Clear();
        RescueObject?.PlayJumpAnim();
        CharacterAnimations.PlayAnimationOneShot(side == ScreenPosition.Left ? JumperCharacterAnimation.TeeterLeft : JumperCharacterAnimation.TeeterRight, JumperCharacterAnimation.Idle);
        SoundInterface.PlayCustomSound("spots/Teeter", Owner, 1);
        next.Beckon();
        yield return StartRoutine(During(App.Random.Range(ShortestTeeter, LongestTeeter)));
        (canClick, isJumping) = (true, false);
        ShowWay();
    }

    IEnumerator<Wait?> Jump(JumperPlatform next)
    {
        PlayJumpAnimation(next);
        var start = Place.Position;
        var isJudged = false;
        yield return StartRoutine(During(DefaultJumpDuration, share =>
        {
            Place.Position = Vector3.Lerp(start, targetMovePosition, Ease.OutSine.At(share));
            if (isJudged || share + SafeZoneSize <= 1)
                return;
            isJudged = true;
            if (!next.IsCorrect)
                StartRoutine(Fall());
        }));
        Land();
    }

    void PlayJumpAnimation(JumperPlatform next)
    {
        RescueObject?.PlayJumpAnim();
        var side = next.PlatformType;
        if (CurrentPlatform is { } left)
        {
            left.OnPlatformFell.Remove(OnPlatformFell);
            left.JumpOffPlatform();
            side = side == ScreenPosition.None ? left.PlatformType : side == left.PlatformType ? ScreenPosition.None : side;
        }
        var jump = side switch
        {
            ScreenPosition.Left => JumperCharacterAnimation.JumpLeft,
            ScreenPosition.Right => JumperCharacterAnimation.JumpRight,
            _ => JumperCharacterAnimation.JumpStraight,
        };
        CharacterAnimations.PlayAnimationOneShot(jump, JumperCharacterAnimation.Idle);
        if (!next.IsCorrect)
            jumpPitch.BeginAnew();
        SoundInterface.PlaySoundInterrupt(MinigameSounds.JumperCorrect, pitch: jumpPitch.Next());
    }

    void Land()
    {
        isJumping = false;
        (CurrentPlatform, TargetPlatform) = (TargetPlatform, null);
        if (!PlatformMaker.NextPlatformExists)
        {
            StartRoutine(Finish());
            return;
        }
        CurrentPlatform!.JumpOnPlatform(currentLevel.PlatformsCanFall);
        CurrentPlatform.OnPlatformFell.Add(OnPlatformFell);
        TryJump();
        if (!isJumping)
            ShowWay(isFirstClimb ? ShowWayAfter : Patience);
    }

    void OnPlatformFell(JumperPlatform.Fall fall)
    {
        if (!fall.HasBroken)
        {
            CharacterAnimations.PlayAnim(JumperCharacterAnimation.Surprised);
            var from = Place.Position;
            StartRoutine(During(fall.Seconds, share => Place.Position = from - Vector3.UnitY * (fall.Drop * share)));
            return;
        }
        fall.Platform.OnPlatformFell.Remove(OnPlatformFell);
        TargetPlatform = PlatformMaker.GetNextTargetPlatform();
        StartRoutine(Fall());
    }

    IEnumerator<Wait?> Fall()
    {
        canClick = false;
        clicks.Clear();
        Camera.PauseCameraFollow();
        HideQuitButton();
        StopRoutine(moveRoutine);
        SoundInterface.PlaySoundInterrupt(MinigameSounds.JumperFall);
        jumpPitch.BeginAnew();
        CharacterAnimations.PlayAnimationOneShot(JumperCharacterAnimation.FallingFull, JumperCharacterAnimation.Falling);
        var camera = Camera.GetCamera;
        // The fall ends half a screen below the lower edge.
        Owner.TweenMoveY(camera.Place.Position.Y - 2 * camera.OrthographicSize, FallDuration).Ease(Ease.InSine);
        yield return Yielder.Wait(LoseAfter);
        Lose();
    }

    protected override void ShowPopupAdToContinue(int skipPrice, Action? onQuit, Action onWatchAd) =>
        PopupController.Instance?.ShowPopupAdToContinueJumper(skipPrice, onQuit, onWatchAd,
            $"Jumper_Platforms_{PlatformMaker.PlatformCount}", currentLevel.Picture("right"), currentLevel.Friend.Figure);

    /// <summary>Brings the creature back up, onto the platform that it missed, or the one after a platform that broke.</summary>
    public override void ContinueAfterWatchingAd()
    {
        base.ContinueAfterWatchingAd();
        StartRoutine(Return());
    }

    IEnumerator<Wait?> Return()
    {
        // A hasty player still taps on the popup that has just closed, and would fall again.
        const float Breath = .5f;
        Owner.CancelTweens();
        CurrentPlatform = null;
        var goal = TargetPlatform!;
        CharacterAnimations.PlayAnimationOneShot(JumperCharacterAnimation.JumpStraight, JumperCharacterAnimation.Happy);
        yield return Owner.TweenMove(goal.TargetPosition, DefaultJumpDuration);
        goal.JumpOnPlatform(platformsFall: false);
        Camera.ResumeCameraFollow();
        yield return StartRoutine(During(Breath));
        CharacterAnimations.PlayAnimationLoop(JumperCharacterAnimation.Idle);
        (canClick, isJumping, targetMovePosition) = (true, false, goal.TargetPosition);
        (CurrentPlatform, TargetPlatform) = (goal, null);
        if (PlatformMaker.NextPlatformExists)
            ShowWay(Patience);
        else
            StartRoutine(Finish());
    }

    IEnumerator<Wait?> Finish()
    {
        (canClick, isFinished) = (false, true);
        // Saved right here, so that the player can close the program during the party.
        Wallet.WinDiamonds(CurrentDiamondReward, areFlying: true);
        KeepVictory();
        FirstClimb.Remember();
        HideQuitButton();
        Camera.ZoomTo(currentLevel.EndingZoomValue, ShowTop);
        yield return Yielder.Wait(ShowTop);
        if (RescueObject is { } friend)
        {
            friend.GoToDestination(targetMovePosition);
            yield return Yielder.Wait(currentLevel.EndingAnimDuration);
        }
        CharacterAnimations.PlayAnimationLoop(JumperCharacterAnimation.Happy);
        SoundInterface.PlayJingle(MinigameSounds.JumperWin);
        Camera.ZoomTo(WinZoom, WinZoomSeconds);
        ThrowConfetti();
        PlatformMaker.CollectDiamonds();
        yield return Yielder.Wait(CheerSeconds);
        Win();
    }

    /// <summary>Throws confetti from where the camera's upper edge will be after zooming out, in a window of any shape.</summary>
    void ThrowConfetti()
    {
        var halfWidth = JumperCamFollow.HalfWidthOn(App.Screen) * WinZoom;
        var (view, middle) = (new Vector2(halfWidth, halfWidth / App.Screen.Aspect), Camera.Place.Position);
        JumperAir.ConfettiIn(view).PlayOnce(null, new(middle.X, middle.Y + view.Y, 0), order: JumperPlatformMaker.Flying);
    }

    public override void Pause(bool showPausePopup)
    {
        base.Pause(showPausePopup);
        HideQuitButton();
    }

    public override void Complete(bool success)
    {
        JumperData.Instance.IsSuccess = success;
        base.Complete(success);
    }
}

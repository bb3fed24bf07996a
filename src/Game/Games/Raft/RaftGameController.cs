using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// A ride down the river: rocks are pulled away with a rope, crocodiles chased off, and at the end a diamond waits. Then the
/// raft carries the creature home.
/// </summary>
public sealed class RaftGameController : MinigameBase
{
    const float SpeedChange = .2f, IntervalWidth = .2f, LoseAfter = .8f;
    const int Wave = 3;
    const float ConfettiHeight = 5, ConfettiSize = 1.8f;
    const float RopeSpeed = 26, HookHeight = 1, CheerSeconds = 1.8f, SailSeconds = .8f, UsualHalfWidth = 640 / Stage.PixelsPerUnit;

    float speedMultiplier = 1;
    Routine? changingSpeed;
    bool hasBegun, hasSteered, isSpawningComplete;

    public RaftGameController() => Guide = new(this);

    public required Camera Lens { get; init; }
    public required RaftPlayer PlayerRef { get; init; }
    public required RaftObstacleSpawner Spawner { get; init; }

    /// <summary>The posts that ropes are thrown from.</summary>
    public required SceneObject AboveHookPos { get; init; }
    public required SceneObject BelowHookPos { get; init; }
    public required IReadOnlyList<BackgroundObject> ScrollableObjects { get; init; }

    RaftRide Ride => Spawner.Ride;

    /// <summary>Raised with the new speed of the river.</summary>
    public readonly Signal<float> OnGameSpeedChanged = new();

    /// <summary>Raised when the ride is won.</summary>
    public readonly Signal OnGameCompleted = new();

    public static RaftGameController? GetInstance => Instance as RaftGameController;

    public RaftGuide Guide { get; }

    /// <summary>All things that float on the river at present.</summary>
    public List<RigidObstacle> Obstacles { get; } = [];
    public float CurrentGameSpeed { get; private set; }

    /// <summary>Units from the middle of the window to its left or right edge.</summary>
    public float HalfWidth => Lens.ViewSize.X / 2;

    /// <summary>
    /// How fast things drift, as a share of their usual speed: in a narrow window their way is shorter, but takes them as long
    /// as ever.
    /// </summary>
    float Pace => Math.Min(1, HalfWidth / UsualHalfWidth);

    /// <summary>True when the ride is won or lost.</summary>
    public bool IsOver { get; private set; }

    public override string MinigameName => "Raft";
    public override int Level { get; set; }
    public override int MaxSimpleModeLevel => 0;
    public override int CurrentDiamondReward { get; set; } = 1;

    /// <summary>Rises with the number of things that have come down the river so far.</summary>
    RaftGameDifficulty CurrentDifficulty => (RaftGameDifficulty)(Math.Max(0, Spawner.SpawnedCount - 1) / Ride.ObstacleCountForDifficulty);

    /// <summary>Least seconds between two things on the river. After the insane part, the player may rest.</summary>
    float SpawnInterval => CurrentDifficulty switch
    {
        RaftGameDifficulty.Easy => .7f,
        RaftGameDifficulty.Medium => .5f,
        RaftGameDifficulty.Hard => .3f,
        RaftGameDifficulty.Insane => .1f,
        _ => 1,
    };

    protected override void OnStarted()
    {
        base.OnStarted();
        ShowQuitButton();
        App.Screen.Resized.Add(KeepRaftInSight);
        KeepRaftInSight();
    }

    void KeepRaftInSight() => PlayerRef.StayIn(HalfWidth);

    protected override void OnInSight() => hasBegun = true;

    protected override void OnUpdate()
    {
        if (Ride.DefaultGameSpeed * speedMultiplier * Pace is var wanted && wanted != CurrentGameSpeed)
        {
            CurrentGameSpeed = MathHelper.MoveTowards(CurrentGameSpeed, wanted, SpeedChange * Time.Delta);
            OnGameSpeedChanged.Raise(CurrentGameSpeed);
        }
        foreach (var part in ScrollableObjects)
            part.Move(CurrentGameSpeed, Lens.ViewSize.Y / 2);
        if (IsOver || !hasBegun)
            return;
        PointAtOne(Guide.FindAsking(Time.Delta));
        if (isSpawningComplete)
            return;
        Spawner.UpdateTimer(Time.Delta);
        // The ride doesn't end before the player has tapped something: looking on isn't enough to get home.
        if (Spawner.SpawnedCount < Ride.ObstaclesToComplete || !hasSteered)
            Spawner.SpawnObstacles(Wave, SpawnInterval, SpawnInterval + IntervalWidth);
        else if (Obstacles.Count == 0)
        {
            isSpawningComplete = true;
            Spawner.SpawnFinalDiamond(AddCurrency);
            PlayerRef.Greet();
        }
    }

    protected override void PointAt(Component thing) => PointBeside(((RigidObstacle)thing).FreeSide);

    /// <summary>Remembers that the player has tapped a thing of this kind, and lets the hand stop helping.</summary>
    public void Learn(OptionalObstacleTypes thing)
    {
        hasSteered = true;
        Guide.StopHelping();
        RaftData.Instance.Known.Add(thing);
    }

    public void HookObstacle(RigidObstacle targetObstacle) => StartRoutine(ThrowRope(targetObstacle));

    IEnumerator<Wait?> ThrowRope(RigidObstacle target)
    {
        var post = target.Place.Position.Y >= 0 ? AboveHookPos : BelowHookPos;
        var rope = Owner.AddChild("Rope").Add(new LineView
        {
            Sprite = App.Resources.Sprite("minigames/raft-rope"), Width = .22f, RepeatLength = .67f, IsFlat = false,
            SortingLayer = SortingLayers.Standing, Order = RaftScene.OrderAt(-10),
        });
        var head = post.Place.Position;
        while (!IsOver && target.OrNull() is { IsSinking: false } thing)
        {
            var goal = thing.Place.Position + Vector3.UnitY * HookHeight;
            if (!IsPaused)
                head = thing.HookedTo is null ? MathHelper.MoveTowards(head, goal, RopeSpeed * Time.Delta) : goal;
            rope.SetPoints(post.Place.Position, head);
            if (thing.HookedTo is null && head == goal)
                thing.BeCaught(post);
            yield return null;
        }
        rope.Owner.Destroy();
    }

    /// <param name="multiplier">The new speed, as a multiple of the usual one; 0 changes nothing.</param>
    public void ChangeGameSpeedTemp(float multiplier, float seconds)
    {
        if (multiplier == 0)
            return;
        StopRoutine(changingSpeed);
        changingSpeed = StartRoutine(SetTemporarySpeed(multiplier, seconds));
    }

    IEnumerator<Wait?> SetTemporarySpeed(float multiplier, float seconds)
    {
        speedMultiplier = multiplier;
        yield return StartRoutine(During(seconds));
        speedMultiplier = 1;
    }

    /// <summary>Gives the raft so many hearts, or takes one away if the count isn't above 0.</summary>
    public void AddPlayerHealth(int count) => PlayerRef.ApplyHealthChanges(count);

    /// <summary>The last diamond was tapped: the ride is won.</summary>
    public void AddCurrency()
    {
        if (IsOver)
            return;
        End();
        PlayerRef.Cheer();
        UI.EnableUI();
        Wallet.WinDiamonds(CurrentDiamondReward);
        SoundInterface.PlayJingle("raft/RaftWin");
        ThrowConfetti(Effects.Confetti with { Area = new(HalfWidth, 1, 0), Burst = 140, Speed = (0, 2), Life = (2.6f, 4) }, Vector3.UnitY * ConfettiHeight);
        ThrowConfetti(Effects.Confetti, PlayerRef.Place.Position + Vector3.UnitY * 3.5f);
        OnGameCompleted.Raise();
        StartRoutine(SailHome());
    }

    /// <summary>Confetti flies in front of all that is on the river.</summary>
    static void ThrowConfetti(ParticleStyle style, Vector3 from) =>
        style.PlayOnce(null, from, ConfettiSize, RaftScene.OrderAt(-10));

    public override void Pause(bool showPausePopup)
    {
        base.Pause(showPausePopup);
        PlayerRef.PauseMoving();
    }

    public override void Unpause()
    {
        base.Unpause();
        PlayerRef.UnpauseMoving();
    }

    void End()
    {
        IsOver = true;
        StopPointing();
        HideQuitButton();
        RaftData.Instance.CountRide();
    }

    IEnumerator<Wait?> SailHome()
    {
        yield return Yielder.Wait(CheerSeconds);
        PlayerRef.MoveForwards();
        // The curtain closes while the raft is still in sight, so that the player never looks at an empty river.
        yield return StartRoutine(During(SailSeconds));
        // This counts as leaving the island by ship: the visit is over, and at home the creature comes ashore with what is in its basket.
        TriggerAreaSceneLoader.OnLeavingIsland.Raise();
        TempDataManager.Instance.LastTransitionType = TransitionTypes.Boat;
        LoadingCanvas.ChangeBehind(Island.Home, static () => SceneLoader.LoadSceneSimple(Scenes.Home));
    }

    public void LoseGame()
    {
        if (IsOver)
            return;
        End();
        CallLater(LoseAfter, () =>
        {
            Pause(showPausePopup: false);
            // There is no ad on the way back: it is enough that the player has lost his raft.
            PopupController.Instance?.ShowPopupLose(() => LoadingCanvas.ChangeBehind(TempDataManager.Instance.CurrentIsland, LoadScene), null);
        });
    }

    protected override void ShowPopupAdToContinue(int skipPrice, Action? onQuit, Action onWatchAd) =>
        PopupController.Instance?.ShowPopupAdToContinueSpotCorrect(skipPrice, onQuit, onWatchAd);

    /// <summary>Closes the ride's scene, which was laid over the island's: that one still waits below.</summary>
    public override void LoadScene()
    {
        if (!SceneLoader.TryCloseLoadedScene(static () => LoadingCanvas.DisableOverlay()))
            SceneLoader.ReloadCurrentScene();
    }
}

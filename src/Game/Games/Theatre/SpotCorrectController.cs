using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A play in rounds: the actors carry things over the stage, and the player taps those that are also on the table.</summary>
public sealed class SpotCorrectController : MinigameBase
{
    const float HintHelpTime = 15, HintIsEnough = .85f, TitleDelay = .5f, CurtainWay = 11, OpenSeconds = 1.1f;

    /// <summary>Seconds in which the curtain closes, so few that the player sees it closed before the way back begins.</summary>
    const float CloseSeconds = .4f;

    /// <summary>Seconds after the hearts were bought back in which a wrong tap costs none: a hasty player still taps where the button was.</summary>
    const float MercySeconds = 1.2f;

    const float AwardDistance = 1.1f, AwardHeight = 1.7f, AwardSize = .6f, EndZoom = 3, HandSize = .8f;

    /// <summary>Little clouds around an actor that shakes its head. They form a ring, so that the player still sees the head.</summary>
    static readonly ParticleStyle Refusal = Effects.Puff with { IsRing = true, Area = new(1.1f, 1.1f, 0), Size = (.5f, .9f) };

    SpotCorrectLevelData levelData = null!;
    int roundIndex, currentLives;
    float hintHelpTimer, mercy;
    bool isRunningIn, isPlaying;

    public required PlatformsDistributor PlatformsDistributor { get; init; }
    public required SpotCorrectDrapes Drapes { get; init; }
    public required SceneObject LeftCurtains { get; init; }
    public required SceneObject RightCurtains { get; init; }
    public required SpotItems SpotItems { get; init; }
    public required SpotCorrectLevelText LevelText { get; init; }
    public required SpotUiController Ui { get; init; }

    readonly SpotCorrectRow[] rows = [.. Enumerable.Range(0, PlatformsDistributor.PlatformsCount).Select(static _ => new SpotCorrectRow())];

    public override string MinigameName => "SpotCorrect";
    public override int Level { get => TempDataManager.Instance.NonExplorationSpotCorrectDifficulty; set => TempDataManager.Instance.NonExplorationSpotCorrectDifficulty = value; }
    public override int MaxSimpleModeLevel => SpotCorrectLevels.Levels.Length - 1;
    public override int CurrentDiamondReward { get; set; }
    protected override int DiamondsWon => SpotCorrectData.Instance.DiamondsToSpawn;

    SpotCorrectRoundSettings CurrentRound => levelData.Rounds[roundIndex];

    protected override void OnStarted()
    {
        base.OnStarted();
        // The button comes with the actors: a player who left while the curtains open would see them close and leap open again.
        HideQuitButton();
        levelData = ChooseLevel();
        currentLives = levelData.Lives;
        if (Mode != MinigameMode.Tutorial)
            Ui.SetMaxHealth(levelData.Lives);
        App.Screen.Resized.Add(FitRows);
        FitRows();
    }

    void FitRows() => Array.ForEach(rows, row => row.SetBound(Drapes.Reach));

    protected override void OnInSight() => StartRoutine(PlayAllRounds());

    SpotCorrectLevelData ChooseLevel()
    {
        if (!TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.SpotCorrect))
        {
            Mode = MinigameMode.Tutorial;
            return SpotCorrectLevels.TutorialLevel;
        }
        if (TempDataManager.Instance.CurrentActivityState is { } spot && SpotCorrectLevels.Levels.FirstOrDefault(level => level.Activity == spot.Type) is { } level)
            return level;
        (TempDataManager.Instance.SpawnRewardInMiniGame, Mode) = (false, MinigameMode.Simple);
        return SpotCorrectLevels.Levels.ElementAtOrDefault(Level) ?? SpotCorrectLevels.TutorialLevel;
    }

    IEnumerator<Wait?> PlayAllRounds()
    {
        for (; roundIndex < levelData.Rounds.Length; roundIndex++)
            yield return StartRoutine(PlayRound());
        Win();
    }

    IEnumerator<Wait?> PlayRound()
    {
        CurrentDiamondReward = CurrentRound.DiamondsReward;
        foreach (var row in rows)
            row.SetIntroRunSpeed();
        PlatformsDistributor.SetFloorActive(roundIndex);
        var isFirst = roundIndex == 0;
        if (isFirst)
            SoundInterface.PlaySoundOneShot(MinigameSounds.PlayhouseDrumroll);
        else
            LevelText.ShowLevelText(roundIndex + 1, 0);
        yield return StartRoutine(SpotItems.SetupItems(WantedCount));
        SpawnEnemies();
        if (isFirst)
        {
            LevelText.ShowLevelText(1, TitleDelay);
            yield return MoveCurtains(CurtainWay, OpenSeconds, MinigameSounds.PlayhouseOpenCurtain);
        }
        isRunningIn = true;
        BeginWalking();

        yield return Wait.Until(() => SpotItems.AllCollected);
        HideQuitButton();
        isPlaying = false;
        foreach (var row in rows)
            row.SetRunSpeedAndDisappear();
        // The upper floors may still be emptying while the reward comes.
        yield return Wait.Until(() => rows[0].IsEmpty);
        yield return StartRoutine(SpotItems.ResetItems());
        yield return StartRoutine(SummonDiamonds());
        yield return Wait.Until(() => Array.TrueForAll(rows, static row => row.IsEmpty));
    }

    IReadOnlyList<SpotCorrectRowSettings> SpawnedRows => [.. CurrentRound.Rows.Take(Math.Min(roundIndex + 1, rows.Length))];

    /// <summary>Number of things to look for in this round: never more than there are actors to carry them, or different things.</summary>
    int WantedCount => Math.Min(Math.Min(CurrentRound.CorrectItemCount, SpotItems.ThemeItems.Count), SpawnedRows.Sum(static row => row.EnemiesPerRow));

    void SpawnEnemies()
    {
        foreach (var row in rows)
            row.ClearEnemies();
        var settings = SpawnedRows;
        var wanted = SetCorrectEnemyIndexes(settings.Sum(static row => row.EnemiesPerRow), WantedCount);
        var (index, found, firstSide) = (0, 0, CurrentRound.RandomizeDirection ? App.Random.Range(0, 2) : 0);
        for (var r = 0; r < settings.Count; r++)
        {
            var (row, others) = (rows[r], settings[r].IncorrectItemsCount);
            row.InitRound(CurrentRound.DistanceBetweenEnemies, settings[r].EnemyMovementSpeed);
            row.SetDirection((firstSide + r) % 2 == 0 ? SpotCorrectRowDirection.Right : SpotCorrectRowDirection.Left);
            for (var i = 0; i < settings[r].EnemiesPerRow; i++, index++)
            {
                var isCorrect = wanted.Contains(index);
                var item = isCorrect ? SpotItems.GetCorrectSprite(found++) : others-- > 0 ? SpotItems.GetRandomIncorrectSprite : null;
                row.AddEnemy(SpawnEnemy(item, row.Direction, isCorrect), PlatformsDistributor.GetStandingPositionY(r));
            }
        }
    }

    /// <summary>Picks which actors carry what is looked for: spread over all of them, and the first one comes soon.</summary>
    HashSet<int> SetCorrectEnemyIndexes(int total, int wanted)
    {
        var picked = new HashSet<int>();
        for (var i = 0; i < total && picked.Count < wanted; i++)
            if (i >= 4 && picked.Count == 0 || total - i <= wanted - picked.Count + 1 || App.Random.Range(0, total / wanted + 1) == 0)
                picked.Add(i);
        return picked;
    }

    SpotEnemy SpawnEnemy(Sprite? item, SpotCorrectRowDirection direction, bool isCorrect)
    {
        var actor = App.World.Spawn(new SpotEnemyTemplate
        {
            Actor = App.Random.Pick(SpotActor.All),
            Item = item,
            Direction = direction,
            ThrowTarget = isCorrect ? SpotItems.GetTargetImageComponent(item!)!.Place.Position : default,
        }).Need<SpotEnemy>();
        actor.SetupEnemy(direction, isCorrect, CurrentRound.ShowHints, CurrentRound.HintVisibility);
        actor.OnCorrectClicked.Add(OnCorrectEnemyClicked);
        actor.OnItemRescued.Add(OnItemRescued);
        actor.OnWrongClicked.Add(OnWrongEnemyClicked);
        return actor;
    }

    /// <summary>The actors set out, in a new round or after a loss that was bought back.</summary>
    public void BeginWalking()
    {
        SoundInterface.PlayBackground(BackgroundMusic.MinigamePlayhouse);
        ShowQuitButton();
        isPlaying = true;
        Array.ForEach(rows, static row => row.BeginWalk());
    }

    protected override void OnUpdate()
    {
        mercy -= Time.Delta;
        if (isPlaying)
            Guide();
        var hasReached = isRunningIn && rows[0].IsFirstEnemyReachedRunStopPos();
        foreach (var row in rows)
            row.UpdateRow(hasReached, Time.Delta);
        isRunningIn &= !hasReached;
    }

    void Guide()
    {
        if (!isRunningIn && !(CurrentRound.ShowHints && CurrentRound.HintVisibility >= HintIsEnough))
            Help();
        if (CurrentRound.ShowHints && roundIndex == 0)
            PointAtOne([.. rows[0].WantedInSight]);
    }

    /// <summary>The hand covers neither the carried thing nor those on the table: it comes from the actor's free side, and is no larger than an actor.</summary>
    protected override void PointAt(Component thing) => PointBeside(((SpotEnemy)thing).FreeSide, rows[0].Direction == SpotCorrectRowDirection.Left, HandSize);

    /// <summary>Gives a hint when the player has tapped no carried thing for a while.</summary>
    void Help()
    {
        hintHelpTimer += Time.Delta;
        if (hintHelpTimer < HintHelpTime)
            return;
        hintHelpTimer = 0;
        Array.Exists(rows, static row => row.TryEnableOneHint());
    }

    void OnCorrectEnemyClicked(Vector3 position)
    {
        hintHelpTimer = 0;
        Array.ForEach(rows, static row => row.DisableEnemiesInputIfIncorrect());
        Stage.Play(Effects.Burst, position + Vector3.UnitY, 1.8f);
    }

    void OnItemRescued(Sprite item)
    {
        hintHelpTimer = 0;
        SpotItems.AppearFoundItem(item);
        if (IsMoreToFind)
            Array.ForEach(rows, static row => row.EnableEnemiesInput());
    }

    /// <summary>True while an actor still carries what is looked for. Once all is found, no wrong tap counts, even while things still fly.</summary>
    bool IsMoreToFind => Array.Exists(rows, static row => row.HasWanted);

    void OnWrongEnemyClicked(int count, Vector3 position)
    {
        hintHelpTimer = 0;
        Stage.Play(Refusal, position + Vector3.UnitY);
        if (Mode == MinigameMode.Tutorial || currentLives == 0 || mercy > 0)
            return;
        currentLives = Math.Clamp(currentLives + count, 0, levelData.Lives);
        Ui.UpdateHealthValues(currentLives);
        if (currentLives == 0)
            Lose();
    }

    IEnumerator<Wait?> SummonDiamonds()
    {
        var count = Mode == MinigameMode.Simple ? 1 : CurrentRound.DiamondsReward;
        var left = count;
        // An even number leaves the middle free.
        var (first, shift) = count % 2 == 0 ? (2, -.3f) : (1, 0);
        SpotCorrectData.Instance.DiamondsToSpawn += count;
        // With the last round's reward the player has won, even if he closes the program before the popup comes.
        if (roundIndex == levelData.Rounds.Length - 1)
            KeepVictory();
        Wallet.WinDiamonds(count, areFlying: true);
        for (var i = 0; i < count; i++)
        {
            // From the middle to both sides, the outer ones a little smaller.
            var step = (i + first) / 2;
            var x = (step * AwardDistance + shift) * (i % 2 == 0 ? 1 : -1);
            var award = App.World.Spawn(new SpotCorrectDiamondTemplate()).Need<SpotCorrectDiamondAward>();
            award.Place.Position = SpotItems.TableCenterWorldPos + new Vector3(x, AwardHeight - .05f * i, -2 + .01f * i);
            award.OnCollect.Add(() => left--);
            award.Appear(AwardSize - .08f * (step + 1 - first));
        }
        yield return Wait.Until(() => left == 0);
    }

    Tween MoveCurtains(float way, float seconds, MinigameSounds sound)
    {
        SoundInterface.PlaySoundOneShot(sound);
        LeftCurtains.TweenMoveLocalX(-way, seconds).Ease(Ease.InOutSine);
        return RightCurtains.TweenMoveLocalX(way, seconds).Ease(Ease.InOutSine);
    }

    public override void Pause(bool showPausePopup)
    {
        Array.ForEach(rows, static row => row.DisableEnemies());
        base.Pause(showPausePopup);
    }

    public override void Unpause()
    {
        base.Unpause();
        Array.ForEach(rows, static row => row.EnableEnemies());
        if (!IsMoreToFind)
            Array.ForEach(rows, static row => row.DisableEnemiesInputIfIncorrect());
    }

    public override void Win()
    {
        SoundInterface.PlayJingle(MinigameSounds.PlayhouseWin);
        if (Mode == MinigameMode.Tutorial)
            TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.SpotCorrect);
        base.Win();
    }

    public override void Lose()
    {
        // The actor who was tapped last has just cried out, and the popup rings: the tune waits for both.
        const float TuneAfter = .5f;
        isPlaying = false;
        Array.ForEach(rows, static row => row.DisableInput());
        CallLater(TuneAfter, () =>
        {
            // A quick player may already have paid to go on.
            if (!isPlaying)
                SoundInterface.PlayJingle(MinigameSounds.PlayhouseLose);
        });
        base.Lose();
    }

    protected override void ShowPopupAdToContinue(int skipPrice, Action? onQuit, Action onWatchAd)
    {
        // The hearts make room for the counter of diamonds, which shows in the same corner what the player can pay with.
        Ui.Panel.Owner.SetActive(false);
        PopupController.Instance?.ShowPopupAdToContinueSpotCorrect(skipPrice, onQuit, onWatchAd, "SpotCorrect");
    }

    public override void ContinueAfterWatchingAd()
    {
        base.ContinueAfterWatchingAd();
        (currentLives, mercy) = (levelData.Lives, MercySeconds);
        Ui.Panel.Owner.SetActive(true);
        Ui.UpdateHealthValues(currentLives);
        if (!CurrentRound.ShowHints)
            Array.ForEach(rows, static row => row.EnableHints());
        BeginWalking();
    }

    public override void Complete(bool success)
    {
        // After a pause, too, the player sees the curtains close.
        App.World.StandsStill = false;
        ScreenShake.ZoomTo(EndZoom);
        MoveCurtains(0, CloseSeconds, MinigameSounds.PlayhouseCurtainsClose);
        SpotCorrectData.Instance.IsSuccess = success;
        base.Complete(success);
    }
}

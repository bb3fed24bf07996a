using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The actors of one floor. An actor who leaves on one side comes in again on the other, behind the last one.</summary>
public sealed class SpotCorrectRow
{
    const float MovementSpeedChangeDuration = 2.5f, IntroMovementSpeedChangeDuration = 1.5f, RunSpeedChangeDuration = 1;
    const float RunningVelocity = 8, IntroRunVelocity = 4.4f, InitPosOffsetX = 1.5f, RunInStopPosCof = 2.6f;

    const float HalfActor = 1.2f;

    readonly ManualTween rowVelocityTween = new(Ease.InOutQuad, 0);
    readonly List<SpotEnemy> currentEnemies = [];
    float distanceBetweenEnemies, enemyMovementSpeed, boundX = 9.07f;

    public SpotCorrectRowDirection Direction { get; private set; } = SpotCorrectRowDirection.Right;

    /// <summary>The actors who carry what is looked for and aren't behind a drape.</summary>
    public IEnumerable<SpotEnemy> WantedInSight => currentEnemies.Where(enemy => enemy.IsCorrectEnemy && MathF.Abs(enemy.X) < boundX - HalfActor);

    /// <summary>True if an actor carries what is looked for, in sight or not.</summary>
    public bool HasWanted => currentEnemies.Exists(static enemy => enemy.IsCorrectEnemy);

    int Side => (int)Direction;

    public void InitRound(float distance, float speed) => (distanceBetweenEnemies, enemyMovementSpeed) = (distance, speed);

    public void SetDirection(SpotCorrectRowDirection dir) => Direction = dir;

    /// <summary>Where the actors come from; they leave on the other side.</summary>
    float Start => -(boundX + InitPosOffsetX) * Side;

    /// <param name="x">From the middle of the stage to where the drapes begin to hide actors.</param>
    public void SetBound(float x)
    {
        boundX = x;
        currentEnemies.ForEach(enemy => enemy.SetPositions(Start, -Start));
    }

    /// <summary>Puts an actor at the end of the queue beside the stage.</summary>
    public void AddEnemy(SpotEnemy enemy, float y)
    {
        enemy.SetPositions(Start, -Start);
        enemy.Place.Position = new(Start - distanceBetweenEnemies * currentEnemies.Count * Side, y, -1);
        currentEnemies.Add(enemy);
    }

    /// <summary>Called in each frame of play.</summary>
    /// <param name="resetSpeed">True when the actors have come in, and go on at their usual pace.</param>
    public void UpdateRow(bool resetSpeed, float seconds)
    {
        if (resetSpeed)
            rowVelocityTween.SetTarget(enemyMovementSpeed, MovementSpeedChangeDuration);
        var velocity = rowVelocityTween.UpdateTween(seconds);
        for (var i = 0; i < currentEnemies.Count; i++)
        {
            var enemy = currentEnemies[i];
            enemy.UpdateEnemy(velocity);
            if (enemy.IsVisible())
                continue;
            var before = currentEnemies[i == 0 ? ^1 : i - 1];
            // The only actor of a row has no other to wait for.
            if (before == enemy || before.IsVisible())
                enemy.TryAppearOnOppositeSide(before.X, distanceBetweenEnemies);
        }
    }

    public void SetIntroRunSpeed() => rowVelocityTween.SetTarget(IntroRunVelocity, IntroMovementSpeedChangeDuration);

    public void SetRunSpeedAndDisappear()
    {
        rowVelocityTween.SetTarget(RunningVelocity, RunSpeedChangeDuration);
        foreach (var enemy in currentEnemies)
            enemy.RunAndDisappear();
    }

    public bool IsFirstEnemyReachedRunStopPos() =>
        currentEnemies.Count > 0 && currentEnemies[0].X * Side > boundX - RunInStopPosCof * distanceBetweenEnemies;

    public bool IsEmpty => currentEnemies.TrueForAll(static enemy => !enemy.IsVisible());

    /// <summary>Calls back once, when the actor who still has the longest way has left the stage.</summary>
    [Asleep]
    public void ResetAfterLastEnemyDisappears(Action action) => currentEnemies.MaxBy(static enemy => enemy.GetDistanceFromTargetSqr)?.OnSideReached.Add(action);

    /// <summary>Lets one thing shine that is looked for; false when there is none here.</summary>
    public bool TryEnableOneHint() => currentEnemies.Exists(static enemy => enemy.TryEnableHint());

    /// <summary>Lets all things shine that are looked for.</summary>
    public void EnableHints() => currentEnemies.ForEach(static enemy => enemy.TryEnableHint());

    public void BeginWalk() => currentEnemies.ForEach(static enemy => enemy.BeginWalking());

    // For a pause, and after it.
    public void DisableEnemies() => currentEnemies.ForEach(static enemy => enemy.ToggleEnemy(false));
    public void EnableEnemies() => currentEnemies.ForEach(static enemy => enemy.ToggleEnemy(true));

    /// <summary>Lets only those actors be tapped who carry what is looked for.</summary>
    public void DisableEnemiesInputIfIncorrect() => currentEnemies.ForEach(static enemy => enemy.DisableInputIfIncorrect());
    public void EnableEnemiesInput() => currentEnemies.ForEach(static enemy => enemy.EnableInput());

    /// <summary>The play is lost: the actors stand and wait.</summary>
    public void DisableInput() => currentEnemies.ForEach(static enemy => enemy.DisableInputAndPause());

    public void ClearEnemies()
    {
        foreach (var enemy in ClearAndReturnEnemies())
            enemy.Owner.Destroy();
    }

    /// <summary>Takes all actors out of the row, and answers them. They stay where they are.</summary>
    public IReadOnlyList<SpotEnemy> ClearAndReturnEnemies()
    {
        SpotEnemy[] enemies = [.. currentEnemies];
        currentEnemies.Clear();
        return enemies;
    }
}

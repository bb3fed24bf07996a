using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Raccoons to drive away with balls.</summary>
public class Fighting : Activity
{
    /// <summary>Seconds until a hand shows what to tap.</summary>
    const float HelpsAfter = .5f;

    /// <summary>Diamonds burst out this high over the ground.</summary>
    internal static readonly Vector3 RewardHeight = new(0, 3, 0);

    readonly List<Enemy> enemies = [];
    Hold? hold;

    public IReadOnlyList<Enemy> Enemies => enemies;

    protected bool HasEnemies => enemies.Count > 0;

    public override void Initialize()
    {
        base.Initialize();
        Owner.GetAllInChildren(enemies);
        foreach (var enemy in enemies)
        {
            enemy.Initialize();
            enemy.OnHitByProjectile.Add(_ => DestroyHint());
            enemy.OnDefeated.Add(Enemy_OnDefeated);
        }
    }

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        foreach (var enemy in enemies)
            enemy.SetToWaiting();
    }

    public override void Begin()
    {
        base.Begin();
        // The camera stays over the camp, so that the creature and the raccoons are still seen after a shove.
        CameraController.Instance?.LookAt(FocusTarget, ZoomFactor);
        hold ??= new Hold(this, Control.Basket);
        if (enemies.Find(static enemy => !enemy.IsDefeated) is not { } target)
            return;
        InitializeHint(Owner);
        // The hand comes from the side where the creature isn't, so that it doesn't hide the creature's face.
        PlayHintTap(target.Head, HelpsAfter, flipX: target.Position.X < Character.Instance?.Position.X);
    }

    public override void Reset()
    {
        GiveBack();
        DestroyHint();
        // The creature was never locked, and may still stagger from a shove.
        CameraController.Instance?.TryStopFocusing(FocusTarget, unlockMovement: false);
        base.Reset();
    }

    void GiveBack()
    {
        hold?.Dispose();
        hold = null;
    }

    void Enemy_OnDefeated(Enemy enemy)
    {
        enemies.Remove(enemy);
        if (HasEnemies)
            return;
        GiveBack();
        // The fight is won: from now on, it isn't reset when the creature leaves the camp.
        ActiveArea?.Owner.SetActive(false);
        Win(enemy);
    }

    /// <summary>Called when the last raccoon is beaten and begins to run away.</summary>
    protected virtual void Win(Enemy last)
    {
        RewardSpawnPosition?.Place.Position = last.Position + RewardHeight;
        Complete();
    }
}

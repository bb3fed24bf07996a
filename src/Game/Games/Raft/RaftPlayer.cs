using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The raft with the creature on it.</summary>
public sealed class RaftPlayer : Component
{
    const float invincibleTimeOnHit = 2, BlinkSeconds = .2f, BlinkAlpha = .42f, ShakeSeconds = .2f, ShakeStrength = .2f, ForwardSeconds = 1.8f, Away = 22;

    /// <summary>What of the river it takes up, from its own point.</summary>
    static readonly Vector2 From = new(-2.6f, -1), To = new(2.9f, 2.9f);

    public const int MaxHealth = 3;

    /// <summary>Raised when the raft is hit, by whatever it was.</summary>
    public static readonly Signal OnObstacleHit = new(isStatic: true);

    /// <summary>Raised with the hearts that are left.</summary>
    public static readonly Signal<int> OnHealthChanged = new(isStatic: true);

    int currentHealth = MaxHealth;
    Tween? moveTween;
    Routine? blinking;

    public required SkeletonView Raft { get; init; }
    public required SkeletonView Rider { get; init; }
    public required SpotUiController Hearts { get; init; }

    /// <summary>For a while after a hit.</summary>
    public bool IsInvincible { get; private set; }

    protected override void OnEnabled()
    {
        OnHealthChanged.Add(Hearts.UpdateHealthValues);
        OnObstacleHit.Add(PlayHitEffects);
    }

    protected override void OnStarted()
    {
        Hearts.SetMaxHealth(MaxHealth);
        Raft.Puppet.Play(0, "idle", true);
        Rider.Puppet.Play(0, "idle", true);
    }

    public float Bow => Place.Position.X + To.X;
    public bool IsHurt => currentHealth < MaxHealth;

    public bool Meets(Vector3 thing)
    {
        var x = thing.X - Place.Position.X;
        return x > From.X && x < To.X && IsInWayOf(thing);
    }

    /// <summary>It will be met by what drifts there.</summary>
    public bool IsInWayOf(Vector3 thing)
    {
        var y = thing.Y - Place.Position.Y;
        return y > From.Y && y < To.Y;
    }

    /// <summary>False while it can't be hit.</summary>
    public bool TryHit()
    {
        if (IsInvincible)
            return false;
        ApplyHealthChanges(-1);
        return true;
    }

    /// <param name="count">Hearts to win. Whatever isn't more than none costs one.</param>
    public void ApplyHealthChanges(int count)
    {
        currentHealth = Math.Clamp(currentHealth + (count > 0 ? count : -1), 0, MaxHealth);
        OnHealthChanged.Raise(currentHealth);
        if (count > 0)
            return;
        OnObstacleHit.Raise();
        if (currentHealth == 0)
        {
            RaftGameController.GetInstance!.LoseGame();
            return;
        }
        StopRoutine(blinking);
        blinking = StartRoutine(Blink());
    }

    void PlayHitEffects()
    {
        ScreenShake.ShakeScreen(ShakeSeconds, ShakeStrength);
        SoundInterface.PlayCustomSound("raft/RaftHit", Owner, 1);
        Raft.Puppet.Play(0, "hit");
        Raft.Puppet.Queue(0, "idle", true);
        Rider.Puppet.Play(0, "surprised");
        Rider.Puppet.Queue(0, "idle", true);
    }

    IEnumerator<Wait?> Blink()
    {
        IsInvincible = true;
        for (var time = MinigameBase.Instance!.During(invincibleTimeOnHit, ShowShare); time.MoveNext();)
            yield return time.Current;
        IsInvincible = false;

        void ShowShare(float share) => Show(share * invincibleTimeOnHit % (2 * BlinkSeconds) < BlinkSeconds && share < 1 ? BlinkAlpha : 1);
    }

    void Show(float alpha) => (Raft.Tint, Rider.Tint) = (Tint.White.WithAlpha(alpha), Tint.White.WithAlpha(alpha));

    /// <summary>The hearts have done their work and make room for the diamonds.</summary>
    public void Cheer()
    {
        Hearts.Panel.Owner.SetActive(false);
        Rider.Puppet.Play(0, "happy", true);
    }

    public Tween MoveForwards()
    {
        Raft.Puppet.Play(0, "fast", true);
        return moveTween = Owner.TweenMoveX(Place.Position.X + Away, ForwardSeconds).Ease(Ease.InCubic);
    }

    public void PauseMoving() => moveTween?.Pause();
    public void UnpauseMoving() => moveTween?.Resume();
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The raft with the creature on it.</summary>
public sealed class RaftPlayer : Component, IPointerDown
{
    const float InvincibleTimeOnHit = 2, BlinkSeconds = .2f, BlinkAlpha = .42f, ShakeSeconds = .2f, ShakeStrength = .2f, ForwardSeconds = 1.8f, Away = 22;

    /// <summary>Where the raft lies, as a share of the way from the middle of the window to its left edge.</summary>
    const float ShareOfWay = .57f;

    /// <summary>Two opposite corners of the room that the raft takes up on the river, measured from its position.</summary>
    static readonly Vector2 From = new(-2.6f, -1), To = new(2.9f, 2.9f);

    public const int MaxHealth = 3;

    /// <summary>Raised when the raft is hit, by whatever it was.</summary>
    public static readonly Signal OnObstacleHit = new(isStatic: true);

    /// <summary>Raised when the raft touches something that does it no harm.</summary>
    public static readonly Signal OnOtherHit = new(isStatic: true);

    /// <summary>Raised with the hearts that are left.</summary>
    public static readonly Signal<int> OnHealthChanged = new(isStatic: true);

    static readonly Tint Soot = Tint.Hex("6b6470"), Smoke = Tint.Hex("cfcad9");

    int currentHealth = MaxHealth;
    float soot;
    Tween? moveTween;
    Routine? blinking;

    public required SkeletonView Raft { get; init; }
    public required SkeletonView Rider { get; init; }
    public required SpotUiController Hearts { get; init; }

    /// <summary>True for a while after a hit, in which the raft can't be hit again.</summary>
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

    /// <summary>Puts the raft in its place in a window of this width, unless it is sailing home.</summary>
    /// <param name="halfWidth">From the middle to the edge of the window.</param>
    public void StayIn(float halfWidth)
    {
        if (moveTween is null)
            Place.Position = Place.Position with { X = -ShareOfWay * halfWidth };
    }

    public float Bow => Place.Position.X + To.X;
    public bool IsHurt => currentHealth < MaxHealth;

    public bool Meets(Vector3 thing)
    {
        var x = thing.X - Place.Position.X;
        return x > From.X && x < To.X && IsInWayOf(thing);
    }

    /// <summary>Whether the raft will meet a thing that drifts at this height of the river.</summary>
    public bool IsInWayOf(Vector3 thing)
    {
        var y = thing.Y - Place.Position.Y;
        return y > From.Y && y < To.Y;
    }

    /// <summary>Takes a heart from the raft; false if it is invincible at present.</summary>
    public bool TryHit()
    {
        if (IsInvincible)
            return false;
        ApplyHealthChanges(-1);
        return true;
    }

    /// <param name="count">Hearts to win; 0 or less takes one heart away.</param>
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

    /// <summary>Takes a heart for a burst bomb, and blackens the creature, so that the player sees what he did.</summary>
    public void BeBlackened()
    {
        soot = 1;
        Show(1);
        ApplyHealthChanges(-1);
        var smoke = Effects.Puff.PlayOnce(null, Rider.Place.Position + Vector3.UnitY).Owner.Need<ParticleView>();
        (smoke.Order, smoke.Tint) = (Rider.Order + 1, Smoke);
        React("surprised", "headShake");
    }

    /// <summary>The creature is frightened when a bomb comes near, as a warning not to tap it.</summary>
    public void Fear()
    {
        if (!IsInvincible && !RaftGameController.GetInstance!.IsOver)
            React("preparingToFall");
    }

    /// <summary>The creature waves at something good that comes into sight.</summary>
    public void Greet() => React("waveRight");

    /// <summary>The raft can't be steered: the creature shakes its head, and a hand shows what to tap instead.</summary>
    public void OnPointerDown(PointerEvent finger)
    {
        var game = RaftGameController.GetInstance!;
        if (game.IsPaused || game.IsOver)
            return;
        game.Guide.Help();
        SoundInterface.PlayCustomSound("raft/RaftTouch", Owner, 1);
        if (!IsInvincible)
            React("headShake");
    }

    void React(params ReadOnlySpan<string> movements)
    {
        Rider.Puppet.Play(0, movements[0]);
        foreach (var next in movements[1..])
            Rider.Puppet.Queue(0, next);
        Rider.Puppet.Queue(0, "idle", true);
    }

    void PlayHitEffects()
    {
        ScreenShake.ShakeScreen(ShakeSeconds, ShakeStrength);
        SoundInterface.PlayCustomSound("raft/RaftHit", Owner, 1);
        Raft.Puppet.Play(0, "hit");
        Raft.Puppet.Queue(0, "idle", true);
        React("surprised");
    }

    IEnumerator<Wait?> Blink()
    {
        IsInvincible = true;
        for (var time = MinigameBase.Instance!.During(InvincibleTimeOnHit, ShowShare); time.MoveNext();)
            yield return time.Current;
        IsInvincible = false;

        void ShowShare(float share)
        {
            soot = Math.Min(soot, 2 * (1 - share));
            Show(share * InvincibleTimeOnHit % (2 * BlinkSeconds) < BlinkSeconds && share < 1 ? BlinkAlpha : 1);
        }
    }

    void Show(float alpha) => (Raft.Tint, Rider.Tint) = (Tint.White.WithAlpha(alpha), Tint.Lerp(Tint.White, Soot, soot).WithAlpha(alpha));

    /// <summary>The creature is happy about the won ride. The hearts make room for the counter of diamonds.</summary>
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

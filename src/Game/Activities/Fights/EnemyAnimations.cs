using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Moves a raccoon.</summary>
public sealed class EnemyAnimations : SpineAnimationBase
{
    // How fast its legs go: they keep up with the ground at each speed.
    const float EnemyWalkAnimTimescale = 1.5f, EnemyRunAnimTimescale = 3.6f;
    const string AttackMomentLabel = "Attack";

    // Some movements call back at their end, which must also come while the raccoon is off the screen.
    public override bool UpdateWhenInvisible => true;
    public override Animation? IdleAnimation => Named("idle");

    Puppet Puppet => SkeletonAnimation.Puppet;

    public void PlayIdle() => Play(IdleAnimation, loop: true);

    public void PlaySurprise(Action callback) => Play(Named("surprise"))?.Completed.Add(_ => callback());

    public void PlayWalk(Vector3 direction) => PlayGait(direction, EnemyWalkAnimTimescale);

    public void PlayRun(Vector3 direction) => PlayGait(direction, EnemyRunAnimTimescale);

    void PlayGait(Vector3 direction, float timeScale)
    {
        var gait = Named(ByFacing(direction, "walkFront", "walkLeft", "walkRight"));
        if (Puppet.Current(MainTrack)?.Animation != gait)
            PlayAnimation(gait, true);
        Puppet.TimeScale = timeScale;
    }

    /// <summary>Shoves to one side, and laughs. The hit comes with the movement's event, or at its end if it has none.</summary>
    public void Attack(Vector3 direction, Action onAttackCompleted, Action atHitMoment)
    {
        if (Play(Named(ByFacing(direction, "attackLeft", "attackLeft", "attackRight"))) is not { } attack)
            return;
        var hasMet = false;
        attack.EventHappened.Add((_, name) =>
        {
            if (name == AttackMomentLabel)
                Meet();
        });
        attack.Completed.Add(_ =>
        {
            onAttackCompleted();
            Meet();
        });

        void Meet()
        {
            if (!hasMet)
                atHitMoment();
            hasMet = true;
        }
    }

    /// <summary>Runs off and is gone; answers how long that takes, in seconds.</summary>
    public float Disappear(Vector3 direction)
    {
        SkeletonAnimation.IsMirrored = direction.X < 0;
        // The movement carries the figure away from its place, and the shadow would stay behind.
        Get<ShadowView>()?.TweenAlpha(0, .2f).Delay(.5f);
        return Play(Named("disappear"))?.Length ?? 0;
    }

    /// <summary>Plays a movement by its name, and calls back at its end.</summary>
    [Asleep]
    public IEnumerator<Wait?> PlayAnimCallback(string name, Action callback)
    {
        yield return Yielder.Wait(Play(Named(name))?.Length ?? 0);
        callback();
    }

    AnimationEntry? Play(Animation? movement, bool loop = false)
    {
        Puppet.TimeScale = 1;
        return PlayAnimation(movement, loop);
    }

    Animation? Named(string movement) => Puppet.Data.FindAnimation(movement);

    static string ByFacing(Vector3 direction, string straight, string left, string right) => CharacterAnimations.GetTowardsAngle(direction) switch
    {
        var angle when CharacterAnimations.IsFacingStraight(angle) => straight,
        < 0 => left,
        _ => right,
    };
}

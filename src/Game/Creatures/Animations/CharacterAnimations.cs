using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Moves a grown creature: the player's own, the residents and the ones that are dressed up.</summary>
public sealed class CharacterAnimations : SpineAnimationBase
{
    const string EReleaseBallLeft = "SpawnBallLeft", EReleaseBallRight = "SpawnBallRight";
    const float ReleaseBallX = 2, ReleaseBallY = 2.13f, ReleaseBallZ = .8f;

    /// <summary>Degrees from the view's direction within which a creature shows its front.</summary>
    const float StraightAngle = 10;
    const int EatTrack = 2;
    const string FoodSlot = "food";

    /// <summary>Seconds until a fruit is in the mouth.</summary>
    const float SwallowedAfter = .57f;

    // How fast a grown creature's legs move for its speed, when it walks and when it runs.
    internal const float WalkPace = .5f, RunPace = .1f;

    FacingDirection facingDirection;
    CharAnimAndSound? lastDressupAnim, lastDressupIdleAnim;
    Action<Vector3>? onBallReleaseCallback;

    public CharAnimationData AnimationData { get; init; } = CharAnimationData.Shared;

    /// <summary>Stays on the creature's hand.</summary>
    public BoneFollower? HoldingHand { get => field.OrNull(); init; }

    public SkeletonData SkeletonData => Puppet.Data;
    public Skin CurrentSkin => Puppet.Skin;
    public Placement? HandPosition => HoldingHand?.Place;
    public override Animation? IdleAnimation => AnimationData.Idle;

    Puppet Puppet => SkeletonAnimation.Puppet;

    /// <summary>Listens for the moment in which a ball leaves the hand.</summary>
    public void AddInitialAnimationStateEvents()
    {
        Puppet.EventHappened.Remove(OnAnimationEvent);
        Puppet.EventHappened.Add(OnAnimationEvent);
    }

    // Only the first event of a throw can release the ball: after any event, the callback is gone.
    void OnAnimationEvent(AnimationEntry entry, string name)
    {
        var release = onBallReleaseCallback;
        onBallReleaseCallback = null;
        if (name is EReleaseBallLeft or EReleaseBallRight)
            release?.Invoke(new(name == EReleaseBallLeft ? -ReleaseBallX : ReleaseBallX, ReleaseBallY, ReleaseBallZ));
    }

    // Timed plays run on a track below the main one, whose movement would hide them.
    protected override void OnTimedPlay()
    {
        if (Puppet.Current(MainTrack) is not null)
            Puppet.Empty(MainTrack, Puppet.DefaultMix);
    }

    /// <summary>0 is away from the viewer, positive angles turn to the right.</summary>
    public static float GetTowardsAngle(Vector3 direction) => float.RadiansToDegrees(MathF.Atan2(direction.X, direction.Z));

    public static bool IsFacingStraight(float angle) => angle is > -StraightAngle and < StraightAngle or < StraightAngle - 180 or > 180 - StraightAngle;
    public static bool IsFacingRight(float angle) => angle is >= StraightAngle and <= 180 - StraightAngle;
    public static bool IsFacingLeft(float angle) => angle is >= StraightAngle - 180 and <= -StraightAngle;

    public void SetFacingDirection(float angle)
    {
        if (IsFacingStraight(angle))
            facingDirection = FacingDirection.Straight;
        else if (IsFacingRight(angle))
            facingDirection = FacingDirection.Right;
        else if (IsFacingLeft(angle))
            facingDirection = FacingDirection.Left;
    }

    Animation? ByFacing(Vector3 direction, Animation? straight, Animation? left, Animation? right)
    {
        SetFacingDirection(GetTowardsAngle(direction));
        return Of(facingDirection, straight, left, right);
    }

    static Animation? Of(FacingDirection facing, Animation? straight, Animation? left, Animation? right) => facing switch
    {
        FacingDirection.Straight => straight,
        FacingDirection.Left => left,
        FacingDirection.Right => right,
        _ => null,
    };

    public void PlayIdle(bool queued)
    {
        Puppet.TimeScale = 1;
        if (queued)
            QueueAnimation(AnimationData.Idle, true);
        else
            PlayAnimation(AnimationData.Idle, true);
    }

    public void PlayWalk(Vector3 direction)
    {
        PlayGait(ByFacing(direction, AnimationData.Walk, AnimationData.WalkLeft, AnimationData.WalkRight), false);
        Puppet.TimeScale = Config.POMBLE_WALK_ANIM_TIMESCALE;
    }

    public void PlayRun(Vector3 direction, bool isFast, bool queue = false)
    {
        PlayGait(ByFacing(direction, AnimationData.RunRight, AnimationData.RunLeft, AnimationData.RunRight), queue);
        Puppet.TimeScale = isFast ? Config.POMBLE_RUNFAST_ANIM_TIMESCALE : Config.POMBLE_RUN_ANIM_TIMESCALE;
    }

    void PlayGait(Animation? gait, bool queue)
    {
        if (Puppet.Current(MainTrack)?.Animation == gait)
            return;
        if (queue)
            QueueAnimation(gait, true);
        else
            PlayAnimation(gait, true);
    }

    /// <summary>The walk of a resident, whose feet keep up with its speed.</summary>
    public void PlayWalk(FacingDirection direction, float speed)
    {
        var gait = Of(direction, AnimationData.Walk, AnimationData.WalkLeft, AnimationData.WalkRight);
        if (gait is null)
            return;
        PlayAnimation(gait, true);
        if (speed > 0)
            SetTimeScale(speed / gait.Length * WalkPace);
    }

    public void PlayRun(FacingDirection direction, float speed)
    {
        var gait = Of(direction, AnimationData.RunRight, AnimationData.RunLeft, AnimationData.RunRight);
        if (gait is null)
            return;
        PlayAnimation(gait, true);
        SetTimeScale(speed / gait.Length * RunPace);
    }

    /// <summary>Plays the throw of a ball. When the ball leaves the hand, the callback runs once, with the place where the ball starts, measured from the creature.</summary>
    public AnimationEntry? PlayShoot(Vector3 direction, Action<Vector3>? onRelease)
    {
        onBallReleaseCallback = onRelease;
        return PlayOnce(ByFacing(direction, AnimationData.AttackBallLeft, AnimationData.AttackBallLeft, AnimationData.AttackBallRight), 2);
    }

    public void PlayPush(Vector3 direction) =>
        PlayOnce(ByFacing(direction, AnimationData.DefencePushLeft, AnimationData.DefencePushLeft, AnimationData.DefencePushRight), 1);

    AnimationEntry? PlayOnce(Animation? anim, float timeScale)
    {
        if (Puppet.Current(TimedTrack)?.Animation != anim)
            PlayAnimation(anim, false);
        Puppet.TimeScale = timeScale;
        return Puppet.Current(MainTrack);
    }

    /// <summary>Answers how long the jump takes, in seconds.</summary>
    public float PlayJump(Vector3 direction)
    {
        var jump = ByFacing(direction, AnimationData.JumpRight, AnimationData.JumpLeft, AnimationData.JumpRight);
        PlayAnimation(jump, false);
        return jump?.Length ?? 0;
    }

    public void PlayJump() => PlayAnimation(AnimationData.DressUpHappy1.AnimRef, false);

    /// <summary>Crouches before a jump; answers how long that takes, in seconds.</summary>
    public float PlaySquat(Vector3 direction)
    {
        PlayAnimation(AnimationData.ChargeJump, false);
        return AnimationData.ChargeJump?.Length ?? 0;
    }

    /// <summary>Eats on the way, whatever the rest of the body does.</summary>
    public void PlayEat(Vector3 direction, string food)
    {
        Puppet.FixSlot(FoodSlot, food);
        CallLater(SwallowedAfter, () => Puppet.FixSlot(FoodSlot, null));
        Puppet.Play(EatTrack, ByFacing(direction, AnimationData.EatFruitMid, AnimationData.EatFruitLeft, AnimationData.EatFruitRight));
        Puppet.QueueEmpty(EatTrack);
    }

    public void PlayNod(bool queueIdle) => PlayAnimation(AnimationData.DressUpNod.AnimRef, false, queueIdle);
    public void PlayHappy() => PlayAnimation(AnimationData.Happy, false, true);
    public void PlaySurprised() => PlayAnimation(AnimationData.Surprised, false, true);
    public void PlayIdleSit() => PlayAnimation(AnimationData.IdleLeftSit, true);
    public void PlayWaveLeft(bool loop) => PlayAnimation(AnimationData.WaveLeft, loop);
    public void PlayWaveRight(bool loop) => PlayAnimation(AnimationData.WaveRight, loop);
    public void PlayDigSnow() => PlayAnimation(AnimationData.DigSnow, false, true);
    public void PlayDigSand() => PlayAnimation(AnimationData.DigSand, false, true);
    public void PlayPlayIdle() => PlayAnimation(AnimationData.PlayIdle, false, true);

    public void PlayInLove()
    {
        Say(VoiceSounds.DressupNod);
        PlayAnimation(AnimationData.InLove, false, true);
    }

    /// <summary>Answers how long it takes, in seconds.</summary>
    public float PlayCool(bool playSound)
    {
        if (playSound)
            Say(AnimationData.DressUpCool.Sound);
        PlayAnimation(AnimationData.DressUpCool.AnimRef, false, true);
        return AnimationData.DressUpCool.AnimRef?.Length ?? 0;
    }

    public void PlayTargetHit() => PlayAnimation(AnimationData.TargetHitAnimations.GetRandomItemFromList()!.AnimRef, false, queueIdle: true);

    public void PlayRandomEatHappyAnim(float durationMultiplier, Action? onFinished) =>
        PlayAnimation(AnimationData.TargetHitAnimations.GetRandomItemFromList()!.AnimRef, false, durationMultiplier, onFinished);

    public void PlayRandomEatSadAnim(float durationMultiplier, Action? onFinished) =>
        PlayAnimation(AnimationData.HeadShake, false, durationMultiplier, onFinished);

    public void PlayRandomDressUpAnimation()
    {
        lastDressupAnim = Other(AnimationData.DressUpReactionAnimations, lastDressupAnim);
        Say(lastDressupAnim.Sound);
        PlayAnimation(lastDressupAnim.AnimRef, false);
        QueueDressupIdle();
    }

    public void PlayDressupNod()
    {
        PlayNod(false);
        QueueDressupIdle();
    }

    /// <summary>From now on one idle movement follows the other until something else is played.</summary>
    public void QueueDressupIdle()
    {
        lastDressupIdleAnim = Other(AnimationData.DressupIdleAnimations, lastDressupIdleAnim);
        QueueAnimation(lastDressupIdleAnim.AnimRef, true, PlayNewDressupIdle);
    }

    public void PlayNewDressupIdle()
    {
        lastDressupIdleAnim = Other(AnimationData.DressupIdleAnimations, lastDressupIdleAnim);
        PlayAnimation(lastDressupIdleAnim.AnimRef, false);
        QueueDressupIdle();
    }

    static CharAnimAndSound Other(IReadOnlyList<CharAnimAndSound> list, CharAnimAndSound? last) =>
        (last is null ? list.GetRandomItemFromList() : list.GetRandomItemFromList(last))!;

    // The voice gets no place in the world, so that it sounds as near as the player's own creature.
    static void Say(VoiceSounds voice) => SoundInterface.PlaySoundInterrupt(voice);
}

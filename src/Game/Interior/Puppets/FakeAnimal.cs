using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// A friend in a room. It has its wishes and its appetite like outdoors, but goes and moves only as it is told. A movement
/// on the first track is for the whole body; the second one lays talking over it.
/// </summary>
public abstract class FakeAnimal : Component, IUpdate, IPointerDown, IFeedingChar, IAppEvents
{
    protected const int BodyTrack = 0, AdditionalTrack = 1;

    /// <summary>The first idle movement begins anywhere up to this share of it, so that two friends don't move as one.</summary>
    const float LatestStart = .9f;

    /// <summary>All puppets share it, so that two in a row never react alike.</summary>
    static readonly PerGame<Animation?> lastReactionAnim = new(static () => null);

    Animation? lastBirthdayAnim, lastIdleAnim;
    ResidentData? pombyData;
    HomeType animalHomeType;
    BabyPombleWish currentWish, wishAtMeal;
    bool canUpdateFeedTimer;
    Tween? walk;

    public required SkeletonView SkeletonAnimation { get; init; }

    /// <summary>Where a food has to be dropped; null for a puppet that can't be fed.</summary>
    public Collider? FeedingCollider { get => field.OrNull(); init; }
    public required BabyPombleThoughtBubble ThoughtBubble { get; init; }
    public required FeedingTimer FeedingTimer { get; init; }

    public PombyType PombyType => pombyData?.ResidentType ?? PombyType.None;
    public int Age => pombyData?.Age ?? 0;
    public bool IsEating { get; private set; }
    public bool IsHungry => currentWish != BabyPombleWish.None;

    public readonly Signal OnPombyEatStart = new();

    /// <summary>Raised when a meal has counted; true when it brought a birthday.</summary>
    public readonly Signal<bool> OnPombyEatEnd = new();

    protected CelebrationSoundsController? SoundController { get => field.OrNull(); private set; }
    protected ResidentStatus Status => pombyData?.Status ?? default;
    protected Puppet Puppet => SkeletonAnimation.Puppet;
    protected static Animation? LastReactionAnim => lastReactionAnim.Value;

    public abstract Animation? RunLeftAnimation { get; }
    public abstract Animation? RunRightAnimation { get; }
    public abstract Animation? WalkLeftAnimation { get; }
    public abstract Animation? WalkRightAnimation { get; }
    public abstract Animation? JumpUpAnimation { get; }
    public abstract Animation? JumpDownAnimation { get; }
    public abstract Animation? InAirAnimation { get; }

    /// <summary>A movement that shows how the friend likes a food. Each read may answer another one.</summary>
    public abstract Animation? ReactionToFoodAnim { get; }
    public abstract Animation? PreGrowUpAnimation { get; }
    public abstract Animation? TalkLeftAnimation { get; }
    public abstract Animation? TalkRightAnimation { get; }
    public abstract IReadOnlyList<Animation?> ReactionAnimations { get; }
    public abstract IReadOnlyList<Animation?> BirthdayAnimations { get; }
    public abstract IReadOnlyList<Animation?> IdleAnimations { get; }

    /// <param name="canUpdateHungerTimer">True for the friend who lives here, and so gets hungry.</param>
    public void Init(ResidentData data, CelebrationSoundsController sounds, bool canUpdateHungerTimer)
    {
        (pombyData, SoundController, canUpdateFeedTimer) = (data, sounds, canUpdateHungerTimer);
        animalHomeType = HomeConfig.GetHomeTypeFromPombyType(data.ResidentType);
        FeedingCollider?.Enabled = true;
        if (canUpdateHungerTimer)
        {
            ThoughtBubble.Init(data);
            FeedingTimer.Init(data);
        }
        if (data.Age > 0)
            return;
        Puppet.SetSkin(data.Skin);
        Puppet.FreeSlots();
    }

    protected override void OnEnabled() => FeedingTimer.OnCanBeFed.Add(TryAskForFood);

    public void Update()
    {
        if (canUpdateFeedTimer && !IsEating)
            FeedingTimer.UpdateTimer();
    }

    /// <summary>It likes every touch, and shows that with its whole body when it has nothing else to do.</summary>
    public void OnPointerDown(PointerEvent finger)
    {
        Effects.Hearts.PlayOnce(null, finger.WorldPoint);
        if (!IsEating && IdleAnimations.Contains(Puppet.Current(BodyTrack)?.Animation))
            PlayReactionAnimation(playSound: true);
        else
            SoundInterface.PlayRandomPombleVoice(Owner, isBaby: Age <= 0);
    }

    /// <summary>Wishes for something to eat, unless it does already.</summary>
    public void TryAskForFood()
    {
        if (!IsHungry)
            currentWish = AskForFood(animalHomeType);
    }

    /// <summary>Shows a wish for a food in the bubble, and returns that wish.</summary>
    protected abstract BabyPombleWish AskForFood(HomeType area);

    /// <summary>Hides the wish; the friend still remembers it.</summary>
    public void HideThoughtBubble() => ThoughtBubble.Disappear();

    public void TryShowThoughtBubble()
    {
        if (IsHungry)
            ThoughtBubble.Appear(currentWish);
    }

    /// <summary>What it has eaten last, or eats now.</summary>
    protected FoodType LastFoodType { get; private set; }

    /// <summary>How much it wants a food. In its own room it takes one also when it isn't hungry; a guest wants none.</summary>
    public int LongingFor(FoodType food) => FeedingCollider is null || IsEating ? 0 : Appetite.Longing(PombyType, currentWish, food);

    public bool TryFeed(FoodType food)
    {
        if (IsEating || pombyData is not { } data || BeginToEat(food) is not { } movement)
            return false;
        walk?.Cancel();
        PlayAnimation(movement);
        Handover.Begin(this, Puppet);
        OnPombyEatStart.Raise();
        (IsEating, LastFoodType, wishAtMeal, currentWish) = (true, food, currentWish, BabyPombleWish.None);
        StartRoutine(Eat(data, movement.Length));
        data.RecordFeedingDate();
        ThoughtBubble.Disappear();
        return true;
    }

    /// <summary>Plays the sound of eating and returns the movement for it, or null to refuse the food.</summary>
    protected abstract Animation? BeginToEat(FoodType food);

    IEnumerator<Wait?> Eat(ResidentData data, float seconds)
    {
        yield return Yielder.Wait(seconds);
        Grow(data);
    }

    void Grow(ResidentData data)
    {
        IsEating = false;
        var isOlder = data.AddGrowProgress(Appetite.GrowProgress(LastFoodType, Appetite.IsWelcome(LastFoodType, wishAtMeal)));
        FeedingTimer.OnFeedingComplete();
        OnPombyEatEnd.Raise(isOlder);
    }

    // A meal counts also when the game is closed during it, since the food is gone already.
    void IAppEvents.OnQuit()
    {
        if (IsEating)
            Grow(pombyData!);
    }

    /// <summary>How fast the friend's legs move for its speed, when it walks and when it runs.</summary>
    protected abstract float PaceOf(bool isWalking);

    /// <param name="onComplete">In place of standing idle there.</param>
    public void MoveToPosition(Vector3 position, float seconds, bool isWalking, Action? onComplete)
    {
        // A garment that the player tapped while the wardrobe closed comes late. The friend's joy would go on during the walk, and keep its legs still.
        Puppet.Clear(AdditionalTrack);
        var isLeft = position.X < Place.Position.X;
        var gait = PlayAnimation(isWalking ? isLeft ? WalkLeftAnimation : WalkRightAnimation : isLeft ? RunLeftAnimation : RunRightAnimation, loop: true);
        if (seconds > 0)
            gait?.TimeScale = Vector3.Distance(position, Place.Position) / seconds / gait.Length * PaceOf(isWalking);
        walk?.Cancel();
        walk = Owner.TweenMove(position, seconds).OnComplete(onComplete ?? PlayIdleAnim);
    }

    /// <param name="time">Seconds into the movement to begin at.</param>
    public AnimationEntry? PlayAnimation(Animation? animation, int track = BodyTrack, bool loop = false, float time = 0)
    {
        var entry = Puppet.Play(track, animation, loop);
        entry?.Time = time;
        return entry;
    }

    public AnimationEntry? QueueAnimation(Animation? animation, bool loop = false, Action? onStart = null)
    {
        var entry = Puppet.Queue(BodyTrack, animation, loop);
        if (onStart is not null)
            entry?.Started.Add(_ => onStart());
        return entry;
    }

    public void ClearTracks()
    {
        Puppet.Clear(BodyTrack);
        Puppet.Clear(AdditionalTrack);
    }

    public void ResetTracks()
    {
        ClearTracks();
        Puppet.FreeSlots();
    }

    public void ResetAdditionalTrack()
    {
        Puppet.Clear(AdditionalTrack);
        Puppet.FreeSlots();
    }

    public void SetEmptyAnim() => Puppet.Empty(BodyTrack);

    public void PlayIdleAnim() => PlayIdleLoop(null);

    /// <summary>From then on one idle movement follows the other, until something else plays.</summary>
    public void PlayIdleLoop(AnimationEntry? finished)
    {
        // Otherwise each finished movement would keep its handler for as long as the visit lasts.
        finished?.Completed.Remove(PlayIdleLoop);
        if (finished is not null && !IdleAnimations.Contains(Puppet.Current(BodyTrack)?.Animation))
            return;
        var idle = NextIdle();
        var start = finished is null ? App.Random.Range(0, LatestStart) * (idle?.Length ?? 0) : 0;
        PlayAnimation(idle, time: start)?.Completed.Add(PlayIdleLoop);
    }

    public void QueueIdle() => QueueAnimation(NextIdle())?.Completed.Add(PlayIdleLoop);

    Animation? NextIdle() => lastIdleAnim = IdleAnimations.GetRandomItemFromList(lastIdleAnim);

    public void PlayReactionAnimation(bool playSound)
    {
        PlayAnimation(lastReactionAnim.Value = ReactionAnimations.GetRandomItemFromList(LastReactionAnim));
        if (playSound && pombyData is not null)
            SoundInterface.PlayRandomPombleVoice(Owner, isBaby: Status == ResidentStatus.GROWN);
        QueueIdle();
    }

    public void PlayReactionToFoodAnimation()
    {
        var reaction = ReactionToFoodAnim;
        PlayAnimation(reaction);
        SayToFood(reaction);
        QueueIdle();
    }

    protected virtual void SayToFood(Animation? reaction) => SoundInterface.PlayRandomPombleVoice(Owner, isBaby: true);

    public void PlayPreGrowUpAnimation()
    {
        SoundInterface.PlayCustomSound("celebration/HatchingPombleBorn", Owner, 1, .95f);
        PlayAnimation(PreGrowUpAnimation);
        QueueIdle();
    }

    /// <summary>Jumps up. An adult then repeats its movement in the air until something else plays; a baby stands idle.</summary>
    public virtual void PlayJumpUpAnim()
    {
        ResetTracks();
        PlayAnimation(JumpUpAnimation);
    }

    public virtual void PlayJumpDownAnim() => ResetTracks();

    public virtual void PlayTalkAnimation(FacingDirection direction) => ThoughtBubble.Appear(BabyPombleWish.Dialog);
    public virtual void PlayListenAnimation(FacingDirection direction) => ThoughtBubble.Disappear();

    /// <summary>Comes to the party: it makes noise if it can, and dances.</summary>
    public abstract void PlayBirthdayPartyAnimations();

    /// <summary>Dances follow one another until the tracks are reset.</summary>
    public void PlayBirthdayAnimation(AnimationEntry? finished = null)
    {
        PlayAnimation(NextDance())?.Completed.Add(PlayBirthdayAnimation);
        if (App.Random.Value > AnimationWrapper.SilentDances)
            SoundInterface.PlayRandomPombleVoice(Owner, isBaby: Age <= 0);
    }

    public void QueueBirthdayAnimation() => QueueAnimation(NextDance())?.Completed.Add(PlayBirthdayAnimation);

    Animation? NextDance() => lastBirthdayAnim = BirthdayAnimations.GetRandomItemFromList(lastBirthdayAnim);
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public enum BabyPombleAction { Thinking = 0, Walking = 1, Busy = 2, Eating = 3, InBirthdayParty = 4, ManualControl = 5 }

public enum BabyPombleState { Default = 0, Hungry = 1 }

/// <summary>
/// A creature that lives on the home island, from the day it hatches on, also when it is grown up. It goes through the stages
/// of its life: <see cref="Infancy"/>, <see cref="DailyLife"/>, and <see cref="PartyGuest"/> now and then. Its
/// <see cref="Looks"/> and its <see cref="Zindle.Meals"/> go with it.
/// </summary>
public sealed class BabyPomble : Component, IPointerClick, IPointerDown, IPointerUp, IFeedingChar
{
    /// <summary>Units up to which a newborn answers taps: no more than it is high, because the nests are close behind each other, and the next egg wants taps, too.</summary>
    const float HeightInBed = 3;

    /// <summary>Units above <see cref="HeightInBed"/> in which a newborn still takes foods that are dropped on it.</summary>
    internal const float RoomOverBed = BabyPombleTemplate.Height - HeightInBed;

    /// <summary>Where the player's creature stands next to it.</summary>
    static readonly Vector3 mainCharPosOffset = new(-3.4f, 0, -2);

    readonly DailyLife dailyLife;
    readonly Looks looks;
    LifeStage? stage;

    public BabyPomble() => (dailyLife, looks, Meals, Stroll) = (new(this), new(this), new(this), new(this));

    public required FeedingTimer FeedingTimer { get; init; }
    public required AnimationWrapper Animator { get; init; }
    public required BabyPombleThoughtBubble Bubble { get; init; }
    public required HomeIslandAgeDisplay AgeDisplay { get; init; }

    /// <summary>True once the caretaker may update it each frame.</summary>
    public bool HasCompletedInitialization { get; private set; }
    public PombyType Type => Record?.ResidentType ?? PombyType.None;
    public ResidentStatus Status => Record?.Status ?? default;
    public int Age => Record?.Age ?? 0;
    public int BirthdayReward => Record?.BirthdayReward ?? 0;
    public SkeletonView SkeletonAnimation => Animator.BaseAnimator.SkeletonAnimation;
    public BabyPombleAction CurrentBehaviourAction { get; set; }
    public bool IsHungry => Meals.IsHungry;
    public bool IsInBirthday => CurrentBehaviourAction == BabyPombleAction.InBirthdayParty;

    /// <summary>Whether it is its own birthday: from the meal that brought it until the party is over.</summary>
    public bool HasBirthday => IsAgeIncreasedAfterFeeding || IsInBirthday && stage is PartyGuest { IsHost: true };
    public bool CanNotBeInteractedWith => CurrentBehaviourAction is BabyPombleAction.InBirthdayParty or BabyPombleAction.ManualControl;

    /// <inheritdoc cref="Meals.HaveBroughtBirthday"/>
    public bool IsAgeIncreasedAfterFeeding => Meals.HaveBroughtBirthday;

    internal bool IsNewborn => stage is Infancy;
    internal bool HasFirstMealAhead => stage is Infancy { HasMealAhead: true };
    internal bool IsWaitingForFirstMeal => stage is Infancy { IsWaitingForMeal: true };
    internal bool WantsToGrow => stage is Infancy { WantsToGrow: true };

    /// <summary>True when it can come to a party: it isn't at one, doesn't eat, and is no newborn.</summary>
    internal bool CanCelebrate => !IsInBirthday && CurrentBehaviourAction != BabyPombleAction.Eating && !IsNewborn;
    public bool IsHomeCompleted => House is { IsCompleted: true };

    internal ResidentData? Record { get; private set; }

    /// <summary>For a newborn: how many others have hatched and aren't adults yet.</summary>
    internal static int HatchedBefore => GameData.GetHatchedBabiesCount() - 1;
    internal Home? House { get => field.OrNull(); private set; }

    /// <summary>The nest of a newborn that hatched on an earlier visit. It stays taken until the baby has grown.</summary>
    internal EggHatchPosition? Nest { get => field.OrNull(); set; }
    internal Meals Meals { get; }
    internal Stroll Stroll { get; }

    /// <summary>Raised when a baby has grown and everything else may be tapped again.</summary>
    public static readonly Signal OnInteractionEnded = new(isStatic: true);

    /// <summary>Raised when a baby begins to grow.</summary>
    public static readonly Signal OnGrew = new(isStatic: true);

    /// <summary>Raised when it runs home, with the side that it runs to.</summary>
    public static readonly Signal<FacingDirection> OnBabyLeft = new(isStatic: true);

    /// <summary>Raised when a baby begins to eat; true when it wished for that.</summary>
    public static readonly Signal<bool> OnInfantFeeding = new(isStatic: true);

    /// <summary>Raised when a baby has eaten; true when it liked it.</summary>
    public static readonly Signal<bool> OnInfantFed = new(isStatic: true);
    public static readonly Signal<PombyType> OnFeedingStarted = new(isStatic: true);
    public static readonly Signal<PombyType> OnFeedingEnded = new(isStatic: true);

    public readonly Signal<PombyType> OnAgeIncreased = new();
    public readonly Signal OnBirthdayStarted = new();
    public readonly Signal OnBirthdayEnded = new();

    protected override void OnStarted()
    {
        if (Record is not { } record)
            return;
        AgeDisplay.Init(record);
        Bubble.Init(record);
        HasCompletedInitialization = true;
    }

    protected override void OnEnabled()
    {
        FeedingTimer.OnCanBeFed.Add(TryShowHungry);
        // What it was doing ended when it was put away, so its stage of life begins again.
        if (!HasCompletedInitialization)
            return;
        if (IsNewborn)
            LieInBed(isHatching: false, isFirst: false);
        else if (stage is PartyGuest)
        {
            // It may still have been running to its place at the party.
            Owner.CancelTweens();
            Place.Position = House?.GetRandomPositionInsideYard() ?? Place.Position;
            ResumeDailyLife();
        }
        else if (CurrentBehaviourAction is BabyPombleAction.Busy or BabyPombleAction.Eating)
            dailyLife.Resume();
    }

    /// <summary>Moves in: finds its record and its house, and shows the figure of its age.</summary>
    public void Initialize(PombyType type, Vector3 position, Sprite? houseIcon)
    {
        Place.Position = position;
        Bubble.SetHouseIcon(houseIcon);
        House = HomeCaretaker.Instance?.GetOwnedHouse(type);
        Record = GameData.GetResidentData(type);
        FeedingTimer.Init(Record);
        looks.SetUpAnimators();
        SetGrowState(Record.Status);
        // The player walks as this creature, so it can't be at home too.
        if (GameData.GetPlayerData().MainCharType == type)
            ToggleObject(false);
    }

    public void ChangeGrowState(ResidentStatus status)
    {
        SetGrowState(status);
        GameData.SaveHomeIsland();
    }

    void SetGrowState(ResidentStatus status)
    {
        switch (status)
        {
            case ResidentStatus.BABY when FirstTimeVisitBehaviour.Instance is not null:
                // It waits until the player's creature has come ashore.
                Animator.BabyAnimator.PlayAnimationLoop(BabyAnimations.IdleWithBed);
                break;
            case ResidentStatus.BABY:
                LieInBed(isHatching: false, isFirst: false);
                break;
            case ResidentStatus.GROWN:
                Record!.SetStatus(ResidentStatus.GROWN);
                House?.OnHomeUpgraded.Add(BeAstonished);
                goto case ResidentStatus.ADULT;
            case ResidentStatus.ADULT:
                stage = dailyLife;
                Think();
                break;
        }
    }

    /// <summary>Sets how far up it answers taps.</summary>
    void SetHeight(float height)
    {
        var body = Owner.Need<CapsuleCollider>();
        (body.Height, body.Centre) = (height, new(0, height / 2, 0));
    }

    void LieInBed(bool isHatching, bool isFirst)
    {
        Meals.BeSated();
        SetHeight(HeightInBed);
        var infancy = new Infancy(this);
        stage = infancy;
        StartRoutine(infancy.Live(isHatching, isFirst));
    }

    /// <param name="tutorialEnabled">The player is on the first visit, and the first house comes next.</param>
    public void StartHatchingSequence(bool tutorialEnabled)
    {
        CurrentBehaviourAction = BabyPombleAction.Busy;
        looks.ComeOutOfEgg();
        // Saved at once, so that the baby is still there when the game is closed now.
        Record?.Status = ResidentStatus.BABY;
        LieInBed(isHatching: true, tutorialEnabled);
        GameData.SaveHomeIsland();
    }

    /// <summary>Goes on with a first visit that was broken off after this baby had hatched: it gets its first meal now.</summary>
    internal void ResumeFirstVisit() => LieInBed(isHatching: true, isFirst: true);

    /// <summary>Called at its first meal. If the game is closed from now on, the next start shows it as a child at its house, without another first meal.</summary>
    internal void RememberFirstMeal() => Record?.Status = ResidentStatus.GROWN;

    internal void BecomeGrown()
    {
        Meals.BeSated();
        Nest?.Release();
        SetHeight(BabyPombleTemplate.Height);
        ChangeGrowState(ResidentStatus.GROWN);
        AchievementsTracker.TrackAfterHatched(Type.ToString());
        OnInteractionEnded.Raise();
    }

    /// <summary>The baby's figure gives way to the grown one; true when there was something to change.</summary>
    public bool TryGrowUp() => looks.TryGrowUp();

    /// <summary>The caretaker calls it each frame.</summary>
    public void UpdateBehaviour() => stage?.Update();

    public void OnPointerDown(PointerEvent finger) => stage?.OnPressed();
    public void OnPointerUp(PointerEvent finger) { }

    // A tap on a creature never sends the player's one there.
    public void OnPointerClick(PointerEvent finger) { }

    public int LongingFor(FoodType food) =>
        HomeCaretaker.IsInPicture(this) && !Hold.Silences(this) && stage?.Takes(food) == true ? Appetite.Longing(Type, Meals.Wish, food) : 0;

    /// <summary>While a newborn holds the player, no other creature takes its foods.</summary>
    public bool TryFeed(FoodType food) => !Hold.Silences(this) && stage?.TryFeed(food) == true;

    public void Think() => dailyLife.Think();

    public void BeAstonished(HomeType area) => dailyLife.BeAstonished();

    /// <summary>Wishes for something to eat.</summary>
    public void TryShowHungry() => dailyLife.TryShowHungry();

    public void OnHouseWishComplete()
    {
        if (CanNotBeInteractedWith)
            return;
        Bubble.Disappear();
        Think();
    }

    public void SetInBirthday(bool isOwner) => BeGuest().Come(isOwner);
    public void GoToBirthdayPos(FacingDirection direction, Vector3 position) => BeGuest().TakePlace(direction, position);
    public void BlowCandles() => BeGuest().BlowCandles();
    public void EatCake() => BeGuest().EatCake();
    public void OnBirthdayEnd() => StartRoutine(LeaveParty());

    PartyGuest BeGuest()
    {
        var guest = stage as PartyGuest ?? new(this);
        stage = guest;
        return guest;
    }

    IEnumerator<Wait?> LeaveParty()
    {
        yield return StartRoutine(BeGuest().GoHome());
        ResumeDailyLife();
    }

    void ResumeDailyLife()
    {
        BeGuest().TakeOffHat();
        (stage, CurrentBehaviourAction) = (dailyLife, BabyPombleAction.Thinking);
        dailyLife.Resume();
    }

    /// <summary>Brings the player's creature next to it, or to where it will be at its house; or, when that is out of reach, to the closed way.</summary>
    /// <returns>Over when it is there.</returns>
    public Wait? MoveMainCharToBaby(bool teleport)
    {
        // A newborn isn't at its house yet.
        var isHome = !IsNewborn;
        if (Character.Instance is not { } character || House is not { } house)
            return null;
        if (isHome && !house.HouseIsAccessible)
        {
            if (teleport && PassagesController.FindFirstClosed(house.HomeType) is { } way)
                character.Place.Position = way.Front.Place.Position;
            return null;
        }
        var target = isHome ? house.InitBabyPosition + mainCharPosOffset : Place.Position + Egg.OnlookerOffset;
        if (teleport)
        {
            character.Place.Position = target;
            return null;
        }
        character.MoveOutOfScreen(Place.Position);
        return character.GoToPosition(target);
    }

    [Asleep]
    public void SetCustomWalkPosition(Vector3 position, Action? onArrived) => Stroll.Begin(position, onArrived);

    /// <summary>Changes what it will do at the end of its way.</summary>
    [Asleep]
    public void SetWalkAction(Action? onArrived) => Stroll.PlanAnew(onArrived);

    public FacingDirection DirectionTo(Vector3 point) => GetFacingDirection(GetTowardsAngle(point - Place.Position));

    /// <inheritdoc cref="CharacterAnimations.GetTowardsAngle"/>
    public static float GetTowardsAngle(Vector3 direction) => CharacterAnimations.GetTowardsAngle(direction);

    public static FacingDirection GetFacingDirection(float angle) =>
        IsFacingRight(angle) ? FacingDirection.Right : IsFacingLeft(angle) ? FacingDirection.Left : FacingDirection.Straight;

    public static bool IsFacingRight(float angle) => CharacterAnimations.IsFacingRight(angle);
    public static bool IsFacingLeft(float angle) => CharacterAnimations.IsFacingLeft(angle);

    public void ToggleObject(bool isEnabled) => Owner.SetActive(isEnabled);

    public void HideThoughtBubble() => Bubble.Disappear();

    /// <summary>Dresses it as a builder while its house is being built.</summary>
    public void AddBuilderClothesSkin() => looks.PutOnBuilderClothes();

    public void ResetSkin() => looks.TakeOffBuilderClothes();

    /// <summary>How a food is eaten, and what is heard. Both movements are named after the food.</summary>
    public static void SetEatingEffects(bool isInfant, FoodType food, ref BabyAnimations animation, ref ActionSounds sound)
    {
        var name = food == FoodType.Bottle ? "Eat" : "Eat" + food;
        if (!EnumExtensions.TryParseName(isInfant ? name + "WithBed" : name, out BabyAnimations found))
            return;
        animation = found;
        sound = Foods.Of(food).Sound;
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public enum BabyPombleAction { Thinking = 0, Walking = 1, Busy = 2, Eating = 3, InBirthdayParty = 4, ManualControl = 5 }

public enum BabyPombleState { Default = 0, Hungry = 1 }

/// <summary>A creature that lives on the home island, from the egg on until it is grown up.</summary>
public sealed partial class BabyPomble : Component, IPointerClick, IPointerDown, IPointerUp, IFeedingChar
{
    const string BUILDER_SKIN_NAME = "BuilderClothes";
    const float SPARKLES_Y_OFFSET = 1.7f;

    /// <summary>Where the player's creature stands next to the house.</summary>
    static readonly Vector3 mainCharPosOffset = new(-3.4f, 0, -2);

    Home? home;
    Infancy? infancy;
    BabyPombleAction activeAction;
    BabyPombleState state;
    ResidentStatus currentStatus;
    ResidentData? data;

    public required FeedingTimer FeedingTimer { get; init; }
    public required AnimationWrapper Animator { get; init; }
    public required BabyPombleThoughtBubble Bubble { get; init; }
    public required HomeIslandAgeDisplay AgeDisplay { get; init; }

    /// <summary>The caretaker ticks it from then on.</summary>
    public bool HasCompletedInitialization { get; private set; }
    public PombyType Type => data?.ResidentType ?? PombyType.None;
    public ResidentStatus Status => data?.Status ?? currentStatus;
    public int Age => data?.Age ?? 0;
    public int BirthdayReward => data?.BirthdayReward ?? 0;
    public SkeletonView SkeletonAnimation => Animator.BaseAnimator.SkeletonAnimation;
    public bool IsInBirthday => activeAction == BabyPombleAction.InBirthdayParty;
    public bool IsAgeIncreasedAfterFeeding { get; private set; }
    public bool IsHomeCompleted => home.OrNull() is { IsCompleted: true };
    internal Home? House => home.OrNull();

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
        if (data is null)
            return;
        Animator.Init(data);
        AgeDisplay.Init(data);
        Bubble.Init(data);
        HasCompletedInitialization = true;
    }

    protected override void OnEnabled()
    {
        FeedingTimer.OnCanBeFed.Add(TryShowHungry);
        // Whatever it did when it was put away has been forgotten meanwhile.
        if (!HasCompletedInitialization)
            return;
        if (currentStatus == ResidentStatus.BABY)
            LieInBed(isHatching: false, isFirst: false);
        else if (activeAction is BabyPombleAction.Busy or BabyPombleAction.Eating)
            Think();
    }

    /// <summary>Moves in: finds its record and its house, and shows the figure of its age.</summary>
    public void Initialize(PombyType type, Vector3 position, Sprite? houseIcon)
    {
        Place.Position = position;
        Bubble.SetHouseIcon(houseIcon);
        home = HomeCaretaker.Instance?.GetOwnedHouse(type);
        data = GameData.GetResidentData(type);
        FeedingTimer.Init(data);
        SetUpAnimators(data);
        SetGrowState(data.Status);
        // The player walks as this creature, so it can't be at home too.
        if (GameData.GetPlayerData().MainCharType == type)
            ToggleObject(false);
    }

    void SetUpAnimators(ResidentData resident)
    {
        var isAdult = resident.Status == ResidentStatus.ADULT;
        Animator.Init(resident);
        Animator.BabyAnimator.Owner.SetActive(!isAdult);
        Animator.AdultAnimator.Owner.SetActive(isAdult);
        Animator.SetSkin(resident.ResidentType);
        if (isAdult)
            Bubble.RaisePivot();
    }

    void SetGrowState(ResidentStatus status)
    {
        currentStatus = status;
        switch (status)
        {
            case ResidentStatus.GROWN:
                data!.SetStatus(ResidentStatus.GROWN);
                home.OrNull()?.OnHomeUpgraded.Add(BeAstonished);
                Think();
                break;
            case ResidentStatus.ADULT:
                Think();
                break;
            case ResidentStatus.BABY:
                LieInBed(isHatching: false, isFirst: false);
                break;
        }
    }

    void LieInBed(bool isHatching, bool isFirst)
    {
        (currentStatus, state) = (ResidentStatus.BABY, BabyPombleState.Default);
        infancy = new(this);
        StartRoutine(infancy.Live(isHatching, isFirst));
    }

    /// <param name="tutorialEnabled">The player is on the first visit, and the first house comes next.</param>
    public void StartHatchingSequence(bool tutorialEnabled)
    {
        Place.LocalScale *= .5f;
        activeAction = BabyPombleAction.Busy;
        Owner.TweenScale(1, .1f).Ease(Ease.InSine);
        Effects.Shells.PlayOnce(null, Place.Position + Vector3.UnitY);
        SoundInterface.PlaySoundInterrupt(ActionSounds.HatchingPombleBorn, Owner);
        LieInBed(isHatching: true, tutorialEnabled);
        GameData.SaveHomeIsland();
    }

    internal void BecomeGrown()
    {
        infancy = null;
        SetGrowState(ResidentStatus.GROWN);
        state = BabyPombleState.Default;
        GameData.SaveHomeIsland();
        AchievementsTracker.TrackAfterHatched(Type.ToString());
        OnInteractionEnded.Raise();
    }

    /// <summary>Brings the player's creature next to the house.</summary>
    /// <returns>Over when it is there.</returns>
    public Wait? MoveMainCharToBaby(bool teleport)
    {
        if (Character.Instance is not { } character || House is not { } house)
            return null;
        var target = house.InitBabyPosition + mainCharPosOffset;
        if (teleport)
        {
            character.Place.Position = target;
            return null;
        }
        character.MoveOutOfScreen(Place.Position);
        return character.GoToPosition(target);
    }

    public void ToggleObject(bool isEnabled) => Owner.SetActive(isEnabled);

    public void HideThoughtBubble() => Bubble.Disappear();

    public void AddBuilderClothesSkin()
    {
        var builder = new Skin(BUILDER_SKIN_NAME);
        builder.Add(Animator.BabyAnimator.Skin);
        if (Animator.BabyAnimator.SpineData.FindSkin(BUILDER_SKIN_NAME) is { } clothes)
            builder.Add(clothes);
        Animator.SetSkin(builder);
        Sparkle();
    }

    public void ResetSkin()
    {
        Animator.SetSkin(Type);
        Sparkle();
    }

    void Sparkle() => Effects.Sparkle.PlayOnce(Owner, Place.Position + new Vector3(0, SPARKLES_Y_OFFSET, 0));
}

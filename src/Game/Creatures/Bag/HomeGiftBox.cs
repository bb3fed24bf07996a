using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A gift box that waits on the home island: it counts down, and then it opens at a tap.</summary>
public sealed class HomeGiftBox : PortableItem, IUpdate
{
    const float IdleRandomAnimTimeMin = 4, IdleRandomAnimTimeMax = 10;
    const string SpeedupTrackLocation = "Speedup_Giftbox";

    /// <summary>Diamonds that replace an egg whose creature lives here already.</summary>
    public const int DiamondsForKnownEgg = 3;

    HomeGiftBoxData? currentBoxData;
    IslandGiftData? islandGiftboxData;
    float untilRandomAnim;
    bool canPlayRandomAnim, isReadyToOpen, hasArrived;

    public required GiftBoxAnimations Animations { get; init; }
    public required GenericTimer BoxTimer { get; init; }
    public GoodsShowoffEffects? Effects { get => field.OrNull(); init; }

    /// <summary>The place that it takes up.</summary>
    public EggHatchPosition? HatchPosition { get => field.OrNull(); set; }

    /// <summary>Taps count only while this is set.</summary>
    public bool CanClick
    {
        get;
        set
        {
            if (field == value)
                return;
            (field, hasArrived) = (value, hasArrived || value);
            AskForTap();
        }
    }

    public override PortableItemTypes ItemType => PortableItemTypes.GiftBox;
    public bool IsReadyToOpen => BoxTimer.GetTimeLeft() <= 0;

    /// <summary>Called once when the player opens the box.</summary>
    public readonly Signal<HomeGiftBoxData, HomeGiftBox> OnClaimConfirmed = new(once: true);

    protected override void OnCreated()
    {
        Egg.OnHatchingStarted.Add(DisableInteraction);
        BabyPomble.OnInteractionEnded.Add(EnableInteraction);
    }

    public void SetBoxData(IslandGiftData data)
    {
        islandGiftboxData = data;
        Animations.Skin = data.GiftSkinName;
    }

    public IslandGiftData? GetBoxData() => islandGiftboxData;

    public void PlayShowoffEffects(float delay) => Effects?.Play(delay);
    [Asleep] public void PlayOpenAnimation() => Animations.PlayAnimationLoop(GiftBoxAnimation.Open);
    [Asleep] public void PlayLandingParticles() => Zindle.Effects.Puff.PlayOnce(null, Place.Position);

    /// <summary>Hops from where it is and grows to its full size on the way.</summary>
    [Asleep]
    public void JumpTo(Vector3 landing, float duration, Action? arrivalCallback)
    {
        const float Height = 2, SmallScale = .1f;
        var scale = Place.LocalScale;
        Place.LocalScale = scale * SmallScale;
        Owner.TweenScale(scale, duration).Ease(Ease.OutBack);
        Owner.TweenMoveX(landing.X, duration);
        Owner.TweenMoveZ(landing.Z, duration);
        Owner.TweenMoveY(Place.Position.Y + Height, duration / 2).Ease(Ease.OutQuad)
            .OnComplete(() => Owner.TweenMoveY(landing.Y, duration / 2).Ease(Ease.InQuad).OnComplete(() =>
            {
                arrivalCallback?.Invoke();
                PlayLandingParticles();
            }));
    }

    public void EnableInteraction() => CanClick = true;
    public void DisableInteraction(Egg? egg) => CanClick = false;

    /// <summary>From now on, this box can't be tapped, unless it is the given one.</summary>
    [Asleep]
    public void DisableInteraction(HomeGiftBox box) => CanClick &= box == this;

    /// <summary>Sets up a box that has just come home, with a record of its own.</summary>
    public void Initialize(Action<HomeGiftBoxData, HomeGiftBox> onClaimConfirmed)
    {
        if (islandGiftboxData is not { } gift)
        {
            Owner.Destroy();
            return;
        }
        Replace(gift);
        // Records hold no place: the box takes the next free one whenever the island is loaded.
        Begin(GameData.CreateHomeGiftBoxData(gift, Vector3.Zero), onClaimConfirmed);
        CanClick = hasArrived;
    }

    /// <summary>Sets up a box that was on the home island before.</summary>
    public void Initialize(HomeGiftBoxData data, Action<HomeGiftBoxData, HomeGiftBox> onClaimConfirmed)
    {
        Replace(data.IslandGiftData);
        Begin(data, onClaimConfirmed);
        CanClick = true;
    }

    // A creature that lives here already can't hatch again.
    static void Replace(IslandGiftData gift)
    {
        if (gift.GiveEgg && GameData.GetResidentData(gift.EggSkinName).IsKnown)
            (gift.EggSkinName, gift.DiamondsCount) = ("", DiamondsForKnownEgg);
    }

    void Begin(HomeGiftBoxData data, Action<HomeGiftBoxData, HomeGiftBox> onClaimConfirmed)
    {
        currentBoxData = data;
        OnClaimConfirmed.Only(onClaimConfirmed);
        Animations.Skin = data.IslandGiftData.GiftSkinName;
        var timeLeft = data.GetTimeRemaining;
        if (timeLeft <= 0)
        {
            InitializeReady();
            return;
        }
        BoxTimer.BeginTracking(timeLeft, InitializeReady, () => data.GetTimeRemaining);
        BoxTimer.Appear();
        WaitForRandomAnim();
    }

    void InitializeReady()
    {
        BoxTimer.Disappear();
        SoundInterface.PlaySoundInterrupt(ActionSounds.GiftReadyToOpen, Owner, 1, true, .3f);
        SoundInterface.Instance?.OverrideMaxDistanceForSource(Owner, 20);
        (isReadyToOpen, canPlayRandomAnim) = (true, false);
        AskForTap();
    }

    /// <summary>A box that is ready hops and shines, unless taps on it wouldn't count now.</summary>
    void AskForTap()
    {
        if (!isReadyToOpen)
            return;
        if (CanClick)
            Animations.PlayReadyToOpen();
        else
            Animations.PlayAnimationLoop(GiftBoxAnimation.IdleClosedPassive);
    }

    void WaitForRandomAnim()
    {
        if (isReadyToOpen)
            return;
        untilRandomAnim = App.Random.Range(IdleRandomAnimTimeMin, IdleRandomAnimTimeMax);
        canPlayRandomAnim = true;
        Animations.PlayAnimationLoop(GiftBoxAnimation.IdleClosedPassive);
    }

    public void Update()
    {
        if (!canPlayRandomAnim)
            return;
        untilRandomAnim -= Time.Delta;
        if (untilRandomAnim > 0)
            return;
        canPlayRandomAnim = false;
        Animations.PlayRandomClosedIdleAnim(WaitForRandomAnim);
    }

    public override void OnPointerDown(PointerEvent finger)
    {
        if (CanClick && (isReadyToOpen || PopupGiftBoxAD.IsAdAvailable))
            Hold.WhilePressed(this);
    }

    public override void OnPointerClick(PointerEvent finger)
    {
        if (!CanClick || Hold.Silences(this) || currentBoxData is not { } data)
            return;
        if (IsReadyToOpen)
            Open(data);
        else
            PopupController.Instance?.ShowPopupSpeedUpGiftBox(
                data.IslandGiftData.GiftSkinName, data.IslandGiftData.Duration, BoxTimer.GetTimeLeft(), ReduceTimeLeft);
    }

    /// <summary>Shortens the wait by what a watched ad is worth.</summary>
    public void ReduceTimeLeft()
    {
        if (currentBoxData is not { } data)
            return;
        BoxTimer.ReduceTimer(PopupSpeedUp.AdRemovesSeconds);
        data.ReduceWaitTime(PopupSpeedUp.AdRemovesSeconds);
        var gift = data.IslandGiftData;
        if (gift.GiftSkinName != "" && gift.EggSkinName != "")
            AdTracker.TrackAd(SpeedupTrackLocation, $"{gift.GiftSkinName}_{gift.EggSkinName}");
        GameData.SetHomeGiftBoxData(data);
        GameData.SaveHomeIsland();
    }

    void Open(HomeGiftBoxData data)
    {
        isReadyToOpen = false;
        HatchPosition?.Release();
        OnClaimConfirmed.Raise(data, this);
        Owner.TweenScale(0, .5f).Ease(Ease.InBack).OnComplete(() => Owner.Destroy());
    }
}

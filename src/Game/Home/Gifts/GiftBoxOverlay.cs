using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// The screen on which a gift is unwrapped. The box comes forward out of the island and waits for a tap; it opens, and what
/// was in it flies out. The player taps each thing to have it.
/// </summary>
public sealed class GiftBoxOverlay : UIHintable
{
    const float AppearAnimDuration = .5f, OpenSeconds = 1.25f, MoveAsideSeconds = 1;
    const float TimeBetweenAwards = .05f;

    /// <summary>The diamonds in a gift that has no record.</summary>
    public const int OneTimeDiamonds = 3;

    /// <summary>Sizes of the box: waiting for the tap, and open at the lower edge.</summary>
    const float InitScale = .6f, OpenScale = .85f;

    /// <summary>Seconds until a finger shows what is to be tapped next.</summary>
    const float Patience = 3;

    // What found no room on the screen; the player gets it at the end.
    readonly List<Action?> leftOver = [];
    readonly List<GiftAwardUI> onScreen = [];
    Vector2 initBoxLocalPos;
    HomeGiftBoxData? currentData;
    int giftsToTake;
    Hold? hold;
    Routine? closing;

    public required TransparentOverlay TransparentOverlay { get; init; }

    /// <summary>The box on the overlay.</summary>
    public required GiftBoxAnimations Box { get; init; }
    public required SkeletonGraphic BoxFigure { get; init; }

    /// <summary>Where a finger taps the box.</summary>
    public required SceneObject Bow { get; init; }

    /// <summary>How many things have room on the screen at once.</summary>
    public int Slots { get; init; } = 5;

    /// <summary>Called once when everything in a box has been taken.</summary>
    public readonly Signal<HomeGiftBoxData> OnClose = new(once: true);

    Canvas Canvas => Owner.Need<Canvas>();

    /// <summary>Where the open box stands, at the lower edge.</summary>
    Vector3 BottomScreenPos => new(0, Owner.Rect.Min.Y, 0);

    protected override void OnCreated()
    {
        initBoxLocalPos = Box.Owner.Rect.AnchoredPosition;
        Box.Owner.SetActive(false);
    }

    /// <param name="data">The record of the box.</param>
    /// <param name="worldPosition">Where the box stood.</param>
    /// <param name="onClose">Called when everything has been taken.</param>
    public void OpenBox(HomeGiftBoxData data, Vector3 worldPosition, Action<HomeGiftBoxData> onClose)
    {
        currentData = data;
        OnClose.Only(onClose);
        Open(data.IslandGiftData.GiftSkinName, worldPosition);
    }

    /// <summary>Opens a gift that has no record and always holds the same diamonds. The caller has given them to the player already.</summary>
    public void OpenOneTimeBox(string skin, Vector3 worldPosition) => Open(skin, worldPosition);

    void Open(string skin, Vector3 worldPosition)
    {
        hold = new(this);
        // The last box may still shrink.
        StopRoutine(closing);
        Box.Owner.CancelTweens();
        UIButtonsController.PrepareButtonsForGiftUnwrapping();
        Box.Owner.SetActive(true);
        Box.Skin = skin;
        StartRoutine(OpeningSequence(worldPosition));
    }

    IEnumerator<Wait?> OpeningSequence(Vector3 worldPosition)
    {
        Box.PlayReadyToOpen();
        TransparentOverlay.EnableBlackOverlay();
        AnimateGiftAppearing(worldPosition);
        yield return Yielder.Wait(AppearAnimDuration);
        PointAt(Bow);
        yield return TransparentOverlay.OnClick.Next();
        DestroyHint();
        AnimateOpening();
        yield return Yielder.Wait(OpenSeconds);
        StartRoutine(ShowAwardsSequence());
    }

    void PointAt(SceneObject? thing)
    {
        DestroyHint();
        if (thing is null)
            return;
        InitializeHint();
        PlayHintTap(thing, Patience);
    }

    void AnimateGiftAppearing(Vector3 worldPosition)
    {
        Box.Owner.Rect.Anchor = new(.5f);
        if (Camera.Main is { } camera)
        {
            Box.Place.Position = new(Canvas.FromWorld(worldPosition, camera), 0);
            // It leaves its place on the island as large as it stood there.
            var unit = Vector2.Distance(Canvas.FromWorld(worldPosition + camera.Place.Up, camera), Canvas.FromWorld(worldPosition, camera));
            Box.Place.LocalScale = new(unit / BoxFigure.PixelsPerUnit);
        }
        Box.Owner.TweenAnchored(initBoxLocalPos, AppearAnimDuration).Ease(Ease.OutSine);
        Box.Owner.TweenScale(InitScale, AppearAnimDuration).Ease(Ease.OutSine);
        SoundInterface.PlaySoundInterrupt(ActionSounds.GiftReadyToOpen, null, 1, true, .3f);
    }

    void AnimateOpening()
    {
        SoundInterface.PlaySoundInterrupt(ActionSounds.GiftOpening);
        Box.PlayAnimationOneShot(GiftBoxAnimation.Open, Box.PlayIdleOpen);
        // From here on the box is anchored to the lower edge, which moves when the window changes.
        var place = Box.Place.Position;
        Box.Owner.Rect.Anchor = new(.5f, 0);
        Box.Place.Position = place;
        Box.Owner.TweenAnchored(Vector2.Zero, MoveAsideSeconds).Ease(Ease.OutCubic);
        Box.Owner.TweenScale(OpenScale, MoveAsideSeconds).Ease(Ease.OutCubic);
    }

    IEnumerator<Wait?> ShowAwardsSequence()
    {
        var awards = Unpack();
        var count = giftsToTake = Math.Min(awards.Count, Slots);
        if (awards.Count > Slots)
            Log.Warning("Not enough slots to show rewards", this);
        leftOver.AddRange(awards.Skip(Slots).Select(static award => award.Grant + award.Arrive));
        if (count == 0)
            CloseOverlay();
        for (var i = 0; i < count; i++)
        {
            Show(awards[i], i, count);
            yield return Yielder.Wait(TimeBetweenAwards);
        }
        PointAt(onScreen.FirstOrDefault()?.Owner);
    }

    /// <summary>Diamonds first, then the egg or the food.</summary>
    List<Award> Unpack()
    {
        var gift = currentData?.IslandGiftData;
        var diamond = new Award(gift is null ? null : AwardDiamond, DiamondPlace, "world/diamond", Arrive: static () => Wallet.Instance?.CountIn(1));
        var awards = Enumerable.Repeat(diamond, gift?.DiamondsCount ?? OneTimeDiamonds).ToList();
        if (gift is { GiveEgg: true })
            awards.Add(new(AwardEgg, EggPlace, Egg: gift.EggSkinName));
        else if (gift is { GiveFood: true })
            awards.Add(new(AwardFood, FoodPlace, Foods.Of(gift.FoodType).Picture));
        return awards;
    }

    void Show(Award award, int index, int count)
    {
        // An arc over the middle of the screen.
        const float Distance = 190, Middle = 120, Sag = .0006f, Pull = 260;
        var x = (index - (count - 1) / 2f) * Distance;
        var slot = new Vector3(x, Middle - x * x * Sag, 0);
        var thing = App.World.Spawn(new GiftAwardTemplate { Picture = award.Picture, Egg = award.Egg }, Owner).Need<GiftAwardUI>();
        thing.OnCollect.Add(award.Grant);
        thing.OnCollect.Add(() => CountGiftsTaken(thing));
        thing.OnArrived.Add(award.Arrive);
        thing.Initialize(award.Target);
        var start = BottomScreenPos + new Vector3(0, Pull / 2, 0);
        thing.AnimateMoving(start, start + new Vector3(x / 4, Pull, 0), slot + new Vector3(0, Pull / 2, 0), slot);
        onScreen.Add(thing);
    }

    Vector2 DiamondPlace() => UIDiamondBar.Instance is { } counter ? PlaceOn(counter, counter.CanvasPosition) : default;
    Vector2 FoodPlace() => UIHomeCanvas.Instance is { } foods ? PlaceOn(foods, Flat(foods.FoodLayoutPosition)) : default;
    Vector2 EggPlace() => Camera.Main is { } camera && EggHatchManager.Instance is { } nests ? Canvas.FromWorld(nests.PeekFirstPosition(), camera) : default;
    static Vector2 Flat(Vector3 point) => new(point.X, point.Y);

    /// <summary>Where a point on the canvas of something else is seen here.</summary>
    Vector2 PlaceOn(Component other, Vector2 point) => Canvas.FromScreenPoint(Canvas.Of(other.Owner)!.ToScreenPoint(point));

    // Whatever has been handed out leaves the record at once: a game that ends here doesn't hand it out again.
    void AwardDiamond()
    {
        Wallet.WinDiamonds(1, areFlying: true);
        currentData!.IslandGiftData.ReduceDiamondAwardCount(1);
        GameData.SaveHomeIsland();
    }

    void AwardFood()
    {
        var gift = currentData!.IslandGiftData;
        GeneralDataManager.Instance.UnlockFoodType(gift.FoodType);
        gift.RemoveFood();
        GameData.SaveHomeIsland();
    }

    void AwardEgg()
    {
        var gift = currentData!.IslandGiftData;
        var creature = gift.EggSkinName;
        // The creature may have moved in since the box was set up.
        if (HomeCaretaker.IsBabyFound(creature))
            Wallet.WinDiamonds(HomeGiftBox.DiamondsForKnownEgg);
        else
            HomeCaretaker.Instance?.SpawnResident(creature, false);
        // The box loses the egg last, so that a game saved in between has the creature in the box or at its house.
        gift.EggSkinName = "";
        GameData.SaveHomeIsland();
    }

    void CountGiftsTaken(GiftAwardUI taken)
    {
        onScreen.Remove(taken);
        PointAt(onScreen.FirstOrDefault()?.Owner);
        if (--giftsToTake == 0)
            CloseOverlay();
    }

    void CloseOverlay()
    {
        foreach (var grant in leftOver)
            grant?.Invoke();
        leftOver.Clear();
        if (currentData is { } data)
        {
            currentData = null;
            OnClose.Raise(data);
        }
        closing = StartRoutine(ClosingSequence());
    }

    IEnumerator<Wait?> ClosingSequence()
    {
        const float ShrinkSeconds = .5f, LightAfter = .375f;
        Box.Owner.TweenScale(0, ShrinkSeconds).Ease(Ease.InBack);
        yield return Yielder.Wait(LightAfter);
        Effects.Puff.PlayOnce(Owner, BottomScreenPos, 2);
        TransparentOverlay.DisableBlackOverlay();
        hold?.Dispose();
        yield return Yielder.Wait(ShrinkSeconds - LightAfter);
        Box.Owner.SetActive(false);
    }

    /// <summary>Something in a gift: how the player gets it, where it flies then, what it looks like, and what happens there.</summary>
    sealed record Award(Action? Grant, Func<Vector2> Target, string? Picture = null, string? Egg = null, Action? Arrive = null);
}

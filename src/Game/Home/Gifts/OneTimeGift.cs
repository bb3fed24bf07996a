/*
 * Runs a gift box that stands in an area, from set-up until it is opened. HomeArea calls
 * Initialize, which either arms the gift or destroys its object, and then reports the creature's
 * coming and going, which switch the tap and the hint on and off. An accepted tap pays the
 * diamonds, records the gift as collected and hands the unwrapping to the overlay.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A gift that waits in an area of the home island for the creature's first visit there.</summary>
public sealed class OneTimeGift : Hintable, IPointerClick
{
    const float HintWait = 2.5f, HearingDistance = 20;

    HomeType area;
    bool isInitialized, isClickable;

    public required GiftBoxAnimations Animations { get; init; }
    public required GiftBoxOverlay Overlay { get; init; }

    /// <summary>Where the hand taps.</summary>
    public required SceneObject HintTarget { get; init; }

    public void Initialize(HomeType type)
    {
        area = type;
        if (type is HomeType.Main or HomeType.Jungle)
            Log.Error($"A gift in the area {type} would come back at every visit", this);
        else if (!GameData.WasInitialGiftCollected(type))
        {
            isInitialized = true;
            return;
        }
        Owner.Destroy();
    }

    protected override void OnStarted()
    {
        SoundInterface.PlaySoundInterrupt(ActionSounds.GiftReadyToOpen, Owner, 1, true, .3f);
        SoundInterface.Instance?.OverrideMaxDistanceForSource(Owner, HearingDistance);
        Animations.PlayReadyToOpen();
    }

    public void EnteredArea()
    {
        // False before Initialize and after the tap, so entering again while the opened box
        // shrinks for half a second can't make it clickable once more.
        if (!isInitialized)
            return;
        isClickable = true;
        InitializeHint(HintTarget.Place.Position, Owner, HintTarget);
        PlayHintTap(HintWait);
    }

    public void ExitedArea()
    {
        isClickable = false;
        DestroyHint();
    }

    public void OnPointerClick(PointerEvent finger)
    {
        if (!isClickable || Hold.Silences(this))
            return;
        isClickable = isInitialized = false;
        Open();
        DestroyHint();
    }

    void Open()
    {
        Wallet.WinDiamonds(GiftBoxOverlay.OneTimeDiamonds, areFlying: true);
        // Marked and saved before the unwrapping starts, so that Initialize finds the gift
        // collected next time and destroys it.
        GameData.InitialGiftCollected(area);
        GameData.SaveHomeIsland();
        Overlay.OpenOneTimeBox(Animations.Skin, Place.Position);
        Effects.Puff.PlayOnce(null, Place.Position);
        Owner.TweenScale(0, .5f).OnComplete(() => Owner.Destroy());
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A card with something to choose on it. A padlock hangs there as long as the choice costs an ad or diamonds.</summary>
public sealed class ItemCard : Component
{
    const float LockedScale = .86f, LockedHeight = 7;

    public required Image Background { get; init; }

    /// <summary>The picture of the offered thing. While the card is locked, it makes room for the price below it.</summary>
    public SceneObject? Icon { get => field.OrNull(); init; }

    /// <summary>Lies over the picture of a chosen thing.</summary>
    public Image? Tick { get => field.OrNull(); init; }
    public required Sprite ActiveSprite { get; init; }
    public required Sprite InactiveSprite { get; init; }
    public AdLockBase? AdLock { get => field.OrNull(); init; }
    public ItemDiamondLock? DiamondLock { get => field.OrNull(); init; }

    public void SetSelected(bool isSelected)
    {
        Background.Sprite = isSelected ? ActiveSprite : InactiveSprite;
        Tick?.Enabled = isSelected;
    }

    /// <summary>Makes the card cost an ad, or if no ad, this price in diamonds. With neither it is free.</summary>
    public void Lock(bool isAdLocked, int price)
    {
        if (isAdLocked)
            AdLock?.Activate(destroyAfterAd: false);
        else if (price > 0)
            DiamondLock?.Activate(price);
        MakeRoom(isAdLocked || price > 0);
    }

    public void HideLocks()
    {
        DiamondLock?.Deactivate();
        AdLock?.SetInactive();
        MakeRoom(false);
    }

    void MakeRoom(bool isLocked)
    {
        if (Icon is null)
            return;
        Icon.Place.LocalScale = new(isLocked ? LockedScale : 1);
        Icon.Rect.AnchoredPosition = new(0, isLocked ? 2 * LockedHeight : LockedHeight);
    }

    /// <summary>Shows the ad or spends the diamonds that open the card; false when it isn't locked.</summary>
    public bool TryUnlock(Action<bool> onResponse)
    {
        if (AdLock is { IsActive: true } adLock)
            adLock.TryUnlock(onResponse);
        else if (DiamondLock is { IsActive: true } diamondLock)
            diamondLock.TryUnlock(onResponse);
        else
            return false;
        return true;
    }
}

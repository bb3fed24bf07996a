/*
 * Ties the tag over a building site to the wallet and to the house on the same object. Presses and
 * taps on the tag are handed to the house, while balance changes and newly unlocked areas recolour
 * it. Buying starts in TryStartConstruction, which either takes the diamonds and announces the
 * construction or offers a popup for getting more.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What a house costs: the tag over its building site, and the purchase.</summary>
public sealed class HousePrice : Component
{
    public required PriceTag PriceTag { get; init; }

    Home House => Owner.Need<Home>();

    /// <summary>
    /// A missing wallet counts as a balance of 0. A balance equal to the price is enough, but only
    /// if the house is accessible.
    /// </summary>
    public bool IsSufficientToBuy => (Wallet.Instance?.DiamondBalance ?? 0) >= House.Upgrade.Price && House.HouseIsAccessible;

    protected override void OnCreated()
    {
        PassagesController.OnAreaUnlocked.Add(_ => SetGrayScaleValue());
        // The lambdas look the house up at the tap, because HouseTemplate adds the Home after this
        // component.
        PriceTag.OnPriceClick.Add(() => House.AnswerTap());
        PriceTag.OnPricePress.Add(() => House.TryLockMovement());
    }

    protected override void OnEnabled() => Wallet.OnDiamondsBalanceChanged.Add(UpdateHouseUpgradeValues);

    protected override void OnStarted() => SetGrayScaleValue();

    void UpdateHouseUpgradeValues()
    {
        SetGrayScaleValue();
        ShowPriceIfSufficient();
    }

    void SetGrayScaleValue() => PriceTag.SetPriceColor(IsSufficientToBuy);

    /// <summary>Shows the price on the tag, or removes the tag for good once the house has been paid for.</summary>
    internal void UpdatePrice()
    {
        if (House.CurrentStatus == HouseStatus.Uncomplete)
            PriceTag.SetPrice(House.Upgrade.Price);
        else
            PriceTag.DisappearForever();
        SetGrayScaleValue();
    }

    internal void ShowPriceIfSufficient()
    {
        if (House.CanClick)
            ShowPrice(isColliderEnabled: true);
    }

    public void ShowPrice(bool isColliderEnabled) => PriceTag.Appear(isColliderEnabled);
    public void HidePriceTag() => PriceTag.Disappear();

    /// <summary>Buys the house, or offers a way to the diamonds that are missing.</summary>
    internal void TryStartConstruction()
    {
        var price = House.Upgrade.Price;
        // A price below zero buys nothing, while zero still goes through the wallet.
        if (price < 0 || Wallet.Instance is not { } wallet)
            return;
        if (!wallet.Buy(price, House.ConfirmConstructionStart))
        {
            SoundInterface.PlaySoundSafe(UISounds.NotEnoughDiamonds);
            TryShowGetDiamondsPopup();
            return;
        }
        // Raised only after the wallet has accepted the purchase.
        House.OnHouseConstructionStart.Raise(House.HomeType);
    }

    void TryShowGetDiamondsPopup()
    {
        if (!PopupGetDiamonds.IsAdAvailable)
            return;
        var popup = App.World.Spawn(new GetDiamondsTemplate()).Need<PopupGetDiamonds>();
        popup.Initialize(Owner.Name, null);
        popup.Show(null);
        popup.SetRewardSpawnPosition(Place.Position);
    }
}

namespace Zindle;

/// <summary>The diamond counter.</summary>
public sealed class UIDiamondBar : CurrencyBar<UIDiamondBar>
{
    protected override int Balance => Wallet.Instance?.DiamondBalance ?? GameData.GetWalletData().diamondCount;

    protected override void OnEnabled() => Wallet.OverwriteDiamondEvents(OnCollected, OnSpent, OnNotEnough);
}

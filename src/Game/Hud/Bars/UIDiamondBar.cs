namespace Zindle;

/// <summary>The diamond counter.</summary>
public sealed class UIDiamondBar : CurrencyBar<UIDiamondBar>
{
    protected override int Balance => Wallet.Instance?.DiamondBalance ?? GameData.GetWalletData().diamondCount;

    protected override void Listen() => Wallet.OverwriteDiamondEvents(OnCollected, OnSpent, OnNotEnough);
}

namespace Zindle;

/// <summary>The diamond counter.</summary>
public sealed class UIDiamondBar : CurrencyBar<UIDiamondBar>
{
    public required UIDiamondAddBtn ButtonComponent { get; init; }

    protected override int Balance => Wallet.Instance?.DiamondBalance ?? GameData.GetWalletData().diamondCount;
    protected override CurrencyAddBtn AddBtn => ButtonComponent;

    protected override void OnEnabled() => Wallet.OverwriteDiamondEvents(OnCollected, OnSpent, OnNotEnough);
}

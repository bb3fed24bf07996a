/*
 * Shows the spendable diamonds and replaces earlier listeners of the wallet's diamond events.
 */
namespace Zindle;

/// <summary>The diamond counter.</summary>
public sealed class UIDiamondBar : CurrencyBar<UIDiamondBar>
{
    /// <summary>
    /// Without a wallet, the saved count includes diamonds still in flight.
    /// </summary>
    public override void InitText() => SetDiamondsBarText(Wallet.Instance?.DiamondBalance ?? GameData.GetWalletData().diamondCount);

    public void SetDiamondsBarText(int diamonds) => Text.Text = $"{diamonds}";

    protected override void Listen() => Wallet.OverwriteDiamondEvents(OnCollected, OnSpent, OnNotEnough);
}

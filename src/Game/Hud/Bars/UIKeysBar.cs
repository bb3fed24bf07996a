namespace Zindle;

/// <summary>The key counter. It waits out of sight until the game has keys.</summary>
public sealed class UIKeysBar : CurrencyBar<UIKeysBar>
{
    protected override int Balance => Wallet.Instance?.KeyBalance ?? GameData.GetWalletData().keyCount;

    protected override void Listen() => Wallet.OverwriteKeyEvents(OnCollected, OnSpent, OnNotEnough);
}

namespace Zindle;

/// <summary>The key counter. It waits out of sight until the game has keys.</summary>
public sealed class UIKeysBar : CurrencyBar<UIKeysBar>
{
    public override void InitText() => SetKeyBarText(Wallet.Instance?.KeyBalance ?? GameData.GetWalletData().keyCount);

    public void SetKeyBarText(int keys) => Text.Text = $"{keys}";

    protected override void Listen() => Wallet.OverwriteKeyEvents(OnCollected, OnSpent, OnNotEnough);
}

namespace Zindle;

/// <summary>The key counter. It is hidden as long as the game is played without keys: <see cref="Config.NO_KEYS_TEST"/>.</summary>
public sealed class UIKeysBar : CurrencyBar<UIKeysBar>
{
    public override void InitText() => SetKeyBarText(Wallet.Instance?.KeyBalance ?? GameData.GetWalletData().keyCount);

    public void SetKeyBarText(int keys) => Text.Text = $"{keys}";

    protected override void Listen() => Wallet.OverwriteKeyEvents(OnCollected, OnSpent, OnNotEnough);
}

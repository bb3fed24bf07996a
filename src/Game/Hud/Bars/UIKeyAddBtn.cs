namespace Zindle;

/// <summary>The plus at the key counter. Nobody sells keys, so it only answers the finger.</summary>
public sealed class UIKeyAddBtn : CurrencyAddBtn
{
    protected override void Answer()
    {
        if (Config.DEBUG)
            Wallet.Instance?.AddKeys(1);
        Pulse();
    }
}

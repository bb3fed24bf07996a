namespace Zindle;

/// <summary>The plus at the key counter. Keys aren't for sale, so it only pulses when the player taps it.</summary>
public sealed class UIKeyAddBtn : CurrencyAddBtn
{
    protected override void Answer()
    {
        if (Config.DEBUG)
            Wallet.Instance?.AddKeys(1);
        Pulse();
    }
}

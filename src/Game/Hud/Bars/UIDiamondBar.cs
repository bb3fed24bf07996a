using Zindlewood.Engine;

namespace Zindle;

/// <summary>The diamond counter.</summary>
public sealed class UIDiamondBar : CurrencyBar<UIDiamondBar>
{
    public required UIDiamondAddBtn ButtonComponent { get; init; }

    protected override int Balance => Wallet.Instance?.DiamondBalance ?? GameData.GetWalletData().diamondCount;
    protected override bool IsButtonEnabled { set => ButtonComponent.IsEnabled = value; }

    protected override void OnEnabled() => Wallet.OverwriteDiamondEvents(OnCollected, OnSpent, OnNotEnough);
}

/// <summary>The key counter. It waits out of sight until the game has keys.</summary>
public sealed class UIKeysBar : CurrencyBar<UIKeysBar>
{
    protected override int Balance => Wallet.Instance?.KeyBalance ?? GameData.GetWalletData().keyCount;
    protected override bool IsButtonEnabled { set { } }

    protected override void OnEnabled() => Wallet.OverwriteKeyEvents(OnCollected, OnSpent, OnNotEnough);
}

using Zindlewood.Engine;

namespace Zindle;

/// <summary>The price on something that can be bought with diamonds.</summary>
public sealed class ItemDiamondLock : Component
{
    int price;

    /// <summary>The badge; its taps reach what it hangs on.</summary>
    public required SceneObject Content { get; init; }
    public required Label PriceLabel { get; init; }
    public bool IsActive { get; private set; }

    public void Activate(int price)
    {
        this.price = price;
        PriceLabel.Text = $"{price}";
        Show(true);
    }

    public void Deactivate() => Show(false);

    void Show(bool isActive)
    {
        IsActive = isActive;
        Content.SetActive(isActive);
    }

    /// <summary>Pays, and tells whether there was enough.</summary>
    public void TryUnlock(Action<bool> onDiamondLockResponse)
    {
        var isPaid = Wallet.Instance?.SpendDiamonds(price) ?? false;
        onDiamondLockResponse(isPaid);
        if (isPaid)
            Deactivate();
    }
}

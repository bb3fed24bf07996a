using Zindlewood.Engine;

namespace Zindle;

/// <summary>The price on something that can be bought with diamonds.</summary>
public sealed class ItemDiamondLock : Component
{
    const float Shakes = 8;

    int price;

    /// <summary>The badge with the price. Taps on it reach the card on which it hangs.</summary>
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

    /// <summary>
    /// Tells the callback whether the player has enough diamonds, and only then takes them. So the callback can save the purchase
    /// first: even if the game is killed in between, the player keeps what he bought.
    /// </summary>
    public void TryUnlock(Action<bool> onDiamondLockResponse)
    {
        var isAffordable = Wallet.Instance?.DiamondBalance >= price;
        onDiamondLockResponse(isAffordable);
        // Without enough the wallet tells the counter, which shakes.
        Wallet.Instance?.SpendDiamonds(price);
        if (isAffordable)
        {
            Deactivate();
            return;
        }
        SoundInterface.PlaySoundOneShot(UISounds.NotEnoughDiamonds);
        Content.ShakeHead(Shakes);
    }
}

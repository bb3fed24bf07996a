using Zindlewood.Engine;

namespace Zindle;

/// <summary>The player's diamonds and keys in the running scene. Changes go into the saved record and its file at once.</summary>
public sealed class Wallet : Singleton<Wallet>
{
    WalletData data = GameData.GetWalletData();

    // Won and saved, but not yet seen arriving at the counter.
    int diamondsOnTheWay;

    /// <summary>What the player can spend: the number on the counter.</summary>
    public int DiamondBalance => data.diamondCount - diamondsOnTheWay;
    public int KeyBalance => data.keyCount;
    public WalletData Data => data;

    public static readonly Signal OnDiamondsCollected = new(isStatic: true);
    public static readonly Signal OnDiamondsSpent = new(isStatic: true);
    public static readonly Signal OnNotEnoughDiamonds = new(isStatic: true);
    public static readonly Signal OnDiamondsBalanceChanged = new(isStatic: true);
    public static readonly Signal OnKeysCollected = new(isStatic: true);
    public static readonly Signal OnKeysSpent = new(isStatic: true);
    public static readonly Signal OnNotEnoughKeys = new(isStatic: true);
    public static readonly Signal OnKeysBalanceChanged = new(isStatic: true);

    /// <summary>Raised with true when diamonds or keys were counted in or spent, with false when a scene's wallet has read the saved record.</summary>
    public static readonly Signal<bool> OnWalletBalanceChanged = new(isStatic: true);

    /// <summary>Takes the place of all earlier listeners of these three events; the visible counter is the only one.</summary>
    public static void OverwriteDiamondEvents(Action onDiamondCollect, Action onDiamondSpend, Action onInsufficientDiamonds)
    {
        OnDiamondsCollected.Only(onDiamondCollect);
        OnDiamondsSpent.Only(onDiamondSpend);
        OnNotEnoughDiamonds.Only(onInsufficientDiamonds);
    }

    public static void OverwriteKeyEvents(Action onKeyCollect, Action onKeySpend, Action onInsufficientKeys)
    {
        OnKeysCollected.Only(onKeyCollect);
        OnKeysSpent.Only(onKeySpend);
        OnNotEnoughKeys.Only(onInsufficientKeys);
    }

    protected override void OnStarted() => Initialize(GameData.GetWalletData());

    /// <param name="walletData">Without one, the player has nothing.</param>
    public void Initialize(WalletData? walletData)
    {
        if (walletData is null)
            (data.diamondCount, data.keyCount) = (0, 0);
        else
            data = walletData;
        OnWalletBalanceChanged.Raise(false);
        OnDiamondsCollected.Raise();
        OnKeysCollected.Raise();
    }

    /// <summary>
    /// Gives the player diamonds and saves them, also in a scene without a wallet. Callers should save what the diamonds were for
    /// only after this, so that a game that is killed in between doesn't cost him the diamonds.
    /// </summary>
    /// <param name="areFlying">
    /// True when the player sees the diamonds fly first, as with <see cref="Gem.Spill"/>: he can't spend them until
    /// <see cref="CountIn"/> is called on their arrival. Otherwise they count at once.
    /// </param>
    public static void WinDiamonds(int amount, bool areFlying = false)
    {
        (Instance?.data ?? GameData.GetWalletData()).diamondCount += amount;
        Instance?.diamondsOnTheWay += amount;
        GameData.SaveWallet();
        if (!areFlying)
            Instance?.CountIn(amount);
    }

    /// <summary>The same as <see cref="WinDiamonds"/>, for callers that have a wallet.</summary>
    public void AddDiamonds(int amount) => WinDiamonds(amount);

    /// <summary>Leaves diamonds off the counter until <see cref="CountIn"/>: they were won in another scene, but the player sees them fly only in this one.</summary>
    public void Expect(int amount)
    {
        diamondsOnTheWay = Math.Min(data.diamondCount, diamondsOnTheWay + amount);
        OnDiamondsCollected.Raise();
    }

    /// <summary>Adds won diamonds to the counter, once they have flown there or the creature has caught them. From now on the player can spend them.</summary>
    public void CountIn(int amount)
    {
        // Diamonds that nobody saved when they appeared are won by being caught.
        if (amount > diamondsOnTheWay)
            WinDiamonds(amount - diamondsOnTheWay, areFlying: true);
        diamondsOnTheWay -= amount;
        Tell(OnDiamondsCollected, OnDiamondsBalanceChanged);
    }

    /// <summary>The same in scenes that hide the counter: shows it, adds the diamonds one after the other, and hides it again.</summary>
    public IEnumerator<Wait?> CountInOneByOne(int amount)
    {
        const float Before = .5f, Between = .25f, After = 1, Leaving = .25f;
        UI.EnableUI();
        yield return Yielder.Wait(Before);
        for (; amount > 0; amount--)
        {
            SoundInterface.PlaySoundOneShot(ActionSounds.DiamondCollect);
            CountIn(1);
            yield return Yielder.Wait(Between);
        }
        yield return Yielder.Wait(After);
        UI.DisableUI();
        // Waits until the counter is gone: the caller may show something else in its place.
        yield return Yielder.Wait(Leaving);
    }

    public bool SpendDiamonds(int amount)
    {
        if (DiamondBalance < amount)
        {
            OnNotEnoughDiamonds.Raise();
            return false;
        }
        data.diamondCount -= amount;
        GameData.SaveWallet(price: amount);
        Tell(OnDiamondsSpent, OnDiamondsBalanceChanged);
        return true;
    }

    /// <summary>
    /// Saves what the player buys, and then takes the diamonds: if the game ends in between, he hasn't paid for nothing. False
    /// when there are too few diamonds. Then nothing is saved, and the counter shakes.
    /// </summary>
    public bool Buy(int price, Action save)
    {
        if (DiamondBalance >= price)
            save();
        return SpendDiamonds(price);
    }

    public void AddKeys(int amount)
    {
        data.keyCount += amount;
        GameData.SaveWallet();
        Tell(OnKeysCollected, OnKeysBalanceChanged);
    }

    public bool SpendKeys(int amount)
    {
        if (data.keyCount < amount)
        {
            OnNotEnoughKeys.Raise();
            return false;
        }
        data.keyCount -= amount;
        GameData.SaveWallet();
        Tell(OnKeysSpent, OnKeysBalanceChanged);
        return true;
    }

    /// <summary>Sets the balances of a new player. They are saved only with the next change.</summary>
    [Asleep]
    public void Reset()
    {
        (data.diamondCount, data.keyCount) = Config.SHOW_ME_THE_MONEY ? (1000, 1000) : (Config.STARTING_DIAMONDS, Config.STARTING_KEYS);
        diamondsOnTheWay = 0;
        OnDiamondsSpent.Raise();
        OnKeysSpent.Raise();
    }

    static void Tell(Signal what, Signal balance)
    {
        what.Raise();
        balance.Raise();
        OnWalletBalanceChanged.Raise(true);
    }
}

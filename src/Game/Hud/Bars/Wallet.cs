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

    /// <summary>True for a change by the player, false when a scene's wallet has been filled.</summary>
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

    /// <summary>Pays the player, also in a scene without a wallet. What it was for is written down only after that.</summary>
    /// <param name="areFlying">
    /// The player sees them fly first, as <see cref="Gem.Spill"/> lets them: nobody can spend them until <see cref="CountIn"/> hears
    /// that they have arrived. Otherwise they count at once.
    /// </param>
    public static void WinDiamonds(int amount, bool areFlying = false)
    {
        (Instance?.data ?? GameData.GetWalletData()).diamondCount += amount;
        Instance?.diamondsOnTheWay += amount;
        GameData.SaveWallet();
        if (!areFlying)
            Instance?.CountIn(amount);
    }

    /// <summary><see cref="WinDiamonds"/> for where a wallet is sure to be.</summary>
    public void AddDiamonds(int amount) => WinDiamonds(amount);

    /// <summary>Diamonds that were won in another scene are seen flying only here.</summary>
    public void Expect(int amount)
    {
        diamondsOnTheWay = Math.Min(data.diamondCount, diamondsOnTheWay + amount);
        OnDiamondsCollected.Raise();
    }

    /// <summary>Diamonds that were won have arrived.</summary>
    public void CountIn(int amount)
    {
        diamondsOnTheWay = Math.Max(0, diamondsOnTheWay - amount);
        Tell(OnDiamondsCollected, OnDiamondsBalanceChanged);
    }

    /// <summary>The same where the counter is hidden: it comes for as long as they arrive.</summary>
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
        // What waits for the end may come in its place.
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
        GameData.SaveWallet();
        Tell(OnDiamondsSpent, OnDiamondsBalanceChanged);
        return true;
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

    /// <summary>What one begins with; it is written with the next change.</summary>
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

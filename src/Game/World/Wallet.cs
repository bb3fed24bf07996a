/*
 * Keeps a scene's balance of diamonds and keys and tells listeners about its changes. At the
 * scene's start, the record from GameData is taken over and announced by Initialize. After that,
 * adding or spending alters the record, saves it and only then raises events through Tell. A
 * purchase that costs more than the balance alters and saves nothing. The listeners are held
 * statically, apart from the wallet, so they can subscribe without one and stay when another
 * wallet starts.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The player's diamonds and keys in the running scene. Changes go into the saved record and its file at once.</summary>
public sealed class Wallet : Singleton<Wallet>
{
    static readonly PerGame<Listeners> Static = new(() => new());

    /// <summary>
    /// An empty record until Initialize puts another in its place, so the balances can be read
    /// before OnStarted has run.
    /// </summary>
    WalletData data = new();

    public int DiamondBalance => data.diamondCount;
    public int KeyBalance => data.keyCount;
    public WalletData Data => data;

    public static event Action? OnDiamondsCollected { add => Static.Value.DiamondsCollected += value; remove => Static.Value.DiamondsCollected -= value; }
    public static event Action? OnDiamondsSpent { add => Static.Value.DiamondsSpent += value; remove => Static.Value.DiamondsSpent -= value; }
    public static event Action? OnNotEnoughDiamonds { add => Static.Value.NotEnoughDiamonds += value; remove => Static.Value.NotEnoughDiamonds -= value; }
    public static event Action? OnDiamondsBalanceChanged { add => Static.Value.DiamondsBalanceChanged += value; remove => Static.Value.DiamondsBalanceChanged -= value; }
    public static event Action? OnKeysCollected { add => Static.Value.KeysCollected += value; remove => Static.Value.KeysCollected -= value; }
    public static event Action? OnKeysSpent { add => Static.Value.KeysSpent += value; remove => Static.Value.KeysSpent -= value; }
    public static event Action? OnNotEnoughKeys { add => Static.Value.NotEnoughKeys += value; remove => Static.Value.NotEnoughKeys -= value; }
    public static event Action? OnKeysBalanceChanged { add => Static.Value.KeysBalanceChanged += value; remove => Static.Value.KeysBalanceChanged -= value; }

    /// <summary>True for a change by the player, false when a scene's wallet has been filled.</summary>
    public static event Action<bool>? OnWalletBalanceChanged { add => Static.Value.WalletBalanceChanged += value; remove => Static.Value.WalletBalanceChanged -= value; }

    /// <summary>Takes the place of all earlier listeners of these three events; the visible counter is the only one.</summary>
    public static void OverwriteDiamondEvents(Action onDiamondCollect, Action onDiamondSpend, Action onInsufficientDiamonds) =>
        (Static.Value.DiamondsCollected, Static.Value.DiamondsSpent, Static.Value.NotEnoughDiamonds) = (onDiamondCollect, onDiamondSpend, onInsufficientDiamonds);

    /// <summary>
    /// Earlier listeners of these three events are dropped, while those of the balance events stay.
    /// A later += adds to the new listener.
    /// </summary>
    public static void OverwriteKeyEvents(Action onKeyCollect, Action onKeySpend, Action onInsufficientKeys) =>
        (Static.Value.KeysCollected, Static.Value.KeysSpent, Static.Value.NotEnoughKeys) = (onKeyCollect, onKeySpend, onInsufficientKeys);

    protected override void OnStarted() => Initialize(GameData.GetWalletData());

    /// <summary>
    /// The record is set before the events, so that listeners read the new balances. The collected
    /// events are raised too, although nothing was collected: a counter that only hears these still
    /// gets its first number. The two events for a single balance stay quiet.
    /// </summary>
    public void Initialize(WalletData walletData)
    {
        data = walletData;
        var listeners = Static.Value;
        listeners.WalletBalanceChanged?.Invoke(false);
        listeners.DiamondsCollected?.Invoke();
        listeners.KeysCollected?.Invoke();
    }

    public void AddDiamonds(int amount)
    {
        // Saved before anyone is told, so the change is kept even if a listener throws.
        data.diamondCount += amount;
        GameData.SaveWallet();
        Tell(Static.Value.DiamondsCollected, Static.Value.DiamondsBalanceChanged);
    }

    public bool SpendDiamonds(int amount)
    {
        // The whole balance may be spent: with 5 diamonds a price of 5 leaves 0, while a price of
        // 6 only raises NotEnoughDiamonds.
        if (data.diamondCount < amount)
        {
            Static.Value.NotEnoughDiamonds?.Invoke();
            return false;
        }
        data.diamondCount -= amount;
        GameData.SaveWallet();
        Tell(Static.Value.DiamondsSpent, Static.Value.DiamondsBalanceChanged);
        return true;
    }

    public void AddKeys(int amount)
    {
        data.keyCount += amount;
        GameData.SaveWallet();
        Tell(Static.Value.KeysCollected, Static.Value.KeysBalanceChanged);
    }

    public bool SpendKeys(int amount)
    {
        // The same rule as for diamonds; callers must look at the result before they hand anything
        // out.
        if (data.keyCount < amount)
        {
            Static.Value.NotEnoughKeys?.Invoke();
            return false;
        }
        data.keyCount -= amount;
        GameData.SaveWallet();
        Tell(Static.Value.KeysSpent, Static.Value.KeysBalanceChanged);
        return true;
    }

    /// <summary>
    /// Goes from the particular to the general. The caller reads the first two lists before any
    /// listener runs, so somebody who subscribes to them meanwhile waits for the next change; the
    /// last list is read only after both have been called.
    /// </summary>
    static void Tell(Action? what, Action? balance)
    {
        what?.Invoke();
        balance?.Invoke();
        Static.Value.WalletBalanceChanged?.Invoke(true);
    }

    sealed class Listeners
    {
        /// <summary>
        /// Plain fields rather than events, because the wallet around this class must be able to
        /// replace and invoke them.
        /// </summary>
        public Action? DiamondsCollected, DiamondsSpent, NotEnoughDiamonds, DiamondsBalanceChanged;
        public Action? KeysCollected, KeysSpent, NotEnoughKeys, KeysBalanceChanged;
        public Action<bool>? WalletBalanceChanged;
    }
}

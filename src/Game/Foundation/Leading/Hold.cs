using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Takes control from the player as long as it lasts: a held creature, for one, stands still. A routine takes a hold with
/// <c>using</c>, so that control comes back however the routine ends; any hold ends with its holder at the latest. Several can
/// hold the same control: the player gets it back when the last hold on it ends. So one sequence can follow another without a
/// gap, by taking its hold before the first one gives up its own.
/// </summary>
public sealed class Hold : Lease
{
    /// <summary>Seconds after a tap that only called the creature. Another tap in this time doesn't buy either: the player can't have read the price yet.</summary>
    const float SameCall = .7f;

    static readonly PerGame<List<Hold>> present = new(static () => []);

    /// <summary>The game time, in seconds, of the last tap that only called the creature.</summary>
    static readonly PerGame<double> lastCall = new(static () => double.NegativeInfinity);

    /// <summary>The order in which changes are announced. The creature is first: the foods come back with the buttons, but only if the creature is free by then.</summary>
    static readonly Control[] InOrder = [Control.Creature, Control.Island, Control.Buttons, Control.Basket];

    readonly Component holder;
    readonly Control what;

    public Hold(Component holder, Control what = Control.All) : base(holder)
    {
        (this.holder, this.what) = (holder, what);
        var before = Held;
        present.Value.Add(this);
        Tell(Held & ~before, true);
    }

    /// <summary>Raised for each kind of control, with true when the player loses it and false when it is back.</summary>
    public static readonly Signal<Control, bool> OnChanged = new(isStatic: true);

    static Control Held
    {
        get
        {
            var held = default(Control);
            foreach (var hold in present.Value)
                held |= hold.what;
            return held;
        }
    }

    public static bool Keeps(Control control) => (Held & control) != 0;

    /// <summary>Whether the holder's object has a hold on the island, so that things of other objects there ignore taps.</summary>
    public static bool IsIslandKeptBy(Component holder) =>
        present.Value.Exists(hold => (hold.what & Control.Island) != 0 && hold.holder.Owner == holder.Owner);

    /// <summary>Whether a thing on the island has to ignore taps, because another object has a hold on the island.</summary>
    public static bool Silences(Component thing)
    {
        foreach (var hold in present.Value)
            if ((hold.what & Control.Island) != 0 && hold.holder.Owner != thing.Owner)
                return true;
        return false;
    }

    /// <summary>Takes a hold that ends when the holder is destroyed: for sequences that lead out of the scene, or that other code ends by destroying their object.</summary>
    public static void UntilGone(Component holder, Control what = Control.All) => _ = new Hold(holder, what);

    /// <summary>Lets the creature stay where it is while the finger rests on something that isn't the ground.</summary>
    public static void WhilePressed(Component thing) => thing.StartRoutine(HoldUntilReleased(thing, thing.App.Pointer.Finger));

    /// <summary>The same for a thing that a tap pays for. A tap while the creature is far away only calls it there, and so does another tap right after that.</summary>
    public static void WhilePressedToPay(Component thing, bool isCreatureThere)
    {
        if (!isCreatureThere)
            lastCall.Value = thing.Time.Now;
        else if (thing.Time.Now - lastCall.Value > SameCall)
            WhilePressed(thing);
    }

    /// <summary>Whether the finger on this thing may pay for it: the creature was there when the finger went down, and the tap didn't only call it.</summary>
    public static bool IsTappedOnTheSpot(Component thing) => present.Value.Exists(hold => hold.holder == thing && (hold.what & Control.Creature) != 0);

    static IEnumerator<Wait?> HoldUntilReleased(Component thing, PointerEvent? finger)
    {
        using var hold = new Hold(thing, Control.Creature);
        yield return Wait.Until(() => thing.App.Pointer.Finger != finger);
    }

    protected override void OnEnded()
    {
        var before = Held;
        present.Value.Remove(this);
        Tell(before & ~Held, false);
    }

    static void Tell(Control changed, bool isHeld)
    {
        foreach (var control in InOrder)
            if ((changed & control) != 0)
                OnChanged.Raise(control, isHeld);
    }
}

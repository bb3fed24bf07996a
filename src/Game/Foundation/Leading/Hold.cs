using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Keeps the player from something as long as it lasts: a held creature stands still. A routine takes it with <c>using</c>, so
/// that control comes back however the routine ends; else it ends with whoever took it. Holds count: what several of them keep
/// is free again after the last one. Taking over is easy for the same reason: the next one takes its hold before the first gives
/// up its own.
/// </summary>
public sealed class Hold : Lease
{
    /// <summary>Seconds in which another tap belongs to the one that called the creature: nobody has read the price yet.</summary>
    const float SameCall = .7f;

    static readonly PerGame<List<Hold>> present = new(static () => []);
    static readonly PerGame<Call> lastCall = new(static () => new());

    /// <summary>The order in which things come back: foods, for one, are shown only to a creature that is free.</summary>
    static readonly Control[] inOrder = [Control.Creature, Control.Island, Control.Buttons, Control.Basket];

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

    /// <summary>Whether it is among those that keep the island to themselves: taps there count for nobody else.</summary>
    public static bool IsIslandKeptBy(Component holder) =>
        present.Value.Exists(hold => (hold.what & Control.Island) != 0 && hold.holder.Owner == holder.Owner);

    /// <summary>Whether something on the island has to ignore a tap. What belongs to a holder still answers.</summary>
    public static bool Silences(Component thing)
    {
        foreach (var hold in present.Value)
            if ((hold.what & Control.Island) != 0 && hold.holder.Owner != thing.Owner)
                return true;
        return false;
    }

    /// <summary>Ends with the holder: for sequences that lead out of the scene, or that somebody else ends by destroying it.</summary>
    public static void UntilGone(Component holder, Control what = Control.All) => _ = new Hold(holder, what);

    /// <summary>Lets the creature stay where it is while the finger rests on something that isn't the ground.</summary>
    public static void WhilePressed(Component thing) => thing.StartRoutine(HoldUntilReleased(thing, thing.App.Pointer.Finger));

    /// <summary>The same for something that a tap pays for. One from afar only calls the creature there, and so does another right after it.</summary>
    public static void WhilePressedToPay(Component thing, bool isCreatureThere)
    {
        if (!isCreatureThere)
            lastCall.Value.At = thing.Time.Now;
        else if (thing.Time.Now - lastCall.Value.At > SameCall)
            WhilePressed(thing);
    }

    /// <summary>Whether the creature stands still for a finger on this: it was there when the finger went down, and wasn't only called.</summary>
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
        foreach (var control in inOrder)
            if ((changed & control) != 0)
                OnChanged.Raise(control, isHeld);
    }

    sealed class Call { public double At = double.NegativeInfinity; }
}

namespace Zindlewood.Engine;

/// <summary>
/// Something that others listen to. They are called in the order in which they came, and one that fails is logged and
/// stops nobody else. Nobody has to stop listening: what a component, or a lambda written in it, listens to ends with the
/// component; and what it begins to hear while it is being enabled, it hears until it is disabled. Static methods belong
/// to nobody, so they listen as long as there is something to hear.
/// </summary>
public abstract class SignalOf<T> where T : Delegate
{
    readonly PerGame<Audience>? inEachGame;
    readonly Audience? own;
    readonly bool once;

    private protected SignalOf(bool isStatic, bool once)
    {
        this.once = once;
        if (isStatic)
            inEachGame = new(static () => new());
        else
            own = new();
    }

    Audience Present => own ?? inEachGame!.Value;

    public bool HasListeners => Present.Listeners.Length > 0;

    /// <summary>Calls back each time the signal is raised; null is nobody.</summary>
    public void Add(T? handler)
    {
        if (handler is not null)
            Present.Listeners = [.. Present.Listeners, new(Present, handler)];
    }

    /// <summary>Ends what <see cref="Add"/> began, even when this one's turn would still come.</summary>
    public void Remove(T? handler) => Array.FindLast(Present.Listeners, listener => listener.Handler == handler)?.End();

    /// <summary>Lets this one listen in place of all others.</summary>
    public void Only(T? handler)
    {
        foreach (var listener in Present.Listeners)
            listener.End();
        Add(handler);
    }

    /// <summary>Routines that wait for it go on when the signal is raised next.</summary>
    public Wait Next() => new NextTime(Present);

    private protected void Raise<TValue>(TValue value, Action<T, TValue> call)
    {
        Present.TimesRaised++;
        // Whoever joins or leaves meanwhile makes a new list.
        foreach (var listener in Present.Listeners)
        {
            if (listener.IsDone)
                continue;
            if (once)
                listener.End();
            Guard.Call(call, listener.Handler, value, listener.Owner ?? listener.Handler.Target);
        }
    }

    sealed class Audience
    {
        public Listener[] Listeners = [];
        public int TimesRaised;
    }

    sealed class Listener(Audience audience, T handler) : Listening(handler)
    {
        public T Handler => handler;

        internal override void End()
        {
            if (IsDone)
                return;
            base.End();
            audience.Listeners = Array.FindAll(audience.Listeners, other => other != this);
        }
    }

    sealed class NextTime(Audience audience) : Wait
    {
        readonly int before = audience.TimesRaised;
        public override bool IsOver => audience.TimesRaised != before;
    }
}

/// <param name="isStatic">It is a class's rather than that of one of its objects: its listeners belong to the running game.</param>
/// <param name="once">Whoever has heard it listens no more.</param>
public sealed class Signal(bool isStatic = false, bool once = false) : SignalOf<Action>(isStatic, once)
{
    public void Raise() => Raise(0, static (handler, _) => handler());
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T>(bool isStatic = false, bool once = false) : SignalOf<Action<T>>(isStatic, once)
{
    public void Raise(T value) => Raise(value, static (handler, value) => handler(value));
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T1, T2>(bool isStatic = false, bool once = false) : SignalOf<Action<T1, T2>>(isStatic, once)
{
    public void Raise(T1 first, T2 second) => Raise((first, second), static (handler, values) => handler(values.first, values.second));
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T1, T2, T3>(bool isStatic = false, bool once = false) : SignalOf<Action<T1, T2, T3>>(isStatic, once)
{
    public void Raise(T1 first, T2 second, T3 third) =>
        Raise((first, second, third), static (handler, values) => handler(values.first, values.second, values.third));
}

namespace Zindlewood.Engine;

/// <summary>
/// An event with handlers. They are called in the order in which they were added; when one fails, the failure is logged, and
/// the others are still called. Handlers needn't be removed: a component's method, or a lambda that uses the component, goes
/// when the component is destroyed, and one that was added while the component was being enabled goes when it is disabled.
/// A static method, or a lambda that uses only local values, stays as long as the signal does.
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

    /// <summary>Adds a handler that is called each time the signal is raised; null adds none.</summary>
    public void Add(T? handler)
    {
        if (handler is not null)
            Present.Listeners = [.. Present.Listeners, new(Present, handler)];
    }

    /// <summary>Removes a handler that <see cref="Add"/> has added. It isn't called any more, even if the signal is just being raised.</summary>
    public void Remove(T? handler) => Array.FindLast(Present.Listeners, listener => listener.Handler == handler)?.End();

    /// <summary>Removes all handlers and adds this one; null only removes them.</summary>
    public void Only(T? handler)
    {
        foreach (var listener in Present.Listeners)
            listener.End();
        Add(handler);
    }

    /// <summary>Lets a routine wait until the signal is raised next.</summary>
    public Wait Next() => new NextTime(Present);

    private protected void Raise<TValue>(TValue value, Action<T, TValue> call)
    {
        Present.TimesRaised++;
        // A handler that is added or removed meanwhile makes a new array, which doesn't disturb this loop.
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

/// <param name="isStatic">True for a signal in a static member. Each running game then has handlers of its own.</param>
/// <param name="once">True when each handler is called only once and then removed.</param>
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

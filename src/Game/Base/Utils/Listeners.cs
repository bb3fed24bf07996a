using Lumoria.Logging;

namespace Lumoria;

/// <summary>Calls listeners one by one, so that one that fails keeps neither the others nor the caller from going on.</summary>
static class Listeners
{
    public static void Call(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Guard(listener, static listener => listener());
    }

    public static void Call<T>(Action<T>? listeners, T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Guard((listener, value), static call => call.listener(call.value));
    }

    public static void Guard<T>(T argument, Action<T> call)
    {
        try
        {
            call(argument);
        }
        catch (Exception exception)
        {
            LumoLogger.LogException(exception);
        }
    }
}

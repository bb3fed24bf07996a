namespace Zindlewood.Engine;

/// <summary>Calls into the game from where a failure must not stop the frame.</summary>
static class Guard
{
    /// <summary>Calls every handler in turn; a failure is logged with its source and stops none of the others.</summary>
    public static void Call(Action? handlers, object? source = null)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                handler();
            }
            catch (Exception exception)
            {
                Log.Error(exception, source ?? handler.Target);
            }
    }
}

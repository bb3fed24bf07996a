namespace Zindlewood.Engine;

/// <summary>Calls from where a failure must not stop the frame.</summary>
public static class Guard
{
    /// <summary>A failure is logged with its source.</summary>
    public static void Call(Action action, object? source = null)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Error(exception, source ?? action.Target);
        }
    }
}

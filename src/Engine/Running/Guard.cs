namespace Zindlewood.Engine;

/// <summary>
/// Calls something whose failure must not stop the frame: the failure is logged with its source. For a call that happens often,
/// pass a static lambda and the value that it works with, which allocates nothing.
/// </summary>
public static class Guard
{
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

    public static void Call<T>(Action<T> action, T subject, object? source = null)
    {
        try
        {
            action(subject);
        }
        catch (Exception exception)
        {
            Log.Error(exception, source ?? subject);
        }
    }

    public static void Call<T, TValue>(Action<T, TValue> action, T subject, TValue value, object? source)
    {
        try
        {
            action(subject, value);
        }
        catch (Exception exception)
        {
            Log.Error(exception, source);
        }
    }
}

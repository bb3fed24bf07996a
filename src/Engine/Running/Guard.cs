namespace Zindlewood.Engine;

/// <summary>
/// Calls from where a failure must not stop the frame; it is logged with its source. What happens often hands a static function
/// what it works with, which allocates nothing.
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

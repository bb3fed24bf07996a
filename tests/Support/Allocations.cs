namespace Zindlewood.Tests;

public static class Allocations
{
    const int Tries = 4;

    /// <summary>
    /// The bytes that some work allocates each time it is done. Tests run side by side, and a garbage collection that another test
    /// sets off meanwhile is counted as well, so the least of a few tries is taken.
    /// </summary>
    public static long Of(Action work)
    {
        var least = long.MaxValue;
        for (var i = 0; i < Tries && least > 0; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}

using System.Diagnostics;

namespace Zindlewood.Bench;

/// <summary>Times a piece of the engine against a bare loop over flat arrays that does the same arithmetic.</summary>
static class Comparison
{
    const int WarmUps = 100, Rounds = 200;

    public static void Print(string name, Action engine, Action bare)
    {
        for (var i = 0; i < WarmUps; i++)
        {
            engine();
            bare();
            // The compiler improves hot code in the background.
            if (i % 10 == 0)
                Thread.Sleep(150);
        }
        // The best of many rounds is what the machine can do; the others tell what else it did.
        var (best, bestBare) = (double.MaxValue, double.MaxValue);
        for (var i = 0; i < Rounds; i++)
            (best, bestBare) = (Math.Min(best, Time(engine)), Math.Min(bestBare, Time(bare)));
        Print(name, best, bestBare);
    }

    public static void Print(string name, double engine, double bare) =>
        Console.WriteLine($"{name,-62}{engine,9:0.000} ms, bare {bare,9:0.000} ms: {engine / bare,5:0.00} times");

    static double Time(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public static double Median(double[] times)
    {
        Array.Sort(times);
        return times[times.Length / 2];
    }
}

using System.Reflection;
using Lumoria;

namespace Zindlewood.Game.Tests;

/// <summary>An analytics client that writes down what it is told, such as "TrackAdClick Shop, , video, reward_coins".</summary>
public class ToldAnalytics : DispatchProxy
{
    readonly List<string> told = [];

    /// <summary>Begins to listen, in place of any other client.</summary>
    public static List<string> Listen()
    {
        var client = Create<ILumoPulseBaseListener, ToldAnalytics>();
        LumoPulseListener.SetListener(client);
        return ((ToldAnalytics)(object)client).told;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        told.Add($"{method!.Name} {string.Join(", ", arguments!)}");
        return null;
    }
}

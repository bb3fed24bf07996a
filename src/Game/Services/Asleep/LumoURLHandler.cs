using Zindlewood.Engine;

namespace Lumoria;

[Asleep]
public static class LumoURLHandler
{
    /// <summary>Shows another app in its shop, outside the game.</summary>
    public static void OpenAppStore(string _url) => App.Current.Web.OpenOutside(_url);
}

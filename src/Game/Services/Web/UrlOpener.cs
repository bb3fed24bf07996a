using Lumoria.IABrowser;
using Lumoria.Logging;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Shows one web page at a time. Without a connection it shows a page that comes with the game, with a link to the wanted one.</summary>
public static class UrlOpener
{
    static readonly PerGame<Visit> Current = new(() => new());

    /// <summary>Does nothing while a page is open.</summary>
    public static void Show(string _url) => Current.Value.Show(_url);

    sealed class Visit
    {
        static readonly string[] ConnectionErrors =
            ["net::ERR_INTERNET_DISCONNECTED", "net::ERR_NAME_NOT_RESOLVED", "net::ERR_CONNECTION_TIMED_OUT", "net::ERR_CONNECTION_ABORTED"];

        bool isOpen, isLoading;

        static LumoInAppBrowser Browser => LumoInAppBrowser.instance;

        public Visit()
        {
            Browser.BrowserFinishedLoadingWithErrorEvent.Add(OnFinishedLoadingWithError);
            Browser.BrowserFinishedLoadingEvent.Add(OnFinishedLoading);
            Browser.BrowserClosedEvent.Add(OnClosed);
        }

        public void Show(string url)
        {
            if (isOpen)
                return;
            isOpen = isLoading = true;
            if (App.Current.Web.HasNetwork())
                Browser.OpenURL(url);
            else
                ShowFallback(url);
        }

        // Without a connection, a page that comes with the game shows a link to the wanted one. Links are allowed on it
        // whatever holds for other pages.
        static void ShowFallback(string url) =>
            Browser.OpenLocalFile($"{BaseObjects.OfflinePage}?redirectUrl={Uri.EscapeDataString(url)}", DisplayOptions.GetDefaultOptions() with { navigation_enabled = true });

        void OnFinishedLoadingWithError(string url, string error)
        {
            if (!isLoading)
                return;
            Tell("FinishedLoadingWithError");
            if (!ConnectionErrors.Contains(error))
                return;
            Browser.CloseBrowser();
            LumoLogger.Log($"URL: {url}\n{error}");
            ShowFallback(url);
        }

        void OnFinishedLoading(string url)
        {
            if (!isLoading)
                return;
            Tell("FinishedLoading");
            // Only the game's own page has loaded, which may still lead to the wanted one.
            if (url.Contains("file:///"))
                return;
            isLoading = false;
            Browser.SetDisplayOptions(DisplayOptions.GetDefaultOptions());
        }

        void OnClosed()
        {
            if (!isOpen)
                return;
            Tell("Closed");
            isOpen = false;
        }

        static void Tell(string what) => LumoLogger.Log($"~~~~~~~~~~~~~~~~~~~~~~~OnBrowser{what}");
    }
}

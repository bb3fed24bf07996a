using System.Security;
using System.Text;
using Zindlewood.Engine;

namespace Lumoria.IABrowser;

/// <summary>Shows pages in the player's own browser. The game doesn't learn what happens there, so it counts each page as loaded and closed once it is open.</summary>
sealed class LumoInAppBrowserDesktop(ILumoInAppBrowserListener listener) : ILumoInAppBrowser
{
    const string Query = "?redirectUrl=";

    readonly App app = App.Current;

    public void OpenURL(string _url, DisplayOptions _display_options) => Tell(_url, app.Web.OpenOutside(_url));

    /// <summary>Most systems lose the query on the way to the browser, so the address in it is written into the page.</summary>
    public void OpenLocalFile(string _relative_file_path, DisplayOptions _display_options)
    {
        var parts = _relative_file_path.Split(Query);
        if (app.Resources.Get<string>(parts[0].Split('?')[0]) is not { } page)
            Tell(_relative_file_path, isOpen: false);
        else if (parts.Length == 1)
            LoadHTML(page, _display_options);
        else if (WebClient.IsWebAddress(Uri.UnescapeDataString(parts[1]), out var address))
            LoadHTML(page.Replace("data-redirect-url=\"\"", $"data-redirect-url=\"{SecurityElement.Escape(address.AbsoluteUri)}\""), _display_options);
        else
            Tell(_relative_file_path, isOpen: false);
    }

    public void LoadHTML(string _html, DisplayOptions _display_options)
    {
        var path = Path.Combine(app.Setup.DataFolder, "page.html");
        Tell(new Uri(path).AbsoluteUri, SafeFile.Write(path, Encoding.UTF8.GetBytes(_html)) && app.Web.OpenFile(path));
    }

    void Tell(string url, bool isOpen)
    {
        if (isOpen)
            listener.OnBrowserFinishedLoading(url);
        else
            listener.OnBrowserFinishedLoadingWithError(url, "The page can't be opened");
        // Posted, so that the game learns this a frame after the event above.
        app.Post(listener.OnBrowserClosed);
    }
}

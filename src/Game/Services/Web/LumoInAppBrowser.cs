/*
 * Passes calls for web pages on to the browser implementation and fills in the configured display
 * options where the caller gives none. The implementation reports back through the explicitly
 * implemented listener methods, which may be called on any thread. Each of them posts to the app,
 * so a signal is raised from there and not inside the report itself.
 */
using Lumoria.Logging;
using Zindlewood.Engine;

namespace Lumoria.IABrowser;

/// <summary>Opens web pages. Its signals report what happens to them, in one of the next frames.</summary>
public sealed class LumoInAppBrowser : ILumoInAppBrowserListener
{
    static readonly PerGame<LumoInAppBrowser> Current = new(() => new());

    public readonly Signal<string> BrowserJSCallbackEvent = new();
    public readonly Signal<string> BrowserFinishedLoadingEvent = new();
    public readonly Signal<string> BrowserStartedLoadingEvent = new();
    public readonly Signal<string, string> BrowserHttpResponseEvent = new();
    public readonly Signal<string, string> BrowserFinishedLoadingWithErrorEvent = new();
    public readonly Signal BrowserClosedEvent = new();

    /// <summary>
    /// Captured at construction, so a report coming in on another thread needs no lookup of
    /// App.Current there.
    /// </summary>
    readonly App app = App.Current;

    /// <summary>
    /// Hands itself over as the listener, which is how reports reach the signals. An implementation
    /// assigned to browser later has to report to this object too, or the signals stay silent.
    /// </summary>
    LumoInAppBrowser() => browser = new LumoInAppBrowserDesktop(this);

    public static LumoInAppBrowser instance => Current.Value;

    /// <summary>The implementation for this kind of device.</summary>
    public ILumoInAppBrowser browser { get; set; }

    /// <summary>
    /// Options left out are read from the configuration at each call, not once at the start.
    /// </summary>
    public void OpenURL(string _url, DisplayOptions? _display_options = null) => browser.OpenURL(_url, _display_options ?? DisplayOptions.GetDefaultOptions());

    /// <summary>Opens a page that comes with the game; a query may follow its name.</summary>
    public void OpenLocalFile(string _file_name, DisplayOptions? _display_options = null) => browser.OpenLocalFile(_file_name, _display_options ?? DisplayOptions.GetDefaultOptions());

    public void LoadHTML(string _html, DisplayOptions? _display_options = null) => browser.LoadHTML(_html, _display_options ?? DisplayOptions.GetDefaultOptions());

    public void CloseBrowser() => browser.CloseBrowser();

    public void ClearCache() => browser.ClearCache();

    public void ExecuteJS(string _js_command) => browser.ExecuteJS(_js_command);

    /// <summary>
    /// The desktop implementation leaves this to the interface's default, so there it is false even
    /// after a page was opened.
    /// </summary>
    public bool IsInAppBrowserOpened() => browser.IsInAppBrowserOpened();

    public void SetDisplayOptions(DisplayOptions _display_options) => browser.SetDisplayOptions(_display_options);

    /// <summary>Shows a page over a part of the game; the margins are pixels from the edges of the screen.</summary>
    public void Show(int _top, int _bottom, int _left, int _right) => browser.ShowSubview(_top, _bottom, _left, _right);

    public void Resize(int _top, int _bottom, int _left, int _right) => browser.ResizeSubview(_top, _bottom, _left, _right);

    public void Hide() => browser.HideSubView(false);

    public void OpenSubviewUrl(string _url)
    {
        LumoLogger.Log(_url);
        browser.OpenSubviewUrl(_url);
    }

    public void OpenSubviewHtml(string _html) => browser.OpenSubviewHtml(_html);

    void ILumoInAppBrowserListener.OnBrowserJSCallback(string _callback) => app.Post(() => BrowserJSCallbackEvent.Raise(_callback));

    void ILumoInAppBrowserListener.OnBrowserFinishedLoading(string _url) => app.Post(() => BrowserFinishedLoadingEvent.Raise(_url));

    void ILumoInAppBrowserListener.OnBrowserStartedLoading(string _url) => app.Post(() => BrowserStartedLoadingEvent.Raise(_url));

    void ILumoInAppBrowserListener.OnBrowserHttpResponse(string _url, string _status_code) => app.Post(() => BrowserHttpResponseEvent.Raise(_url, _status_code));

    void ILumoInAppBrowserListener.OnBrowserFinishedLoadingWithError(string _url, string _error) => app.Post(() => BrowserFinishedLoadingWithErrorEvent.Raise(_url, _error));

    /// <summary>
    /// The desktop implementation posts its call to this method as well, so the closing passes
    /// through two posts, while the loaded or error report before it passes through one.
    /// </summary>
    void ILumoInAppBrowserListener.OnBrowserClosed() => app.Post(BrowserClosedEvent.Raise);
}

namespace Lumoria.IABrowser;

/// <summary>Shows web pages. What a kind of device can't do, it leaves out.</summary>
public interface ILumoInAppBrowser
{
    void OpenURL(string _url, DisplayOptions _display_options) { }

    /// <summary>Opens a page that comes with the game; a query may follow its name.</summary>
    void OpenLocalFile(string _relative_file_path, DisplayOptions _display_options) { }
    void LoadHTML(string _html, DisplayOptions _display_options) { }
    void CloseBrowser() { }
    void ExecuteJS(string _js_command) { }
    void ClearCache() { }
    void SetDisplayOptions(DisplayOptions _display_options) { }
    bool IsInAppBrowserOpened() => false;

    /// <summary>Shows a page over a part of the game; the margins are pixels from the edges of the screen.</summary>
    void ShowSubview(int _top, int _bottom, int _left, int _right) { }
    void OpenSubviewUrl(string _url) { }
    void OpenSubviewHtml(string _html) { }
    void ResizeSubview(int _top, int _bottom, int _left, int _right) { }
    void HideSubView(bool _clearCache) { }
}

/// <summary>Told what happens to the pages. The calls may come on any thread.</summary>
public interface ILumoInAppBrowserListener
{
    void OnBrowserJSCallback(string _callback);
    void OnBrowserFinishedLoading(string _url);
    void OnBrowserStartedLoading(string _url);
    void OnBrowserHttpResponse(string _url, string _status_code);
    void OnBrowserFinishedLoadingWithError(string _url, string _error);
    void OnBrowserClosed();
}

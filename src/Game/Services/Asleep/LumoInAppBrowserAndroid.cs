/*
 * Drives the studio's Java browser through one bridge class, which the constructor opens and gives
 * a listener and the activity. Commands go out as calls by method name; those with display options
 * pass through CallWith, which builds a Java options object for that one call. Events come back by
 * name too, and Hear turns them into calls on the C# listener.
 */
using Zindlewood.Engine;

namespace Lumoria.IABrowser;

/// <summary>Shows pages with the studio's browser for Android.</summary>
[Asleep]
public sealed class LumoInAppBrowserAndroid : ILumoInAppBrowser
{
    const string AndroidBridgeClass = "com.lumoria.inappbrowser.orvex.OrvexBridge";
    const string ListenerInterface = "com.lumoria.inappbrowser.orvex.ILumoBrowserEventListener";
    const string OptionsClass = "com.lumoria.inappbrowser.data.DisplayOptions";
    const string PackagedPages = "file:///android_asset/";

    readonly IClassBridge classes;
    /// <summary>
    /// Stays open as long as this object is used, because all the public methods end in a call on
    /// it.
    /// </summary>
    readonly IForeignObject bridge_class;

    public LumoInAppBrowserAndroid(IClassBridge classes, ILumoInAppBrowserListener listener)
    {
        this.classes = classes;
        bridge_class = classes.Open(AndroidBridgeClass);
        // The lambda holds the listener, so Hear can be static and the class needs no field for
        // it.
        bridge_class.Call("setDelegate", classes.Implement(ListenerInterface, (method, arguments) => Hear(listener, method, arguments)));
        bridge_class.Call("setActivity", classes.GetActivity());
    }

    /// <summary>
    /// Arguments are read by position, so each case relies on the order and number that the Java
    /// method has; too few would throw. The HTTP response and the loading error carry two, closing
    /// carries none. A method name without a case is ignored.
    /// </summary>
    static void Hear(ILumoInAppBrowserListener listener, string method, string[] arguments)
    {
        switch (method)
        {
            case "onBrowserJSCallback": listener.OnBrowserJSCallback(arguments[0]); break;
            case "onBrowserFinishedLoading": listener.OnBrowserFinishedLoading(arguments[0]); break;
            case "onBrowserStartedLoading": listener.OnBrowserStartedLoading(arguments[0]); break;
            case "onBrowserHttpResponse": listener.OnBrowserHttpResponse(arguments[0], arguments[1]); break;
            case "onBrowserFinishedLoadingWithError": listener.OnBrowserFinishedLoadingWithError(arguments[0], arguments[1]); break;
            case "onBrowserClosed": listener.OnBrowserClosed(); break;
        }
    }

    /// <summary>
    /// The C# property names double as Java field names, so renaming a property of DisplayOptions
    /// also changes which Java field is set. The caller owns the result and has to dispose it.
    /// </summary>
    IForeignObject Options(DisplayOptions options)
    {
        var made = classes.Create(OptionsClass);
        made.Set(nameof(options.navigation_enabled), options.navigation_enabled);
        made.Set(nameof(options.input_html_tags_enabled), options.input_html_tags_enabled);
        return made;
    }

    void CallWith(DisplayOptions options, string method, params ReadOnlySpan<object?> arguments)
    {
        // Released only after the call has returned. The options go last: openURL receives the
        // address and then the options, while setDisplayOptions receives the options alone.
        using var made = Options(options);
        bridge_class.Call(method, [.. arguments, made]);
    }

    public void OpenURL(string _url, DisplayOptions _display_options) => CallWith(_display_options, "openURL", _url);
    /// <summary>
    /// The prefix already ends in a slash, so the path has to come without a leading one.
    /// </summary>
    public void OpenLocalFile(string _relative_file_path, DisplayOptions _display_options) => OpenURL(PackagedPages + _relative_file_path, _display_options);
    public void LoadHTML(string _html, DisplayOptions _display_options) => CallWith(_display_options, "loadHTML", _html);
    public void CloseBrowser() => bridge_class.Call("closeBrowser");
    public void ExecuteJS(string _js_command) => bridge_class.Call("executeJS", _js_command);
    public void ClearCache() => bridge_class.Call("clearCache");
    public void SetDisplayOptions(DisplayOptions _display_options) => CallWith(_display_options, "setDisplayOptions");
    public bool IsInAppBrowserOpened() => bridge_class.Call<bool>("isInAppBrowserOpened");
    /// <summary>
    /// Four numbers of one type are passed by position, so a swapped pair would compile without
    /// complaint. The order is top, bottom, left, right, as in ResizeSubview.
    /// </summary>
    public void ShowSubview(int _top, int _bottom, int _left, int _right) => bridge_class.Call("showSubview", _top, _bottom, _left, _right);
    public void OpenSubviewUrl(string _url) => bridge_class.Call("loadSubviewUrl", _url);
    public void OpenSubviewHtml(string _html) => bridge_class.Call("loadSubviewHtml", _html);
    public void ResizeSubview(int _top, int _bottom, int _left, int _right) => bridge_class.Call("resizeSubview", _top, _bottom, _left, _right);
    public void HideSubView(bool _clearCache) => bridge_class.Call("hideSubview", _clearCache);
}

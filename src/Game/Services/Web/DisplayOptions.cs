namespace Lumoria.IABrowser;

/// <param name="navigation_enabled">Whether links may be followed.</param>
/// <param name="input_html_tags_enabled">Whether something can be typed into the page.</param>
public readonly record struct DisplayOptions(bool navigation_enabled, bool input_html_tags_enabled)
{
    /// <summary>What the configuration allows now.</summary>
    public static DisplayOptions GetDefaultOptions() => new(AppConfig.settings?.allow_webview_navigation ?? false, false);
}

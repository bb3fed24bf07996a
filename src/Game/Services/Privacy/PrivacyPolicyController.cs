using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Shows the privacy policy in a way of its own.</summary>
public interface ICustomPrivacyHandler
{
    void Show();
}

/// <summary>Opens the page that tells parents what the game does with data.</summary>
public static class PrivacyPolicyController
{
    static readonly PerGame<ICustomPrivacyHandler?> Current = new(() => null);

    public static ICustomPrivacyHandler? CustomPrivacyPolicyHandler { get => Current.Value; set => Current.Value = value; }

    public static void Show()
    {
        if (CustomPrivacyPolicyHandler is { } handler)
            handler.Show();
        else
            UrlOpener.Show(GetPrivacyPolicyURL());
    }

    /// <summary>Empty when no page is set anywhere.</summary>
    public static string GetPrivacyPolicyURL() =>
        AppConfig.settings?.privacy_policy_link is { Length: > 0 } link ? link : BaseSettings.PrivacyPage;
}

using Zindlewood.Engine;

namespace Lumoria;

/// <summary>A dialogue that asks the player's parents for their consent.</summary>
[Asleep]
public interface IConsentPackageImplementation
{
    bool CanShowSettingsPopup { get; }
    Signal<bool> OnCanShowSettingsValueChanged { get; }
    void ShowConsentPopup();
    void ShowSettingsPopup();
}

/// <summary>Leads to the consent dialogue, if the game has one.</summary>
[Asleep]
public static class ConsentPackage
{
    static readonly PerGame<IConsentPackageImplementation?> Current = new(() => null);

    static IConsentPackageImplementation? impl => Current.Value;

    public static bool CanShowSettingsPopup => impl?.CanShowSettingsPopup ?? false;

    public static Signal<bool>? OnCanShowSettingsValueChanged => impl?.OnCanShowSettingsValueChanged;

    public static void SetConsentPackageImplementation(IConsentPackageImplementation implementation) => Current.Value = implementation;

    public static void ShowConsentPopup() => impl?.ShowConsentPopup();

    public static void ShowSettingsPopup() => impl?.ShowSettingsPopup();
}

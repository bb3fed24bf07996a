/*
 * Holds the answers about the player's age and consent, which the ad code reads to choose its keys
 * and privacy flags. The working values live in a State for each game, and SavedData keeps the
 * answers between runs. Init applies the configuration's overrides, reads the stored answers and
 * then withdraws consent from a player under the limit. The setters do nothing unless
 * WaitForPrivacySettings has run before the first Init, since only that turns on CanChange.
 */
using Lumoria.Logging;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>What ads and analytics may do with this player. Until the parents have been asked, he counts as a small child.</summary>
public static class PrivacySettings
{
    const string AgeLimitKey = "age_over_kids_protection_limit";
    const string ConsentKey = "gave_consent_to_collect_data";
    const string AgeKey = "age_privacy";
    const string CollectedKey = "privacy_settings_collected";

    static readonly PerGame<State> Current = new(() => new());

    public static bool age_over_kids_protection_limit => Current.Value.IsOverLimit;
    public static bool consent_to_collect_data => Current.Value.HasConsent;
    public static int user_age => Current.Value.Age;
    public static bool is_privacy_settings_collected => Current.Value.IsCollected;
    public static bool is_privacy_init_locked => Current.Value.IsInitLocked;
    public static bool ShowNativePrivacyPopup => Current.Value.ShowsPopup;

    /// <summary>
    /// Both switches must be on. While no configuration is loaded the pattern doesn't match, so
    /// nothing is overridden.
    /// </summary>
    static bool OverridesAge => AppConfig.settings is { override_privacy_comp: true, override_age_settings: true };
    static bool OverridesData => AppConfig.settings is { override_privacy_comp: true, override_data_settings: true };

    /// <summary>Runs each time a configuration is applied.</summary>
    public static void Init()
    {
        var state = Current.Value;
        if (OverridesAge)
            (state.IsOverLimit, state.Age) = (false, 1);
        if (OverridesData)
            state.HasConsent = false;
        ReadPrivacySettings();
        // A child can't consent, whatever was stored.
        if (!state.IsOverLimit && state.HasConsent)
        {
            // Cleared here as well, because the call below returns early when CanChange is off and
            // leaves the value in memory alone when data settings are overridden.
            state.HasConsent = false;
            SetDataCollectionConsent(false);
        }
        // From here on WaitForPrivacySettings refuses to work; nothing sets this back.
        state.IsInitialized = true;
    }

    /// <summary>
    /// The current value is the fallback for each key, so an answer that was never stored leaves
    /// the state as it was. Flags are stored as numbers: 1 reads as true, 0 as false.
    /// </summary>
    public static void ReadPrivacySettings()
    {
        var state = Current.Value;
        state.IsOverLimit = Read(AgeLimitKey, state.IsOverLimit ? 1 : 0) > 0;
        state.HasConsent = Read(ConsentKey, state.HasConsent ? 1 : 0) > 0;
        state.Age = Read(AgeKey, state.Age);
        state.IsCollected = Read(CollectedKey, state.IsCollected ? 1 : 0) > 0;

        static int Read(string key, int otherwise) => SavedData.GetInt(key, otherwise);
    }

    /// <summary>Makes the ads wait for a dialogue that asks the player's parents. Works only before the first configuration is applied.</summary>
    public static void WaitForPrivacySettings(bool lockPrivacyInit, bool autoShowConsentPopup)
    {
        var state = Current.Value;
        if (state.IsInitialized)
        {
            LumoLogger.Log("PrivacySettings.WaitForPrivacySettings: Failed to initialize.");
            return;
        }
        (state.IsInitLocked, state.CanChange, state.ShowsPopup) = (lockPrivacyInit, true, autoShowConsentPopup);
        AdServices.state = AdServices.STATE_WAITING_FOR_PRIVACY_SETTINGS;
        LumoLogger.Log("PrivacySettings.WaitForPrivacySettings: Initialized successfully!");
    }

    /// <summary>
    /// Lifts only the lock. CanChange stays on, so answers can still be given afterwards.
    /// </summary>
    public static void UnlockPrivacyInit() => Current.Value.IsInitLocked = false;

    public static void SetAgeOverKidsProtectionLimit(bool value)
    {
        var state = Current.Value;
        if (!state.CanChange)
            return;
        // Under an override the value in memory stays as it is, but the answer is still stored
        // below.
        if (!OverridesAge)
            state.IsOverLimit = value;
        // Before any configuration exists, an answer under the limit ends the popup and counts as
        // collected. This is in memory only; PrivacySettingsCollected is what stores the flag.
        if (AppConfig.settings is null && !value)
            (state.ShowsPopup, state.IsCollected) = (false, true);
        SavedData.SetInt(AgeLimitKey, value ? 1 : 0);
    }

    public static void SetDataCollectionConsent(bool value)
    {
        var state = Current.Value;
        if (!state.CanChange)
            return;
        if (!OverridesData)
            state.HasConsent = value;
        SavedData.SetInt(ConsentKey, value ? 1 : 0);
        DebugConsole.instance?.console.content_ads.UpdateInfo();
    }

    /// <summary>
    /// Doesn't work out the age limit from the age; SetAgeOverKidsProtectionLimit must be called
    /// for that.
    /// </summary>
    public static void SetUserAge(int age)
    {
        var state = Current.Value;
        if (!state.CanChange)
            return;
        if (!OverridesAge)
            state.Age = age;
        SavedData.SetInt(AgeKey, age);
        DebugConsole.instance?.console.content_ads.UpdateInfo();
    }

    /// <summary>
    /// Stores the mark so that ReadPrivacySettings finds it in the next run. It doesn't check which
    /// answers were given.
    /// </summary>
    public static void PrivacySettingsCollected()
    {
        if (!Current.Value.CanChange)
            return;
        Current.Value.IsCollected = true;
        SavedData.SetInt(CollectedKey, 1);
    }

    /// <summary>
    /// The flags start as false, which means under the limit, without consent and closed to
    /// changes.
    /// </summary>
    sealed class State
    {
        public bool IsOverLimit, HasConsent, IsCollected, IsInitLocked, ShowsPopup, CanChange, IsInitialized;
        public int Age = 1;
    }
}

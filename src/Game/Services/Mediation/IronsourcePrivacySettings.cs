namespace Lumoria.IronSourceMediation;

/// <summary>Tells a mediation, and the networks behind it, how to treat the player.</summary>
static class IronsourcePrivacySettings
{
    /// <summary>A player who isn't known to be older counts as a child.</summary>
    public static void SetPrivacyMetaData(IMediationSdk sdk)
    {
        var isChild = !PrivacySettings.age_over_kids_protection_limit;
        var hasConsent = !isChild && PrivacySettings.consent_to_collect_data;
        sdk.SetConsent(hasConsent);
        Set("do_not_sell", true);
        Set("is_child_directed", isChild);
        Set("is_deviceid_optout", !hasConsent);
        Set("Google_Family_Self_Certified_SDKS", isChild);
        Set("AdMob_TFCD", isChild);
        Set("AdMob_TFUA", isChild);
        Set("Chartboost_Coppa", isChild);
        Set("AppLovin_AgeRestrictedUser", isChild);
        if (isChild)
            sdk.SetMetaData("AdMob_MaxContentRating", "MAX_AD_CONTENT_RATING_G");
        Set("OrvaneAds_coppa", isChild);
        Set("Vungle_coppa", isChild);
        sdk.SetMetaData("Pangle_COPPA", isChild ? "1" : "0");
        Set("InMobi_AgeRestricted", isChild);
        Set("META_Mixed_Audience", isChild);

        void Set(string key, bool value) => sdk.SetMetaData(key, value ? "true" : "false");
    }
}

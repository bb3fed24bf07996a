/*
 * Gives names to the numbers that link a network's code to its configuration. AdPlacements starts
 * a registered service when its service_id equals a record's ad_network_id, and finds ads, earning
 * rates and preferred networks by the same number. A number changed only here would no longer
 * match its records, so that network would not start and its entries would be left out.
 */
namespace Lumoria;

// The numbers by which the configuration and the studio's services name networks; few of them are in this game.
public abstract partial class AdService
{
    /// <summary>
    /// Each number must be unique, because the lookups take the first service that matches.
    /// </summary>
    public const int SERVICE_CHARTBOOST = 1;
    public const int SERVICE_INMOBI = 2;
    public const int SERVICE_SUPER_AWESOME = 3;
    public const int SERVICE_KIDOZ = 4;
    public const int SERVICE_AD_MOB = 5;
    public const int SERVICE_APP_LOVIN = 6;
    public const int SERVICE_IRONSOURCE = 7;
    public const int SERVICE_FYBER = 8;
    public const int SERVICE_AERSERV = 9;
    public const int SERVICE_AD_COLONY = 10;
    public const int SERVICE_HEYZAP = 11;
    public const int SERVICE_OGURY = 12;
    public const int SERVICE_FLYMOB = 13;
    public const int SERVICE_REVMOB = 14;
    public const int SERVICE_VUNGLE = 15;
    /// <summary>
    /// The numbers needn't be consecutive: 16 has no name here, nor have 43 to 51.
    /// </summary>
    public const int SERVICE_LUMOADS = 17;
    public const int SERVICE_POPJAM = 18;
    public const int SERVICE_PLAYABLE = 19;
    public const int SERVICE_STARTAPP = 20;
    public const int SERVICE_HUAWEI = 21;
    public const int SERVICE_GRAVITE = 22;
    public const int SERVICE_MINTEGRAL = 23;
    public const int SERVICE_ODEEO_PLAYON = 24;
    public const int SERVICE_PLAYWIRE = 25;
    public const int SERVICE_FACEBOOK = 26;
    public const int SERVICE_PANGLE = 27;
    public const int SERVICE_NO_FILL = 28;
    public const int SERVICE_ORGANIC = 29;
    public const int SERVICE_AD_WORDS = 30;
    public const int SERVICE_SANPCHAT = 31;
    public const int SERVICE_LIFTOFF = 32;
    public const int SERVICE_LUMOADS_CUSTOM = 33;
    public const int SERVICE_APPLE_SEARCH_ADS = 34;
    public const int SERVICE_GOOGLE_ADS = 35;
    public const int SERVICE_APP_BRODA = 36;
    public const int SERVICE_IRONSOURCE_CROSS_PROMO = 37;
    public const int SERVICE_IRONSOURCE_DIRECT_DEALS = 38;
    public const int SERVICE_REKLAMUP = 39;
    public const int SERVICE_A4G = 40;
    public const int SERVICE_AD_ACTION = 41;
    public const int SERVICE_ADVERTY = 42;
    public const int SERVICE_GADSME = 52;
    public const int SERVICE_META_MEDIATION = 53;
    /// <summary>
    /// UsePracticeAds doesn't look at this number: it finds its network by class and gives it the
    /// enabled entries whatever their ad_network_id.
    /// </summary>
    public const int SERVICE_TEST_ADS = 100;
}

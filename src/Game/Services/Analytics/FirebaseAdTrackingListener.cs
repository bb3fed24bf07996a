/*
 * Turns the impression and day calls of AnalyticsHelper into events on the FirebaseWrapper, which
 * holds them back until the analytics have started. It has to be in both of the helper's lists to
 * get both kinds of call. It takes no revenue calls: the worth of an ad travels with the
 * impression, when the network supplied data.
 */
namespace Lumoria;

/// <summary>Tells the mobile analytics about shown ads and what they were worth.</summary>
sealed class FirebaseAdTrackingListener(FirebaseWrapper firebase) : IOnTrackAdImpressionEvent, IOnTrackAdDayImpressionEvents
{
    const string DefaultCurrency = "USD";

    /// <summary>
    /// GetFirebaseCurrency compares upper-cased input with these, so entries must be upper case
    /// with one space between them, also where two parts join. "eur" is found as EUR; an empty or
    /// unlisted code gives USD.
    /// </summary>
    static readonly string[] Currencies = (
        "AED ANG ARS AUD AZN BAM BBD BDT BGN BHD BND BOB BRL BWP CAD CHF CLP CNY COP CZK DKK DOP DZD EGP EUR FJD GBP GHS GTQ HKD HNL HRK HUF IDR ILS "
        + "INR ISK JMD JOD JPY KES KRW KWD KYD KZT LBP LKR LTL MAD MDL MKD MMK MRO MUR MVR MXN MYR NAD NGN NIO NOK NPR NZD OMR PEN PGK PHP PKR PLN PYG "
        + "QAR RON RSD RUB SAR SCR SEK SGD SLL SRD THB TND TRY TTD TWD TZS UAH UGX USD UYU UZS VEF VND XAF XOF YER ZAR ZMW").Split(' ');

    public AnalyticsHelper.Trackers GetTracker() => AnalyticsHelper.Trackers.firebase;

    public void TrackAdImpressionEvent(string ad_network_title, string ad_type, string ad_impression_count, string keyword, ImpressionData? impression_data)
    {
        firebase.TrackAdImpressionEvent(ad_network_title, ad_type, ad_impression_count, impression_data);
        // Without impression data only the wrapper's own events are logged.
        if (impression_data is { } data)
            firebase.LogEvent("ad_impression", ("ad_platform", data.ad_platform), ("ad_source", data.ad_source), ("ad_unit_name", data.ad_unit_name),
                ("ad_format", data.ad_format), ("currency", GetFirebaseCurrency(data.currency)), ("value", data.value));
    }

    public void TrackAdDayImpressionEvents(int days_since_install, string ad_network_title, string ad_type, string ad_impression_count)
    {
        firebase.TrackAdImpressionDay($"{days_since_install}");
        firebase.TrackAdFirst24hImpressions(days_since_install, ad_impression_count);
    }

    /// <summary>The analytics refuse currencies that they don't know, so these count as dollars.</summary>
    static string GetFirebaseCurrency(string currency) =>
        currency.ToUpperInvariant() is var code && Currencies.Contains(code) ? code : DefaultCurrency;
}

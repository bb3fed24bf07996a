using System.Globalization;
using Lumoria.Logging;
using Zindlewood.Engine;

namespace Lumoria;

public static class SystemUtils
{
    /// <summary>Seconds by which a stored date may lie ahead; clocks are set wrong now and then.</summary>
    public const double MAX_DATE_DIFF_SECONDS = 604800;

    // Stored texts may have been written under any culture. These begin with the day; a single letter takes two digits, too.
    static readonly string[] DateForms =
        ["d/M/yyyy H:mm:ss", "d/M/yyyy h:mm:ss tt", "d-M-yyyy H:mm:ss", "d.M.yyyy H:mm:ss", "d.M.yyyy. H:mm:ss", "d.M.yyyy H.mm.ss"];

    static readonly string[] Languages =
    [
        "af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl", "en", "et", "fo", "fi", "fr", "de", "el", "he", "hu", "is",
        "id", "it", "ja", "ko", "lv", "lt", "no", "pl", "pt", "ro", "ru", "sr", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi",
    ];

    static DateTime Now => App.Current.Time.LocalNow;

    /// <summary>Windows knows no such ids. There, all games share one that the studio's services can tell from real ones.</summary>
    public static string GetBundleID(string? bundle_id = null)
    {
        if (OperatingSystem.IsWindows())
            return "fake.windows.bundleid";
        var id = bundle_id ?? GeneratorConstants.BUNDLE_ID;
        return id.StartsWith("air.") ? id[4..] : id;
    }

    /// <summary>Whether the running game still has the id of its build. Here both come from the same constant, so it always has.</summary>
    public static bool IsBundleIdValid() => GetBundleID() == GetBundleID(GeneratorConstants.BUNDLE_ID);

    /// <summary>1.2.3 gives 1002003; a first part above a million is the code itself; anything else gives 0.</summary>
    public static int ConvertVersionStringToCode(string version)
    {
        var parts = version.Split('.');
        if (int.TryParse(parts[0], NumberStyles.None, CultureInfo.InvariantCulture, out var code) && code > 1000000)
            return code;
        if (parts.Length != 3)
            return 0;
        if (int.TryParse(parts[0] + parts[1].PadLeft(3, '0') + parts[2].PadLeft(3, '0'), NumberStyles.None, CultureInfo.InvariantCulture, out code))
            return code;
        LumoLogger.LogWarning($"SystemUtils::ConvertVersionStringToCode: \"{version}\" is no version");
        return 0;
    }

    /// <summary>1002003 gives 1_2_3.</summary>
    public static string ConvertVersionCodeToString(int code) => $"{code / 1000000}_{code / 1000 % 1000}_{code % 1000}";

    // Numbers that may be missing, as reports write them.
    public static string ConvertDoubleNullableToString(double? value) => value?.ToString("R", CultureInfo.InvariantCulture) ?? "";
    public static double ConvertDoubleNullableToDouble(double? value) => value ?? 0;
    public static string ConvertIntegerNullableToString(int? value) => value?.ToString(CultureInfo.InvariantCulture) ?? "";
    public static int ConvertIntegerNullableToInteger(int? value) => value ?? 0;

    public static DateTime DateTimeParse(string date_string) => DateTimeParse(date_string, Now);

    public static DateTime DateTimeParse(string date_string, DateTime default_date)
    {
        if (DateTime.TryParse(date_string, CultureInfo.InvariantCulture, out var date)
            || DateTime.TryParseExact(date_string, DateForms, CultureInfo.InvariantCulture, DateTimeStyles.AllowWhiteSpaces, out date))
            return GetValidatedDate(date, default_date);
        LumoLogger.Log($"DateTime parse failed with error: \"{date_string}\" is no date");
        return default_date;
    }

    /// <summary>A date far ahead was probably read with day and month exchanged.</summary>
    public static DateTime GetValidatedDate(DateTime date, DateTime default_date)
    {
        if (IsPlausible(date))
            return date;
        if (date.Day > 12)
        {
            LumoLogger.Log($"GetValidatedDate failed to retrieve alternative date with error: there is no month {date.Day}");
            return default_date;
        }
        var exchanged = new DateTime(date.Year, date.Day, date.Month).Add(date.TimeOfDay);
        var earlier = exchanged < date ? exchanged : date;
        return IsPlausible(earlier) ? earlier : default_date;
    }

    static bool IsPlausible(DateTime date) => (date - Now).TotalSeconds < MAX_DATE_DIFF_SECONDS;

    /// <summary>The two letters of the system's language, "en" when it is none that the configuration knows.</summary>
    public static string GetSystemLanguageISOCode()
    {
        var language = GetSystemLanguageBCPCode().Split('-')[0];
        return language switch
        {
            "nb" or "nn" => "no",
            "bs" or "hr" or "sh" => "sr",
            _ => Languages.Contains(language) ? language : "en",
        };
    }

    /// <summary>The system's language with its country, such as "en-US".</summary>
    public static string GetSystemLanguageBCPCode() => LumoTools.GetDeviceLanguage();
}

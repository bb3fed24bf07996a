using System.Globalization;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Dates as the records hold them: local time, "MM/dd/yyyy HH:mm:ss".</summary>
public static class RecordDate
{
    const string Format = "MM/dd/yyyy HH:mm:ss";

    public static DateTime Now => App.Current.Time.LocalNow;

    public static string NowAsText => ToText(Now);

    public static string ToText(DateTime date) => date.ToString(Format, CultureInfo.InvariantCulture);

    /// <summary>The date in the text, or <paramref name="whenEmpty"/> for an empty text. Text that is no date comes from a damaged file and counts as now.</summary>
    public static DateTime Parse(string text, DateTime whenEmpty = default)
    {
        if (string.IsNullOrEmpty(text))
            return whenEmpty;
        if (DateTime.TryParse(text, CultureInfo.InvariantCulture, out var date))
            return date;
        Log.Warning($"\"{text}\" is no date");
        return Now;
    }

    /// <summary>Lets a wait begin now when its date is damaged, or lies ahead because the clock was wrong. Otherwise it might never end.</summary>
    public static void KeepFromFuture(ref string text)
    {
        if (text != "" && !(DateTime.TryParse(text, CultureInfo.InvariantCulture, out var date) && date <= Now))
            text = NowAsText;
    }

    /// <summary>
    /// When a wait began. The clock may be set back in the middle of the game, so a wait from the future begins at the first
    /// question about it, and goes on from there.
    /// </summary>
    public static DateTime Begun(ref string text, DateTime whenEmpty = default)
    {
        KeepFromFuture(ref text);
        return Parse(text, whenEmpty);
    }

    /// <summary>Moves a stored date into the past, so that the wait that began then ends earlier.</summary>
    public static void MoveBack(ref string text, float seconds)
    {
        if (string.IsNullOrEmpty(text))
        {
            Log.Warning("A wait that has not begun can't be shortened");
            return;
        }
        text = ToText(new(Math.Max(0, Begun(ref text).Ticks - (long)(seconds * TimeSpan.TicksPerSecond))));
    }
}

using System.Globalization;
using Lumoria.Logging;

namespace Lumoria;

/// <summary>Reads numbers that may have been written with a point or with a comma.</summary>
public static class MathUtils
{
    public static double ParseDouble(string? text, double default_value)
    {
        if (double.TryParse(WithDecimalPoint(text), NumberStyles.Any, CultureInfo.InvariantCulture, out var value))
            return value;
        LumoLogger.Log($"ParseDouble parse failed with error: \"{text}\" is no number");
        return default_value;
    }

    public static float ParseFloat(string? text, float default_value)
    {
        if (float.TryParse(WithDecimalPoint(text), NumberStyles.Any, CultureInfo.InvariantCulture, out var value))
            return float.IsNaN(value) ? default_value : value;
        LumoLogger.Log($"ParseFloat parse failed with error: \"{text}\" is no number");
        return default_value;
    }

    // If a text has both points and commas, the last one is the decimal separator.
    static string WithDecimalPoint(string? text)
    {
        text ??= "";
        var (point, comma) = (text.LastIndexOf('.'), text.LastIndexOf(','));
        return point < 0 ? text.Replace(',', '.')
            : comma > point ? text.Replace(".", "").Replace(',', '.')
            : text.Replace(",", "");
    }
}

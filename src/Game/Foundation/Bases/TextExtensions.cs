using Zindlewood.Engine;

public static class EnumExtensions
{
    /// <summary>Compares by member name, across enum types.</summary>
    public static bool EqualsName(this Enum e, Enum other) => e.ToString() == other.ToString();

    /// <summary>Reads a member by its exact name; numbers and lists of names are refused.</summary>
    public static bool TryParseName<T>(string? text, out T value) where T : struct, Enum
    {
        value = default;
        return text is not null && Enum.GetNames<T>().Contains(text) && Enum.TryParse(text, out value);
    }
}

public static class StringExtensions
{
    public static string ColorHexFromColor(Tint color)
    {
        return $"#{Channel(color.R):X2}{Channel(color.G):X2}{Channel(color.B):X2}{Channel(color.A):X2}";

        static int Channel(float value) => (int)MathF.Round(Math.Clamp(value, 0, 1) * 255);
    }

    public static string AddColor(this string text, Tint color) => $"<color={ColorHexFromColor(color)}>{text}</color>";
}

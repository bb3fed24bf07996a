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

/*
 * Writes a tint as # and eight hex digits, alpha last, and wraps text in a color tag with it.
 */
using Zindlewood.Engine;

public static class StringExtensions
{
    public static string ColorHexFromColor(Tint color)
    {
        return $"#{Channel(color.R):X2}{Channel(color.G):X2}{Channel(color.B):X2}{Channel(color.A):X2}";

        // Clamping keeps each channel at two digits.
        static int Channel(float value) => (int)MathF.Round(Math.Clamp(value, 0, 1) * 255);
    }

    public static string AddColor(this string text, Tint color) => $"<color={ColorHexFromColor(color)}>{text}</color>";
}

namespace Zindlewood.Engine;

/// <summary>A colour with alpha, each part 0 to 1, not premultiplied.</summary>
public readonly record struct Tint(float R, float G, float B, float A = 1)
{
    public static readonly Tint White = new(1, 1, 1);
    public static readonly Tint Black = new(0, 0, 0);
    public static readonly Tint Clear = new(1, 1, 1, 0);

    /// <summary>Reads 6 or 8 hex digits, with or without "#".</summary>
    public static Tint Hex(string text)
    {
        text = text.TrimStart('#');
        var value = Convert.ToUInt32(text.Length == 6 ? text + "ff" : text, 16);
        return new((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
    }

    /// <summary>Eight hex digits, as the tags in texts have them.</summary>
    public string ToHex() => $"{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}";

    public Tint WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Four bytes as a vertex carries them: red lowest.</summary>
    public uint Packed => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    public static Tint Unpack(uint packed) => new((packed & 255) / 255f, (packed >> 8 & 255) / 255f, (packed >> 16 & 255) / 255f, (packed >> 24) / 255f);

    static uint Byte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + .5f);

    public static Tint Lerp(Tint a, Tint b, float t) => new(float.Lerp(a.R, b.R, t), float.Lerp(a.G, b.G, t), float.Lerp(a.B, b.B, t), float.Lerp(a.A, b.A, t));

    public static Tint operator *(Tint a, Tint b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
}

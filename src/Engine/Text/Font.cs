using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A letter's picture and its room in the line, in letter units (an em has 1000); y up from the baseline.</summary>
public readonly record struct Glyph(Sprite? Sprite, float Advance, Vector2 Corner);

/// <summary>Letters whose pictures hold the distance of each point from the pen's way, so that one picture serves every weight and outline.</summary>
public sealed class Font
{
    /// <summary>The weight that the room between the letters was made for.</summary>
    const float UsualWeight = 110;

    readonly Dictionary<int, Glyph> glyphs = [];
    readonly Dictionary<(int, int), float> kerns = [];
    readonly Glyph missing;

    Font(Resources resources, string name)
    {
        using var reader = resources.Open("letters/" + name);
        if (reader is null)
        {
            resources.ReportMissing("font", name);
            return;
        }
        LineHeight = reader.ReadSingle();
        CapHeight = reader.ReadSingle();
        Reach = reader.ReadSingle();
        var missingSign = Sign(reader.ReadString());
        for (var count = reader.ReadInt32(); count > 0; count--)
        {
            var sign = reader.ReadString();
            glyphs[Sign(sign)] = new(resources.FindSprite($"{name}/{sign}"), reader.ReadSingle(), new(reader.ReadSingle(), -reader.ReadSingle()));
        }
        for (var count = reader.ReadInt32(); count > 0; count--)
        {
            var pair = reader.ReadString();
            kerns[(pair[0], pair[1])] = reader.ReadSingle();
        }
        missing = glyphs.GetValueOrDefault(missingSign);
    }

    public float LineHeight { get; } = 1250;
    public float CapHeight { get; } = 700;

    /// <summary>The distance from the pen's way that the pictures show as white.</summary>
    public float Reach { get; } = 200;

    /// <summary>The game's letters.</summary>
    public static Font Default => Loaded.Value.Font;

    static readonly PerGame<Holder> Loaded = new(() => new(new(App.Current.Resources, "letters")));

    static int Sign(string text) => char.ConvertToUtf32(text, 0);

    public Glyph this[int sign] => glyphs.TryGetValue(sign, out var glyph) ? glyph : missing;

    /// <summary>From the start of one letter to the start of the next.</summary>
    public float Advance(int sign, int before, float weight) =>
        this[sign].Advance + (weight - UsualWeight) * .4f + (before != 0 && kerns.TryGetValue((before, sign), out var kern) ? kern : 0);

    sealed record Holder(Font Font);
}

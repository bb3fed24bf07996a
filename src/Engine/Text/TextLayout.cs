using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Zindlewood.Engine;

public enum TextAlign { Left, Centre, Right }

/// <summary>One letter of a text: its place, and what an effect adds to it.</summary>
public struct Letter
{
    public Glyph Glyph;

    /// <summary>The start of its baseline, from the text's upper left corner; y up.</summary>
    public Vector2 Place;
    public Tint? Tint;

    /// <summary>Added by effects; kept until the text changes.</summary>
    public Vector2 Offset;
    public Tint? EffectTint;
}

/// <summary>Breaks a text into lines and gives each letter its place. Works again only when something changed.</summary>
public sealed class TextLayout
{
    readonly List<Letter> letters = [];
    readonly List<(int First, float Width)> lines = [];
    (float Size, float Weight, float Width, TextAlign Align) done;

    // A copy, since a caller's buffer may hold another text by the next time.
    char[] doneText = [];
    int doneLength;
    float widest;

    public Vector2 Size { get; private set; }
    public Span<Letter> Letters => CollectionsMarshal.AsSpan(letters);

    /// <summary>Counts up with every new layout.</summary>
    public int Version { get; private set; }

    /// <param name="width">Where lines are broken; 0 breaks only at line ends.</param>
    public void Update(ReadOnlySpan<char> text, float size, float weight, float width, TextAlign align)
    {
        var wanted = (size, weight, width, align);
        if (wanted == done && text.SequenceEqual(doneText.AsSpan(0, doneLength)))
            return;
        done = wanted;
        Remember(text);
        Version++;
        letters.Clear();
        lines.Clear();
        widest = 0;
        Break(text, size / 1000, weight, width);
        Place(size / 1000 * Font.Default.LineHeight, align, width);
    }

    void Remember(ReadOnlySpan<char> text)
    {
        if (doneText.Length < text.Length)
            doneText = new char[text.Length];
        text.CopyTo(doneText);
        doneLength = text.Length;
    }

    void Break(ReadOnlySpan<char> text, float scale, float weight, float width)
    {
        var font = Font.Default;
        Tint? tint = null;
        var (x, lineStart, wordStart, wordX, before) = (0f, 0, 0, 0f, 0);
        var lineEnd = 0f;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '<' && TryReadTag(text, ref i, ref tint))
                continue;
            if (text[i] == '\n')
            {
                EndLine(ref lineStart, letters.Count, x);
                (x, wordStart, wordX, before) = (0, letters.Count, 0, 0);
                continue;
            }
            var sign = i + 1 < text.Length && char.IsSurrogatePair(text[i], text[i + 1]) ? char.ConvertToUtf32(text[i], text[++i]) : text[i];
            var advance = font.Advance(sign, before, weight) * scale;
            letters.Add(new() { Glyph = font[sign], Place = new(x, 0), Tint = tint });
            if (sign == ' ')
            {
                // Of several spaces at a line's end, none takes room.
                lineEnd = before == ' ' ? lineEnd : x;
                (wordStart, wordX) = (letters.Count, x + advance);
            }
            x += advance;
            before = sign;
            if (sign != ' ' && width > 0 && x > width && wordStart > lineStart)
            {
                EndLine(ref lineStart, wordStart, lineEnd);
                for (var k = wordStart; k < letters.Count; k++)
                    Letters[k].Place.X -= wordX;
                x -= wordX;
                wordX = 0;
            }
        }
        EndLine(ref lineStart, letters.Count, x);
    }

    void EndLine(ref int start, int end, float width)
    {
        lines.Add((start, width));
        widest = Math.Max(widest, width);
        start = end;
    }

    void Place(float lineHeight, TextAlign align, float width)
    {
        var room = width > 0 ? width : widest;
        for (var line = 0; line < lines.Count; line++)
        {
            var (first, length) = lines[line];
            var end = line + 1 < lines.Count ? lines[line + 1].First : letters.Count;
            var left = align switch { TextAlign.Left => 0, TextAlign.Right => room - length, _ => (room - length) / 2 };
            for (var i = first; i < end; i++)
                // The baseline lies so that capitals stand in the middle of their line.
                Letters[i].Place = new(Letters[i].Place.X + left, -lineHeight * (line + .5f) - Font.Default.CapHeight / Font.Default.LineHeight * lineHeight / 2);
        }
        Size = new(widest, lines.Count * lineHeight);
    }

    /// <summary>Reads "&lt;color=#…&gt;" and its end. Anything else in pointed brackets is text.</summary>
    static bool TryReadTag(ReadOnlySpan<char> text, ref int at, ref Tint? tint)
    {
        var length = text[at..].IndexOf('>');
        if (length < 0)
            return false;
        var tag = text.Slice(at + 1, length - 1);
        if (tag.Equals("/color", StringComparison.OrdinalIgnoreCase))
            tint = null;
        else if (tag.StartsWith("color=#", StringComparison.OrdinalIgnoreCase) && tag.Length is 13 or 15
            && uint.TryParse(tag[7..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out _))
            tint = Engine.Tint.Hex(tag[7..].ToString());
        else
            return false;
        at += length;
        return true;
    }
}

/*
 * Writes offsets and tints into the letters that the label has laid out, anew in each LateUpdate.
 * CanUpdate turns on the sway and the running colours, while AnimateAppearing starts a fade that
 * works without it. When neither is under way, LateUpdate does nothing.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets the words of a label sway and their colours run.</summary>
public sealed class TextEffect : Component, ILateUpdate
{
    const float AppearAnimationDuration = 1;

    float appearing = AppearAnimationDuration;

    public bool AnimateMoving { get; init; } = true;
    public bool AnimateColor { get; init; } = true;
    public float MoveSpeed { get; init; } = 2;
    /// <summary>
    /// Stretches the colours along the text: at 1, 1000 units of x span one cycle. The cycle itself
    /// takes a second.
    /// </summary>
    public float ColorSpeed { get; init; } = 1;

    /// <summary>In design pixels.</summary>
    public float Amplitude { get; init; } = 8;
    public required Tint[] ColorCycle { get; init; }

    /// <summary>While false, the words stand still and keep their colour.</summary>
    public bool CanUpdate { get; set; }

    /// <summary>Shows the letters one after the other, the last one first.</summary>
    public void AnimateAppearing() => appearing = 0;

    public void LateUpdate()
    {
        if (!CanUpdate && appearing >= AppearAnimationDuration || Get<Label>() is not { } label)
            return;
        appearing += Time.Delta;
        var time = (float)Time.Now;
        var (word, space) = (0, Font.Default[' ']);
        var letters = label.Layout.Letters;
        for (var i = 0; i < letters.Length; i++)
        {
            ref var letter = ref letters[i];
            if (letter.Glyph == space)
                word++;
            if (CanUpdate && AnimateMoving)
                letter.Offset = GetVertexPos(time + word);
            // Letters further right are ahead: at x = 300, alpha starts at .3 and is full after .7
            // seconds.
            var alpha = Math.Clamp(appearing + letter.Place.X * .001f, 0, 1);
            if (CanUpdate && AnimateColor)
                letter.EffectTint = ColorAt(time + letter.Place.X * .001f * ColorSpeed).WithAlpha(alpha);
            else if (appearing < AppearAnimationDuration + Time.Delta)
                letter.EffectTint = Tint.White.WithAlpha(alpha);
        }
    }

    /// <summary>
    /// Sideways it swings twice as fast as up and down, which draws an upright eight.
    /// </summary>
    public Vector2 GetVertexPos(float time) => new(Amplitude * MathF.Sin(MoveSpeed * time * 2), Amplitude * MathF.Cos(MoveSpeed * time));

    Tint ColorAt(float time)
    {
        // With four colours, time 2.9 gives 3.6: colour 3, blended .6 of the way to colour 0. The
        // cycle needs at least one colour, as a remainder by 0 throws.
        var at = (time - MathF.Floor(time)) * ColorCycle.Length;
        var first = (int)at % ColorCycle.Length;
        return Tint.Lerp(ColorCycle[first], ColorCycle[(first + 1) % ColorCycle.Length], at - (int)at);
    }
}

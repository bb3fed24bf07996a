/*
 * Makes a caption of each letter, centres the row by the measured widths, and lets the letters
 * grow from nothing with delays that rise along the word.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

/// <summary>The studio's name, whose letters pop up one after the other.</summary>
public sealed class LogoWord : Component
{
    const string Word = "lumoria";
    const float Size = 130, FirstLetter = .36f, NextLetter = .08f, PopSeconds = .3f;

    /// <summary>
    /// Taken by the letter's index, so there must be at least as many tints as letters in Word.
    /// </summary>
    static readonly Tint[] Tints = [Tint.Hex("ff95b2"), Tint.Hex("ffb04d"), Tint.Hex("ffd84c"), Tint.Hex("93da4c"), Tint.Hex("6cc8f4"), Tint.Hex("bd92f2"), Tint.Hex("ff95b2")];

    protected override void OnCreated()
    {
        var letters = Word.Select(letter => Owner.AddCaption(letter.ToString(), Size, default, new(Size), Tint.Hex("5f3a9e"))).ToArray();
        var x = -letters.Sum(letter => letter.PreferredSize.X) / 2;
        for (var i = 0; i < letters.Length; i++)
        {
            var width = letters[i].PreferredSize.X;
            letters[i].Rect.AnchoredPosition = new(x + width / 2, 0);
            letters[i].Style = letters[i].Style with { Tint = Tints[i] };
            letters[i].Place.LocalScale = Vector3.Zero;
            // The seventh letter starts at .36 + 6 * .08 = .84 seconds and is done at 1.14.
            letters[i].Owner.TweenScale(1, PopSeconds).Delay(FirstLetter + i * NextLetter).Ease(Ease.OutBack);
            x += width;
        }
    }
}

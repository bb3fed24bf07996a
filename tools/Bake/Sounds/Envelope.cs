namespace Zindlewood.Bake.Sounds;

/// <summary>How a sound swells and dies away. Without a fade of its own, it begins to die away as soon as it has reached its full loudness.</summary>
sealed class Envelope(Words words, float usualAttack, float usualFade)
{
    readonly float attack = Math.Max(.003f, words.Number("attack", usualAttack));
    readonly float fade = words.Number("fade", usualFade);

    public void Apply(float[] samples, int rate)
    {
        var length = samples.Length / (float)rate;
        var rising = Math.Min(attack, length * .9f);
        var falling = fade > 0 ? Math.Min(fade, length - rising) : length - rising;
        for (var i = 0; i < samples.Length; i++)
        {
            var time = i / (float)rate;
            var gain = time < rising ? .5f - .5f * MathF.Cos(MathF.PI * time / rising) : 1;
            var left = (length - time) / falling;
            if (left < 1)
                gain *= fade > 0 ? .5f - .5f * MathF.Cos(MathF.PI * left) : left * left;
            samples[i] *= gain;
        }
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A friend's age on a cake, a candle over each digit, and how far it is to the next birthday.</summary>
public sealed class PombyAgeDisplay : HidableUIElement
{
    const float ProgressBarFillTime = 1;

    /// <summary>Where each digit reaches highest, to the right of its middle.</summary>
    static readonly float[] candleOffsetMap = [2.6f, 5.5f, 3.7f, 2.3f, 13.5f, 0, 7.8f, 3.4f, 5.7f, 4.6f];

    ResidentData data = new();
    int age;
    Routine? filling;

    public required Image Fill { get; init; }
    public required Label AgeText { get; init; }

    /// <summary>Sparkles at the end of the bar while it fills.</summary>
    public required ParticleGraphic FillParticles { get; init; }

    /// <summary>Candles over the first and the second digit.</summary>
    public required SceneObject Candle1 { get; init; }

    /// <inheritdoc cref="Candle1"/>
    public required SceneObject Candle2 { get; init; }

    /// <summary>Raised when the age on the cake has gone up by a year.</summary>
    public readonly Signal OnAgeIncreased = new();

    public void Init(ResidentData resident)
    {
        data = resident;
        Fill.FillAmount = (float)data.ProgressToNextAge;
        ShowAge(data.Age);
    }

    /// <summary>Lets the bar run to the friend's new progress. After a birthday it fills up first, and then begins again.</summary>
    public void UpdateDisplay(double newProgress)
    {
        StopRoutine(filling);
        filling = StartRoutine(RunBar((float)newProgress));
        SoundInterface.PlaySoundOneShot(ActionSounds.GiftItemClick);
    }

    IEnumerator<Wait?> RunBar(float newProgress)
    {
        var start = Fill.FillAmount;
        var isRound = newProgress <= start || data.Age > age;
        var distance = newProgress - start + (isRound ? 1 : 0);
        var last = start;
        FillParticles.Play();
        for (var timer = 0f; timer < ProgressBarFillTime; timer += Time.Delta)
        {
            var value = (start + distance * timer / ProgressBarFillTime) % 1;
            Fill.FillAmount = value;
            FillParticles.Rect.AnchoredPosition = new(value * Fill.Rect.Size.X, 0);
            if (value < last && age < data.Age)
                OnAgeIncrease();
            last = value;
            yield return null;
        }
        Fill.FillAmount = (float)data.ProgressToNextAge;
        FillParticles.Stop();
        if (age < data.Age)
            OnAgeIncrease();
    }

    void OnAgeIncrease()
    {
        ShowAge(age + 1);
        OnAgeIncreased.Raise();
    }

    void ShowAge(int years)
    {
        age = years;
        AgeText.Text = $"{age}";
        var hasTwoDigits = AgeText.Text.Length > 1;
        Candle2.SetActive(hasTwoDigits);
        PutCandle(Candle1, 0, hasTwoDigits ? age / 10 : age);
        if (hasTwoDigits)
            PutCandle(Candle2, 1, age % 10);
    }

    void PutCandle(SceneObject candle, int index, int digit)
    {
        ref readonly var letter = ref AgeText.Layout.Letters[index];
        var middle = letter.Place.X + letter.Glyph.Advance * AgeText.Style.Size / 2000 - AgeText.Layout.Size.X / 2;
        var at = candle.Parent!.Place.ToLocal(AgeText.Place.ToWorld(new(middle, 0, 0)));
        candle.Place.LocalPosition = candle.Place.LocalPosition with { X = at.X + candleOffsetMap[digit] };
    }
}

using System.Globalization;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>For testers: ends the first island behind a black screen, and lets time go faster or slower.</summary>
public sealed class TutorialSkip : Component
{
    const string TimeScaleTextBase = "Timescale: ";

    /// <summary>If null, the HUD's fader is used.</summary>
    public BlackFader? BlackFader { get => field.OrNull(); init; }
    public required TutorialCharacter Character { get; init; }
    public TutorialEggBailoutEgg? Egg { get => field.OrNull(); init; }
    public required Label TimeScaleText { get; init; }

    protected override void OnStarted()
    {
        if (Config.DEBUG)
            ShowTimeScale();
        else
            Owner.SetActive(false);
    }

    public void Skip()
    {
        if (!TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Intro))
            Character.KeepEgg(Egg);
        TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.Intro);
        FadeHome(BlackFader);
    }

    /// <summary>Goes home behind a black screen; at once where there is none.</summary>
    public static void FadeHome(BlackFader? fader)
    {
        if ((fader ?? UI.Instance?.Fader) is { } black)
        {
            black.FadeToBlack(fadeFromBlackOnFinish: true);
            black.OnFadeFinished.Add(Load);
        }
        else
            Load();

        static void Load() => SceneLoader.LoadSceneSimple(Scenes.Home);
    }

    // In tenths below the usual pace, and in whole steps above it.
    public void IncrementTimeScale() => SetTimeScale(Time.Scale + (Time.Scale >= 1 ? 1 : .1f));
    public void DecrementTimeScale() => SetTimeScale(Time.Scale - (Time.Scale <= 1 ? .1f : 1));

    void SetTimeScale(float scale)
    {
        Time.Scale = MathF.Round(Math.Max(0, scale), 1);
        ShowTimeScale();
    }

    void ShowTimeScale() => TimeScaleText.Text = TimeScaleTextBase + Time.Scale.ToString("0.0", CultureInfo.InvariantCulture);
}

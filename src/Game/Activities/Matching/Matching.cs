using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// A group of animals or flowers that the player is to make laugh. One shows the right face already; taps change the faces of
/// the others. Once all show the right one, they laugh together.
/// </summary>
public sealed class Matching : QuitableActivity
{
    public enum MatchingMode { EASY = 0, REGULAR = 1 }

    /// <summary>Seconds without a tap until a hand shows what to do.</summary>
    const float Patience = 5;

    readonly List<Matchable> matchables = [];

    /// <summary>In easy mode, taps don't change a right face any more.</summary>
    public MatchingMode CurrentMode { get; init; } = MatchingMode.REGULAR;
    public ParticleStyle? CorrectClickParticles { get; init; }
    public ParticleStyle? FailedClickParticles { get; init; }
    public required ActivitySounds WinSound { get; init; }

    public override void Initialize()
    {
        base.Initialize();
        Owner.GetAllInChildren(matchables);
        foreach (var matchable in matchables)
        {
            matchable.Initialize();
            if (CurrentMode == MatchingMode.EASY)
            {
                matchable.ShowsHearts = false;
                matchable.OnClicked.Add(Matchable_OnClickedEasy);
            }
            else
            {
                matchable.OnClicked.Add(Matchable_OnClicked);
                matchable.OnFail.Add(PlayFailParticles);
            }
        }
    }

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        if (matchables.GetRandomItemFromList() is not { } right)
            return;
        if (CurrentMode == MatchingMode.EASY)
            PrepareMatchablesForEasyDifficulty(right);
        else
            PrepareMatchablesForRegularDifficulty(right);
        foreach (var matchable in matchables)
            matchable.SetToWaiting();
    }

    /// <summary>Gives all but one a wrong face: a different one each if there are exactly as many as needed, else random ones.</summary>
    void PrepareMatchablesForEasyDifficulty(Matchable right)
    {
        var allDiffer = matchables.Count == right.WrongCount + 1;
        var face = 0;
        foreach (var matchable in matchables)
            if (matchable == right)
                matchable.SetCorrect();
            else
                matchable.SetWrong(allDiffer ? face++ : App.Random.Range(0, right.WrongCount));
    }

    void PrepareMatchablesForRegularDifficulty(Matchable right)
    {
        var face = 0;
        foreach (var matchable in matchables)
            if (matchable == right)
                matchable.SetCorrect();
            else
            {
                if (face == matchable.WrongCount)
                    face = 0;
                matchable.SetWrong(face++);
            }
    }

    public override void Begin()
    {
        base.Begin();
        foreach (var matchable in matchables)
        {
            matchable.Begin();
            if (CurrentMode == MatchingMode.EASY && matchable.Correct)
                matchable.DisableClicking();
        }
        PointAtNext();
    }

    void PointAtNext()
    {
        DestroyHint();
        if (matchables.Find(static matchable => !matchable.Correct) is not { FailedClickParticlesPosition: { } middle })
            return;
        InitializeHint();
        PlayHintTap(middle, Patience);
    }

    void Matchable_OnClickedEasy(Matchable matchable)
    {
        if (matchable.Correct)
            matchable.DisableClicking();
        Matchable_OnClicked(matchable);
    }

    void Matchable_OnClicked(Matchable matchable)
    {
        if (matchable.Correct)
            TrySpawnParticles(matchable.CorrectClickParticlesPosition, CorrectClickParticles);
        PointAtNext();
        if (!matchables.TrueForAll(static matchable => matchable.Correct))
            return;
        foreach (var laughing in matchables)
            laughing.PlayCompleted();
        SoundInterface.PlaySoundOneShot(WinSound, Owner);
        Complete();
    }

    protected override void SpawnParticles()
    {
        foreach (var matchable in matchables)
            TrySpawnParticles(matchable.CorrectClickParticlesPosition, CompleteParticles);
    }

    void PlayFailParticles(Matchable matchable, bool playSound)
    {
        TrySpawnParticles(matchable.FailedClickParticlesPosition, FailedClickParticles);
        if (playSound)
            SoundInterface.PlaySoundOneShot(ActivitySounds.MatchingFail, matchable.Owner);
    }

    /// <summary>Leaves the group unfinished, with new faces for the next time.</summary>
    public override void Reset()
    {
        base.Reset();
        if (IsActivityCompleted)
            return;
        DestroyHint();
        foreach (var matchable in matchables)
            matchable.Reset();
    }
}

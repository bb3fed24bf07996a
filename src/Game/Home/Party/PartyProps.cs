using Zindlewood.Engine;

namespace Zindle;

/// <summary>All that makes a party, outdoors and in a room. It stands where the party is, and each thing knows its place around that.</summary>
public sealed class PartyProps : Component
{
    /// <summary>Seconds that the guests celebrate after the <see cref="Surprise"/>, and seconds from then until the last thing is put away.</summary>
    public const float PARTY_DURATION = 11, AfterParty = 1.5f;

    public required BirthdayCake Cake { get; init; }
    public required BalloonGroupManager Balloons { get; init; }
    public required ParticleController Confetti { get; init; }
    public required PartyDecoration Decoration { get; init; }
    public required CelebrationSoundsController SoundController { get; init; }

    /// <summary>The party's great moment: confetti, poppers, cake and balloons come at once.</summary>
    /// <param name="owner">Whose birthday it is.</param>
    /// <param name="age">How old it is now.</param>
    /// <param name="blowCandles">What it does when the candles burn.</param>
    /// <param name="eatCake">What it does when they are out.</param>
    public void Surprise(SceneObject owner, int age, Action blowCandles, Action eatCake)
    {
        foreach (var sound in (ReadOnlySpan<CelebrationSounds>)[CelebrationSounds.CakeDrop, CelebrationSounds.StartBirthday, CelebrationSounds.ConfettiChimes])
            SoundController.PlaySound(sound, owner);
        Confetti.Play();
        Decoration.FirePoppers();
        Cake.StartRoutine(Cake.Serve(age, blowCandles, eatCake));
        Balloons.SpawnBalloons();
    }

    public void TakeDown(SceneObject owner)
    {
        SoundController.PlaySound(CelebrationSounds.EndBirthday, owner);
        Confetti.Stop();
        Decoration.TakeDown();
        Balloons.PopAllBallons();
    }

    /// <summary>Removes what is left of the party, however it ended.</summary>
    public void Clear()
    {
        Cake.StopAllRoutines();
        Confetti.Stop();
        Decoration.Clear();
        Balloons.ResetBalloons();
    }
}

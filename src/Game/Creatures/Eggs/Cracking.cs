using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The shell of an egg that is tapped open: four taps crack it, and the next one breaks it.</summary>
sealed class Cracking(EggBase egg)
{
    const int MAX_CRACKS_COUNT = 4;

    /// <summary>Seconds between two taps that count.</summary>
    const float CRACK_COOLDOWN = .5f;

    // Effects appear a little in front of the egg.
    public static readonly Vector3 InFront = new(0, 0, -.2f);

    int currentCrack;
    double nextCrackAt;

    /// <summary>The next tap counts after a moment.</summary>
    public void Rest() => nextCrackAt = egg.Time.Now + CRACK_COOLDOWN;

    /// <returns>True when it breaks.</returns>
    public bool Tap(Vector3 place)
    {
        Effects.Burst.PlayOnce(null, place + InFront, .8f);
        SoundInterface.PlayRandomEggTapSound(egg.Owner);
        if (egg.Time.Now < nextCrackAt)
            return false;
        if (currentCrack >= MAX_CRACKS_COUNT)
            return true;
        egg.Animations.SetCrack(currentCrack++);
        egg.Animations.PlayJump(null, true, false);
        Rest();
        return false;
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>An egg that is tapped open: four taps crack its shell, and the next one breaks it.</summary>
public abstract class HatchingEgg : EggBase
{
    const int MaxCracksCount = 4;

    /// <summary>Seconds between two taps that count.</summary>
    const float CrackCooldown = .5f;

    /// <summary>Effects appear a little in front of the egg.</summary>
    protected static readonly Vector3 InFront = new(0, 0, -.2f);

    int currentCrack;
    double nextCrackAt;

    /// <summary>A tap on the shell; those that come too fast only sparkle.</summary>
    public void TryHatch(Vector3 clickPos)
    {
        Effects.Burst.PlayOnce(null, clickPos + InFront, .8f);
        SoundInterface.PlayRandomEggTapSound(Owner);
        if (Time.Now < nextCrackAt)
            return;
        if (currentCrack < MaxCracksCount)
        {
            Crack();
            return;
        }
        RestShell();
        Hatch();
    }

    public void Crack()
    {
        Animations.SetCrack(currentCrack++);
        Animations.PlayJump(null, true, false);
        RestShell();
    }

    /// <summary>Lets no tap count for a moment.</summary>
    protected void RestShell() => nextCrackAt = Time.Now + CrackCooldown;

    /// <summary>Breaks the shell, even if the player hasn't tapped it yet.</summary>
    public abstract void Hatch();
}

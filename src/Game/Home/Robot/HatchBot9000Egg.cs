using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The egg that the robot keeps warm.</summary>
public sealed class HatchBot9000Egg : EggBase
{
    const float BreaksAfter = .2f;

    Cracking? shell;

    public required PombyType Creature { get; init; }

    /// <summary>Raised when somebody has come out of it.</summary>
    public readonly Signal OnHatch = new();

    /// <summary>From now on it listens to taps.</summary>
    public void BeginHatching() => shell = new(this);

    public void TryHatch(Vector3 tapWorldPosition)
    {
        if (shell?.Tap(tapWorldPosition) != true)
            return;
        shell = null;
        EggShells.Burst(Creature, Place.Position);
        CallLater(BreaksAfter, OnHatch.Raise);
    }
}

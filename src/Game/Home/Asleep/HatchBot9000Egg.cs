using Zindlewood.Engine;

namespace Zindle;

/// <summary>The egg that the robot keeps warm.</summary>
[Asleep]
public sealed class HatchBot9000Egg : HatchingEgg
{
    const float BreaksAfter = .2f;

    public required PombyType Creature { get; init; }

    /// <summary>Raised when the player may tap on a robot's egg.</summary>
    public static readonly Signal OnInteractionStarted = new(isStatic: true);

    /// <summary>Raised when its creature has hatched.</summary>
    public readonly Signal OnHatch = new(once: true);

    /// <summary>Lies under the dome, where there is no room for a nest.</summary>
    public void InitializeInBot() => Animations.PlayIdleNoBasket(null, true, false);

    public void BeginHatching(Action? onHatchComplete)
    {
        OnHatch.Add(onHatchComplete);
        OnInteractionStarted.Raise();
    }

    public override void Hatch()
    {
        EggShells.Burst(Creature, Place.Position);
        CallLater(BreaksAfter, OnHatch.Raise);
    }
}

using Zindlewood.Engine;

namespace Zindle;

/// <summary>A kind of creature on the hatchery board, and the colour of the stars that a tap on it throws.</summary>
public sealed class HatcheryBoardAnimalData(PombyType type, Tint particlesColor)
{
    public PombyType Type { get; } = type;
    public Tint ParticlesColor { get; } = particlesColor;

    /// <summary>False while the creature is busy; its place is greyed then.</summary>
    public bool IsActive { get; set; } = true;
}

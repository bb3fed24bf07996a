using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Water or a bank with all that grows on it; both go on for ever.</summary>
public sealed class BackgroundObject : Component
{
    /// <summary>Units a second at a game speed of 1.</summary>
    const float UnitsPerSpeed = 40, Edge = 13;

    readonly List<SceneObject> plants = [];

    public required LineView BgObject { get; init; }
    public required float ScrollSpeedMultiplier { get; init; }

    public void AddPlant(SceneObject plant) => plants.Add(plant);

    public void Move(float gameSpeed)
    {
        var way = gameSpeed * UnitsPerSpeed * ScrollSpeedMultiplier * Time.Delta;
        BgObject.Offset += way;
        foreach (var plant in plants)
        {
            var x = plant.Place.Position.X - way;
            plant.Place.Position = plant.Place.Position with { X = x < -Edge ? x + 2 * Edge : x };
        }
    }
}

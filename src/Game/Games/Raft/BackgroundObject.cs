using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A layer of water or land with its plants, which passes by without end.</summary>
public sealed class BackgroundObject : Component
{
    /// <summary>Units a second at a game speed of 1.</summary>
    const float UnitsPerSpeed = 40;

    readonly List<LineView> grounds = [];
    readonly List<SceneObject> plants = [];
    float lowest = float.PositiveInfinity, highest = float.NegativeInfinity;

    public required float ScrollSpeedMultiplier { get; init; }

    /// <summary>Adds a strip of water or land from side to side.</summary>
    /// <param name="y">Of its middle.</param>
    /// <param name="length">Of one repetition of the picture.</param>
    public LineView AddGround(string picture, float y, float height, float length, int order)
    {
        var ground = Owner.AddChild(picture).Add(new LineView
        {
            Sprite = App.Resources.Sprite(picture), Width = height, RepeatLength = length, IsFlat = false, SortingLayer = SortingLayers.Standing, Order = order,
        });
        ground.SetPoints(new Vector3(-RaftBanks.Reach, y, 0), new(RaftBanks.Reach, y, 0));
        grounds.Add(ground);
        return ground;
    }

    public void AddPlant(SpriteView plant)
    {
        plants.Add(plant.Owner);
        var foot = plant.Place.Position.Y;
        (lowest, highest) = (Math.Min(lowest, foot), Math.Max(highest, foot + plant.Size.Y));
    }

    /// <param name="gameSpeed">Of the river.</param>
    /// <param name="halfHeight">From the middle to the edge of the window: most windows don't show all rows of plants.</param>
    public void Move(float gameSpeed, float halfHeight)
    {
        var way = gameSpeed * UnitsPerSpeed * ScrollSpeedMultiplier * Time.Delta;
        foreach (var ground in grounds)
            ground.Offset += way;
        if (lowest > halfHeight || highest < -halfHeight)
            return;
        foreach (var plant in plants)
        {
            var place = plant.Place.LocalPosition;
            place.X -= way;
            if (place.X < -RaftBanks.Reach)
                place.X += 2 * RaftBanks.Reach;
            plant.Place.LocalPosition = place;
        }
    }
}

using System.Numerics;

namespace Zindle;

/// <summary>Where somebody stands in a room, and how large; whoever is further back is smaller.</summary>
public readonly record struct StagePoint(Vector3 Position, float Scale);

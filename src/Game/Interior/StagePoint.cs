using System.Numerics;

namespace Zindle;

/// <summary>A place where a friend can stand in a room, and its size there: smaller further back.</summary>
public readonly record struct StagePoint(Vector3 Position, float Scale);

using Zindlewood.Engine;

/// <summary>Marks the small bridges that appear with the passage into an area.</summary>
public sealed class MiniBridge : Component;

using Zindlewood.Engine;

namespace Vestiro;

/// <summary>Something to paint faces with.</summary>
[Asleep]
public abstract class MakeUpDataBase<TMakeUp, TSlot> where TMakeUp : struct, Enum where TSlot : struct, Enum
{
    /// <summary>The tool's name.</summary>
    public required string Name { get; init; }
    public required TMakeUp Type { get; init; }
    public required Sprite ToolSprite { get; init; }
    public float SpriteScale { get; init; } = 1;

    /// <summary>Degrees by which the tool is held.</summary>
    public float Rotation { get; init; }

    /// <summary>What each part of a face looks like with it.</summary>
    public required IReadOnlyDictionary<TSlot, Sprite> MakeUpSprites { get; init; }
}

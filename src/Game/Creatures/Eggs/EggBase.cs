namespace Zindle;

/// <summary>An egg, wherever it is. Its skin is named after the creature inside.</summary>
public abstract class EggBase : PortableItem
{
    public required EggAnimations Animations { get; init; }

    public override PortableItemTypes ItemType => PortableItemTypes.Egg;

    public string Skin
    {
        get => Animations.CurrentSkin;
        set => Animations.CurrentSkin = value;
    }
}

/// <summary>The countdown over an egg.</summary>
public sealed class EggTimer : TimerBase<ResidentData>;

/// <summary>All eggs that have appeared at houses.</summary>
public sealed class EggsHolder : ItemsHolderBase<Egg>;

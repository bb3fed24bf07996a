using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something that a player may choose for a creature in its house: a name, a companion, a colour or a symbol.</summary>
public class PombyTraitData
{
    /// <summary>Its key everywhere; what the player has unlocked is saved by it.</summary>
    public required string Name { get; init; }
    public required TraitTypes Type { get; init; }

    /// <summary>Offered for watching an ad.</summary>
    public bool AdLocked { get; init; }

    /// <summary>In diamonds; 0 for none.</summary>
    public int Price { get; init; }

    /// <summary>The name of its picture on the creature; names have none.</summary>
    public string Picture { get; init; } = "";

    /// <summary>The name of the picture on its button, where that is another one.</summary>
    public string PictureUI { get => field ?? Picture; init; }

    /// <summary>On the trait's button, in design pixels.</summary>
    public Vector2 IconSize { get; init; } = new(230);

    public Sprite? Image => Find(Picture);
    public Sprite? ImageUI => Find(PictureUI);

    static Sprite? Find(string picture) => picture == "" ? null : App.Current.Resources.Sprite(picture);
}

public sealed class PombyColorData : PombyTraitData
{
    public Tint Color { get; init; } = Tint.White;

    /// <summary>May be a letter's colour in a many-coloured name.</summary>
    public bool IncludeInMulticolor { get; init; } = true;

    /// <summary>Gives each letter of the name a colour of its own.</summary>
    public bool MultiColor { get; init; }
}

public sealed class PombySymbolTraitData : PombyTraitData
{
    /// <summary>Where the symbol sits on the creature, in units from its middle.</summary>
    public Vector2 Offset { get; init; }
}

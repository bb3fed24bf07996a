using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What a trait is called and what it takes to get it.</summary>
/// <param name="Name">The trait's key everywhere, also in saved games.</param>
/// <param name="Price">In diamonds; 0 for none.</param>
/// <param name="AdLocked">Offered for watching an ad.</param>
public sealed record TraitOffer(string Name, int Price = 0, bool AdLocked = false);

/// <summary>Something that a player may choose for a creature in its house: a name, a companion, a colour or a symbol.</summary>
public class PombyTraitData(TraitTypes type, TraitOffer offer)
{
    public TraitTypes Type => type;

    /// <inheritdoc cref="TraitOffer.Name"/>
    public string Name => offer.Name;

    /// <inheritdoc cref="TraitOffer.Price"/>
    public int Price => offer.Price;

    /// <inheritdoc cref="TraitOffer.AdLocked"/>
    public bool AdLocked => offer.AdLocked;

    /// <summary>The name of its picture on the creature; names have none.</summary>
    public string Picture { get; init; } = "";

    /// <summary>The name of the picture on its button, where that is another one.</summary>
    public string PictureUI { get => field ?? Picture; init; }

    /// <summary>The name of a companion's skeleton.</summary>
    public string Figure { get; init; } = "";

    /// <summary>On the trait's button, in design pixels.</summary>
    public Vector2 IconSize { get; init; } = new(94);

    public Sprite? Image => Find(Picture);
    public Sprite? ImageUI => Find(PictureUI);

    static Sprite? Find(string picture) => picture == "" ? null : App.Current.Resources.Sprite(picture);
}

public sealed class PombyColorData(TraitOffer offer) : PombyTraitData(TraitTypes.Color, offer)
{
    public Tint Color { get; init; } = Tint.White;

    /// <summary>May be a letter's colour in a many-coloured name.</summary>
    public bool IncludeInMulticolor { get; init; } = true;

    /// <summary>Gives each letter of the name a colour of its own.</summary>
    public bool MultiColor { get; init; }
}

public sealed class PombySymbolTraitData(TraitOffer offer) : PombyTraitData(TraitTypes.Symbol, offer)
{
    /// <summary>How far its picture is off the middle of where symbols are shown, in units.</summary>
    public Vector2 Offset { get; init; }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>All traits that the game offers: some are free, others cost diamonds or an ad. But for the names, each is called like its picture.</summary>
public static class Traits
{
    /// <summary>In place of a price.</summary>
    const int Ad = -1;

    const string Folder = "traits/";

    static readonly Vector2 onTheChest = new(0, 1.1f);

    public static readonly PombyTraitDataList Names = new(
        from offer in Offers(
            ("Luna", 0), ("Biscuit", 0), ("Sunny", 0), ("Pip", 0), ("Mochi", Ad), ("Cocoa", Ad),
            ("Daisy", Ad), ("Ziggy", Ad), ("Nova", Ad), ("Maple", Ad), ("Bubbles", Ad), ("Tumble", Ad))
        select new PombyTraitData { Type = TraitTypes.Name, Name = offer.Name, Price = offer.Price, AdLocked = offer.IsLocked });

    public static readonly PombyTraitDataList Companions = new(
        from offer in Offers(
            ("companion-chick", 0), ("companion-snail", 0), ("companion-bee", 3), ("companion-turtle", 2),
            ("companion-star", 5), ("companion-fish", Ad), ("companion-ghost", Ad), ("companion-balloon", 6))
        select new PombyTraitData { Type = TraitTypes.Animal, Name = offer.Name, Price = offer.Price, AdLocked = offer.IsLocked, Picture = Folder + offer.Name });

    public static readonly PombySymbolTraitDataList Symbols = new(
        from offer in Offers(
            ("symbol-heart", 0), ("symbol-star", 0), ("symbol-flower", 0), ("symbol-paw", 0), ("symbol-sun", 2), ("symbol-moon", Ad),
            ("symbol-cloud", 3), ("symbol-cherry", Ad), ("symbol-clover", 2), ("symbol-snowflake", Ad), ("symbol-rainbow", 5), ("symbol-crown", 5))
        select new PombySymbolTraitData { Type = TraitTypes.Symbol, Name = offer.Name, Price = offer.Price, AdLocked = offer.IsLocked, Picture = Folder + offer.Name, Offset = onTheChest });

    public static readonly PombyColorDataList Colours = new(
    [
        Paint("colour-cherry", 0, "f2404e"), Paint("colour-lemon", 0, "ffc61f"), Paint("colour-sky", 0, "3a9fe8"), Paint("colour-apple", 0, "5ebf3c"), Paint("colour-pink", 2, "f2609c"),
        Paint("colour-orange", 2, "ff8a2a"), Paint("colour-violet", Ad, "9a5fe0"), Paint("colour-sea", Ad, "22b3a6"), Paint("colour-chocolate", 3, "96603f"), Paint("colour-rainbow", Ad, null),
    ]);

    static IEnumerable<(string Name, int Price, bool IsLocked)> Offers(params (string Name, int Price)[] offers) =>
        offers.Select(offer => (offer.Name, Math.Max(0, offer.Price), offer.Price == Ad));

    /// <param name="name">Its key and its picture.</param>
    /// <param name="price">In diamonds, or <see cref="Ad"/>.</param>
    /// <param name="colour">Null gives each letter another one.</param>
    static PombyColorData Paint(string name, int price, string? colour) => new()
    {
        Type = TraitTypes.Color,
        Name = name,
        Price = Math.Max(0, price),
        AdLocked = price == Ad,
        Picture = "effects/dot",
        PictureUI = Folder + name,
        Color = Tint.Hex(colour ?? "ffffff"),
        MultiColor = colour is null,
        IncludeInMulticolor = colour is not null,
    };
}

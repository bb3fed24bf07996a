using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>All traits that the game offers. The first third of each list is free, the others are worth an ad.</summary>
public static class Traits
{
    static readonly Vector2 onTheChest = new(0, 1.1f);

    public static readonly PombyTraitDataList Names = new(Offer(
        ["Luna", "Biscuit", "Sunny", "Pip", "Mochi", "Cocoa", "Daisy", "Ziggy", "Nova", "Maple", "Bubbles", "Tumble"],
        (name, isLocked) => new PombyTraitData { Name = name, Type = TraitTypes.Name, AdLocked = isLocked }));

    public static readonly PombyTraitDataList Companions = new(Offer(
        [
            ("Crab", "minigames/beach-crab"), ("Chick", "minigames/bird-chick"), ("Frog", "minigames/item-jungle-frog"),
            ("Butterfly", "minigames/item-jungle-butterfly"), ("Penguin", "minigames/penguin-chick"), ("Mouse", "minigames/actor-mouse"),
            ("Ferret", "minigames/actor-ferret"), ("Dragon", "islands/baby-dragon"),
        ],
        (companion, isLocked) => new PombyTraitData { Name = companion.Item1, Type = TraitTypes.Animal, Picture = companion.Item2, AdLocked = isLocked }));

    public static readonly PombySymbolTraitDataList Symbols = new(Offer(
        [
            ("Heart", "effects/heart"), ("Star", "effects/star"), ("Flower", "minigames/item-jungle-flower"), ("Shell", "effects/shell"),
            ("Note", "effects/note"), ("Feather", "minigames/item-jungle-feather"), ("Mushroom", "minigames/item-jungle-mushroom"),
            ("Snowflake", "minigames/item-ice-snowflake"), ("Lollipop", "minigames/item-fairytale-lollipop"), ("Crown", "minigames/item-fairytale-crown"),
        ],
        (symbol, isLocked) => new PombySymbolTraitData { Name = symbol.Item1, Type = TraitTypes.Symbol, Picture = symbol.Item2, AdLocked = isLocked, Offset = onTheChest }));

    public static readonly PombyColorDataList Colours = new(Offer(
        [
            ("Strawberry", "ea6089"), ("Sky", "3499d8"), ("Meadow", "58b32f"), ("Honey", "f4ab24"), ("Plum", "8f62d6"),
            ("Poppy", "e0443c"), ("Lagoon", "20b2aa"), ("Pumpkin", "ee8424"), ("Chocolate", "7a3f17"), ("Rainbow", "ffffff"),
        ],
        (colour, isLocked) => new PombyColorData
        {
            Name = colour.Item1,
            Type = TraitTypes.Color,
            Picture = "effects/dot",
            Color = Tint.Hex(colour.Item2),
            AdLocked = isLocked,
            MultiColor = colour.Item1 == "Rainbow",
            IncludeInMulticolor = colour.Item1 != "Rainbow",
        }));

    static IEnumerable<TTrait> Offer<TEntry, TTrait>(TEntry[] entries, Func<TEntry, bool, TTrait> make) =>
        entries.Select((entry, index) => make(entry, index >= (entries.Length + 2) / 3)).ToArray();
}

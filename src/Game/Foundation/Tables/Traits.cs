/*
 * Reads the packed list of traits and serves it by kind. The static properties go through Loaded
 * to one instance, whose constructor reads all records, groups them by type and builds a list from
 * each group. ReadTrait picks a trait's class by the start of its name, and the casts in the
 * constructor rest on that choice.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>All traits that the game offers, in the order of traits.txt.</summary>
public sealed class Traits
{
    static readonly PerGame<Traits> Loaded = new(() => new(App.Current.Resources));

    readonly ILookup<TraitTypes, PombyTraitData> all;
    readonly PombyTraitDataList names, companions;
    readonly PombySymbolTraitDataList symbols;
    readonly PombyColorDataList colours;

    Traits(Resources resources)
    {
        all = Read(resources).ToLookup(static trait => trait.Type);
        names = new(all[TraitTypes.Name]);
        companions = new(all[TraitTypes.Animal]);
        // Cast throws on a trait of another class, so ReadTrait must make each symbol a
        // PombySymbolTraitData. A kind without traits gives an empty list.
        symbols = new(all[TraitTypes.Symbol].Cast<PombySymbolTraitData>());
        colours = new(all[TraitTypes.Color].Cast<PombyColorData>());
    }

    /// <summary>The traits of each kind.</summary>
    public static ILookup<TraitTypes, PombyTraitData> All => Loaded.Value.all;
    public static PombyTraitDataList Names => Loaded.Value.names;
    public static PombyTraitDataList Companions => Loaded.Value.companions;
    public static PombySymbolTraitDataList Symbols => Loaded.Value.symbols;
    public static PombyColorDataList Colours => Loaded.Value.colours;

    static PombyTraitData[] Read(Resources resources)
    {
        using var reader = resources.Open("traits") ?? throw new FileNotFoundException("There are no traits");
        var traits = new PombyTraitData[reader.ReadInt32()];
        for (var i = 0; i < traits.Length; i++)
            traits[i] = ReadTrait(reader);
        return traits;
    }

    static PombyTraitData ReadTrait(BinaryReader reader)
    {
        // The reads run from left to right in the order of the record. All six fields are read for
        // each kind, used or not, or the next record would begin at the wrong byte.
        var offer = new TraitOffer(reader.ReadString(), reader.ReadInt32(), reader.ReadBoolean());
        var (figure, isMany, paint) = (reader.ReadString(), reader.ReadBoolean(), reader.ReadString());
        var picture = "traits/" + offer.Name;
        // The part before the first hyphen decides: "symbol-x" gives "symbol". Any other start, or
        // no hyphen at all, makes a name.
        return offer.Name.Split('-')[0] switch
        {
            "symbol" => new PombySymbolTraitData(offer) { Picture = picture },
            "companion" => new PombyTraitData(TraitTypes.Animal, offer) { Picture = picture, Figure = figure },
            "colour" => new PombyColorData(offer) { Picture = "effects/dot", PictureUI = picture, Color = Tint.Hex(paint), MultiColor = isMany, IncludeInMulticolor = !isMany },
            _ => new PombyTraitData(TraitTypes.Name, offer),
        };
    }
}

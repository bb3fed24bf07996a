/*
 * Reads the wardrobe resource from start to end in the constructor and files the garments twice:
 * by shelf, in reading order, and by name for Find. All gives out the instance that callers share.
 * Neither filing changes after construction.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The wardrobe: shelves with garments, in the order of wardrobe.txt.</summary>
public sealed class DressUpCategoryDataHolder
{
    static readonly PerGame<DressUpCategoryDataHolder> Loaded = new(() => new(App.Current.Resources));

    readonly Dictionary<string, DressUpClothData> garments = [];

    DressUpCategoryDataHolder(Resources resources)
    {
        var shelves = new OrderedDictionary<ClothingCategory, List<DressUpClothData>>();
        using var reader = resources.Open("wardrobe") ?? throw new FileNotFoundException("There is no wardrobe");
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            // The reads must keep the stored order: name, shelf, type, then price and ad lock
            // below. An unknown shelf or type throws.
            var (name, category, type) = (reader.ReadString(), Enum.Parse<ClothingCategory>(reader.ReadString()), Enum.Parse<ClothTypes>(reader.ReadString()));
            shelves.TryAdd(category, []);
            // Count is taken before Add, so a shelf's third garment gets index 2. A repeated name
            // stays on the shelf twice, but Find gives the later one.
            shelves[category].Add(garments[name] = new(name, type, category, shelves[category].Count, reader.ReadInt32(), reader.ReadBoolean()));
        }
        DataList = [.. shelves.Select(static shelf => new DressupCategorySetupData(shelf.Key, shelf.Value))];
    }

    public static DressUpCategoryDataHolder All => Loaded.Value;

    public IReadOnlyList<DressupCategorySetupData> DataList { get; }

    public IEnumerable<DressUpClothData> Garments => DataList.SelectMany(static shelf => shelf.ItemData);

    /// <summary>A garment by its saved name, or null.</summary>
    public DressUpClothData? Find(string name) => garments.GetValueOrDefault(name);

    /// <summary>
    /// Null also when the name belongs to a garment of another type.
    /// </summary>
    public DressUpClothData? Find(ClothTypes type, string name) => Find(name) is { } garment && garment.Type == type ? garment : null;
}

/// <summary>A shelf and the garments on it.</summary>
public sealed record DressupCategorySetupData(ClothingCategory Category, IReadOnlyList<DressUpClothData> ItemData);

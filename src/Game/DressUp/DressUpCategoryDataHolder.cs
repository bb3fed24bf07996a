using Zindlewood.Engine;

namespace Zindle;

/// <summary>The wardrobe: shelves with garments, in the order of wardrobe.txt.</summary>
public sealed class DressUpCategoryDataHolder
{
    static readonly PerGame<DressUpCategoryDataHolder> Loaded = new(() => new(App.Current.Resources));

    readonly Dictionary<string, DressUpClothData> byName;

    DressUpCategoryDataHolder(Resources resources)
    {
        byName = Read(resources).ToDictionary(static item => item.Name);
        DataList = [.. byName.Values.GroupBy(static item => item.ItemCategory).Select(static shelf => new DressupCategorySetupData(shelf.Key, [.. shelf]))];
    }

    public static DressUpCategoryDataHolder All => Loaded.Value;

    public IReadOnlyList<DressupCategorySetupData> DataList { get; }

    /// <summary>A garment by its saved name, or null.</summary>
    public DressUpClothData? Find(ClothTypes type, string name) => byName.GetValueOrDefault(name) is { } item && item.Type == type ? item : null;

    static IEnumerable<DressUpClothData> Read(Resources resources)
    {
        using var reader = resources.Open("wardrobe") ?? throw new FileNotFoundException("There is no wardrobe");
        var shelves = new Dictionary<ClothingCategory, int>();
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var (name, category, type) = (reader.ReadString(), Enum.Parse<ClothingCategory>(reader.ReadString()), Enum.Parse<ClothTypes>(reader.ReadString()));
            var index = shelves[category] = shelves.GetValueOrDefault(category, -1) + 1;
            yield return new()
            {
                Name = name,
                Type = type,
                ItemCategory = category,
                ItemIndex = index,
                DiamondPrice = reader.ReadInt32(),
                IsLockedByAd = reader.ReadBoolean(),
                Icon = resources.Sprite("clothes/" + name),
                ClothParts = [.. DressUpSlotAttachmentsData.Shared.ClothAttachments[type].SpineAttachments.Select(part => resources.FindSprite($"adult/clothes/{name}/{part}/{part}"))],
            };
        }
    }
}

/// <summary>A shelf and the garments on it.</summary>
public sealed record DressupCategorySetupData(ClothingCategory Category, IReadOnlyList<DressUpClothData> ItemData);

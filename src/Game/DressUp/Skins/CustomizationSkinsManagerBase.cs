using Zindlewood.Engine;

namespace Vestiro;

/// <summary>
/// Dresses figures in what their kinds wear. All of a kind share one skin that items are put into, so they change together,
/// in every scene.
/// </summary>
public abstract partial class CustomizationSkinsManagerBase<TSkinType, TItemType>(SkeletonData skeleton) where TSkinType : struct, Enum where TItemType : struct, Enum
{
    readonly Dictionary<TSkinType, Skin> customizationSkinsCache = [];

    public SkeletonData Skeleton { get; } = skeleton;

    /// <summary>What a kind wears, by name.</summary>
    public abstract IReadOnlyDictionary<TItemType, string> GetSkinItems(TSkinType skinType);

    public bool HasItems(TSkinType skinType) => GetSkinItems(skinType).Count > 0;

    /// <summary>An item's own skin, or null when the game has none of this name. Names come from saved games, so they may be anything.</summary>
    protected abstract Skin? FindItemSkin(TItemType type, string name);

    /// <summary>Shows a figure in the clothes of its kind. When the kind never had any, shows it undressed and answers false.</summary>
    public bool SetCustomizationSkinOrDefault(TSkinType skinType, IFigure figure)
    {
        var isDressed = IsCustomizationSkinUsed(skinType) || HasItems(skinType);
        if (isDressed)
            SetCustomizationSkin(skinType, figure);
        else
            figure.Puppet.SetSkin(skinType.ToString());
        return isDressed;
    }

    /// <summary>Shows a figure in the clothes of its kind, and in whatever is put on later.</summary>
    public void SetCustomizationSkin(TSkinType skinType, IFigure figure) => figure.Puppet.Skin = GetOrCreateCustomizationSkin(skinType);

    /// <summary>Whether a kind has the skin that its items are put into, even if it wears nothing now.</summary>
    public bool IsCustomizationSkinUsed(TSkinType skinType) => customizationSkinsCache.ContainsKey(skinType);

    /// <summary>The skin that a kind has in common, with all that it wears.</summary>
    public Skin GetOrCreateCustomizationSkin(TSkinType skinType)
    {
        if (customizationSkinsCache.TryGetValue(skinType, out var skin))
            return skin;
        customizationSkinsCache[skinType] = skin = CreateSkin(skinType, $"{skinType}_Customization");
        foreach (var (type, name) in GetSkinItems(skinType))
            AddItemToSkin(skin, type, name);
        return skin;
    }

    Skin CreateSkin(TSkinType skinType, string name)
    {
        var plain = Skeleton.FindSkin(skinType.ToString());
        return new Skin(name) { Under = plain }.Add(plain);
    }

    /// <summary>Puts an item on; one that the game doesn't have is passed over.</summary>
    public void AddItemToSkin(Skin skin, TItemType type, string name)
    {
        if (FindItemSkin(type, name) is { } item)
            skin.Add(item);
        else
            Log.Warning($"Item data not found: {name}. Skin: {skin.Name}. Ignoring.");
    }

    /// <summary>Takes an item off.</summary>
    public void RemoveItemFromSkin(Skin skin, TItemType type, string name) => skin.Remove(FindItemSkin(type, name));
}

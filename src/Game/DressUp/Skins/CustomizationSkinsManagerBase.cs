using System.Diagnostics.CodeAnalysis;
using Zindlewood.Engine;

namespace Vestiro;

/// <summary>
/// Dresses figures in what their kinds wear. All of a kind share one skin that items are put into, so they change together,
/// in every scene.
/// </summary>
public abstract class CustomizationSkinsManagerBase<TSkinType, TItemType>(SkeletonData skeleton) where TSkinType : struct, Enum where TItemType : struct, Enum
{
    readonly Dictionary<TSkinType, Skin> customizationSkinsCache = [], customSkins = [];

    /// <summary>What a kind wears, by name.</summary>
    public abstract IReadOnlyDictionary<TItemType, string> GetSkinItems(TSkinType skinType);

    /// <summary>An item's own skin, or null when the game has none of this name. Names come from saved games, so they may be anything.</summary>
    protected abstract Skin? FindItemSkin(TItemType type, string name);

    /// <summary>Shows a figure in the clothes of its kind. When the kind never had any, shows it undressed and answers false.</summary>
    public bool SetCustomizationSkinOrDefault(TSkinType skinType, IFigure figure)
    {
        var isDressed = customizationSkinsCache.ContainsKey(skinType) || GetSkinItems(skinType).Count > 0;
        if (isDressed)
            SetCustomizationSkin(skinType, figure);
        else
            figure.Puppet.SetSkin(skinType.ToString());
        return isDressed;
    }

    /// <summary>Shows a figure in the clothes of its kind, and in whatever is put on later.</summary>
    public void SetCustomizationSkin(TSkinType skinType, IFigure figure) => figure.Puppet.Skin = GetOrCreateCustomizationSkin(skinType);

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
        var plain = skeleton.FindSkin(skinType.ToString());
        return new Skin(name) { Under = plain }.Add(plain);
    }

    /// <summary>Shows a figure in the special look of its kind. The first call makes this look; items that are put into it later don't change the kind's clothes.</summary>
    /// <param name="skinName">The name of the look. One that begins undressed gets the kind's name before it.</param>
    /// <param name="useCustomizationSkinAsBase">When true, the look begins with what the kind wears, otherwise undressed.</param>
    public void TryCreateAndSetCustomSkin(TSkinType skinType, IFigure figure, string skinName, bool useCustomizationSkinAsBase)
    {
        if (useCustomizationSkinAsBase && !TryGetCustomSkin(skinType, out _) && TryGetCustomizationSkin(skinType, out var clothes))
            customSkins[skinType] = CreateSkin(skinType, skinName).Add(clothes);
        figure.Puppet.Skin = CreateAndPreLoadCustomSkin(skinType, skinName);
    }

    /// <summary>The special look of a kind, whose pictures begin to load. The first call makes it, undressed.</summary>
    public Skin CreateAndPreLoadCustomSkin(TSkinType skinType, string skinName)
    {
        if (!TryGetCustomSkin(skinType, out var skin))
            customSkins[skinType] = skin = CreateSkin(skinType, $"{skinType}_{skinName}");
        foreach (var page in skin.Pages)
            App.Current.Pages.Ask(page);
        return skin;
    }

    public bool TryGetCustomSkin(TSkinType skinType, [NotNullWhen(true)] out Skin? skin) => customSkins.TryGetValue(skinType, out skin);

    protected bool TryGetCustomizationSkin(TSkinType skinType, [NotNullWhen(true)] out Skin? skin) => customizationSkinsCache.TryGetValue(skinType, out skin);

    /// <summary>The special look of a kind, or else the one in its clothes.</summary>
    public bool TryGetAnySkin(TSkinType skinType, [NotNullWhen(true)] out Skin? skin) =>
        TryGetCustomSkin(skinType, out skin) || TryGetCustomizationSkin(skinType, out skin);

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

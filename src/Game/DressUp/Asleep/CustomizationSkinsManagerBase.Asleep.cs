using System.Diagnostics.CodeAnalysis;
using Zindlewood.Engine;

namespace Vestiro;

// Special looks of whole kinds, and pictures that stay loaded while no figure shows them.
partial class CustomizationSkinsManagerBase<TSkinType, TItemType>
{
    readonly Dictionary<TSkinType, Skin> customSkins = [];

    /// <summary>The kinds whose pictures are counted only once, however often they are loaded, and aren't unloaded.</summary>
    [Asleep]
    public IReadOnlyList<TSkinType> SkinsToKeepLoaded { get; private set; } = [];

    [Asleep]
    public void SetSkinsToKeepLoaded(IEnumerable<TSkinType> types) => SkinsToKeepLoaded = [.. types];

    [Asleep]
    public void SetSkinToKeepLoaded(TSkinType type) => SetSkinsToKeepLoaded([type]);

    [Asleep]
    public void ClearSkinsToKeepLoaded() => SetSkinsToKeepLoaded([]);

    [Asleep]
    public bool TryGetCustomSkin(TSkinType skinType, [NotNullWhen(true)] out Skin? skin) => customSkins.TryGetValue(skinType, out skin);

    [Asleep]
    protected bool TryGetCustomizationSkin(TSkinType skinType, [NotNullWhen(true)] out Skin? skin) => customizationSkinsCache.TryGetValue(skinType, out skin);

    /// <summary>The special look of a kind, or else the one in its clothes.</summary>
    [Asleep]
    public bool TryGetAnySkin(TSkinType skinType, [NotNullWhen(true)] out Skin? skin) =>
        TryGetCustomSkin(skinType, out skin) || TryGetCustomizationSkin(skinType, out skin);

    /// <summary>Shows a figure in the special look of its kind. The first call makes this look; items that are put into it later don't change the kind's clothes.</summary>
    /// <param name="skinName">The name of the look. One that begins undressed gets the kind's name before it.</param>
    /// <param name="useCustomizationSkinAsBase">When true, the look begins with what the kind wears, otherwise undressed.</param>
    [Asleep]
    public void TryCreateAndSetCustomSkin(TSkinType skinType, IFigure figure, string skinName, bool useCustomizationSkinAsBase)
    {
        if (useCustomizationSkinAsBase && !TryGetCustomSkin(skinType, out _) && TryGetCustomizationSkin(skinType, out var clothes))
            customSkins[skinType] = CreateSkin(skinType, skinName).Add(clothes);
        figure.Puppet.Skin = CreateAndPreLoadCustomSkin(skinType, skinName);
    }

    /// <summary>Shows a figure in the special look of its kind. Pictures that are all loaded already aren't counted again.</summary>
    [Asleep]
    public void ReplaceCurrentSkinWithCustomSkin(TSkinType skinType, IFigure figure, string skinName, bool useCustomizationSkinAsBase)
    {
        var before = SkinsToKeepLoaded;
        SkinsToKeepLoaded = [.. before, skinType];
        TryCreateAndSetCustomSkin(skinType, figure, skinName, useCustomizationSkinAsBase);
        SkinsToKeepLoaded = before;
    }

    /// <summary>The special look of a kind, whose pictures are loaded and stay until they are unloaded as often. The first call makes it, undressed.</summary>
    [Asleep]
    public Skin CreateAndPreLoadCustomSkin(TSkinType skinType, string skinName)
    {
        if (!TryGetCustomSkin(skinType, out var skin))
            customSkins[skinType] = skin = CreateSkin(skinType, $"{skinType}_{skinName}");
        if (!SkinsToKeepLoaded.Contains(skinType) || !Skeleton.IsSkinLoaded(skin))
            Skeleton.LoadSkin(skin);
        return skin;
    }

    /// <summary>Unloads a kind's skin once, or however often it was loaded. What was loaded for its clothes stays.</summary>
    [Asleep]
    public void TryUnloadSkin(TSkinType type, bool ignoreRefCount)
    {
        if (SkinsToKeepLoaded.Contains(type))
            return;
        var skin = TryGetAnySkin(type, out var changed) ? changed : Skeleton.FindSkin(type.ToString());
        if (ignoreRefCount)
            Skeleton.UnloadSkin(skin);
        else
            Skeleton.TryUnloadSkin(skin);
    }

    /// <summary>Unloads the skins of all kinds that were shown dressed, however often they were loaded.</summary>
    /// <param name="skinsToIgnore">The kinds whose pictures stay, now and later; null leaves that as it was.</param>
    /// <param name="removeCustomSkins">True to forget the special looks.</param>
    [Asleep]
    public void TryUnloadSkins(IEnumerable<TSkinType>? skinsToIgnore, bool removeCustomSkins)
    {
        if (skinsToIgnore is not null)
            SetSkinsToKeepLoaded(skinsToIgnore);
        foreach (var type in customSkins.Keys.Union(customizationSkinsCache.Keys).Except(SkinsToKeepLoaded).ToList())
        {
            if (removeCustomSkins)
                RemoveAndUnloadCustomSkinAdditionalAssets(type);
            TryUnloadSkin(type, ignoreRefCount: true);
        }
    }

    /// <summary>Unloads and forgets the special look of a kind. What was loaded for its clothes stays.</summary>
    [Asleep]
    public void RemoveAndUnloadCustomSkinAdditionalAssets(TSkinType type)
    {
        if (customSkins.Remove(type, out var skin))
            Skeleton.UnloadSkin(skin);
    }

    /// <summary>Unloads and forgets the skins of all kinds, and which of them were to stay. What was loaded for clothes stays.</summary>
    [Asleep]
    public void ClearAndUnloadSkinCache()
    {
        TryUnloadSkins([], removeCustomSkins: true);
        customizationSkinsCache.Clear();
    }
}

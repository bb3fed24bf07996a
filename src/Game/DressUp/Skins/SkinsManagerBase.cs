using Zindlewood.Engine;

namespace Vestiro;

/// <summary>
/// The skins of a figure's kinds. Besides its plain skin, which is called like the kind, each can have one that all of the
/// kind wear wherever they are and that items are put into.
/// </summary>
public abstract class SkinsManagerBase<TSkinType> where TSkinType : struct, Enum
{
    readonly Dictionary<TSkinType, Skin> customizationSkinsCache = [];

    // Items are put on before anybody shows up to wear them.
    readonly Dictionary<TSkinType, Skin> pendingAttachmentSkins = [];
    SkeletonData? data;

    /// <summary>Says whose skins these are. The first answer counts.</summary>
    public void TrySetDataAsset(SkeletonData skeleton)
    {
        data ??= skeleton;
        Check(skeleton);
    }

    public bool IsCustomizationSkinUsed(TSkinType type) => customizationSkinsCache.ContainsKey(type);

    /// <summary>Shows the plain skin.</summary>
    public void SetSkin(TSkinType type, IFigure figure)
    {
        Check(figure.Puppet.Data);
        figure.Puppet.SetSkin(type.ToString());
    }

    /// <summary>Shows the skin with the items.</summary>
    public void SetCustomizationSkin(TSkinType type, IFigure figure)
    {
        Check(figure.Puppet.Data);
        if (!customizationSkinsCache.TryGetValue(type, out var skin))
            customizationSkinsCache[type] = skin = CreateCustomizationSkin(type);
        figure.Puppet.Skin = skin;
    }

    /// <summary>The skin to put items into.</summary>
    public Skin GetOrCreateCustomizationSkin(TSkinType type)
    {
        if (customizationSkinsCache.TryGetValue(type, out var skin) || pendingAttachmentSkins.TryGetValue(type, out skin))
            return skin;
        return pendingAttachmentSkins[type] = new($"{type}_temp");
    }

    Skin CreateCustomizationSkin(TSkinType type)
    {
        var plain = data?.FindSkin(type.ToString());
        var skin = new Skin($"{type}_Customization") { Under = plain, Colours = plain?.Colours ?? new Dictionary<string, Tint>() }.Add(plain);
        return pendingAttachmentSkins.Remove(type, out var items) ? skin.Add(items) : skin;
    }

    void Check(SkeletonData skeleton)
    {
        if (data != skeleton)
            Log.Error(data is null ? "The skins manager has no skeleton data" : $"The skeleton data on the skeleton ({skeleton}) differs from the data in the skins manager ({data})");
    }
}

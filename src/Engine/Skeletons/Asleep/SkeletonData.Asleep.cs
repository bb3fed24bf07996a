namespace Zindlewood.Engine;

// Pictures that stay loaded while no figure shows them.
partial class SkeletonData
{
    // The pages that are kept for skins, each as often as its skin was loaded.
    readonly List<KeptPage> kept = [];

    /// <summary>Loads the pictures of a skin and keeps them, also while no figure shows them, until it is unloaded as often. False when it has none.</summary>
    [Asleep]
    public bool LoadSkin(Skin? skin)
    {
        if (skin is not { Pages.Count: > 0 })
            return false;
        foreach (var page in skin.Pages)
        {
            kept.Add(new(skin, page));
            page.Use();
            App.Current.Pages.Ask(page);
        }
        return true;
    }

    /// <summary>Takes back one <see cref="LoadSkin"/>. The pictures are freed when nobody else keeps or shows them.</summary>
    [Asleep]
    public void TryUnloadSkin(Skin? skin) => LetGo(kept.FindAll(load => load.Skin == skin).Distinct());

    /// <summary>Takes back every <see cref="LoadSkin"/> of a skin.</summary>
    [Asleep]
    public void UnloadSkin(Skin? skin) => UnloadSkinExcept(skin, null);

    /// <summary>Takes back every <see cref="LoadSkin"/> of a skin for the pages on which another skin has nothing.</summary>
    [Asleep]
    public void UnloadSkinExcept(Skin? skin, Skin? excludedSkin) =>
        LetGo(kept.FindAll(load => load.Skin == skin && excludedSkin?.Pages.Contains(load.Page) is not true));

    /// <summary>Whether all pictures of a skin are kept.</summary>
    [Asleep]
    public bool IsSkinLoaded(Skin? skin) => skin is { Pages.Count: > 0 } && skin.Pages.All(page => kept.Contains(new(skin, page)));

    void LetGo(IEnumerable<KeptPage> loads)
    {
        foreach (var load in loads)
        {
            kept.Remove(load);
            load.Page.Release();
        }
    }

    sealed record KeptPage(Skin Skin, TexturePage Page);
}

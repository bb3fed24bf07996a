using Zindlewood.Engine;

namespace Vestiro;

/// <summary>An item's own skin, which all who wear the item share.</summary>
sealed class SkinRef
{
    public SkinRef(Skin skin) => (Skin, IsLoaded) = (skin, true);

    public Skin Skin { get; }

    /// <summary>How many skins it was put into.</summary>
    public int SkinRefsCount { get; set; } = 1;

    /// <summary>How often somebody asked for its pictures.</summary>
    public int UseRefsCount { get; set; } = 1;

    /// <summary>Keeps its texture pages at hand, also while nobody who wears it is in sight.</summary>
    public bool IsLoaded
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            foreach (var page in Skin.Pages)
                if (value)
                    page.Use();
                else
                    page.Release();
        }
    }

    public bool IsPartOf(Skin other) => Skin.Attachments.All(pair => other[pair.Key.Slot, pair.Key.Name] == pair.Value);

    public void Drop()
    {
        SkinRefsCount--;
        UseRefsCount--;
    }
}

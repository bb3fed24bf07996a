using System.Collections.ObjectModel;

namespace Zindlewood.Engine;

/// <summary>Pictures by slot and name. Skins can be put together and changed while they are worn; it shows in the same frame.</summary>
public sealed class Skin(string name)
{
    readonly OrderedDictionary<(int Slot, string Name), Attachment> attachments = [];
    readonly List<TexturePage> pages = [];

    public string Name { get; } = name;

    /// <summary>The colours that its pictures have in common, by their names in the table of kinds.</summary>
    public IReadOnlyDictionary<string, Tint> Colours { get; init; } = ReadOnlyDictionary<string, Tint>.Empty;

    /// <summary>The skin whose pictures show again where <see cref="Remove"/> takes some away, or null.</summary>
    public Skin? Under { get; init; }

    /// <summary>Counts up with every change.</summary>
    public int Version { get; private set; }

    /// <summary>In the order in which they were first set.</summary>
    public IReadOnlyDictionary<(int Slot, string Name), Attachment> Attachments => attachments;

    /// <summary>The texture pages that its pictures are on.</summary>
    public IReadOnlyList<TexturePage> Pages
    {
        get
        {
            if (pages.Count == 0)
                foreach (var attachment in attachments.Values)
                    if (attachment.Sprite is { } sprite && !pages.Contains(sprite.Page))
                        pages.Add(sprite.Page);
            return pages;
        }
    }

    /// <summary>What a slot shows under a name; null takes it away.</summary>
    public Attachment? this[int slot, string name]
    {
        get => attachments.GetValueOrDefault((slot, name));
        set
        {
            if (value is null)
                attachments.Remove((slot, name));
            else
                attachments[(slot, name)] = value;
            MarkChanged();
        }
    }

    /// <summary>Puts another skin over this one.</summary>
    public Skin Add(Skin? other)
    {
        if (other is not null)
            foreach (var (key, attachment) in other.attachments)
                attachments[key] = attachment;
        MarkChanged();
        return this;
    }

    /// <summary>Takes this skin's pictures away wherever another skin has one.</summary>
    public Skin Remove(Skin? other)
    {
        if (other is not null)
            foreach (var key in other.attachments.Keys)
                if (Under?.attachments.TryGetValue(key, out var below) is true)
                    attachments[key] = below;
                else
                    attachments.Remove(key);
        MarkChanged();
        return this;
    }

    public void Clear()
    {
        attachments.Clear();
        MarkChanged();
    }

    void MarkChanged()
    {
        Version++;
        pages.Clear();
    }

    public override string ToString() => Name;
}

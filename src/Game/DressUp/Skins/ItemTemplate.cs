using Zindlewood.Engine;

namespace Vestiro;

/// <summary>The pattern that all items of one type are cut after.</summary>
/// <param name="Skin">Fills the slots that any of them can fill.</param>
/// <param name="Places">Whose place in it their pictures take.</param>
public sealed record ItemTemplate(Skin Skin, IReadOnlyList<string> Places)
{
    /// <summary>An item's own skin. It fills the same slots, with nothing where it has no picture.</summary>
    public Skin Cut(string name, Func<int, Sprite?> picture)
    {
        var skin = new Skin(name).Add(Skin);
        for (var i = 0; i < Places.Count; i++)
        {
            var (slot, place) = Find(i);
            skin[slot, place] = picture(i) is { } sprite ? Skin[slot, place]!.With(sprite) : Attachment.Nothing;
        }
        return skin;
    }

    /// <summary>Where a name stands several times, it means one slot after the other.</summary>
    (int Slot, string Name) Find(int index) =>
        Skin.Attachments.Keys.Where(key => key.Name == Places[index]).ElementAt(Places.Take(index).Count(earlier => earlier == Places[index]));
}

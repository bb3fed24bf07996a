using Zindlewood.Engine;

namespace Zindle;

/// <summary>A look made of a skin, some pictures in place of its own, and some left out.</summary>
[Asleep]
public sealed class SpineSlotAttachment
{
    public required string SpineSkinTemplateName { get; init; }
    public int AnimationIndex { get; init; }
    public Sprite? Icon { get; init; }

    /// <summary>New pictures, by the names of those whose place they take.</summary>
    public IReadOnlyDictionary<string, Sprite> Attachments { get; init; } = new Dictionary<string, Sprite>();

    /// <summary>The names of what is left out.</summary>
    public IReadOnlyList<string> DetachmentInfo { get; init; } = [];

    public Skin GetAttachedSkin(SkeletonData skeletonData)
    {
        var skin = new Skin("AttachedSkin").Add(skeletonData.FindSkin(SpineSkinTemplateName));
        foreach (var (name, sprite) in Attachments)
            Change(name, before => before.With(sprite));
        foreach (var name in DetachmentInfo)
            Change(name, static _ => null);
        return skin;

        void Change(string name, Func<Attachment, Attachment?> change)
        {
            var key = skin.Attachments.Keys.First(key => key.Name == name);
            skin[key.Slot, name] = change(skin[key.Slot, name]!);
        }
    }
}

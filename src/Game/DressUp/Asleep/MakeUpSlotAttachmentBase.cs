using Zindlewood.Engine;

namespace Vestiro;

[Asleep]
public enum FaceDirection { Left = 0, Right = 1, Front = 2 }

/// <summary>How colour comes to a face.</summary>
[Asleep]
public enum MakeUpApplyMode { Paint = 0, EyelashesPaint = 1, FadeIn = 2, BlushPaint = 3 }

/// <summary>A picture of a figure's face that takes colour.</summary>
[Asleep]
public sealed record SpineMakeUpAttachment<TSlot>(string SkinSlotName, FaceDirection Side, TSlot SlotType) where TSlot : struct, Enum;

/// <summary>Where make-up of one type goes.</summary>
[Asleep]
public abstract class MakeUpSlotAttachmentBase<TMakeUp, TSlot> where TMakeUp : struct, Enum where TSlot : struct, Enum
{
    public required TMakeUp Type { get; init; }
    public MakeUpApplyMode MakeUpApplyMode { get; init; }

    /// <summary>A skin with all the pictures that take colour.</summary>
    public required string SpineSkinTemplateName { get; init; }

    /// <summary>The parts that are painted first on each side; empty when all are alike.</summary>
    public IReadOnlyList<TSlot> MainSlotTypes { get; init; } = [];

    /// <summary>In the order in which they are painted: one side of the face after the other, each with its main parts first.</summary>
    public required IReadOnlyList<SpineMakeUpAttachment<TSlot>> SpineAttachments
    {
        get => [.. field.OrderBy(static place => place.Side).ThenByDescending(place => MainSlotTypes.Contains(place.SlotType))];
        init;
    }

    public bool IsMainSlot(TSlot slot) => MainSlotTypes.Count == 0 || MainSlotTypes.Contains(slot);

    /// <summary>The make-up alone, to be worn over a creature's skin.</summary>
    public Skin Paint(SkeletonData skeleton, MakeUpDataBase<TMakeUp, TSlot> data)
    {
        var skin = new Skin(data.Name).Add(skeleton.FindSkin(SpineSkinTemplateName));
        // The pictures of both eyes may have the same name. Then the first place in the list stands for the first of them,
        // and the second place for the second.
        foreach (var places in SpineAttachments.GroupBy(static place => place.SkinSlotName))
            foreach (var (place, key) in places.Zip(skin.Attachments.Keys.Where(key => key.Name == places.Key).ToList()))
                skin[key.Slot, key.Name] = skin[key.Slot, key.Name]!.With(data.MakeUpSprites[place.SlotType]);
        return skin;
    }
}

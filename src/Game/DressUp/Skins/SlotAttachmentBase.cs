namespace Vestiro;

/// <summary>How all items of one type sit on a figure.</summary>
public class SlotAttachmentBase<TItemType> where TItemType : struct, Enum
{
    public required TItemType Type { get; init; }

    /// <summary>A skin that fills all slots that an item of this type can fill.</summary>
    public required string SpineSkinTemplateName { get; init; }

    /// <summary>Whose place in that skin an item's pictures take, one after the other.</summary>
    public required IReadOnlyList<string> SpineAttachments { get; init; }
}

/// <summary>Garments also need room on the body, which no two can share.</summary>
public class ClothSlotAttachmentBase<TClothType, TSlotType> : SlotAttachmentBase<TClothType>
    where TClothType : struct, Enum where TSlotType : struct, Enum
{
    public required IReadOnlyList<TSlotType> Slots { get; init; }
}

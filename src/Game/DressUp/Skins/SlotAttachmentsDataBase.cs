/*
 * Maps each item type to the record that tells which template skin and places its items use, and
 * for garments also which room on the body.
 */
namespace Vestiro;

/// <summary>How the items of each type sit on a figure.</summary>
public abstract class SlotAttachmentsDataBase<TItemType> where TItemType : struct, Enum
{
    public abstract SlotAttachmentBase<TItemType>? TryGetAttachment(TItemType type);
}

/// <summary>How garments sit on a figure.</summary>
public abstract class ClothAttachmentsDataBase<TClothType, TSlotType>(params IEnumerable<ClothSlotAttachmentBase<TClothType, TSlotType>> attachments)
    : SlotAttachmentsDataBase<TClothType> where TClothType : struct, Enum where TSlotType : struct, Enum
{
    /// <summary>
    /// Two attachments of one type make ToDictionary throw at construction.
    /// </summary>
    public IReadOnlyDictionary<TClothType, ClothSlotAttachmentBase<TClothType, TSlotType>> ClothAttachments { get; } = attachments.ToDictionary(static attachment => attachment.Type);

    /// <summary>
    /// Null for a type without a record; SkinsItemsManagerBase then makes no template for it.
    /// </summary>
    public override SlotAttachmentBase<TClothType>? TryGetAttachment(TClothType type) => ClothAttachments.GetValueOrDefault(type);
}

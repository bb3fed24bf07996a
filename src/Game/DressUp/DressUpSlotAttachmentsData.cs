using Vestiro;

namespace Zindle;

/// <summary>Room on the body for one garment.</summary>
public enum ClothSlots { Head = 0, Face = 1, Body1 = 2, Body2 = 3, Legs = 4, Shoes = 5, Misc = 6 }

/// <summary>How one type of garment sits on a grown-up creature.</summary>
public sealed class DressUpSlotAttachment : ClothSlotAttachmentBase<ClothTypes, ClothSlots>;

/// <summary>How garments sit on a grown-up creature. Trousers have their seat where dresses are, so nobody wears both.</summary>
public sealed class DressUpSlotAttachmentsData : ClothAttachmentsDataBase<ClothTypes, ClothSlots>
{
    DressUpSlotAttachmentsData() : base(
        Worn(ClothTypes.Hat, "straw-hat", ["hat"], ClothSlots.Head),
        Worn(ClothTypes.Glasses, "round-glasses", ["glasses"], ClothSlots.Face),
        Worn(ClothTypes.Dress, "summer-dress", ["dress"], ClothSlots.Body1, ClothSlots.Legs),
        Worn(ClothTypes.Jacket, "jacket", ["jacket", "sleeve-left", "sleeve-right"], ClothSlots.Body2),
        Worn(ClothTypes.Pants, "trousers", ["pants-left", "pants-right", "dress"], ClothSlots.Body1, ClothSlots.Legs),
        Worn(ClothTypes.Shoes, "rubber-boots", ["shoe-left", "shoe-right"], ClothSlots.Shoes),
        Worn(ClothTypes.Ball, "beach-ball", ["ball"], ClothSlots.Misc))
    {
    }

    public static DressUpSlotAttachmentsData Shared { get; } = new();

    static DressUpSlotAttachment Worn(ClothTypes type, string pattern, string[] parts, params ClothSlots[] slots) =>
        new() { Type = type, SpineSkinTemplateName = "clothes/" + pattern, SpineAttachments = parts, Slots = slots };
}

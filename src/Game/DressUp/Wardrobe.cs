/*
 * Translates garments of older saved data into names, and those names into garments that exist
 * now. Find turns a stored shelf and place into a name; FindSuccessor looks that name up in the
 * same table and picks a present garment by its type, shelf and place. DressupDataManager calls
 * the first while converting old data and the second for all worn names.
 */
namespace Zindle;

/// <summary>The garments of earlier versions by name, shelf by shelf, in the order in which they lay there.</summary>
static class Wardrobe
{
    /// <summary>
    /// Order matters: both methods work by position, so moving or inserting a name changes what old
    /// saves turn into.
    /// </summary>
    static readonly Dictionary<ClothingCategory, string[]> Names = new()
    {
        [ClothingCategory.Jungle] = ["Dress_10", "Dress_11", "Pants_9", "Hat_20", "Hat_21", "Glasses_19", "Jacket_12", "Shoes_19", "Shoes_18", "Ball_14"],
        [ClothingCategory.Desert] = ["Dress_9", "Pants_8", "Glasses_20", "Jacket_11", "Shoes_16", "Shoes_17", "Hat_18", "Hat_19", "Ball_13"],
        [ClothingCategory.Ice] = ["Dress_12", "Pants_10", "Glasses_21", "Jacket_13", "Shoes_20", "Shoes_21", "Hat_22", "Hat_23", "Ball_17"],
        [ClothingCategory.Fairytale] = ["Dress_13", "Pants_11", "Glasses_22", "Jacket_14", "Shoes_22", "Shoes_23", "Hat_24", "Hat_25", "Ball_18"],
        [ClothingCategory.Dresses] = ["Dress_7", "Dress_4", "Dress_3", "Dress_2", "Dress_8", "Dress_5", "Dress_1", "Dress_6"],
        [ClothingCategory.Pants] = ["Pants_3", "Pants_7", "Pants_6", "Pants_5", "Pants_2", "Pants_1", "Pants_4"],
        [ClothingCategory.Glasses] =
        [
            "Glasses_5", "Glasses_1", "Glasses_13", "Glasses_11", "Glasses_10", "Glasses_4", "Glasses_16", "Glasses_18", "Glasses_17",
            "Glasses_6", "Glasses_14", "Glasses_12", "Glasses_9", "Glasses_8", "Glasses_15", "Glasses_2", "Glasses_7", "Glasses_3",
        ],
        [ClothingCategory.Jackets] = ["Jacket_1", "Jacket_3", "Jacket_9", "Jacket_10", "Jacket_6", "Jacket_2", "Jacket_4", "Jacket_8", "Jacket_7", "Jacket_5"],
        [ClothingCategory.Shoes] =
        [
            "Shoes_3", "Shoes_1", "Shoes_15", "Shoes_4", "Shoes_9", "Shoes_5", "Shoes_11", "Shoes_10",
            "Shoes_8", "Shoes_12", "Shoes_6", "Shoes_7", "Shoes_14", "Shoes_13", "Shoes_2",
        ],
        [ClothingCategory.Hats] =
        [
            "Hat_1", "Hat_9", "Hat_6", "Hat_2", "Hat_17", "Hat_5", "Hat_15", "Hat_12", "Hat_16",
            "Hat_13", "Hat_3", "Hat_14", "Hat_8", "Hat_10", "Hat_7", "Hat_11", "Hat_4",
        ],
        [ClothingCategory.Balls] = ["Ball_1", "Ball_15", "Ball_10", "Ball_6", "Ball_5", "Ball_11", "Ball_12", "Ball_9", "Ball_4", "Ball_3", "Ball_8", "Ball_7", "Ball_2"],
    };

    /// <summary>Earlier versions stored a garment by its shelf and its place there, counted from 1.</summary>
    public static string? Find(CharacterDressUpData.SlotData slot)
    {
        // A mixedCatIndex other than 0 decides the shelf, and slotIndex does otherwise. The cast
        // accepts any number; one without a shelf fails the lookup below and gives null.
        var category = (ClothingCategory)(slot.mixedCatIndex != 0 ? slot.mixedCatIndex : slot.slotIndex);
        // On the Jungle shelf, place 4 gives names[3], "Hat_20"; places 0 and 11 give null, as it
        // holds ten names.
        return Names.TryGetValue(category, out var names) && slot.itemIndexInSlot > 0 && slot.itemIndexInSlot <= names.Length ? names[slot.itemIndexInSlot - 1] : null;
    }

    /// <summary>The garment that replaces one of an earlier version: of the same type, and on the same shelf if there is one. Null for any other name.</summary>
    public static DressUpClothData? FindSuccessor(string oldName)
    {
        foreach (var (category, names) in Names)
        {
            // Counted from 0 over the whole shelf, not just over garments of one type; -1 means
            // that the name isn't here.
            var place = Array.IndexOf(names, oldName);
            if (place < 0 || !EnumExtensions.TryParseName<ClothTypes>(oldName.Split('_')[0], out var type))
                continue;
            var garments = DressUpCategoryDataHolder.All.Garments.Where(garment => garment.Type == type).ToList();
            var onShelf = garments.FindAll(garment => garment.ItemCategory == category);
            // The remainder wraps a place that is too high. "Hat_18" has place 6 on the Desert
            // shelf, so with four hats there now it becomes the one at index 6 % 4 = 2. Without
            // any on the shelf, the same is done over all garments of the type, of which there
            // must be at least one.
            return onShelf.Count > 0 ? onShelf[place % onShelf.Count] : garments[place % garments.Count];
        }
        return null;
    }
}

using System.Numerics;

namespace Zindlewood.Bake;

/// <summary>What a skin shows in a slot under a name.</summary>
/// <param name="Slot">The slot's number.</param>
/// <param name="Attachment">The name that movements use.</param>
/// <param name="Picture">The picture's name; "" shows nothing and hides what lies behind in other skins.</param>
/// <param name="Centre">Where a picture of its own size goes, seen from the joint; others lie where they were drawn on the figure's sheet.</param>
/// <param name="Size">Its size in drawing units, or zero for those others.</param>
sealed record SkinPicture(int Slot, string Attachment, string Picture, Vector2 Centre = default, Vector2 Size = default);

sealed record SkinPictures(string Name, List<SkinPicture> Pictures)
{
    /// <summary>The colours of its kind, by name.</summary>
    public Dictionary<string, string> Colours { get; init; } = [];
}

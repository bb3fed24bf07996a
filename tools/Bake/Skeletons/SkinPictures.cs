using System.Numerics;

namespace Zindlewood.Bake;

/// <summary>What a skin shows in a slot under a name.</summary>
/// <param name="Slot">The slot's number.</param>
/// <param name="Attachment">The name that movements use.</param>
/// <param name="Picture">The picture's name; "" shows nothing, even when a skin below has a picture in its place.</param>
/// <param name="Centre">The middle of a picture that has a size of its own, measured from the joint.</param>
/// <param name="Size">In drawing units; zero for a picture that lies where it was drawn on the figure's sheet.</param>
sealed record SkinPicture(int Slot, string Attachment, string Picture, Vector2 Centre = default, Vector2 Size = default);

sealed record SkinPictures(string Name, List<SkinPicture> Pictures)
{
    /// <summary>The colours of its kind, by name.</summary>
    public Dictionary<string, string> Colours { get; init; } = [];
}

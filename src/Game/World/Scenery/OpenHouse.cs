using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What a high window shows around a room: the house is open at the front like a doll's house, with its roof above and its doorstep below.</summary>
public static class OpenHouse
{
    static readonly Tint Grass = Tint.Hex("a8dc78"), Sand = Tint.Hex("f6d796"), Snow = Tint.Hex("e4eefb"), Icing = Tint.Hex("f9c3d8");

    /// <param name="wall">The picture of the room.</param>
    /// <param name="roof">Stands on it.</param>
    /// <param name="area">The name of the house's island, which tells the colour of the ground.</param>
    /// <param name="camera">The one that looks into the room.</param>
    public static void AddAround(SpriteView wall, string roof, string area, Camera camera)
    {
        var edge = new Vector3(0, wall.Sprite!.Size.Y / SpriteView.PixelsPerUnit / 2, 0);
        Add("Roof", roof, edge);
        Add("Doorstep", "rooms/doorstep", -edge);
        // Above the roof and below the doorstep there is only the colour of the ground.
        camera.Background = area.ToLowerInvariant() switch
        {
            "desert" => Sand,
            "ice" => Snow,
            "fairytale" => Icing,
            _ => Grass,
        };

        void Add(string name, string picture, Vector3 at) => wall.Owner.AddChild(name, at).Add(new SpriteView { Sprite = wall.App.Resources.Sprite(picture), SortingLayer = wall.SortingLayer });
    }
}

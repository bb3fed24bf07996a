using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The treasure map in its round place on the HUD. It sleeps until an island has something to find.</summary>
public sealed class TreasureMapItemTemplate : Template
{
    /// <summary>The map under the finger is drawn smaller than usual: dragged things grow a little, and it would hide the creature.</summary>
    const float MapPixelsPerUnit = 40;

    public override string Name => "Treasure map";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        var disc = root.AddChild("Disc");
        var picture = disc.AddRoundFace("teal", "ui/icon-treasure");
        // The padlock hangs in a corner beside the round plate, where taps must count, too.
        disc.Need<Image>().IsRound = false;
        root.Rect.SizeDelta = disc.Rect.SizeDelta;
        var map = root.AddChild("Map");
        map.SetActive(false);
        var (room, padlock) = root.AddPadlock();
        root.SetActive(false);
        root.Add(new TreasureMapItem
        {
            IsDeactivated = true,
            Disc = disc,
            ItemImage = picture,
            CarriedMap = map.Add(new SkeletonGraphic { Skeleton = "treasure-map", PixelsPerUnit = MapPixelsPerUnit }),
            AdLock = room.Add(new TreasureMapAdLock { SkeletonGraphic = padlock }),
        });
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// The way to another area: a gate with things around it that keep everybody out, and the pieces of a bridge, which are not
/// there until the way is open.
/// </summary>
public sealed class HomePassage : Template
{
    const int BridgePieces = 3;
    const float BridgeWidth = 4.4f;

    /// <summary>How far the bridge reaches onto the beach at both ends.</summary>
    const float OnLand = 1;

    /// <summary>How much of the bridge's side shows.</summary>
    static readonly Vector3 Thickness = new(0, 0, -.4f);
    static readonly Tint EdgeTint = Tint.Hex("9a6a3c");

    /// <summary>Where the gate's neighbours stand: to both sides of it, and not behind, for there the land ends.</summary>
    static readonly Vector3 beside = new(2.8f, 0, -.3f);

    /// <summary>Where the land ends there is only the bridge to bar.</summary>
    const float BarLength = 8;
    const float NeighbourSize = .62f;

    /// <summary>From the middle of the gate to where its neighbours end.</summary>
    const float HalfRow = 3.4f;

    public required string Area { get; init; }
    public required MapPlace Bridge { get; init; }
    public required Vector3 Lock { get; init; }
    public required string Gate { get; init; }
    public required string Rocks { get; init; }

    public override string Name => "Passage " + Area;

    public override void Compose(SceneObject root)
    {
        root.Place.Position = Lock;
        var blockers = root.AddChild("Blockers");
        Stand(blockers, Gate, Vector3.Zero, .9f);
        Stand(blockers, Rocks, beside, NeighbourSize);
        Stand(blockers, Rocks, beside * new Vector3(-1, 1, 1), NeighbourSize);

        var (end, along) = (new Vector2(Bridge.From.X, Bridge.From.Z), Bridge.To - Bridge.From);
        var across = Vector2.Normalize(new(-along.Z, along.X)) * (BarLength / 2);
        IslandGround.AddWall(blockers, end - across, end + across);
        var (gate, halfRow) = (new Vector2(Lock.X, Lock.Z), new Vector2(HalfRow, 0));
        IslandGround.AddWall(blockers, gate - halfRow, gate + halfRow);

        for (var i = 0; i < BridgePieces; i++)
            BuildBridge(root, i);
    }

    static void Stand(SceneObject parent, string picture, Vector3 at, float scale)
    {
        var thing = parent.AddChild(picture);
        thing.Place.LocalPosition = at;
        thing.Place.LocalScale = new(scale);
        var sprite = thing.App.Resources.Sprite(picture);
        var size = sprite.Size / SpriteView.PixelsPerUnit;
        var view = thing.Add(new SpriteView { Sprite = sprite });
        thing.Add(new ShadowView { Size = new Vector2(1.1f, .55f) * size.X });
        thing.Add(new SeeThrough { Views = [view], HalfWidth = size.X * scale / 2, Height = size.Y * scale });
    }

    void BuildBridge(SceneObject root, int index)
    {
        var piece = root.AddChild("Bridge " + (index + 1));
        var sprite = piece.App.Resources.Sprite("world/bridge");
        Lay(piece.AddChild("Edge"), new LineView { Order = -1, Tint = EdgeTint }, Thickness);
        Lay(piece, new LineView(), Vector3.Zero);
        piece.SetActive(false);

        void Lay(SceneObject owner, LineView line, Vector3 shift)
        {
            (line.Sprite, line.Width, line.RepeatLength) = (sprite, BridgeWidth, sprite.Size.X / SpriteView.PixelsPerUnit);
            owner.Add(line).SetPoints(PointOnBridge(index) + shift, PointOnBridge(index + 1) + shift);
        }
    }

    Vector3 PointOnBridge(int piece)
    {
        var length = Vector3.Distance(Bridge.From, Bridge.To);
        return Vector3.Lerp(Bridge.From, Bridge.To, (piece * (length + 2 * OnLand) / BridgePieces - OnLand) / length);
    }
}

using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>The sea all round. Its light moves; see the water material.</summary>
public sealed class SeaView : Drawn
{
    /// <summary>Half the width of the sea, in units. It is this large because the camera sees far out in a tall, narrow window.</summary>
    const float HalfSide = 800;

    public SeaView() => SortingLayer = SortingLayers.Sea;

    /// <summary>The land in the sea; nothing is painted under it.</summary>
    public Map? Map { get; init; }

    public override (Vector3 Centre, float Radius) Bounds => (Place.Position, HalfSide * 2);

    public override void Draw(DrawList list, in ViewAxes view)
    {
        var far = new Vector2(HalfSide);
        if (Map is null)
        {
            Paint(list, -far, far);
            return;
        }
        var (min, max) = (Map.SeaBounds[0], Map.SeaBounds[1]);
        Paint(list, -far, new(far.X, min.Y));
        Paint(list, new(-far.X, max.Y), far);
        Paint(list, new(-far.X, min.Y), new(min.X, max.Y));
        Paint(list, new(max.X, min.Y), new(far.X, max.Y));
        var room = list.Quads(null, Map.Sea.Length / 4, Material.Water);
        for (var i = 0; i < Map.Sea.Length; i++)
            room[i] = Corner(Map.Sea[i]);
    }

    void Paint(DrawList list, Vector2 min, Vector2 max)
    {
        var quad = list.Quads(null, 1, Material.Water);
        quad[0] = Corner(min);
        quad[1] = Corner(new(max.X, min.Y));
        quad[2] = Corner(max);
        quad[3] = Corner(new(min.X, max.Y));
    }

    Vertex Corner(Vector2 at)
    {
        var place = Place.Position + new Vector3(at.X, 0, at.Y);
        return new(place, new(place.X, place.Z), PackedTint);
    }
}

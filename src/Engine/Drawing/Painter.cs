using System.Numerics;
using System.Runtime.InteropServices;

namespace Zindlewood.Engine;

/// <summary>What paints itself over the world: the canvases, some seen by a camera, some over everything.</summary>
public interface ICanvasPainter
{
    void PaintCanvases(DrawList list, Camera? camera);
}

/// <summary>Collects what the cameras see into one draw list.</summary>
public sealed class Painter(App app)
{
    readonly List<Drawn> drawn = [];
    readonly List<Camera> cameras = [];
    ulong[] keys = new ulong[256];
    Drawn[] order = new Drawn[256];
    int serials;

    public DrawList List { get; } = new();

    public Camera? MainCamera
    {
        get
        {
            foreach (var camera in cameras)
                if (camera.IsMain)
                    return camera;
            return null;
        }
    }

    internal void Add(Component component)
    {
        if (component is Camera camera)
            cameras.Add(camera);
        else if (component is Drawn thing)
        {
            thing.paintSlot = drawn.Count;
            thing.paintSerial = serials++;
            drawn.Add(thing);
        }
    }

    internal void Remove(Component component)
    {
        if (component is Camera camera)
            cameras.Remove(camera);
        else if (component is Drawn thing)
        {
            var last = drawn[^1];
            drawn[thing.paintSlot] = last;
            last.paintSlot = thing.paintSlot;
            drawn.RemoveAt(drawn.Count - 1);
            thing.paintSlot = -1;
            thing.SetVisible(false);
        }
    }

    internal void Paint()
    {
        List.Clear();
        List.Time = (float)(app.Time.Now % 3600);
        List.Background = MainCamera?.Background ?? List.Background;
        foreach (var thing in drawn)
            thing.seenThisFrame = false;

        cameras.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        foreach (var camera in cameras)
        {
            List.BeginView(camera.ToScreen);
            PaintWorld(camera);
            app.Canvases.PaintCanvases(List, camera);
        }
        app.Canvases.PaintCanvases(List, null);

        for (var i = drawn.Count - 1; i >= 0; i--)
            if (i < drawn.Count)
                drawn[i].SetVisible(drawn[i].seenThisFrame);
    }

    void PaintWorld(Camera camera)
    {
        if (order.Length < drawn.Count)
        {
            order = new Drawn[drawn.Count * 2];
            keys = new ulong[drawn.Count * 2];
        }
        var frustum = new Frustum(camera.ToScreen);
        var count = 0;
        var axes = camera.Axes;
        var away = DepthAxis(axes.Forward);
        foreach (var thing in drawn)
        {
            if ((camera.Layers & 1u << thing.Owner.Layer) == 0)
                continue;
            var (centre, radius) = thing.Bounds;
            if (!frustum.Sees(centre, radius))
                continue;
            thing.seenThisFrame = true;
            keys[count] = KeyOf(thing, Vector3.Dot(thing.DepthPoint - axes.Position, away));
            order[count++] = thing;
        }
        MemoryExtensions.Sort(keys.AsSpan(0, count), order.AsSpan(0, count));
        for (var i = 0; i < count; i++)
            try
            {
                order[i].Draw(List, axes);
            }
            catch (Exception exception)
            {
                Log.Error(exception, order[i]);
            }
        Array.Clear(order, 0, count);
    }

    /// <summary>Distance counts along the ground: what jumps behind a bush stays behind it.</summary>
    static Vector3 DepthAxis(Vector3 forward)
    {
        var flat = forward with { Y = 0 };
        return flat.LengthSquared() < .01f ? forward : Vector3.Normalize(flat);
    }

    // Layer, order, distance (far first), then age, so that two things at one place never flicker.
    static ulong KeyOf(Drawn thing, float distance)
    {
        const float Finest = 1 / 8192f;
        var layer = (ulong)(byte)(thing.SortingLayer + 128);
        var order = (ulong)(ushort)(thing.Order + 32768);
        var nearness = (ulong)Math.Clamp(0x7FFFFF - distance / Finest, 0, 0xFFFFFF);
        return layer << 56 | order << 40 | nearness << 16 | (ushort)thing.paintSerial;
    }
}

using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Collects what the cameras see into one draw list.</summary>
public sealed class Painter(App app)
{
    /// <summary>How far beyond the edge of the screen pictures are made ready, in units. A running creature needs half a second for that way.</summary>
    const float Ahead = 8;

    /// <summary>The share of its opacity that a picture keeps at a <see cref="Drawn.Faintness"/> of 1.</summary>
    const float Faintest = .16f;

    readonly List<Drawn> drawn = [];
    readonly List<Camera> cameras = [];

    // For the things that a camera sees, from back to front: their keys and their indices in the list. Then the same indices in rising order.
    ulong[] keys = new ulong[256];
    int[] order = new int[256];
    int[] places = new int[256];
    Drawn[] sorted = new Drawn[256];
    int serials, frame, lookedAt;

    public DrawList List { get; } = new();

    /// <summary>Finds out how much of a figure is hidden.</summary>
    public Lookout Lookout => field ??= new(this);

    /// <summary>The scene that the list shows.</summary>
    public Scene? Scene { get; private set; }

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

    /// <summary>Lets things that may soon come into sight ask for their pages; each call goes on where the last one stopped.</summary>
    internal void LookAhead(int things)
    {
        if (MainCamera is not { } camera)
            return;
        var frustum = new Frustum(camera.ToScreen);
        for (var left = Math.Min(things, drawn.Count); left > 0; left--)
        {
            lookedAt = lookedAt + 1 < drawn.Count ? lookedAt + 1 : 0;
            var (centre, radius) = drawn[lookedAt].Bounds;
            if (frustum.Sees(centre, radius + Ahead))
                drawn[lookedAt].AskForPages(app.Pages);
        }
    }

    /// <summary>Finds out what the cameras see, and fills the draw list if the frame is shown.</summary>
    internal void Paint(bool isShown)
    {
        frame++;
        cameras.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        if (isShown)
            BeginPicture();
        foreach (var camera in cameras)
        {
            var count = Look(camera);
            if (!isShown)
                continue;
            List.BeginView(camera.ToScreen);
            PaintWorld(camera, count);
            app.Canvases.PaintCanvases(List, camera);
        }
        if (isShown)
            app.Canvases.PaintCanvases(List, null);

        for (var i = drawn.Count - 1; i >= 0; i--)
            if (i < drawn.Count)
                drawn[i].SetVisible(drawn[i].seenInFrame == frame);
    }

    void BeginPicture()
    {
        List.Clear();
        Scene = app.Scenes.Active;
        List.Time = (float)(app.Time.Now % 3600);
        if (MainCamera is { } camera)
            List.Background = camera.Background;
    }

    /// <summary>Whether the main camera sees one thing painted over another.</summary>
    internal bool IsOver(Drawn thing, Drawn other)
    {
        if (MainCamera is not { } camera)
            return false;
        var (eye, away) = (camera.Place.Position, DepthAxis(camera.Place.Forward));
        return KeyOf(thing, eye, away) > KeyOf(other, eye, away);
    }

    /// <summary>Notes the things that a camera sees, and answers how many they are.</summary>
    int Look(Camera camera)
    {
        MakeRoom();
        var frustum = new Frustum(camera.ToScreen);
        var count = 0;
        var eye = camera.Axes.Position;
        var away = DepthAxis(camera.Axes.Forward);
        for (var i = 0; i < drawn.Count; i++)
        {
            var thing = drawn[i];
            if ((camera.Layers & thing.Place.layerBit) == 0)
                continue;
            var (centre, radius) = thing.Bounds;
            if (!frustum.Sees(centre, radius))
                continue;
            thing.seenInFrame = frame;
            keys[count] = KeyOf(thing, eye, away);
            order[count] = places[count] = i;
            count++;
        }
        return count;
    }

    void PaintWorld(Camera camera, int count)
    {
        if (!Sort(count))
            KeepOrder(count);
        var axes = camera.Axes;
        for (var i = 0; i < count && places[i] < drawn.Count; i++)
        {
            var thing = drawn[places[i]];
            try
            {
                var before = List.Vertices.Length;
                List.BeginWorkOf(thing);
                thing.Draw(List, axes);
                if (thing.Faintness > 0)
                    List.Fade(before, float.Lerp(1, Faintest, thing.Faintness));
            }
            catch (Exception exception)
            {
                Log.Error(exception, thing);
            }
        }
    }

    void MakeRoom()
    {
        if (order.Length >= drawn.Count)
            return;
        var room = drawn.Count * 2;
        (keys, order, places, sorted) = (new ulong[room], new int[room], new int[room], new Drawn[room]);
    }

    /// <summary>Sorts by the keys; true when everything was in order already.</summary>
    bool Sort(int count)
    {
        // The order hardly changes from one frame to the next, so an insertion sort is fastest. If it takes too many moves, the general sort takes over.
        var movesLeft = count * 4;
        var wasSorted = true;
        for (var i = 1; i < count; i++)
        {
            var (key, place, at) = (keys[i], order[i], i);
            if (keys[i - 1] <= key)
                continue;
            wasSorted = false;
            for (; at > 0 && keys[at - 1] > key; at--)
                (keys[at], order[at]) = (keys[at - 1], order[at - 1]);
            (keys[at], order[at]) = (key, place);
            movesLeft -= i - at;
            if (movesLeft > 0)
                continue;
            keys.AsSpan(0, count).Sort(order.AsSpan(0, count));
            break;
        }
        return wasSorted;
    }

    /// <summary>Puts the visible things into their new order in the list, so that the next frame finds them sorted.</summary>
    void KeepOrder(int count)
    {
        for (var i = 0; i < count; i++)
            sorted[i] = drawn[order[i]];
        for (var i = 0; i < count; i++)
        {
            drawn[places[i]] = sorted[i];
            sorted[i].paintSlot = places[i];
        }
        Array.Clear(sorted, 0, count);
    }

    /// <summary>The direction in which distance from the camera counts: along the ground, so that a creature that jumps behind a bush stays behind it.</summary>
    internal static Vector3 DepthAxis(Vector3 forward)
    {
        var flat = forward with { Y = 0 };
        return flat.LengthSquared() < .01f ? forward : Vector3.Normalize(flat);
    }

    // Layer, order, distance (far first), then age, so that two things at one place never flicker.
    static ulong KeyOf(Drawn thing, Vector3 eye, Vector3 away)
    {
        const float Finest = 1 / 8192f;
        var distance = Vector3.Dot(thing.DepthPoint - eye, away) + thing.SetBack;
        var layer = (ulong)(byte)(thing.SortingLayer + 128);
        var order = (ulong)(ushort)(thing.Order + 32768);
        var nearness = (ulong)Math.Clamp(0x7FFFFF - distance / Finest, 0, 0xFFFFFF);
        return layer << 56 | order << 40 | nearness << 16 | (ushort)thing.paintSerial;
    }
}

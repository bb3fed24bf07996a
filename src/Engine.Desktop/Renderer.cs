using System.Runtime.InteropServices;
using Raylib_cs;

namespace Zindlewood.Engine.Desktop;

/// <summary>Sends a frame's quads to the graphics card: one upload, then one call for each run of quads that belong together.</summary>
sealed unsafe class Renderer : IDisposable
{
    const int Float = 0x1406, Byte = 0x1401;
    const int One = 1, OneMinusSourceAlpha = 0x0303, FunctionAdd = 0x8006;

    /// <summary>Short indices reach 65,536 corners, which are those of this many quads.</summary>
    const int QuadsPerSpan = 16384;

    readonly PageStore pages;
    readonly GraphicsCard card = new();
    readonly MaterialShader[] shaders = [.. Enum.GetValues<Material>().Select(material => new MaterialShader(material))];
    readonly uint array = Rlgl.LoadVertexArray();

    // Frames fill them in turn, so that none has to wait until the card is done with the last frame's corners.
    readonly Buffer[] buffers = [new(), new(), new()];
    int turn;

    public Renderer(PageStore pages)
    {
        this.pages = pages;
        pages.Card = card;
        Rlgl.EnableVertexArray(array);
        LoadIndices();
        Rlgl.DisableVertexArray();
    }

    static void LoadIndices()
    {
        var indices = new ushort[QuadsPerSpan * 6];
        for (var quad = 0; quad < QuadsPerSpan; quad++)
        {
            ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
            for (var i = 0; i < 6; i++)
                indices[quad * 6 + i] = (ushort)(quad * 4 + corners[i]);
        }
        fixed (ushort* data = indices)
            Rlgl.LoadVertexBufferElement(data, indices.Length * sizeof(ushort), false);
    }

    /// <summary>Lets the next calls count the buffer's corners from this quad on, so that short indices reach them.</summary>
    static void PointAt(int firstQuad)
    {
        var start = firstQuad * 4 * sizeof(Vertex);
        Attribute(0, 3, Float, false, start);
        Attribute(1, 2, Float, false, start + 12);
        Attribute(2, 4, Byte, true, start + 20);
        Attribute(3, 4, Byte, true, start + 24);

        static void Attribute(uint index, int parts, int type, bool normalized, int offset)
        {
            Rlgl.SetVertexAttribute(index, parts, type, normalized, sizeof(Vertex), offset);
            Rlgl.EnableVertexAttribute(index);
        }
    }

    public void Draw(DrawList list, int width, int height)
    {
        pages.Prepare();
        Rlgl.Viewport(0, 0, width, height);
        var background = list.Background;
        Rlgl.ClearColor((byte)(background.R * 255), (byte)(background.G * 255), (byte)(background.B * 255), 255);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        // Pictures come premultiplied, so that their soft edges stay clean at any size.
        Rlgl.SetBlendFactors(One, OneMinusSourceAlpha, FunctionAdd);
        Rlgl.SetBlendMode(BlendMode.Custom);
        Rlgl.EnableVertexArray(array);
        Upload(list.Vertices);
        if (card.New.Count > 0 && list.Calls.Count > 0)
            TryNewTextures(list);

        var (pointedAt, shader, view) = (-1, default(MaterialShader), -1);
        foreach (ref readonly var call in CollectionsMarshal.AsSpan(list.Calls)[list.FirstVisible..])
        {
            if (shader?.Material != call.Material || view != call.View)
            {
                (shader, view) = (shaders[(int)call.Material], call.View);
                shader.Use(list.Views[call.View], list.Time);
                if (call.Material == Material.Ground)
                    Rlgl.DisableColorBlend();
                else
                    Rlgl.EnableColorBlend();
            }
            if (call.Clip == default)
                Rlgl.DisableScissorTest();
            else
            {
                Rlgl.EnableScissorTest();
                Rlgl.Scissor(call.Clip.X, call.Clip.Y, call.Clip.Width, call.Clip.Height);
            }
            Rlgl.ActiveTextureSlot(0);
            Rlgl.EnableTexture(call.Page is null ? card.White : pages.TextureOf(call.Page) ?? card.White);
            for (var done = 0; done < call.QuadCount;)
            {
                var first = call.FirstQuad + done;
                var span = first / QuadsPerSpan * QuadsPerSpan;
                if (pointedAt != span)
                    PointAt(pointedAt = span);
                var count = Math.Min(call.QuadCount - done, span + QuadsPerSpan - first);
                Rlgl.DrawVertexArrayElements((first - span) * 6, count * 6, null);
                done += count;
            }
        }
        Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
    }

    /// <summary>
    /// Draws a quad out of sight with each new texture. Only then does the card put the texture in its place, and let go of
    /// what it needed for that.
    /// </summary>
    void TryNewTextures(DrawList list)
    {
        shaders[(int)Material.Picture].Use(list.Views[0], list.Time);
        PointAt(0);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(0, 0, 0, 0);
        Rlgl.ActiveTextureSlot(0);
        foreach (var texture in card.New)
        {
            Rlgl.EnableTexture(texture);
            Rlgl.DrawVertexArrayElements(0, 6, null);
        }
        card.New.Clear();
    }

    void Upload(ReadOnlySpan<Vertex> corners)
    {
        turn = (turn + 1) % buffers.Length;
        buffers[turn].Fill(corners);
    }

    public void Dispose()
    {
        foreach (var shader in shaders)
            shader.Dispose();
        foreach (var buffer in buffers)
            buffer.Dispose();
        Rlgl.UnloadVertexArray(array);
        card.Dispose();
    }

    /// <summary>Room for corners on the graphics card. It grows with what is drawn.</summary>
    sealed class Buffer : IDisposable
    {
        uint id;
        int capacity;

        public void Fill(ReadOnlySpan<Vertex> corners)
        {
            if (corners.Length > capacity || id == 0)
            {
                Dispose();
                capacity = Math.Max(corners.Length * 3 / 2, QuadsPerSpan);
                id = Rlgl.LoadVertexBuffer(null, capacity * sizeof(Vertex), true);
            }
            Rlgl.EnableVertexBuffer(id);
            fixed (Vertex* data = corners)
                if (corners.Length > 0)
                    Rlgl.UpdateVertexBuffer(id, data, corners.Length * sizeof(Vertex), 0);
        }

        public void Dispose()
        {
            if (id != 0)
                Rlgl.UnloadVertexBuffer(id);
        }
    }
}

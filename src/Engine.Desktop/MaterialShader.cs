/*
 * Builds the OpenGL program for one Material by joining the shared vertex shader and header to the
 * fragment code chosen for it. Renderer makes one instance per Material value and calls Use before
 * the quads of a run whose material or view differs from the last. Use binds the program and sets
 * its matrix and time; the texture, blending and vertex layout are Renderer's part. An OpenGL
 * context must exist from construction to Dispose.
 */
using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Zindlewood.Engine.Desktop;

/// <summary>The small program that colours one material's pixels.</summary>
sealed unsafe class MaterialShader : IDisposable
{
    const int FloatUniform = 0, Vector4Uniform = 3;

    /// <summary>
    /// The four locations have to match the attributes that Renderer.PointAt sets. The tint leaves
    /// here premultiplied, as the blend factors One and OneMinusSourceAlpha need it: white at alpha
    /// .5 becomes (.5, .5, .5, .5).
    /// </summary>
    const string Corners = """
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 place;
        layout(location = 2) in vec4 colour;
        layout(location = 3) in vec4 extra;
        uniform vec4 view[4];
        out vec2 uv;
        out vec4 tint;
        out vec4 effect;
        void main()
        {
            uv = place;
            tint = vec4(colour.rgb * colour.a, colour.a);
            effect = extra;
            gl_Position = position.x * view[0] + position.y * view[1] + position.z * view[2] + view[3];
        }
        """;

    /// <summary>
    /// Stands before each material's code, since #version has to come first. Nothing sets the
    /// sampler "page", so it keeps GLSL's default of 0, the texture slot that Renderer binds to.
    /// </summary>
    const string Head = """
        #version 330
        in vec2 uv;
        in vec4 tint;
        in vec4 effect;
        uniform sampler2D page;
        uniform float time;
        out vec4 pixel;

        """;

    /// <summary>
    /// effect.x, from 0 to 1, fades the picture to a pale grey. Opaque red has a grey of .3, which
    /// moves 12% towards white: .3 * .88 + .12 = .384. White is colour.a here because the colours
    /// are premultiplied.
    /// </summary>
    const string Picture = """
        void main()
        {
            vec4 colour = texture(page, uv) * tint;
            float grey = dot(colour.rgb, vec3(.3, .59, .11));
            pixel = vec4(mix(colour.rgb, vec3(mix(grey, colour.a, .12)), effect.x), colour.a);
        }
        """;

    /// <summary>
    /// Renderer turns blending off for this material, so its pixels replace what lies beneath,
    /// whatever their alpha.
    /// </summary>
    const string Ground = "void main() { pixel = texture(page, uv) * tint; }";

    const string Solid = "void main() { pixel = tint; }";

    // Broad patches of light wander over the sea. On it small crests rise and sink, at most one in each field of a grid
    // whose rows drift to and fro; far away they would only flicker, so they fade. The waves are made of parabolas, not
    // of sines: the sea covers much of the screen, and not every computer has a graphics card.
    const string Water = """
        const vec2 Field = vec2(6.5, 2.2);
        float wave(float turns)
        {
            float part = abs(fract(turns) - .5) * 4. - 1.;
            return part * (2. - abs(part));
        }
        void main()
        {
            float patches = .5 + .5 * wave(uv.x * .008 + uv.y * .0175 + .15 * wave(uv.x * .021 + uv.y * .027 - time * .033) + time * .011);
            float pixelSize = fwidth(uv.y);
            // Seen from afar, patches would be streaks.
            patches = mix(.5, patches, clamp(1.3 - 1.5 * pixelSize, 0., 1.));
            vec3 colour = mix(vec3(.37, .77, .915), vec3(.47, .845, .955), patches);

            float row = floor(uv.y / Field.y);
            vec2 at = vec2(uv.x / Field.x + fract(row * .618) + .08 * wave(time * .04 + row * .16), uv.y / Field.y);
            vec2 field = floor(at);
            vec2 seed = fract(field * vec2(.1327, .2719)) + .37;
            float chance = fract(seed.x * seed.y * (seed.x + seed.y) * 917.3);
            vec2 crest = (at - field - vec2(.35 + .3 * chance, .3 + .4 * fract(chance * 7.))) * Field;
            float along = crest.x / (1. + .9 * fract(chance * 13.));
            float width = .085 * (1. - along * along);
            float rise = clamp(wave(time * .088 + chance * 6.4) * 1.25 - .12, 0., 1.);
            float stroke = clamp((width + pixelSize * .7 - abs(crest.y - .16 * wave(along * .67))) / pixelSize, 0., 1.);
            colour += (vec3(.80, .965, 1.) - colour) * (stroke * rise * step(abs(along), 1.) * .8 * clamp(1.4 - pixelSize * 4., 0., 1.));
            pixel = vec4(colour, 1.) * tint;
        }
        """;

    /// <summary>
    /// Here uv is the offset from the shadow's centre, not a place on a page. At length 1 and
    /// beyond nothing is left; at (.5, .5) rim is .5, which leaves about .58 of the tint.
    /// </summary>
    const string Shadow = """
        void main()
        {
            float rim = 1. - dot(uv, uv);
            pixel = tint * smoothstep(0., .9, rim);
        }
        """;

    // The smaller versions of a page hold averaged distances, in which thin strokes get lost; the largest one is right at every size.
    const string Letters = """
        void main()
        {
            float distance = textureLod(page, uv, 0.).r;
            float soft = max(fwidth(distance), .004) * .75;
            pixel = tint * (1. - smoothstep(effect.y - soft, effect.y + soft, distance));
        }
        """;

    readonly uint program;
    readonly int view, time;

    public MaterialShader(Material material)
    {
        Material = material;
        // A material without a case of its own is drawn as a picture.
        var pixels = material switch
        {
            Material.Ground => Ground,
            Material.Solid => Solid,
            Material.Water => Water,
            Material.Shadow => Shadow,
            Material.Letters => Letters,
            _ => Picture,
        };
        fixed (byte* corners = Text(Corners), colours = Text(Head + pixels), viewName = Text("view"), timeName = Text("time"))
        {
            program = Rlgl.LoadShaderCode((sbyte*)corners, (sbyte*)colours);
            view = Rlgl.GetLocationUniform(program, (sbyte*)viewName);
            time = Rlgl.GetLocationUniform(program, (sbyte*)timeName);
        }
    }

    public Material Material { get; }

    /// <summary>
    /// OpenGL reads these as C strings, which end at a zero byte.
    /// </summary>
    static byte[] Text(string text) => Encoding.UTF8.GetBytes(text + "\0");

    public void Use(Matrix4x4 toScreen, float seconds)
    {
        Rlgl.EnableShader(program);
        // Matrix4x4 lies in memory row by row, so view[0] to view[3] are its rows, and the sum in
        // Corners is the row vector (position, 1) times the matrix.
        Rlgl.SetUniform(view, &toScreen, Vector4Uniform, 4);
        // Only the water reads time. A uniform that a program doesn't use has the location -1.
        if (time >= 0)
            Rlgl.SetUniform(time, &seconds, FloatUniform, 1);
    }

    public void Dispose() => Rlgl.UnloadShaderProgram(program);
}

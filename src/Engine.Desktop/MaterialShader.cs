using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Zindlewood.Engine.Desktop;

/// <summary>The small program that colours one material's pixels.</summary>
sealed unsafe class MaterialShader : IDisposable
{
    const int Vector4Uniform = 3, FloatUniform = 0;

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

    const string Head = """
        #version 330
        in vec2 uv;
        in vec4 tint;
        in vec4 effect;
        uniform sampler2D page;
        uniform float time;
        out vec4 pixel;

        """;

    const string Picture = """
        void main()
        {
            vec4 colour = texture(page, uv) * tint;
            float grey = dot(colour.rgb, vec3(.3, .59, .11));
            pixel = vec4(mix(colour.rgb, vec3(mix(grey, colour.a, .12)), effect.x), colour.a);
        }
        """;

    const string Solid = "void main() { pixel = tint; }";

    // Broad patches of light wander over the sea. On it small crests rise and sink, at most one in each field of a grid
    // whose rows drift to and fro; far away they would only flicker, so they fade.
    const string Water = """
        const vec2 Field = vec2(6.5, 2.2);
        void main()
        {
            float swell = sin(uv.x * .13 - time * .21 + uv.y * .17);
            float patches = .5 + .5 * sin(uv.x * .05 + uv.y * .11 + swell * .9 + time * .07);
            vec3 colour = mix(vec3(.37, .77, .915), vec3(.47, .845, .955), patches);

            float row = floor(uv.y / Field.y);
            vec2 at = vec2(uv.x / Field.x + fract(row * .618) + .08 * sin(time * .25 + row), uv.y / Field.y);
            vec2 field = floor(at);
            float chance = fract(sin(field.x * 12.99 + field.y * 78.23) * 437.58);
            vec2 crest = (at - field - vec2(.35 + .3 * chance, .3 + .4 * fract(chance * 7.))) * Field;
            float reach = 1. + .9 * fract(chance * 13.);
            float along = crest.x / reach;
            float bend = .16 * cos(along * 4.2);
            float width = .085 * (1. - along * along);
            float rise = smoothstep(.1, .9, sin(time * .55 + chance * 40.));
            float pixelSize = fwidth(uv.y);
            float stroke = 1. - smoothstep(width - pixelSize * .5, width + pixelSize * .9, abs(crest.y - bend));
            colour = mix(colour, vec3(.80, .965, 1.), stroke * rise * step(abs(along), 1.) * .8 * (1. - smoothstep(.1, .35, pixelSize)));
            pixel = vec4(colour, 1.) * tint;
        }
        """;

    const string Shadow = """
        void main()
        {
            float rim = 1. - dot(uv, uv);
            pixel = tint * smoothstep(0., .9, rim);
        }
        """;

    // The smaller versions of a page mix distances, in which thin strokes drown; the largest one is right at every size.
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
        var pixels = material switch
        {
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

    static byte[] Text(string text) => Encoding.UTF8.GetBytes(text + "\0");

    public void Use(Matrix4x4 toScreen, float seconds)
    {
        Rlgl.EnableShader(program);
        Rlgl.SetUniform(view, &toScreen, Vector4Uniform, 4);
        if (time >= 0)
            Rlgl.SetUniform(time, &seconds, FloatUniform, 1);
    }

    public void Dispose() => Rlgl.UnloadShaderProgram(program);
}

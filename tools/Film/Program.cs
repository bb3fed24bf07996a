/*
 * Draws every chosen skin with every chosen movement as a strip of square cells and saves all
 * strips as one PNG. The arguments become a list of shots, which fixes the size of the sheet.
 * Shoot then poses a puppet frame by frame and paints each pose into its cell, and the console
 * lists the strips by number. Saving comes last, so a failure on the way leaves no picture.
 */
using System.Globalization;
using System.Numerics;
using Zindlewood.Engine;
using Zindlewood.Film;

// Shows movements as film strips: the frames of each side by side.
if (args.Length < 4)
{
    Console.Error.WriteLine("""
        Usage: Film OUTPUT.png SKELETON SKIN,SKIN… MOVEMENT… [--frames 12] [--size 110] [--strips 1]
        SKIN+SKIN wears one over the other. "all" stands for every skin or movement, "rest" for the pose at rest. MOVEMENT@8 walks over the ground at 8 units
        a second, so that feet can be seen to stand or slide. --strips puts several strips side by side.
        """);
    return 2;
}

int Option(string name, int fallback) => Array.IndexOf(args, name) is var at and >= 0 ? int.Parse(args[at + 1], CultureInfo.InvariantCulture) : fallback;

using var app = new App(new() { DataFolder = Directory.CreateTempSubdirectory("film-").FullName, Seed = 1 });
app.Logged += entry => Console.WriteLine($"{entry.Level}: {entry.Text}");
var (frames, size, strips) = (Option("--frames", 12), Option("--size", 110), Option("--strips", 1));
var data = SkeletonData.Load(args[1]);
var skins = args[2] == "all" ? [.. data.SkinNames.Order()] : args[2].Split(',');
// Movements end at the first word with two dashes, so options have to come after them.
var movements = args[3..].TakeWhile(word => !word.StartsWith("--")).SelectMany(name => name == "all" ? data.AnimationNames : [name]);
var shots = skins.SelectMany(skin => movements.Select(movement => (skin, movement))).ToList();
// A skeleton 100 wide and 80 high is scaled by 110 / 86, so it becomes 128 pixels wide and reaches
// a little into the neighbouring cells.
var pixelsPerUnit = size / Math.Max(data.SheetSize.X * .86f, data.SheetSize.Y);
// The rows are rounded up: 7 shots in 3 strips need (7 + 2) / 3 = 3 rows.
using var sheet = new Sheet(app.Resources, frames * size * strips, (shots.Count + strips - 1) / strips * size);
for (var i = 0; i < shots.Count; i++)
{
    var corner = new Vector2(i % strips * frames, i / strips) * size;
    var length = Shoot(shots[i].skin, shots[i].movement, corner);
    Console.WriteLine($"{i + 1}: {shots[i].skin} {shots[i].movement}, {length:0.##} s");
}
sheet.Save(args[0]);
return 0;

float Shoot(string skin, string movement, Vector2 corner)
{
    const float WalkingFrame = .04f;
    // "walk@8" gives the name "walk" and speed 8. Without an @ the speed is 0 and the ground
    // stands still.
    var (name, speed) = movement.Split('@') is [var first, var second] ? (first, float.Parse(second, CultureInfo.InvariantCulture)) : (movement, 0);
    var puppet = new Puppet(data);
    puppet.Skin = skin.Split('+').Aggregate(new Skin(skin), (worn, part) => worn.Add(data.FindSkin(part)));
    var entry = name == "rest" ? null : puppet.Play(0, name, true);
    // The frames spread over the whole movement, but the last stays just short of its end, where a
    // loop would show the first pose again. Walking takes fixed steps instead, so at speed 8 the
    // ground moves .32 units a frame.
    var seconds = speed != 0 ? WalkingFrame : (entry?.Length ?? 0) / Math.Max(1, frames - 1) * .9999f;
    for (var frame = 0; frame < frames; frame++)
    {
        if (entry is not null)
            entry.Time = frame * seconds;
        puppet.Apply();
        var ground = corner + new Vector2((frame + .5f) * size, .9f * size);
        sheet.DrawGround(ground, size, pixelsPerUnit, speed * frame * seconds);
        sheet.Draw(list => puppet.Draw(list, Vector3.Zero, Vector3.UnitX, Vector3.UnitY, Tint.White.Packed, 0), ground, pixelsPerUnit);
    }
    return entry?.Length ?? 0;
}

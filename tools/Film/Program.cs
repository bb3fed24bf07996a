using System.Globalization;
using System.Numerics;
using Zindlewood.Engine;
using Zindlewood.Film;

// Shows movements as film strips: one row for each, its frames side by side.
if (args.Length < 4)
{
    Console.Error.WriteLine("Usage: Film OUTPUT.png SKELETON SKIN MOVEMENT[@UNITS-PER-SECOND]... [--frames 12] [--size 110]");
    return 2;
}

int Option(string name, int fallback) => Array.IndexOf(args, name) is var at and >= 0 ? int.Parse(args[at + 1], CultureInfo.InvariantCulture) : fallback;

var folder = Directory.CreateTempSubdirectory("film-").FullName;
using var app = new App(new() { DataFolder = folder, Seed = 1 });
app.Logged += entry => Console.WriteLine($"{entry.Level}: {entry.Text}");
var (frames, size) = (Option("--frames", 12), Option("--size", 110));
var data = SkeletonData.Load(args[1]);
var names = args[3..].TakeWhile(word => !word.StartsWith("--")).SelectMany(name => name == "all" ? data.AnimationNames : [name]).ToList();
var pixelsPerUnit = size / Math.Max(data.SheetSize.X * .86f, data.SheetSize.Y);
using var sheet = new Sheet(app.Resources, frames * size, names.Count * size);
for (var row = 0; row < names.Count; row++)
{
    var (name, speed) = names[row].Split('@') is [var first, var second] ? (first, float.Parse(second, CultureInfo.InvariantCulture)) : (names[row], 0);
    var puppet = new Puppet(data);
    puppet.SetSkin(args[2]);
    if (puppet.Play(0, name, true) is not { } entry)
        continue;
    var seconds = entry.Length / frames;
    if (speed != 0)
        seconds = Math.Min(seconds, .06f);
    for (var frame = 0; frame < frames; frame++)
    {
        entry.Time = frame * seconds + (frame == frames - 1 && speed == 0 ? seconds * .999f : 0);
        puppet.Apply();
        var ground = new Vector2((frame + .5f) * size, (row + .9f) * size);
        sheet.DrawGround(ground, size, pixelsPerUnit, speed * frame * seconds);
        sheet.Draw(list => puppet.Draw(list, Vector3.Zero, Vector3.UnitX, Vector3.UnitY, Tint.White, 0), ground, pixelsPerUnit);
    }
    Console.WriteLine($"Row {row + 1}: {name}, {entry.Length:0.##} s");
}
sheet.Save(args[0]);
return 0;

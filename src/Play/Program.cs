using System.Numerics;
using Zindlewood.Engine;
using Zindlewood.Engine.Desktop;

var folder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Zindlewood");
try
{
    using var window = new GameWindow("Zindlewood", 1280, 720);
    using var app = new App(new() { DataFolder = folder });
    app.Logged += entry => Console.WriteLine($"{entry.Level}: {entry.Text}{(entry.Source is null ? "" : $" [{entry.Source}]")}{(entry.Exception is null ? "" : $"\n{entry.Exception}")}");
    app.Scenes.Add("Shore", () => new Shore());
    app.Scenes.Load("Shore");
    window.Run(app);
    return 0;
}
catch (NoDisplayException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}

sealed class Shore : SceneTemplate
{
    public override void Compose(World world)
    {
        var camera = world.Create("Camera");
        camera.Add(new Camera());
        camera.Place.Position = new(0, 32 * MathF.Sin(37 * MathF.PI / 180), -32 * MathF.Cos(37 * MathF.PI / 180));
        camera.Place.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, 37 * MathF.PI / 180);
        world.Create("Sea").Add(new SeaView());
        var random = new SeededRandom(3);
        string[] names = ["world/house-mushroom", "world/palm", "world/flower", "world/house-shell", "world/bush", "world/egg", "world/gift"];
        for (var i = 0; i < 30; i++)
        {
            var thing = world.Create("thing");
            thing.Place.Position = new(random.Range(-18f, 18f), 0, random.Range(-8f, 14f));
            thing.Add(new SpriteView { Sprite = thing.App.Resources.Sprite(random.Pick(names)) });
            thing.Add(new ShadowView());
        }
    }
}

using System.Diagnostics;
using System.Numerics;
using Zindle;
using Zindlewood.Engine;
using Zindlewood.Engine.Desktop;

var folder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Zindlewood");
try
{
    using var window = new GameWindow("Zindlewood", 1280, 720);
    using var app = new App(new() { DataFolder = folder, OpenPage = page => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true }) });
    app.Logged += entry => Console.WriteLine($"{entry.Level}: {entry.Text}{(entry.Source is null ? "" : $" [{entry.Source}]")}{(entry.Exception is null ? "" : $"\n{entry.Exception}")}");
    GameStart.AddScenes(app);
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
        string[] kinds = ["Black", "Tiger", "Zebra", "Elephant", "FluffyFrost", "AngelBear", "Butterfly", "Koala", "Giraffe"];
        for (var i = 0; i < kinds.Length; i++)
        {
            var creature = world.Create("creature");
            creature.Place.Position = new(i * 4 - 16, 0, -10 + i % 2 * 2);
            creature.Add(new ShadowView());
            var view = creature.Add(new SkeletonView { Skeleton = "adult", SkinName = kinds[i] });
            view.Puppet.Play(0, i % 2 == 0 ? "idle" : "walk", true);
            view.Puppet.Turn = i % 3 - 1;
        }
        var canvas = world.CreateCanvasObject("HUD");
        canvas.Add(new Canvas());
        var resources = canvas.App.Resources;
        var panel = canvas.AddChild("panel");
        panel.Rect.SizeDelta = new(560, 380);
        panel.SetActive(false);
        panel.Add(new Image { Sprite = resources.Sprite("ui/panel-wood"), Type = ImageType.Sliced });
        var ribbon = panel.AddChild("ribbon");
        ribbon.Rect.Anchor = new(.5f, 1);
        ribbon.Rect.SizeDelta = new(420, 100);
        ribbon.Add(new Image { Sprite = resources.Sprite("ui/ribbon"), Type = ImageType.Sliced });
        var title = ribbon.AddChild("title");
        title.Rect.Stretch();
        title.Rect.AnchoredPosition = new(0, 8);
        title.Add(new Label { Text = "Zindlewood", Style = new() { Size = 48, Outline = 45 } });
        var text = panel.AddChild("text");
        text.Rect.Stretch(50);
        text.Add(new Label { Text = "The quick brown fox jumps over <color=#ea6089>12 lazy</color> dogs & walks home. 02:03:04", Wraps = true, Style = new() { Size = 34, Tint = Tint.Hex("7a3f17") } });
        var button = canvas.AddChild("home");
        button.Rect.Anchor = new(0, 1);
        button.Rect.AnchoredPosition = new(70, -70);
        button.Add(new Image { Sprite = resources.Sprite("ui/btn-round-yellow") }).FitSize(.8f);
        var icon = button.AddChild("icon");
        icon.Rect.AnchoredPosition = new(0, 5);
        icon.Add(new Image { Sprite = resources.Sprite("ui/icon-home") }).FitSize(.69f);
    }
}

using Lumoria;
using Lumoria.DeepLinking;
using Zindle;
using Zindlewood.Engine;

/// <summary>The studio's owl wakes up while the start menu loads.</summary>
public sealed class StudioScene : SceneTemplate
{
    public const string Name = "Lumoria_Intro";

    /// <summary>The width that every screen shows, in design pixels: enough for the logo of a high screen, which is small.</summary>
    const float HighWidth = 405;

    static readonly Tint Ground = Tint.Hex("bfeaff");

    /// <summary>Adds further objects that need the base services from their beginning, such as the testers' tools.</summary>
    public Action<World>? AddGuests { get; init; }

    public override void Compose(World world)
    {
        BaseObjects.Compose(world, new PracticeFilm());
        AddGuests?.Invoke(world);
        var links = world.Create("Deep links");
        links.Add(new DeepLinkHandler());
        links.Add(new DeepLinkingManager { deep_link_config = new(new PlatformDeepLinkData("android", new DeepLinkData("zindlewood", "deeplink", "open"))) });

        var logo = world.CreateCanvasObject("Logo");
        logo.Add(new Canvas { LeastWidth = HighWidth });
        var ground = logo.AddChild("ground");
        ground.Rect.Stretch();
        ground.Add(new Image { Tint = Ground });
        logo.AddPicture("effects/glow", new(0, 60), 12);

        var owl = logo.AddChild("owl");
        owl.Rect.AnchoredPosition = new(0, -82);
        var figure = owl.Add(new SkeletonGraphic { Skeleton = "owl", PixelsPerUnit = 128 });
        var word = logo.AddChild("lumo");
        word.Rect.AnchoredPosition = new(0, -158);
        word.Add(new LogoWord());

        var (holder, bar) = AddBar(logo);
        logo.Add(new SoftEnd());
        world.Create("Loading").Add(new Loader { ProgressBarHolder = holder, ProgressBar = bar, Animator = figure });
        logo.Add(new IntroSoundController());
        logo.Add(new OrientationFix { Owl = owl, Lumo = word });
        ground.Add(new ImpatientTap { Figure = figure });
    }

    static (SceneObject Holder, ProgressBar Bar) AddBar(SceneObject logo)
    {
        var holder = logo.AddChild("progress");
        holder.Rect.AnchoredPosition = new(0, -285);
        holder.AddPicture("ui/progress-frame", scale: 1.6f);
        var fill = holder.AddPicture("menu/progress", new(0, 1.6f), 1.6f);
        var text = holder.AddCaption("", 30, default, new(300, 50), Pieces.OnCream);
        return (holder, holder.Add(new ProgressBar { FillImage = fill, FillText = text }));
    }
}

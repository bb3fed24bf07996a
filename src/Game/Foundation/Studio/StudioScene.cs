/*
 * Composes the studio screen: shared base objects, deep link handling, and a canvas with the owl,
 * the studio's name and a progress bar. The owl's figure is shared: Loader takes it as its
 * Animator, and ImpatientTap switches it to the idle animation when the ground is tapped. LogoWord
 * builds its own letters once it is created, so Compose only places its object.
 */
using System.Numerics;
using Lumoria;
using Lumoria.DeepLinking;
using Zindle;
using Zindlewood.Engine;

/// <summary>The studio's owl wakes up while the start menu loads.</summary>
public sealed class StudioScene : SceneTemplate
{
    public const string Name = "Studio";

    static readonly Tint Ground = Tint.Hex("bfeaff");

    public override void Compose(World world)
    {
        BaseObjects.Compose(world);
        var links = world.Create("Deep links");
        links.Add(new DeepLinkHandler());
        links.Add(new DeepLinkingManager { EnabledDeepLinks = [new("zindlewood", "deeplink", "open")] });

        var logo = world.CreateCanvasObject("Logo");
        logo.Add(new Canvas());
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
        // Needs the figure and both results of AddBar, so it comes after them.
        logo.Add(new Loader { ProgressBarHolder = holder, ProgressBar = bar, Animator = figure });
        logo.Add(new IntroSoundController());
        logo.Add(new OrientationFix { Owl = owl, Lumo = word });
        // Sits on the ground because that is stretched over its parent, which gives taps a large
        // area. It is added this late because it needs the owl's figure.
        ground.Add(new ImpatientTap { Figure = figure });
    }

    /// <summary>
    /// Frame, fill and text all hang under the holder, so they can be moved together. The holder is
    /// returned beside the bar because Loader takes both.
    /// </summary>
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

/// <summary>The studio's name, whose letters pop up one after the other.</summary>
public sealed class LogoWord : Component
{
    /// <summary>
    /// Each letter takes the tint of the same index, so Tints needs at least as many entries as
    /// this word has letters: seven now.
    /// </summary>
    const string Word = "lumoria";
    /// <summary>
    /// The last of the seven letters starts at .36 + 6 * .08 = .84 seconds and is fully grown at
    /// 1.14.
    /// </summary>
    const float Size = 130, FirstLetter = .36f, NextLetter = .08f, PopSeconds = .3f;

    static readonly Tint[] Tints = [Tint.Hex("ff95b2"), Tint.Hex("ffb04d"), Tint.Hex("ffd84c"), Tint.Hex("93da4c"), Tint.Hex("6cc8f4"), Tint.Hex("bd92f2"), Tint.Hex("ff95b2")];

    protected override void OnCreated()
    {
        // ToArray runs the query once; going through the bare query again would create the
        // captions anew.
        var letters = Word.Select(letter => Owner.AddCaption(letter.ToString(), Size, default, new(Size), Tint.Hex("5f3a9e"))).ToArray();
        // x is the left edge of the next letter, starting at minus half the total width so that
        // the word is centred. Widths of 60 and 40 start at -50 and put the letters' middles at
        // -20 and 30.
        var x = -letters.Sum(letter => letter.PreferredSize.X) / 2;
        for (var i = 0; i < letters.Length; i++)
        {
            var width = letters[i].PreferredSize.X;
            letters[i].Rect.AnchoredPosition = new(x + width / 2, 0);
            letters[i].Style = letters[i].Style with { Tint = Tints[i] };
            // Zero scale hides the letter until its delay is over. OutBack then grows it a little
            // past full size before it settles at 1.
            letters[i].Place.LocalScale = Vector3.Zero;
            letters[i].Owner.TweenScale(1, PopSeconds).Delay(FirstLetter + i * NextLetter).Ease(Ease.OutBack);
            x += width;
        }
    }
}

/// <summary>Who has seen the owl before may go on at once.</summary>
public sealed class ImpatientTap : Component, IPointerClick
{
    public required SkeletonGraphic Figure { get; init; }

    public void OnPointerClick(PointerEvent finger) => Figure.Puppet.Play(0, "idle", true);
}

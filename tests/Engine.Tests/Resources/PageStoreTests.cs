/*
 * Checks which texture pages are on the graphics card at a given moment: those a scene shows,
 * those nearby, those a coming scene or a caller asks for, and those that may leave again. A small
 * card that only keeps page names takes the uploads, and AssertOnCard compares it with the pages
 * of the pictures expected. Open builds a scene, Frame prepares the pages once, and Settle repeats
 * that until nothing is awaited. So a check after Frame tells what was loaded at once, and one
 * after Settle what came in the end.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

public sealed class PageStoreTests : IDisposable
{
    /// <summary>
    /// These must lie on different pages. AssertOnCard expects one page name for each picture, so
    /// two on the same page would ask for a name twice while the card holds it once.
    /// </summary>
    const string Palm = "world/palm", Igloo = "world/igloo", Castle = "world/castle", Cloth = "overlays/ice";

    readonly GameRun game = new();
    readonly Card card = new();

    public PageStoreTests() => game.App.Pages.Card = card;

    public void Dispose() => game.Dispose();

    /// <summary>A graphics card that knows which pages it has.</summary>
    sealed class Card : IGraphicsCard
    {
        /// <summary>
        /// By texture number. The names needn't be unique, so a page that is loaded twice shows up
        /// twice and fails AssertOnCard.
        /// </summary>
        readonly Dictionary<uint, string> pages = [];
        uint last;

        public IEnumerable<string> Pages => pages.Values;

        public uint Load(TexturePage page, ReadOnlySpan<byte> pixels)
        {
            // The full-size pixels alone take width * height * 4 bytes, so more than that means
            // that smaller versions came along. A 4 x 2 page has 32 bytes without them and 44 with
            // them.
            Assert.True(pixels.Length > page.Width * page.Height * 4);
            pages.Add(++last, page.Name);
            return last;
        }

        /// <summary>
        /// Fails for a texture that was never loaded or is already unloaded, so each one may be
        /// given back only once.
        /// </summary>
        public void Unload(uint texture) => Assert.True(pages.Remove(texture));
    }

    /// <summary>The card has the pages of these pictures and no others.</summary>
    void AssertOnCard(params string[] pictures) =>
        Assert.Equal(pictures.Select(picture => game.App.Resources.Sprite(picture).Page.Name).Order(), card.Pages.Order());

    void Frame()
    {
        game.Frames(1);
        game.App.Pages.Prepare();
    }

    /// <summary>Lets frames pass until everything is there that was asked for.</summary>
    void Settle()
    {
        // Lets at least one frame pass even if the store says it is ready, so that what has
        // changed since the last frame is taken in before IsReady is asked.
        do
        {
            Thread.Sleep(1);
            Frame();
        }
        while (!game.App.Pages.IsReady);
    }

    /// <summary>Opens a scene with a camera over the middle of the ground.</summary>
    void Open(string name, Action<World> compose)
    {
        game.App.Scenes.Add(name, () => new TestScene(world =>
        {
            var camera = world.Create("Camera").Add(new Camera());
            // A quarter turn about x makes the camera, which looks along z, look straight down
            // from its height of 20.
            camera.Place.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2);
            camera.Place.Position = new(0, 20, 0);
            compose(world);
        }));
        game.App.Scenes.Load(name);
        // compose runs when the scene is loaded, not when it is added. After this frame it has
        // run, and tests use what it made as soon as Open returns.
        game.Frames(1);
    }

    static void Put(World world, string picture, float x)
    {
        // The object bears the picture's name, by which a test can find it again.
        var view = world.Create(picture).Add(new SpriteView { IsFlat = true });
        (view.Sprite, view.Place.Position) = (view.App.Resources.Sprite(picture), new(x, 0, 0));
    }

    [Fact]
    public void What_is_in_sight_is_there_at_once_what_is_near_soon_and_what_is_far_stays_away()
    {
        Open("Beach", world =>
        {
            Put(world, Palm, 0);
            Put(world, Igloo, 28);
            Put(world, Castle, 200);
        });
        Frame();
        AssertOnCard(Palm);
        Settle();
        AssertOnCard(Palm, Igloo);
    }

    [Fact]
    public void A_scene_has_its_first_pictures_early_and_gives_its_pages_back_when_it_is_left()
    {
        Open("Beach", world =>
        {
            Put(world, Palm, 0);
            Put(world, Castle, 2);
        });
        game.App.Scenes.Add("Snow", () => new TestScene(static world => world.Create("Camera").Add(new Camera()), Igloo));
        // The snow is loaded but kept from starting, so the beach keeps its pages while the igloo,
        // named as an early picture of the new scene, comes as well.
        var load = game.App.Scenes.Load("Snow", allowActivation: false)!;
        Settle();
        AssertOnCard(Palm, Castle, Igloo);

        load.AllowActivation = true;
        Frame();
        Frame();
        // Not even the igloo is left, since the snow's world has just a camera and doesn't show
        // it.
        AssertOnCard();
    }

    [Fact]
    public void A_far_place_gets_ready_when_somebody_asks_for_it()
    {
        Open("Beach", world =>
        {
            Put(world, Palm, 0);
            var canvas = world.CreateCanvasObject("board");
            canvas.SetActive(false);
            canvas.AddChild("card").Add(new Image { Sprite = canvas.App.Resources.Sprite(Igloo) });
            Put(world, Castle, 200);
        });
        Settle();
        AssertOnCard(Palm);
        // The board is switched off and its picture sits on a child, so Ask has to look below the
        // object it is given and may not skip inactive ones.
        game.App.Pages.Ask(game.Find("board"));
        game.App.Pages.Ask(game.Find(Castle));
        Assert.False(game.App.Pages.IsReady);
        Settle();
        AssertOnCard(Palm, Igloo, Castle);
    }

    [Fact]
    public void What_skins_have_in_common_stays_until_all_are_unloaded_and_nobody_wears_it()
    {
        SkeletonView figure = null!;
        Open("Beach", world => figure = world.Create("Creature").Add(new SkeletonView { Skeleton = "adult" }));
        var data = figure.Puppet.Data;
        var trousers = data.FindSkin("clothes/trousers")!;
        // Which garments share a page changes with every new one: this one has a page with the trousers, and one without them.
        var other = data.SkinNames.Where(static name => name.StartsWith("clothes/", StringComparison.Ordinal)).Select(name => data.FindSkin(name)!)
            .First(garment => garment.Pages.Any(trousers.Pages.Contains) && !garment.Pages.All(trousers.Pages.Contains));
        // The other garment is loaded twice and the trousers once. One TryUnloadSkin must
        // therefore leave the other in place, and its pages go only after the two further calls,
        // while the trousers keep the page they share.
        Assert.True(data.LoadSkin(other) && data.LoadSkin(other) && data.LoadSkin(trousers));
        data.TryUnloadSkin(other);
        AssertStay(other, true);
        data.UnloadSkinExcept(other, trousers);
        data.TryUnloadSkin(other);
        AssertStay(other, false);
        AssertStay(trousers, true);

        figure.LoadSkin("clothes/trousers");
        figure.UnloadSkin(null);
        Assert.True(data.IsSkinLoaded(trousers));
        figure.LoadAndAddSkin(other.Name);
        figure.UnloadSkin(trousers);
        figure.UnloadSkin(other);
        Assert.False(data.IsSkinLoaded(other) || data.IsSkinLoaded(trousers));
        // Neither garment counts as loaded any more, but the figure still wears the one that
        // LoadAndAddSkin put on. That keeps its pages until the skin is replaced.
        AssertStay(other, true);
        figure.Puppet.Skin = data.FindSkin("Tiger")!;
        AssertStay(trousers, false);

        void AssertStay(Skin skin, bool stays)
        {
            Settle();
            game.Run(11);
            Settle();
            // False means that at least one page is missing, not that all are. So the other
            // garment needs a page without the trousers: the shared one stays on the card as long
            // as they are loaded.
            Assert.Equal(stays, skin.Pages.All(page => card.Pages.Contains(page.Name)));
        }
    }

    [Fact]
    public void Nobody_waits_for_what_a_closed_curtain_hides()
    {
        HoleImage curtain = null!;
        Open("Beach", world =>
        {
            Put(world, Palm, 0);
            var canvas = world.CreateCanvasObject("canvas");
            canvas.Add(new Canvas());
            curtain = canvas.AddChild("curtain").Add(new HoleImage());
            (curtain.Sprite, curtain.HoleWidth) = (curtain.App.Resources.Sprite(Cloth), 0);
            curtain.Rect.Stretch(-10);
        });
        Assert.False(game.App.Pages.IsReady);
        Frame();
        // The palm would be in sight, but the curtain has no hole, so the first frame brings just
        // the cloth. The palm is still fetched, and is there after Settle.
        AssertOnCard(Cloth);
        Assert.False(game.App.Pages.IsReady);
        Settle();
        AssertOnCard(Cloth, Palm);

        // Behind the closed curtain the painter begins further on in its list. Once there is a
        // hole, it has to begin at the first entry again.
        Assert.NotEqual(0, game.App.Painter.List.FirstVisible);
        curtain.HoleWidth = 10;
        Frame();
        Assert.Equal(0, game.App.Painter.List.FirstVisible);
    }

    [Fact]
    public void No_page_is_so_large_that_the_game_stops_for_it()
    {
        var resources = game.App.Resources;
        // The limit is 1 << 20 = 1,048,576 pixels, as many as 1024 x 1024. A page with a single
        // picture may be larger.
        foreach (var page in resources.SpriteNames.GroupBy(name => resources.Sprite(name).Page))
            Assert.True(page.Count() == 1 || page.Key.Width * page.Key.Height <= 1 << 20, $"{page.Key.Name} has {page.Key.Width} x {page.Key.Height} pixels");
    }

    [Fact]
    public void A_page_that_cannot_be_read_is_told_once_and_has_no_texture()
    {
        game.Expect("torn");
        var page = new TexturePage("torn", 4, 4);
        Open("Beach", world =>
        {
            var view = world.Create("leaf").Add(new SpriteView { IsFlat = true });
            view.Sprite = new() { Name = "leaf", Page = page, UvMin = default, UvMax = Vector2.One, Size = new(4), TrimMin = default, TrimMax = new(4) };
        });
        Frame();
        // A second frame with the same picture in sight would add a second entry to the log if the
        // failure weren't remembered.
        Frame();
        Assert.Null(game.App.Pages.TextureOf(page));
        Assert.Single(game.Log, entry => entry.Source?.Contains("torn") == true);
    }
}

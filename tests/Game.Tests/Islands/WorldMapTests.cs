/*
 * Plays trips over the sea map: leaving an island by the map button, choosing or buying another,
 * and arriving. A test first calls Settle to write the player's state, then Start to begin on an
 * island, then OpenMap. Tap and SailTo act on the map, while ShownWith and AssertOffered read from
 * the scene which islands and signs are there. The trips given to Settle matter: with 0 the tour
 * is still ahead, unless the player knows another island already.
 */
using System.Numerics;
using Lumoria;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Out to sea, over the map, and to the islands.</summary>
public sealed class WorldMapTests : IDisposable
{
    /// <summary>
    /// Keep this order: ShownWith answers in it and the tests compare whole sequences, so an
    /// expected list such as Jungle, Fairytale, Home must follow it too.
    /// </summary>
    static readonly Island[] Everywhere = [Island.Jungle, Island.Desert, Island.Ice, Island.Fairytale, Island.Home];

    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    Scenes Here => Enum.Parse<Scenes>(game.App.Scenes.Active!.Name);

    static int Trips => GameData.GetPlayerData().worldSceneVisitCount;

    /// <summary>Call it before the game is opened. The player then knows the home island and has crossed the sea map this many times.</summary>
    void Settle(int trips, int diamonds = 0)
    {
        game.Settle(game.InFrontOf("house-1"), diamonds);
        game.Teach(TutorialTypes.SwitchChar, TutorialTypes.TreasureMap);
        GameData.GetPlayerData().worldSceneVisitCount = trips;
        GameData.SaveCharacter();
    }

    void Start(Scenes island = Scenes.Home)
    {
        game.StartPlaying(island);
        game.WaitForFreedom();
    }

    void OpenMap()
    {
        game.Tap("Buttons/Map");
        WaitForMap();
    }

    /// <summary>
    /// Transition is already the active scene while the curtain still covers it, so three more
    /// seconds pass before anything is tapped or looked for.
    /// </summary>
    void WaitForMap()
    {
        game.RunUntil(() => Here == Scenes.Transition);
        game.Run(3);
    }

    void OpenMapFromHome(int trips, int diamonds = 0)
    {
        Settle(trips, diamonds);
        Start();
        OpenMap();
    }

    static string NameOf(Island island) => $"island-{island}".ToLowerInvariant();

    void Tap(Island island) => game.Tap(NameOf(island));

    void SailTo(Island island)
    {
        Tap(island);
        game.RunUntil(() => Here == Islands.All[island].Scene);
        game.WaitForFreedom();
    }

    IEnumerable<Island> ShownWith(string part) => Everywhere.Where(island => game.IsThere($"{NameOf(island)}{part}"));

    /// <summary>
    /// A single offered island means the tour, during which the map holds only Jungle and Home.
    /// Otherwise the five islands must be there, though just the given ones have an arrow.
    /// </summary>
    void AssertOffered(params Island[] islands)
    {
        Assert.Equal(islands, ShownWith("/Arrow"));
        Assert.Equal(islands is [_] ? [Island.Jungle, Island.Home] : Everywhere, ShownWith(""));
    }

    [Theory]
    [InlineData(Scenes.Transition)]
    [InlineData(Scenes.Jungle)]
    public void A_finger_that_rests_while_the_curtain_opens_sends_nobody_away_again(Scenes behindCurtain)
    {
        OpenMapFromHome(trips: 2);
        Tap(Island.Jungle);
        // The finger goes down behind the curtain, in one case over the map and in the other over
        // the jungle, and rests for eight seconds after the jungle is there. Neither the resting
        // nor the release may start another trip.
        game.RunUntil(() => LoadingCanvas.Instance!.IsOverlayPresent && Here == behindCurtain);
        game.Press(game.App.Screen.Size / 2);
        game.RunUntil(() => Here == Scenes.Jungle);
        game.Run(8);
        game.Release();
        game.Run(8);
        Assert.Equal(Scenes.Jungle, Here);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tour_leads_to_the_jungle_and_home_and_then_all_islands_are_there(bool isKilled)
    {
        Settle(trips: 0);
        Start();
        OpenMap();
        AssertOffered(Island.Jungle);
        // Home isn't offered yet, so a tap there must not sail. It makes the jungle swell instead,
        // which is caught after .15 s; the three seconds after that prove that nobody left.
        game.Tap(game.PointOn(game.Find(NameOf(Island.Home))) + new Vector2(0, 60));
        game.Run(.15f);
        Assert.InRange(game.Find(NameOf(Island.Jungle)).Place.LocalScale.X, 1.03f, 1.1f);
        game.Run(3);
        Assert.Equal(Scenes.Transition, Here);
        Break(Scenes.Home);

        SailTo(Island.Jungle);
        Break(Scenes.Jungle);
        Assert.Equal(1, Trips);
        OpenMap();
        AssertOffered(Island.Home);
        Break(Scenes.Jungle);

        SailTo(Island.Home);
        Assert.True(TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Exploration));
        Break(Scenes.Home);
        OpenMap();
        AssertOffered(Island.Jungle, Island.Home);

        void Break(Scenes expected)
        {
            if (!isKilled)
                return;
            // Has to be read before Kill, because the restart begins on the expected island and
            // not on the map, which must then be opened again.
            var wasOnMap = Here == Scenes.Transition;
            game.Kill();
            Start(expected);
            if (wasOnMap)
                OpenMap();
        }
    }

    [Fact]
    public void An_arrow_that_beckons_while_it_grows_gets_its_whole_size()
    {
        Settle(trips: 0);
        Start();
        game.Tap("Buttons/Map");
        game.RunUntil(() => Here == Scenes.Transition && LoadingCanvas.IsOpen);
        game.Run(.1f);
        // The first tap falls while the arrow is growing, the second a second later when it has
        // its size. Equal results show that the first didn't freeze it halfway.
        var size = SizeAfterTap();
        Assert.Equal(SizeAfterTap(), size);

        Vector3 SizeAfterTap()
        {
            game.Tap(game.PointOn(game.Find(NameOf(Island.Home))) + new Vector2(0, 60));
            game.Run(1);
            return game.Find($"{NameOf(Island.Jungle)}/Arrow").Place.LocalScale;
        }
    }

    [Fact]
    public void Whoever_is_home_again_after_one_trip_is_not_sent_home()
    {
        OpenMapFromHome(trips: 0);
        Tap(Island.Jungle);
        // The game is killed as soon as the trip counts, and the player starts at home again: with
        // one trip made and home reached, the tour must be over.
        game.RunUntil(() => Trips == 1);
        game.Kill();
        Start();
        OpenMap();
        AssertOffered(Island.Jungle, Island.Home);
    }

    [Fact]
    public void Who_knows_another_island_needs_no_tour()
    {
        Settle(trips: 0);
        GameData.GetIslandData(Island.Fairytale)!.GetIslandZoneData(IslandZoneId.Main).Unlock();
        GameData.SaveIsland(Island.Fairytale);
        Start();
        OpenMap();
        AssertOffered(Island.Jungle, Island.Fairytale, Island.Home);
    }

    [Fact]
    public void An_island_is_bought_once_and_for_good()
    {
        OpenMapFromHome(trips: 2, diamonds: 25);
        var wasOpenWhenPaid = false;
        // Looks at the zone inside the event, so an island that opened only after the payment was
        // announced would fail.
        Wallet.OnDiamondsSpent.Add(() => wasOpenWhenPaid = GameData.IsZoneOpen(Island.Desert, IslandZoneId.Main));
        var picture = game.Find(NameOf(Island.Desert) + "/Picture").Need<SpriteView>();
        var at = game.PointOn(picture.Owner) + new Vector2(0, 60);
        Assert.Equal(1, picture.Greyness);
        using (var watch = game.Watch())
        {
            game.Tap(at);
            // The second tap follows at once and must neither pay again nor sail. 25 diamonds less
            // the price of 20 leave 5, and the scene is still Transition.
            game.Tap(at);
            game.Run(2);
            watch.Saw("effects/star", atLeast: .5f, size: 60);
        }
        Assert.Equal((5, 0f, Scenes.Transition), (game.Diamonds, picture.Greyness, Here));
        Assert.True(wasOpenWhenPaid);

        game.Kill();
        Start();
        Assert.Equal(5, game.Diamonds);
        OpenMap();
        SailTo(Island.Desert);
    }

    [Fact]
    public void Who_cannot_pay_is_offered_diamonds()
    {
        // 16 are too few for the price of 20, so the first tap takes nothing and brings the popup.
        // The ad adds 5, and 21 less 20 leaves the 1 at the second tap.
        OpenMapFromHome(trips: 2, diamonds: 16);
        Tap(Island.Desert);
        Assert.Equal(16, game.Diamonds);
        game.Run(1);
        game.Tap("PopupGetDiamonds/board/Watch");
        game.WatchAd();
        game.Run(1);
        Assert.Equal(21, game.Diamonds);
        Tap(Island.Desert);
        Assert.Equal(1, game.Diamonds);

        // The plus at the counter offers the same.
        game.Run(2);
        game.Tap("Diamonds/plus");
        game.Run(1);
        Assert.True(game.IsThere("PopupGetDiamonds"));
    }

    [Fact]
    public void The_map_shows_where_the_wanted_egg_is()
    {
        Settle(trips: 2);
        Start();
        HintsDataManager.Instance.LockedEggHint = (PombyType.FluffyFrost, Island.Ice);
        UIButtonsController.Instance!.TryShowButtonHint(ButtonTypes.TransitionMap, 0, 1, false);
        game.Run(3);
        OpenMap();
        // The mark at the button lasts five seconds, the wish longer.
        game.Run(5);
        Assert.Equal([Island.Ice], ShownWith("/Bubble"));
        Assert.Equal([Island.Ice], ShownWith("/Arrow"));
        Assert.Equal(nameof(PombyType.FluffyFrost), game.Find(NameOf(Island.Ice) + "/Bubble/Wish/Egg").Need<SkeletonView>().Puppet.Skin.Name);

        // Landing in the jungle ends the wish, although the wanted egg is on Ice.
        SailTo(Island.Jungle);
        Assert.Null(HintsDataManager.Instance.LockedEggHint);
    }

    [Theory]
    [InlineData("Arrow")]
    [InlineData("Bubble/Wish/Egg")]
    public void What_hangs_over_an_island_leads_there_too(string sign)
    {
        Settle(trips: 2);
        Start();
        HintsDataManager.Instance.LockedEggHint = (PombyType.Zebra, Island.Jungle);
        OpenMap();
        game.Tap($"{NameOf(Island.Jungle)}/{sign}");
        game.RunUntil(() => Here == Scenes.Jungle);
    }

    [Fact]
    public void An_impatient_finger_leaves_once_and_sails_once()
    {
        Settle(trips: 2);
        Start();
        var left = 0;
        WorldSelectButton.OnLeavingIsland.Add(() => left++);
        var at = game.PointOn(game.Find("Buttons/Map"));
        for (var i = 0; i < 8; i++)
        {
            game.Tap(at);
            game.Run(.2f);
        }
        WaitForMap();
        Assert.Equal(1, left);

        Tap(Island.Jungle);
        Tap(Island.Home);
        Tap(Island.Jungle);
        // Waits for any other scene rather than for Jungle, so that a later tap that won would
        // show up in the comparison below. Trips go from 2 to 3, once for three taps.
        game.RunUntil(() => Here != Scenes.Transition);
        Assert.Equal((Scenes.Jungle, 3), (Here, Trips));
    }

    [Fact]
    public void A_portal_is_forgotten_by_whoever_leaves_by_the_map()
    {
        Settle(trips: 2);
        var portal = new PortalData { Scene = nameof(Scenes.Jungle) };
        portal.RecordTimeStamp();
        GameData.SetPortalData(portal);
        GameData.SaveCharacter();
        Start();
        Assert.True(game.Find("Portal").IsActive);
        OpenMap();
        // The ship lies at its dock, so this takes no longer than the curtain.
        Tap(Island.Home);
        game.RunUntil(() => Here == Scenes.Home, atMost: 2);
        Assert.False(game.IsThere("Portal"));
    }
}

/*
 * Drives a TutorialRun through the whole game, one turn at a time. BeginAtTheVeryBeginning comes
 * first; then callers repeat PlayOn until Homeless is empty, and may call Restart between turns.
 * PlayOn chooses by the active scene: at sea it sails to where an egg is missing, on an island it
 * opens gates, frees eggs and wins gifts, and at home it unwraps, raises and builds. What is left
 * to do is read from GameData and the scene and not remembered here, so a restart doesn't upset
 * the plan. Many loops count their rounds, so that a stuck game fails instead of hanging.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>
/// A child that plays to the end: it does what hands show, frees eggs, wins games, and looks after all friends at home. Only
/// long ways are shortened, and time is skipped.
/// </summary>
sealed class LongGame(int seed, bool hasAds = false) : IDisposable
{
    /// <summary>
    /// The order counts: Next takes the first of these on which an egg is missing.
    /// </summary>
    static readonly Island[] Abroad = [Island.Jungle, Island.Desert, Island.Ice, Island.Fairytale];

    readonly TutorialRun game = new(seed);

    public void Dispose() => game.Dispose();

    public TutorialRun Game => game;

    /// <summary>Called whenever the game has started.</summary>
    public Action<App>? Started { get; init; }

    /// <summary>
    /// Throws if the active scene's name isn't a member of Scenes.
    /// </summary>
    Scenes Here => Enum.Parse<Scenes>(game.App.Scenes.Active!.Name);

    static IEnumerable<HomeAssignments> Houses => HomeConfig.Assignments.Where(static house => house.HouseNumber <= 24);

    /// <summary>
    /// A house without a record counts as unfinished too. The list is made anew at each call, so a
    /// loop condition sees progress, and building doesn't disturb a foreach over it.
    /// </summary>
    public static List<HomeAssignments> Homeless => [.. Houses.Where(static house => !GameData.GetHouseData(house.HouseNumber, out var record) || record.Status != HouseStatus.UpgradeFinished)];

    /// <summary>Plays from the title screen to the first time at sea.</summary>
    public void BeginAtTheVeryBeginning()
    {
        Start();
        game.RunUntil(() => game.Step is not null);
        game.PlayTo<TutorialShip>();
        game.PlayStep();
        game.RunUntil(() => Here == Scenes.Home);
        game.PlayFirstVisit();
        game.RunUntil(() => Here == Scenes.Transition, atMost: 40);
    }

    /// <summary>Kills the game, as if the computer was switched off, and starts it again.</summary>
    public void Restart()
    {
        // Start calls Started again, so that a caller can attach itself to the app once more.
        game.Kill();
        Start();
        game.RunUntil(() => Here != Scenes.Intro, atMost: 15);
    }

    void Start()
    {
        // Started gets the app after the scene is open and before the first tap, so an observer is
        // in place when play begins.
        game.Open(Scenes.Intro);
        if (hasAds)
            game.App.World.Create("Patience").Add<AdSitter>();
        Started?.Invoke(game.App);
        game.Tap("Play");
    }

    /// <summary>Does one of the things that there are to do in the present scene.</summary>
    public void PlayOn()
    {
        switch (Here)
        {
            case Scenes.Transition: Sail(); break;
            case Scenes.Home: LookAfterHome(); break;
            case Scenes.HouseInterior: LeaveRoom(); break;
            // Islands and minigames share this case. A turn can begin inside a minigame, because a
            // hand followed in Explore may have led there.
            default:
                if (MinigameBase.Instance is null)
                    Explore();
                else
                    WinHere();
                break;
        }
    }

    /// <summary>The first island on which an egg is still to be found; home when there is none. All four are open once they are paid for.</summary>
    Island Next => Abroad.FirstOrDefault(static island => IslandRewardsConfig.All[island] is { } rewards
        && (rewards.Bailouts.Any(static egg => IsMissing(egg.EggType)) || rewards.GiftBoxes.Any(static box => IsMissing(box.EggType))), Island.Home);

    /// <summary>
    /// An egg that was won but not opened isn't missing: its friend is still NOT_YET_FOUND while
    /// the egg is carried or lies in a gift, carried or at home. Without these checks, Next would
    /// send the player out again for an egg that is already there.
    /// </summary>
    static bool IsMissing(PombyType friend) => GameData.GetResidentData(friend).Status == ResidentStatus.NOT_YET_FOUND
        && GameData.GetCarryingEggData(friend) is null
        && GameData.GetCarryingItemsData().boxes.All(box => box.boxData.EggSkinName != friend.ToString())
        && GameData.GetHomeIslandBoxes().All(box => box.IslandGiftData.EggSkinName != friend.ToString());

    /// <summary>
    /// Follows hands until the player is free or the scene has changed, so callers have to look at
    /// Here again before they rely on the old scene. After 81 rounds of at least half a second, the
    /// run fails and names the place.
    /// </summary>
    void BecomeFree(string what)
    {
        var scene = Here;
        for (var patience = 0; Here == scene && !game.IsFree; patience++)
        {
            if (patience > 80)
                throw game.Failed($"Nobody gets on from here: {what}");
            game.FollowHand();
            game.Run(.5f);
        }
    }

    void Sail()
    {
        // The arrows are looked up after three seconds, under names such as island-jungle/Arrow:
        // lower case, with the capital of Arrow put back.
        game.Run(3);
        // On the first tour, there is only one arrow, and it points at the island to sail to.
        var offered = Abroad.Append(Island.Home).Where(island => game.IsThere($"island-{island}/Arrow".ToLowerInvariant().Replace("/arrow", "/Arrow"))).ToList();
        // With exactly one arrow, its island is the goal; with none or several, Next decides.
        var goal = offered is [var only] ? only : Next;
        // Taps in this loop buy the island; the tap after it sails there.
        while (!GameData.IsZoneOpen(goal, IslandZoneId.Main) && Here == Scenes.Transition)
            if (game.Diamonds >= Islands.All[goal].Zones[0].Price)
            {
                game.Tap($"island-{goal}".ToLowerInvariant());
                game.Run(2);
            }
            else
                EarnDiamonds();
        game.Tap($"island-{goal}".ToLowerInvariant());
        game.RunUntil(() => Here == Islands.All[goal].Scene, atMost: 15);
    }

    /// <summary>
    /// Watches one ad. One may not be enough, so callers compare the price again in a loop.
    /// </summary>
    void EarnDiamonds()
    {
        game.Tap("Diamonds/plus");
        game.Run(1);
        game.Tap("PopupGetDiamonds/board/Watch");
        game.WatchAd();
        game.Run(2);
    }

    void Explore()
    {
        BecomeFree("the landing");
        var island = Islands.Find(Here)!.Island;
        // The first zone that stays shut ends the tour, and the later ones wait for another visit.
        foreach (var zone in Stations.On(island))
        {
            OpenGate(zone);
            if (!GameData.IsZoneOpen(island, zone.Zone))
                break;
            if (IslandRewardsConfig.All[island].Bailouts.Any(egg => egg.Zone == zone.Zone && IsMissing(egg.EggType)))
                FreeEgg("rescue-" + zone.Suffix);
            // The hand that shows what to do next may lead into a game.
            if (Islands.Find(Here)?.Island != island)
                return;
        }
        if (IslandGiftsManager.Instance?.ActiveGiftActivity is { } spot)
            WinAt(spot);
        BecomeFree("the way home");
        if (game.IsThere("Buttons/Portal"))
            game.Tap("Buttons/Portal");
        else
        {
            // Without a portal, the way home leads over the map.
            game.Tap("Buttons/Map");
            game.RunUntil(() => Here == Scenes.Transition, atMost: 15);
            game.Run(3);
            game.Tap("island-home");
        }
        game.RunUntil(() => Here == Scenes.Home, atMost: 25);
    }

    /// <summary>
    /// Puts the creature there instead of walking it. The height of the place is dropped: (10, 3,
    /// 20) with an offset of (0, 0, -4) gives (10, 0, 16). The pause lets the game notice the
    /// creature before the caller taps.
    /// </summary>
    void StandBy(SceneObject place, Vector3 from)
    {
        game.Player.Place.Position = place.Place.Position with { Y = 0 } + from;
        game.Run(1.5f);
    }

    void OpenGate(ZoneStations zone)
    {
        // Main has been paid for at sea, in Sail. Where no lock stands, there is nothing to open.
        if (zone.Zone == IslandZoneId.Main || !game.IsThere("lock-" + zone.Suffix))
            return;
        var gate = game.Find("lock-" + zone.Suffix);
        // A round either earns diamonds or taps the gate, so a dear gate takes several rounds.
        while (!GameData.IsZoneOpen(TempDataManager.Instance.CurrentIsland, zone.Zone))
        {
            StandBy(gate, new(0, 0, -4));
            if (game.Diamonds < gate.Need<DiamondLock>().Price)
                EarnDiamonds();
            else
                game.Tap(gate);
            BecomeFree($"the gate to {zone.Suffix}");
        }
        game.Run(4);
    }

    void FreeEgg(string rescue)
    {
        var fight = game.Find(rescue).Need<EggBailout>();
        StandBy(fight.Owner, new(-2, 0, -13));
        // Goes for the first raccoon that is still undefeated, so the target changes once it is
        // beaten. 61 throws are allowed for the whole fight.
        for (var balls = 0; fight.Enemies.FirstOrDefault(static raccoon => !raccoon.IsDefeated) is { } raccoon; balls++)
        {
            if (balls > 60)
                throw game.Failed("The raccoons can't be beaten");
            game.Tap(HomeRun.PointOfGround(raccoon.Position + Vector3.UnitY));
            game.Run(1);
        }
        game.RunUntil(() => fight.IsActivityCompleted, atMost: 20);
        BecomeFree(rescue);
    }

    /// <summary>
    /// Goes into the minigame and back: WinHere returns when an island is the scene again, and
    /// BecomeFree then sees the prize through.
    /// </summary>
    void WinAt(Minigame spot)
    {
        var island = Here;
        StandBy(spot.Owner, new(-6, 0, -7));
        game.Tap(spot.Figure.Owner);
        game.RunUntil(() => Here != island, atMost: 20);
        WinHere();
        BecomeFree("the prize");
    }

    void WinHere()
    {
        // Gives up after 601 rounds of .4 seconds, about four minutes of play. A round without a
        // next platform or a correct enemy within 5 units of the middle just waits.
        for (var taps = 0; !game.IsThere("PopupWin"); taps++)
        {
            if (taps > 600)
                throw game.Failed("The game doesn't end");
            game.Run(.4f);
            if (MinigameBase.Instance is JumperPlayerController { PlatformMaker: { NextPlatformExists: true } tower })
                game.Tap(tower.GetNextPlatformDirection() == ScreenPosition.Right ? nameof(ScreenPosition.Right) : nameof(ScreenPosition.Left));
            else if (game.App.World.FindAll<SpotEnemy>().FirstOrDefault(static actor => actor.IsCorrectEnemy && MathF.Abs(actor.X) < 5) is { } actor)
                game.Tap(game.PointOn(actor.Owner));
        }
        game.Run(1);
        game.Tap("Go on");
        game.RunUntil(() => Islands.Find(Here) is not null, atMost: 15);
    }

    void LeaveRoom()
    {
        for (var patience = 0; Here == Scenes.HouseInterior; patience++)
        {
            if (patience > 80)
                throw game.Failed("Nobody gets out of this room");
            // A hand goes before the Back button, since it may ask for something that has to be
            // done in the room first.
            if (game.FollowHand())
                continue;
            if (game.IsThere("Back"))
                game.Tap(game.PointOn(game.Find("Back")));
            game.Run(1);
        }
    }

    void LookAfterHome()
    {
        BecomeFree("home");
        // A hand may have led out of the house area, and the searches below would then look in the
        // wrong scene.
        if (Here != Scenes.Home)
            return;
        // After seven hours, everything that takes time is ready.
        game.SkipTime(TimeSpan.FromHours(7));
        game.Run(1.5f);
        // Gifts come before eggs, because an unwrapped gift can leave an egg for the next loop to
        // find. IsAlive is asked since the list was made before the earlier boxes were opened.
        foreach (var box in game.App.World.FindAll<HomeGiftBox>())
            if (box.IsAlive())
                Unwrap(box);
        foreach (var egg in game.App.World.FindAll<Egg>())
            if (egg.IsAlive())
                Raise(egg);
        // Ways come before houses, because BuildFor passes over a house that can't be reached yet.
        foreach (var island in Abroad)
            WalkUpToWay(Islands.All[island]);
        foreach (var house in Homeless)
            if (GameData.GetResidentData(house.BabyType).Status is ResidentStatus.GROWN or ResidentStatus.ADULT && BuildFor(house))
                return;
        BecomeFree("the way out");
        game.Tap("Buttons/Map");
        game.RunUntil(() => Here == Scenes.Transition, atMost: 15);
    }

    /// <summary>Goes to the way to another area of the home island. It opens when the creature comes, if the island that it belongs to has been paid for.</summary>
    void WalkUpToWay(IslandSetup island)
    {
        // Does nothing if the island has no passage, if the way is open already, or if the island
        // isn't paid for.
        if (island.Passage is not var (area, _) || PassagesController.Instance!.GetState(area) == HomeAreaAccessState.Open || !GameData.IsZoneOpen(island.Island, IslandZoneId.Main))
            return;
        StandBy(game.Find("Passage " + island.HomeArea!.Value.OnMap()), new(0, 0, -4));
        game.Run(3);
        BecomeFree($"the way to {island.HomeArea}");
    }

    void Unwrap(HomeGiftBox box)
    {
        StandBy(box.Owner, new(-5, 0, 0));
        game.Tap(box.Owner);
        game.Run(1);
        game.Tap("Dark");
        game.Run(2);
        // Twelve rounds without an end are no failure yet; BecomeFree below decides that.
        for (var taps = 0; game.App.World.FindFirst<GiftBoxOverlay>() is not null && taps < 12 && !game.IsFree; taps++)
        {
            if (game.IsThere("Award egg"))
                game.Tap("Award egg");
            else if (game.IsThere("Award"))
                game.Tap("Award");
            game.Run(1);
        }
        BecomeFree("a gift");
    }

    void Raise(Egg egg)
    {
        // Read before hatching, as the egg may be gone afterwards.
        var friend = egg.Type;
        StandBy(egg.Owner, new(3, 0, -1));
        game.Hatch(friend);
        game.Feed(friend, FoodType.Bottle);
        // The baby must wish to grow before it is tapped.
        game.RunUntil(() => HomeRun.Resident(friend)!.Bubble.CurrentWish == BabyPombleWish.Grow, atMost: 20);
        game.Tap($"Baby_{friend}");
        game.RunUntil(() => HomeRun.StageOf(friend) == ResidentStatus.GROWN, atMost: 20);
        BecomeFree($"the house of {friend}");
    }

    /// <summary>Builds a house; true when the player is led into it afterwards.</summary>
    bool BuildFor(HomeAssignments house)
    {
        var site = game.Find($"House {house.HouseNumber}").Need<Zindle.Home>();
        if (!site.HouseIsAccessible)
            return false;
        StandBy(site.Owner, new(0, 0, -4));
        // Each round acts on the present status: Uncomplete earns or taps the price tag,
        // BeingBuilt skips five hours, and what remains before UpgradeFinished taps the house
        // itself.
        for (var patience = 0; site.CurrentStatus != HouseStatus.UpgradeFinished; patience++)
        {
            if (patience > 40)
                throw game.Failed($"House {house.HouseNumber} can't be built");
            if (site.CurrentStatus == HouseStatus.Uncomplete && !site.Price.IsSufficientToBuy)
                EarnDiamonds();
            else if (site.CurrentStatus == HouseStatus.BeingBuilt)
                game.SkipTime(TimeSpan.FromHours(5));
            else
                game.Tap(site.CurrentStatus == HouseStatus.Uncomplete ? site.Price.PriceTag.Owner : site.Owner);
            game.Run(2);
        }
        game.Run(3);
        // When this is true, the objects of the home scene are no longer at hand, so LookAfterHome
        // ends its turn.
        return Here != Scenes.Home;
    }

    /// <summary>
    /// A ball alone doesn't count as dress: a friend whose keys are just Ball stays in the list.
    /// </summary>
    public static List<HomeAssignments> Undressed => [.. Houses.Where(static house => !DressupDataManager.GetAnimalDressUpData(house.BabyType).Keys.Any(static type => type != ClothTypes.Ball))];

    /// <summary>Feeds a friend in its room until its birthday, and dresses it then.</summary>
    public void VisitFriend(HomeAssignments house)
    {
        // Expects the friend's house to be finished. The player may be anywhere, so turns are
        // played until one ends at home.
        while (Here != Scenes.Home)
            PlayOn();
        BecomeFree("home");
        var site = game.Find($"House {house.HouseNumber}");
        StandBy(site, new(0, 0, -6));
        game.Tap(site.Find("Look/House")!);
        game.RunUntil(() => Here == Scenes.HouseInterior, atMost: 20);
        // A friend that is already ADULT gets no meal and goes straight on to dressing.
        for (var meals = 0; GameData.GetResidentData(house.BabyType).Status != ResidentStatus.ADULT; meals++)
        {
            if (meals > 60)
                throw game.Failed($"{house.BabyType} doesn't grow up");
            game.RunUntil(() => game.IsThere("Foods/Row/Bottle"), atMost: 20);
            game.Run(1);
            game.Press("Foods/Row/Bottle");
            game.Move("Baby puppet");
            game.Release();
            game.Run(4);
        }
        game.RunUntil(() => game.IsThere("Dressup"), atMost: 60);
        game.Run(1);
        game.Tap("Dressup");
        game.RunUntil(() => game.IsThere("Done"), atMost: 10);
        game.Run(1);
        // Takes the first item that can be worn at once. A lock that is null passes, like one that
        // isn't active.
        game.Tap(game.App.World.FindAll<DressUpBaseItem>().First(static item => item.ThumbnailImage is not null && item.Card.AdLock is not { IsActive: true } && item.Card.DiamondLock is not { IsActive: true }).Owner);
        game.Run(2);
        game.Tap("Done");
        game.Run(2);
        LeaveRoom();
    }
}

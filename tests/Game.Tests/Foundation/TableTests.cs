/*
 * Compares the game's tables and enums with the maps, pictures, sounds and skeletons that they
 * refer to by name, so that a new row without its content fails here and not while someone plays.
 * The tests collect the names that are wanted, take away those that exist and put the rest into
 * the message, which often tells what to add and where. Several also check the opposite direction,
 * for content that no row uses. Each test gets a GameRun of its own, through which it reads the
 * content.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>What the rows of the game's tables name must be there. The build itself tells which row is missing.</summary>
public sealed class TableTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Everything_of_an_island_is_there()
    {
        var sounds = SoundSettings.FromContent(game.App.Sound);
        var (sea, home) = (game.App.Resources.Get<Map>("maps/world")!, game.App.Resources.Get<Map>("maps/home")!);
        // The narrowest of the usual screens, which shows least of the sea map.
        game.App.Screen.Resize(960, 720);
        // A camera that shows the stretch of the sea map marked as look. It is set up after the
        // resize, and the loop below uses it to check that each island can be seen.
        var eye = game.App.World.Create("Eye").Add(new Camera());
        eye.Owner.Add(new MapCamera { View = MapView.Of(sea.Place("look")) });
        foreach (var (island, row) in Islands.All)
        {
            var map = game.App.Resources.Get<Map>(row.Map);
            // The map is checked before anything is asked of it, so a missing one is reported by
            // name and not as a null reference.
            Assert.True(map is not null, $"{island} has no map {row.Map}");
            Assert.True(game.App.Resources.FindSprite("rooms/island-" + island.OnMap()) is not null, $"{island} has no picture rooms/island-{island.OnMap()} for the sea map");
            // Each island needs three places on the sea map, named by these beginnings and its
            // name there.
            var missing = new[] { "island-", "dock-", "jetty-" }.Select(place => place + island.OnMap()).Where(place => !sea.Has(place)).ToList();
            Assert.True(missing.Count == 0, $"The sea map, maps/world.svg, has no place {string.Join(", ", missing)}");
            var shown = game.App.World.Spawn(new IslandSelectionTemplate { Island = row, Map = sea });
            // Where it stands is the arrow's tip.
            var (tip, middle) = (shown.Find("Arrow")!.Place.Position, shown.Find("Arrow")!.Need<Collider>().WorldCentre);
            // Mirroring the tip at the arrow's middle gives its other end: with the tip at 3 and
            // the middle at 5 it lies at 7. If both ends and the island's own place are seen, the
            // arrow doesn't stick out of the picture.
            Assert.True(eye.Sees(shown.Place.Position) && eye.Sees(2 * middle - tip), $"{island} lies outside of what one sees of maps/world.svg: make \"look\" larger");
            // Comparing the two answers accepts a tent on both maps or on neither, and refuses one
            // that stands on only one of them.
            Assert.True(map.Has("tent-main") == home.Has($"tent-{island.OnMap()}"), $"The tent of {island} needs a place on both maps, its own (tent-main) and that of the home island (tent-{island.OnMap()}), or on neither");
            Assert.True(game.App.Resources.FindSprite(row.Curtain) is not null, $"{island} has no curtain {row.Curtain}");
            Assert.True(sounds.music.ContainsKey(row.Music), $"{island} has no music {row.Music}");
            // ClipOf answers with an empty text when a sound has no clip, not with null.
            Assert.True(sounds.ClipOf(row.SwimSound) != "", $"{island} has no sound {row.SwimSound}");
            foreach (var figure in new[] { "portal", "gift", "gate", "tent", "playhouse" })
                Assert.True(SkeletonData.Load(figure).SkinNames.Contains(row.Skin), $"No {figure} looks like {row.Skin}, as {island} asks for");
            // The files have names in lower case while skins are written with capitals, so the
            // name is lowered before the search.
            foreach (var part in new[] { "back", "platform", "roof" })
                Assert.True(game.App.Resources.FindSprite($"dressup/{part}-{row.Skin}".ToLowerInvariant()) is not null, $"The tent of {island} has no picture dressup/{part}-{row.Skin} inside");
            Assert.True(DressUpCategoryDataHolder.All.DataList.Any(shelf => shelf.Category.ToString() == row.Skin), $"No clothes in wardrobe.txt have category={row.Skin}, which the tent of {island} shows first");
        }
        // Two islands that share a scene couldn't be told apart by it.
        Assert.Distinct(Islands.All.Values.Select(row => row.Scene));
    }

    [Fact]
    public void Every_island_has_land_and_a_place_for_all_that_is_to_do_there()
    {
        // The games of all zones of all islands in one list, with repetitions kept, because the
        // next step looks for games that occur more than once.
        var games = Islands.All.Keys.SelectMany(static island => Stations.On(island)).SelectMany(zone => zone.Games).Select(place => place.Game).ToList();
        var shared = games.GroupBy(game => game).Where(same => same.Count() > 1).Select(same => same.Key).ToList();
        Assert.True(shared.Count == 0, $"{string.Join(", ", shared)} stands in two places, and a win there would count for either: give each game a name of its own in {nameof(NonIslandActivityType)}");
        // The other direction: values of the enum that no zone mentions.
        var homeless = Enum.GetValues<NonIslandActivityType>().Except(games).ToList();
        Assert.True(homeless.Count == 0, $"{string.Join(", ", homeless)} stands on no island: give it a place in {nameof(Stations)}");
        foreach (var island in Islands.All.Keys)
        {
            var (name, map) = ($"maps/{island.OnMap()}.svg", game.App.Resources.Get<Map>(Islands.All[island].Map)!);
            // A map without a start passes; where there is one, it must be on land.
            Assert.False(map.Has("start") && map.IsSea(map.Point("start")), $"Who comes to {island} stands in the sea: draw land around the start on {name}, and give its kind lines in maps/grounds.txt");
            // Gathers the names of all places that the island's zones need on its map: those of
            // buildings and rows, the games by their enum names, and rescue- with the zone's
            // suffix where there is a rescue.
            var stations = Stations.On(island).SelectMany(zone => zone.Buildings.Select(building => building.Place)
                .Concat(zone.Rows.Select(row => row.Place)).Concat(zone.Games.Select(place => place.Game.ToString()))
                .Concat(zone.Rescue is null ? [] : ["rescue-" + zone.Suffix])).ToList();
            var missing = stations.Where(place => !map.Has(place)).ToList();
            Assert.True(missing.Count == 0, $"{island} has no place {string.Join(", ", missing)}: draw it on {name} and list it beside it");
            // An island with nothing to do needs no ways.
            Assert.True(stations.Count == 0 || map.Has("way-1"), $"{island} has no ways, way-1 and so on, from the start to what is to do there: draw them on {name} and list them beside it");
        }
    }

    [Fact]
    public void Every_building_can_be_built_somewhere()
    {
        // The folder is put in front so that the names look like those from FilesIn. What remains
        // after Except are pictures of buildings that no zone offers.
        var built = Islands.All.Keys.SelectMany(static island => Stations.On(island)).SelectMany(zone => zone.Buildings.Select(building => "buildings/" + building.Building));
        var missing = game.App.Resources.FilesIn("buildings").Except(built).ToList();
        Assert.True(missing.Count == 0, $"{string.Join(", ", missing)} can be built nowhere: give it a place on an island in {nameof(Stations)}");
    }

    [Fact]
    public void Every_tower_and_theatre_has_a_game_of_its_own()
    {
        var towers = JumperLevels.Levels.Select(level => level.Activity).ToList();
        var theatres = SpotCorrectLevels.Levels.Select(level => level.Activity!.Value).ToList();
        foreach (var game in Enum.GetValues<NonIslandActivityType>())
        {
            // A game that has a tower must have a row among the jumping levels, and one without a
            // tower a row among the theatre's.
            var (rows, table) = MinigameSpots.TowerOf(game) is null ? (theatres, nameof(SpotCorrectLevels)) : (towers, nameof(JumperLevels));
            Assert.True(rows.Contains(game), $"{table} has no row for {game}, so another one's game would be played there");
        }
        // Here the towers are checked the other way round: each must be used by some spot. A row
        // of JumperLevels whose activity has no tower would throw here.
        var unused = Enum.GetValues<Tower>().Except(towers.Select(static spot => MinigameSpots.TowerOf(spot)!.Value)).ToList();
        Assert.True(unused.Count == 0, $"No spot has the tower {string.Join(", ", unused)}: name one in {nameof(NonIslandActivityType)}");
    }

    [Fact]
    public void Every_type_of_garment_can_be_worn()
    {
        // What remains are types without a single garment.
        var missing = Enum.GetValues<ClothTypes>().Except(DressUpCategoryDataHolder.All.Garments.Select(static garment => garment.Type)).ToList();
        Assert.True(missing.Count == 0, $"No garment in wardrobe.txt has type={string.Join(", type=", missing)}");
    }

    [Fact]
    public void Every_area_of_the_home_island_belongs_to_an_island_and_offers_food()
    {
        var map = game.App.Resources.Get<Map>("maps/home")!;
        // Islands without an area at home are dropped by OfType. The rest, sorted, must match the
        // enum value by value, so an area that is missing or belongs to two islands fails.
        Assert.Equal(Enum.GetValues<HomeType>().Except([HomeType.Any, HomeType.DailyBonus]), Islands.All.Values.Select(island => island.HomeArea).OfType<HomeType>().Order());
        foreach (var island in Islands.All.Values)
        {
            if (island.HomeArea is not { } area)
                continue;
            // All areas but the main one need at least two foods, since the babies there are
            // offered a choice.
            Assert.True(area == HomeType.Main || Foods.All.Count(food => food.Area == area) >= 2, $"Babies of the area {area} choose from two foods");
            // Only an island that is reached over a passage needs a lock, a bridge and a gift as
            // well. The places end in the area's name in lower case, as in area-main.
            string[] places = island.Passage is null ? ["area", "spot"] : ["area", "spot", "lock", "bridge", "gift"];
            Assert.All(places, place => Assert.True(map.Has($"{place}-{area.ToString().ToLowerInvariant()}"), $"The map of the home island has no {place} for {area}"));
            // The pattern skips islands without a passage and otherwise takes the picture of the
            // planks out of it.
            if (island.Passage is not var (_, planks))
                continue;
            Assert.NotNull(game.App.Resources.FindSprite(planks));
            Assert.Contains(island.Skin, SkeletonData.Load("boulders").SkinNames);
            // Collects the gift and asks at once whether that was recorded, which fails for an
            // area that the game data doesn't know.
            GameData.InitialGiftCollected(area);
            Assert.True(GameData.WasInitialGiftCollected(area), $"The gift of the area {area} would come back at every visit");
        }
    }

    [Fact]
    public void Every_creature_has_its_looks()
    {
        // The egg has a skin for each kind of creature besides default, so its skins can be
        // compared with the enum in both directions.
        var drawn = SkeletonData.Load("egg").SkinNames.Except(["default"]).ToList();
        var known = Enum.GetNames<PombyType>().Except([nameof(PombyType.None)]).ToList();
        Assert.True(!known.Except(drawn).Any(), $"kinds.json has no row for {string.Join(", ", known.Except(drawn))}");
        Assert.True(!drawn.Except(known).Any(), $"{nameof(PombyType)} has no name for {string.Join(", ", drawn.Except(known))}");
    }

    [Fact]
    public void Every_creature_has_its_house()
    {
        var map = game.App.Resources.Get<Map>("maps/home")!;
        // Numbers run from 1 to 24 and go on at 37, so with 30 houses the last would be 42. The
        // list must have at least 24 entries, or Range would throw for a negative count.
        int[] numbers = [.. Enumerable.Range(1, 24), .. Enumerable.Range(37, HomeConfig.Assignments.Length - 24)];
        Assert.True(numbers.SequenceEqual(HomeConfig.Assignments.Select(house => house.HouseNumber)), $"Each house in {nameof(HomeConfig)} has the next number, so the last one has {numbers[^1]}");
        for (var number = 1; number < 100; number++)
        {
            // For a number without a house, such as 25, this gives a default value whose picture
            // is null. The map must then have no house-25 either, so places left over on the map
            // are found too.
            var house = HomeConfig.Assignments.FirstOrDefault(house => house.HouseNumber == number);
            Assert.True(map.Has($"house-{number}") == house.Picture is not null, $"house-{number} of {house.BabyType} needs a place on maps/home.svg and a picture in {nameof(HomeConfig)}, or neither");
            Assert.True(house.Picture is null || game.App.Resources.FindSprite(house.Picture) is not null, $"The house of {house.BabyType} has no picture {house.Picture}");
        }
    }

    [Fact]
    public void Everything_of_a_food_is_there()
    {
        var missing = Enum.GetValues<FoodType>().Except(Foods.All.Select(food => food.Type)).ToList();
        Assert.True(missing.Count == 0, $"{nameof(Foods)} has no row for {string.Join(", ", missing)}");
        Assert.Distinct(Foods.All.Select(food => food.Type));
        foreach (var food in Foods.All)
        {
            Assert.True(food.Area != HomeType.Any || food.Type == FoodType.Bottle, $"{food.Type} needs an area of the home island, or nobody is offered it");
            // Of finds a food by its wish. When two foods share a wish it can answer with only one
            // of them, and the other one fails here.
            Assert.True(Foods.Of(food.Wish) == food, $"{food.Type} has the wish of {Foods.Of(food.Wish).Type}, so nobody would ever wish for it");
            Assert.True(game.App.Resources.FindSprite(food.Picture) is not null, $"{food.Type} has no picture {food.Picture}");
            foreach (var isInBed in new[] { true, false })
            {
                // Idle stands for nothing chosen: SetEatingEffects gets the movement by reference
                // and has to replace it, both in bed and standing. The sound is passed because the
                // method needs it, but isn't checked.
                var (movement, sound) = (BabyAnimations.Idle, ActionSounds.BabyEat);
                BabyPomble.SetEatingEffects(isInBed, food.Type, ref movement, ref sound);
                Assert.True(movement != BabyAnimations.Idle, $"{nameof(BabyAnimations)} has no movement for {food.Type}, {(isInBed ? "in bed" : "standing")}");
            }
        }
        // The order counts in this comparison, and the bottle comes last. The home island itself
        // offers no foods.
        Assert.Equal([FoodType.Cookie, FoodType.Jelly, FoodType.Pancakes, FoodType.Bottle], UIFoodItem.GetFoodTypesForIsland(Island.Fairytale));
        Assert.Empty(UIFoodItem.GetFoodTypesForIsland(Island.Home));
    }
}

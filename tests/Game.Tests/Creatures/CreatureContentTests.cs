/*
 * Compares what is drawn for the creatures with what the game code names: skins with PombyType,
 * animations with the properties of the animation data, and ball pictures with worn items. Each
 * test holds a GameRun open while it loads this content. Most failures here mean that a name on
 * one side has no partner on the other.
 */
using System.Reflection;
using Zindle;

namespace Zindlewood.Game.Tests;

public class CreatureContentTests
{
    [Theory]
    [InlineData("adult")]
    [InlineData("baby")]
    [InlineData("egg")]
    public void Every_kind_has_a_skin_of_exactly_its_name(string skeleton)
    {
        using var game = new GameRun();
        var data = SkeletonData.Load(skeleton);
        var kinds = Enum.GetNames<PombyType>().Except([nameof(PombyType.None)]).ToList();
        // Clothes are skins too, but only kinds have colours.
        var drawn = data.SkinNames.Where(name => data.FindSkin(name)!.Colours.Count > 0).ToList();
        // Checks both directions, because a kind that nobody has drawn and a drawing that belongs
        // to no kind need different repairs.
        Assert.All(kinds, kind => Assert.True(drawn.Contains(kind), $"{kind} has no row in the creatures' kinds.json"));
        Assert.All(drawn, kind => Assert.True(kinds.Contains(kind), $"{kind} is drawn, but no {nameof(PombyType)}"));
    }

    [Fact]
    public void Everything_that_creatures_are_asked_to_do_has_its_movement()
    {
        using var game = new GameRun();
        var missing = new List<string>();
        game.App.Logged += entry => missing.Add(entry.Text);

        // Reading a property makes it look up its animations, and a lookup that fails is logged.
        // The handler above therefore has to be attached first. Private properties are read as
        // well, so that none escapes the check.
        foreach (object data in new object[] { CharAnimationData.Shared, BabyCharAnimationsData.Shared })
            foreach (var property in data.GetType().GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                property.GetValue(data);
        var adult = CharAnimationData.Shared;

        Assert.Empty(missing);
        // One entry fewer than there are food types, and none for Bottle, means that every other
        // food has its own animation.
        Assert.Equal(Enum.GetValues<FoodType>().Length - 1, adult.EatAnimations.Count);
        Assert.False(adult.EatAnimations.ContainsKey(FoodType.Bottle));
        foreach (var list in new[] { adult.DanceAnimations, adult.IdleLoopAnimations, BabyCharAnimationsData.Shared.BirthdayAnimations, BabyCharAnimationsData.Shared.GoodEatReactions })
            Assert.Equal(list.Count, list.Distinct().Count());
    }

    [Theory]
    [InlineData("beach-ball", true)]
    [InlineData("Ball_1", false)]
    public void A_ball_that_is_worn_can_be_thrown(string item, bool isThere)
    {
        using var game = new GameRun();
        // The ball is found through the clothes stored for the kind, so the item is entered first.
        // The name without a picture must give null and not throw.
        DressupDataManager.AddToDressUpData(PombyType.Tiger, ClothTypes.Ball, item);
        Assert.Equal(isThere, Character.TryLoadBallSprite(PombyType.Tiger) is not null);
    }

    [Fact]
    public void A_throw_lets_go_of_the_ball_before_anything_else_happens_in_it()
    {
        using var game = new GameRun();
        // Pins the release to index 0, so an event put before it in the animation makes this fail.
        Assert.Equal("SpawnBallLeft", CharAnimationData.Shared.AttackBallLeft!.Events[0].Name);
        Assert.Equal("SpawnBallRight", CharAnimationData.Shared.AttackBallRight!.Events[0].Name);
    }
}

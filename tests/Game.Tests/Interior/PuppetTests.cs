/*
 * Tests the friends that live in a room: how they are fed, what they wish for, and how they choose
 * their animations. MoveIn puts a puppet into the room of RoomTests and ties it to a resident, and
 * Give drags a food from the bar onto it as a finger would. Some tests call TryFeed instead, where
 * the drag does not matter. Results are read from the resident's points and age, and from the
 * animation that the puppet is playing.
 */
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

public sealed class PuppetTests : RoomTests
{
    T MoveIn<T>(PuppetTemplate template, ResidentData resident, float x = 0, bool livesHere = true) where T : FakeAnimal
    {
        var puppet = Spawn<T>(template, new(x, 0, 0));
        // The sounds are found in the world, so the room must be open, and Init comes before the
        // first animation.
        puppet.Init(resident, game.App.World.FindFirst<CelebrationSoundsController>()!, canUpdateHungerTimer: livesHere);
        puppet.PlayIdleAnim();
        return puppet;
    }

    static ResidentData Friend(PombyType kind, ResidentStatus status)
    {
        var friend = new ResidentData(kind.ToString());
        friend.SetStatus(status);
        friend.RecordFeedingDate();
        return friend;
    }

    /// <summary>
    /// Progress is kept as a share of the year, so it is turned back into points; rounding removes
    /// the error of the division.
    /// </summary>
    static double PointsOf(ResidentData friend) => Math.Round(friend.ProgressToNextAge * friend.PointsToNextAge);

    void Give(FoodType food, FakeAnimal to)
    {
        // Foods may be locked behind an ad, and the locks must go before the finger can take one.
        UIHomeCanvas.DisableFoodAdLocks();
        game.Press(food.ToString());
        game.Move(game.PointOn(to.Owner));
        game.Release();
    }

    [Fact]
    public void A_child_is_fed_from_the_bar_until_it_has_a_birthday()
    {
        var zebra = Friend(PombyType.Zebra, ResidentStatus.GROWN);
        var baby = MoveIn<FakeAnimalBaby>(new BabyPuppetTemplate(), zebra);
        List<bool> birthdays = [];
        var hasWishAtStart = false;
        // Each meal overwrites this, so the check at the end speaks of the lemon: the wish is
        // still there when eating starts.
        baby.OnPombyEatStart.Add(() => hasWishAtStart = baby.ThoughtBubble.CurrentWish != BabyPombleWish.None);
        baby.OnPombyEatEnd.Add(birthdays.Add);
        UIHomeCanvas.ShowFoodByHomeType(HomeType.Jungle, showBottle: true);
        game.Run(1);

        Give(FoodType.Bottle, baby);
        game.Run(.4f);
        Give(FoodType.Lemon, baby);
        game.Run(.4f);
        Assert.True(game.IsThere("Lemon"), "Nobody eats two things at once");
        game.RunUntil(() => !baby.IsEating);
        Assert.Equal((5, 0), (PointsOf(zebra), zebra.Age));

        // After a meal, the friend is full for ten minutes.
        Assert.Equal(BabyPombleWish.None, baby.ThoughtBubble.CurrentWish);
        game.App.Time.Scale = 20;
        // At twentyfold speed 31 seconds make 620, just over the ten minutes.
        game.Run(31);
        game.App.Time.Scale = 1;
        Assert.True(baby.ThoughtBubble.CurrentWish is BabyPombleWish.Watermelon or BabyPombleWish.Lemon);
        Give(FoodType.Lemon, baby);
        game.RunUntil(() => !baby.IsEating);
        Assert.True(hasWishAtStart);
        // The bottle gave 5 points and the lemon gives 20. The first year costs 24, so of 25
        // points one is left at age 1.
        Assert.Equal((1, 1), (PointsOf(zebra), zebra.Age));
        Assert.Equal([false, true], birthdays);
        Assert.Equal(BabyPombleWish.None, baby.ThoughtBubble.CurrentWish);
    }

    [Theory]
    [InlineData(ResidentStatus.GROWN, FoodType.Bottle)]
    [InlineData(ResidentStatus.GROWN, FoodType.Lemon)]
    [InlineData(ResidentStatus.ADULT, FoodType.Lemon)]
    public void A_food_is_never_in_the_hand_and_in_the_paws_at_once(ResidentStatus age, FoodType food)
    {
        var zebra = Friend(PombyType.Zebra, age);
        FakeAnimal friend = age == ResidentStatus.ADULT ? MoveIn<FakeAnimalAdult>(new AdultPuppetTemplate(), zebra) : MoveIn<FakeAnimalBaby>(new BabyPuppetTemplate(), zebra);
        UIHomeCanvas.ShowFoodByHomeType(HomeType.Jungle, showBottle: true);
        game.Run(1);
        var item = game.Find(food.ToString());
        Give(food, friend);
        for (var i = 0; i < 30; i++)
        {
            // Checked before each frame, so that not even a single one shows the food in both
            // places.
            Assert.False(item.IsActive && InPaws());
            game.Frames(1);
        }
        // Without this, the test would also pass if the friend had never taken the food.
        Assert.True(InPaws());

        bool InPaws() => friend.SkeletonAnimation.Puppet.PictureIn("food") != "none";
    }

    [Fact]
    public void Grown_friends_leave_the_bottle_and_guests_leave_everything()
    {
        var tiger = Friend(PombyType.Tiger, ResidentStatus.ADULT);
        var koala = Friend(PombyType.Koala, ResidentStatus.ADULT);
        var adult = MoveIn<FakeAnimalAdult>(new AdultPuppetTemplate(), tiger);
        var guest = MoveIn<FakeAnimalAdult>(new AdultPuppetTemplate { CanBeFed = false }, koala, x: 5, livesHere: false);
        UIHomeCanvas.ShowFoodByHomeType(HomeType.Jungle, showBottle: true);
        game.Run(1);
        Give(FoodType.Bottle, adult);
        Give(FoodType.Lemon, guest);
        Assert.False(adult.IsEating || guest.IsEating);
        game.Run(1);
        // The adult takes another food, so it was the bottle that it refused.
        Give(FoodType.Watermelon, adult);
        Assert.True(adult.IsEating);
    }

    [Fact]
    public void Nobody_does_the_same_twice_in_a_row_nor_what_the_other_has_just_done()
    {
        var adult = MoveIn<FakeAnimalAdult>(new AdultPuppetTemplate(), Friend(PombyType.Tiger, ResidentStatus.ADULT));
        var guest = MoveIn<FakeAnimalAdult>(new AdultPuppetTemplate(), Friend(PombyType.Koala, ResidentStatus.ADULT), x: 5);
        // The first idle animation must not start at its beginning.
        Assert.NotEqual(0, adult.SkeletonAnimation.Puppet.Current(0)!.Time);
        var entry = adult.SkeletonAnimation.Puppet.Current(0)!;
        for (var i = 0; i < 12; i++)
        {
            var before = entry;
            // The condition also stores the current entry, so the loop stops at the first new one
            // and compares it with the one before.
            game.RunUntil(() => (entry = adult.SkeletonAnimation.Puppet.Current(0)!) != before);
            Assert.NotEqual(before.Animation, entry.Animation);
            Assert.Contains(entry.Animation, adult.IdleAnimations);
        }

        Animation? last = null;
        for (var i = 0; i < 20; i++)
        {
            // The two take turns, so the last reaction is the other's, and both must avoid it.
            var one = i % 2 == 0 ? adult : guest;
            one.PlayReactionAnimation(playSound: false);
            var reaction = one.SkeletonAnimation.Puppet.Current(0)!.Animation;
            Assert.NotEqual(last, reaction);
            last = reaction;
        }
    }

    [Fact]
    public void A_bite_counts_though_the_game_ends()
    {
        var zebra = Friend(PombyType.Zebra, ResidentStatus.GROWN);
        MoveIn<FakeAnimalBaby>(new BabyPuppetTemplate(), zebra).TryFeed(FoodType.Lemon);
        // No time passes after the bite, so the points must be given when eating starts and not
        // when it ends.
        game.Restart();
        Assert.Equal(20, PointsOf(zebra));
    }

    [Fact]
    public void A_meal_ends_a_walk()
    {
        var baby = MoveIn<FakeAnimalBaby>(new BabyPuppetTemplate(), Friend(PombyType.Zebra, ResidentStatus.GROWN));
        baby.MoveToPosition(Floor + new System.Numerics.Vector3(-4, 0, 0), 2, isWalking: true, onComplete: null);
        game.Run(1);
        Assert.True(baby.TryFeed(FoodType.Lemon));
        var place = baby.Place.Position;
        game.Run(1.2f);
        Assert.True(baby.IsEating);
        // The walk must have stopped where the meal began, and nothing may have put an idle
        // animation over the eating.
        Assert.Equal(place, baby.Place.Position);
        Assert.DoesNotContain(baby.SkeletonAnimation.Puppet.Current(0)!.Animation, baby.IdleAnimations);
    }
}

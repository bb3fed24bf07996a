/*
 * Runs a whole game and checks who gets a food, how the foods come and go on their board, and what
 * a meal does for growth, diamonds and wishes. A test first puts residents into the game's data
 * with HomeRun.MoveIn, adds unlocked foods where it needs them, and only then starts the game at a
 * house. After that it sets positions directly, presses, taps or feeds, and lets game time pass
 * with Run and RunUntil. State is read partly from the scene and partly from static singletons
 * such as GameData and Wallet. A RunUntil at the end of a test is its assertion: the condition has
 * to come true in time.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>Tests what friends wish for, which of them gets a food, and how they grow by their meals.</summary>
public sealed class MealTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so no case sees the game of
    /// another. Dispose ends the game even when an assertion has failed.
    /// </summary>
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Foods_are_there_again_after_a_step_over_the_border()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        game.StartAtHouse(house: 2, diamonds: 0);
        var place = game.Player.Position;
        // The steps are measured from the starting place, not from each other: 1.2 units toward
        // negative Z make the apple go, 0 brings it back. The second round goes on to 8 units
        // before the return, so the foods must also come back after a longer way out.
        foreach (var (step, expected) in new[] { (-1.2f, false), (0, true), (-1.2f, false), (-8, false), (0, true) })
        {
            game.Player.Place.Position = place + new Vector3(0, 0, step);
            game.Run(.5f);
            Assert.Equal(expected, game.IsThere("Foods/Row/Apple"));
        }
    }

    [Fact]
    public void A_neighbour_who_wishes_for_food_is_fed_over_the_border()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        game.StartAtHouse(house: 2, diamonds: 0);
        game.ComeBack(later: TimeSpan.FromMinutes(11));
        var zebra = game.Find("Baby_Zebra").Need<BabyPomble>();
        game.RunUntil(() => zebra.IsHungry, atMost: 15);
        // Three units toward negative Z take the player out of the zebra's area. The check for
        // Main below proves that the border was crossed; without it, the feeding could pass
        // although both stood on the same side.
        game.Player.Place.Position += new Vector3(0, 0, -3);
        game.Run(1);
        Assert.Equal(HomeType.Main, HomeCaretaker.Instance!.ActiveAreaType);
        Assert.True(game.IsThere("Foods/Row/Bottle"));

        // A food that is held out to the player's own creature goes to the hungry friend.
        zebra.Place.Position = game.Player.Position + new Vector3(4, 0, 2);
        game.Press("Foods/Row/Bottle");
        // The bottle is let go half a unit to the left of the player's creature and two units
        // above its feet, while the zebra stands four units to the right. So it isn't the place of
        // the release that picks the zebra, but its hunger.
        game.Move(HomeRun.PointOfGround(game.Player.Position + new Vector3(-.5f, 2, 0)));
        game.Release();
        // There is no Run after the release, so the release itself has to begin the meal.
        Assert.Equal(BabyPombleAction.Eating, zebra.CurrentBehaviourAction);
        game.RunUntil(() => !game.IsThere("Foods/Row/Bottle"), atMost: 15);
    }

    [Fact]
    public void A_tapped_food_flies_to_the_hungry_friend_who_wishes_for_it()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        HomeRun.MoveIn(PombyType.Elephant);
        game.StartAtHouse(house: 2, diamonds: 0);
        var (zebra, elephant) = (HomeRun.Resident(PombyType.Zebra)!, HomeRun.Resident(PombyType.Elephant)!);
        using (var watch = game.Watch())
        {
            game.Tap("Foods/Row/Bottle");
            game.Run(1);
            // Nobody is hungry. The bottle alone couldn't say so.
            watch.Heard(nameof(ActionSounds.BabyEatUnhappy));
        }
        // The sound alone wouldn't prove a refusal. Neither friend may have begun to eat after a
        // full second, either.
        Assert.DoesNotContain(BabyPombleAction.Eating, new[] { zebra.CurrentBehaviourAction, elephant.CurrentBehaviourAction });

        foreach (var (eater, other) in new[] { (zebra, elephant), (elephant, zebra) })
        {
            // The elephant gets the same place in both rounds, whether it is the eater or the
            // other one. Only the wishes for bottle and lemon change sides, so the wish has to
            // decide who eats.
            elephant.Place.Position = game.Player.Position + new Vector3(6, 0, 1);
            eater.Meals.GetHungryFor(BabyPombleWish.Bottle);
            other.Meals.GetHungryFor(BabyPombleWish.Lemon);
            game.Tap("Foods/Row/Bottle");
            game.Run(.5f);
            Assert.Equal((true, false), (eater.CurrentBehaviourAction == BabyPombleAction.Eating, other.CurrentBehaviourAction == BabyPombleAction.Eating));
            // Both friends get new wishes in the next round. The meal of this one must be over by
            // then, or its end could still change the hunger that was just set.
            game.RunUntil(() => !eater.IsHungry, atMost: 15);
            game.Run(1);
        }
    }

    [Fact]
    public void A_tapped_food_flies_to_the_nearest_friend_when_nobody_near_is_hungry()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        HomeRun.MoveIn(PombyType.Elephant);
        // Each of the two rounds below feeds one apple, and an unlocked apple is good for one
        // meal. With a single unlock, the second tap would meet a locked food.
        for (var meal = 0; meal < 2; meal++)
            GeneralDataManager.Instance.UnlockFoodType(FoodType.Apple);
        game.StartAtHouse(house: 2, diamonds: 0);
        var (zebra, elephant) = (HomeRun.Resident(PombyType.Zebra)!, HomeRun.Resident(PombyType.Elephant)!);
        // The near friend always stands about four units from the player. In the first round the
        // other one is nine units away and wishes for nothing; in the second it stands 24 units
        // deeper and even wishes for the apple, but that is too far to count. The roles are
        // swapped so that neither kind of creature is simply preferred.
        foreach (var (near, far, place) in new[] { (zebra, elephant, new Vector3(9, 0, 1)), (elephant, zebra, new(0, 0, 24)) })
        {
            near.Place.Position = game.Player.Position + new Vector3(-4, 0, 1);
            far.Place.Position = game.Player.Position + place;
            if (far == zebra)
                far.Meals.GetHungryFor(BabyPombleWish.Apple);
            game.Tap("Foods/Row/Apple");
            game.Run(.5f);
            Assert.Equal((BabyPombleAction.Eating, false), (near.CurrentBehaviourAction, far.CurrentBehaviourAction == BabyPombleAction.Eating));
            // The friend that ate here is the far one in the next round and must not be found
            // eating there, so its meal has to end first.
            game.RunUntil(() => near.CurrentBehaviourAction != BabyPombleAction.Eating);
        }
    }

    [Theory]
    [InlineData(-45, -45)]
    [InlineData(45, -45)]
    public void A_food_on_a_friends_mouth_is_eaten_wherever_the_finger_holds_it(float right, float up)
    {
        HomeRun.MoveIn(PombyType.Zebra);
        GeneralDataManager.Instance.UnlockFoodType(FoodType.Apple);
        game.StartAtHouse(house: 2, diamonds: 0);
        var zebra = HomeRun.Resident(PombyType.Zebra)!;
        zebra.Place.Position = game.Player.Position + new Vector3(8, 0, 0);
        game.Run(.1f);
        var (finger, figure) = (new Vector2(right, up), zebra.SkeletonAnimation);
        // Press and release are shifted by the same number of pixels. With right = -45 and up =
        // -45, the finger takes the apple 45 to the left of and below its point and lets go just
        // as far from the mouth. A food that keeps its place under the finger then lies on the
        // mouth, though the finger doesn't.
        game.Press(game.PointOn(game.Find("Foods/Row/Apple")) + finger);
        game.Move(HomeRun.PointOfGround(figure.BonePosition(figure.Puppet.Data.BoneIndex("mouth"))) + finger);
        game.Release();
        Assert.Equal(BabyPombleAction.Eating, zebra.CurrentBehaviourAction);
    }

    [Fact]
    public void The_players_own_creature_shakes_its_head_at_food()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        game.StartAtHouse(house: 2, diamonds: 0);
        // The zebra stands eight units aside and nothing makes it hungry. A hungry friend would
        // get the bottle even if it were let go over the player's creature, as
        // A_neighbour_who_wishes_for_food_is_fed_over_the_border shows, and no head would shake.
        game.Find("Baby_Zebra").Place.Position = game.Player.Position + new Vector3(8, 0, 0);
        game.Press("Foods/Row/Bottle");
        game.Move(HomeRun.PointOfGround(game.Player.Position + new Vector3(0, 2, 0)));
        game.Release();
        var movements = game.Player.CharacterAnimations;
        // The shake is looked for on track 1. If nothing plays there, the expression gives null
        // and the comparison fails without an exception.
        Assert.Equal(movements.AnimationData.HeadShake, movements.SkeletonAnimation.Puppet.Current(1)?.Animation);
    }

    [Fact]
    public void Foods_can_be_seen_though_they_came_in_a_long_frame()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        game.StartAtHouse(house: 2, diamonds: 0);
        // The call is put off by zero seconds so that it runs within the next frame, which is the
        // longest one the clock allows. Called directly, the foods would come before that frame
        // and not in it.
        HomeCaretaker.Instance!.CallLater(0, static () => UIHomeCanvas.ShowFoodByHomeType(HomeType.Jungle, true));
        game.App.Frame(Clock.LongestFrame);
        game.Run(1);
        foreach (var food in new[] { FoodType.Watermelon, FoodType.Lemon, FoodType.Apple, FoodType.Bottle })
            Assert.Equal(Vector3.One, game.Find($"Foods/Row/{food}").Place.LocalScale);
    }

    [Fact]
    public void An_ad_pays_for_one_meal()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        game.StartAtHouse(house: 2, diamonds: 0);
        // The apple is still locked here. Its lock must show the refusal .3 seconds after the
        // release, and when a full second has passed, the saved progress must still be 0.
        game.Press("Foods/Row/Apple");
        game.Move("Baby_Zebra");
        game.Release();
        game.Run(.3f);
        Assert.Equal("notAvailable", game.Find("Foods/Row/Apple/Lock/Figure").Get<SkeletonGraphic>()!.Puppet.Current(0)?.Animation?.Name);
        game.Run(.7f);
        Assert.Equal(0, GameData.GetResidentData(PombyType.Zebra).ProgressToNextAge);

        game.Tap("Foods/Row/Apple");
        game.WatchAd();
        game.Feed(PombyType.Zebra, FoodType.Apple);
        // The game began with 0 diamonds, so the wait ends when the reward for the meal has
        // reached the wallet. Progress and lock are read only then.
        game.RunUntil(() => Wallet.Instance!.DiamondBalance == 1, atMost: 15);
        Assert.True(GameData.GetResidentData(PombyType.Zebra).ProgressToNextAge > 0);
        // The ad was good for this one meal, so the lock must be active again. The pattern fails
        // for a missing lock, too.
        Assert.True(game.Find("Foods/Row/Apple").Get<UIFoodItem>()!.AdLock is { IsActive: true });
    }

    [Fact]
    public void Enough_meals_make_a_grown_creature_an_adult()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        GeneralDataManager.Instance.UnlockFoodType(FoodType.Apple);
        GeneralDataManager.Instance.UnlockFoodType(FoodType.Apple);
        game.StartAtHouse(house: 2, diamonds: 0);
        game.Feed(PombyType.Zebra, FoodType.Apple);
        game.Run(8);
        // One apple brings a diamond but leaves the zebra GROWN. The second one makes it ADULT and
        // the diamonds 2, so this also guards the number of meals that growing up takes. The
        // longer wait after the second meal covers the change to the adult figure.
        Assert.Equal((ResidentStatus.GROWN, 1), (HomeRun.StageOf(PombyType.Zebra), game.Diamonds));
        game.Feed(PombyType.Zebra, FoodType.Apple);
        game.Run(25);
        Assert.Equal(ResidentStatus.ADULT, HomeRun.StageOf(PombyType.Zebra));
        Assert.True(game.IsThere("Baby_Zebra/Adult"));
        Assert.Equal(2, game.Diamonds);
        // The foods for the zebra's next meal are there, and on the board, the player can choose it as his creature.
        Assert.True(game.IsThere("Foods/Row/Bottle"));
        Assert.True(IsFreeOnBoard(PombyType.Zebra));
    }

    /// <summary>
    /// Reads the board's entry anew at each call, so it can serve as the condition of a RunUntil.
    /// Single throws unless exactly one entry has this type; a missing creature is thus never taken
    /// for one that isn't free.
    /// </summary>
    static bool IsFreeOnBoard(PombyType creature) => HatcheryBoardController.Instance!.CharsData.Single(entry => entry.Type == creature).IsActive;

    [Fact]
    public void A_guest_who_is_called_from_its_meal_is_free_after_the_party()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        GeneralDataManager.Instance.UnlockFoodType(FoodType.Apple);
        game.StartAtHouse(house: 2, diamonds: 0);
        var guest = game.Find("Baby_Zebra").Need<BabyPomble>();
        game.Feed(PombyType.Zebra, FoodType.Apple);
        game.Run(.5f);
        Assert.False(IsFreeOnBoard(PombyType.Zebra));

        // Half a second into the meal, the zebra is made a guest and sent one unit to the left. It
        // must stay taken while it eats and while it is at the party, and become free within ten
        // seconds after OnBirthdayEnd. A meal that was broken off and never closed would keep it
        // taken for good.
        guest.SetInBirthday(isOwner: false);
        guest.GoToBirthdayPos(FacingDirection.Left, guest.Place.Position - Vector3.UnitX);
        game.Run(3);
        Assert.False(IsFreeOnBoard(PombyType.Zebra));
        guest.OnBirthdayEnd();
        game.RunUntil(() => IsFreeOnBoard(PombyType.Zebra), atMost: 10);
    }

    [Fact]
    public void Whoever_lives_in_the_middle_wishes_for_a_food_that_can_be_had()
    {
        HomeRun.MoveIn(PombyType.Tiger);
        game.StartAtHouse(house: 1, diamonds: 0);
        var bubble = game.Find("Baby_Tiger").Need<BabyPombleThoughtBubble>();
        // The wish can differ from one call to the next, so a single try could hit an allowed food
        // by luck. Disappear clears the last wish each time; otherwise the second check could be
        // met by what was left of the round before.
        for (var meal = 0; meal < 50; meal++)
        {
            bubble.Disappear();
            Assert.True(bubble.ShowFoodWishForMainChar([FoodType.Apple, FoodType.Pizza, FoodType.Cake]) is BabyPombleWish.Apple or BabyPombleWish.Pizza or BabyPombleWish.Cake);
            Assert.NotEqual(BabyPombleWish.None, bubble.CurrentWish);
        }
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(.01f, .5f)]
    [InlineData(.99f, .5f)]
    [InlineData(.99f, 1)]
    public void A_wish_stays_on_the_screen_with_its_creature(float x, float y)
    {
        HomeRun.MoveIn(PombyType.Tiger);
        game.StartAtHouse(house: 1, diamonds: 0);
        var (tiger, camera) = (game.Find("Baby_Tiger"), Camera.Main!);
        var bubble = tiger.Need<BabyPombleThoughtBubble>();
        // At this point of the screen, the tiger's face is still in the picture.
        var ray = camera.ViewportToRay(new(x, y));
        // Follows the ray down to a height of 2.5 units, that of the face. From a height of 12.5
        // with a direction of -.5 in Y, for example, the factor is (2.5 - 12.5) / -.5 = 20, and
        // 12.5 - 20 * .5 = 2.5. The feet then go straight below that point, to Y = 0.
        var head = ray.Origin + ray.Direction * ((2.5f - ray.Origin.Y) / ray.Direction.Y);
        tiger.Place.Position = head with { Y = 0 };
        bubble.Disappear();
        bubble.Appear(BabyPombleWish.Love);
        // Two opposite corners of the cloud, as seen from the icon in it.
        foreach (var corner in new[] { new Vector3(-1.6f, -1.7f, 0), new(1.6f, 1.1f, 0) })
        {
            var at = camera.WorldToViewport(bubble.Wish.Place.Position + corner);
            Assert.InRange(at.X, 0, 1);
            Assert.InRange(at.Y, 0, 1);
        }
    }

    [Fact]
    public void An_eaten_food_comes_back_to_the_place_that_was_kept_for_it()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        GeneralDataManager.Instance.UnlockFoodType(FoodType.Apple);
        game.StartAtHouse(house: 2, diamonds: 0);
        (float, Vector3) Bar() => (game.Find("Foods/Board").Rect.Size.X, game.Find("Foods/Row/Bottle").Place.Position);
        // The width of the board and the place of the bottle stand for the layout of the row. If
        // the row closed up over the missing apple, one of them would change. They are compared
        // while the apple is away and again half a second after its return.
        var before = Bar();
        game.Feed(PombyType.Zebra, FoodType.Apple);
        game.Run(.6f);
        Assert.False(game.IsThere("Foods/Row/Apple"));
        Assert.Equal(before, Bar());
        game.RunUntil(() => game.IsThere("Foods/Row/Apple"), atMost: 1);
        game.Run(.5f);
        Assert.Equal(before, Bar());
    }

    [Fact]
    public void An_adult_refuses_the_bottle_and_still_wants_its_food()
    {
        HomeRun.MoveIn(PombyType.Tiger, ResidentStatus.ADULT);
        game.Teach(TutorialTypes.SwitchChar);
        game.StartAtHouse(house: 1, diamonds: 0);
        game.ComeBack(later: TimeSpan.FromMinutes(11));
        var bubble = game.Find("Baby_Tiger").Get<BabyPombleThoughtBubble>()!;
        game.RunUntil(() => bubble.CurrentWish != BabyPombleWish.None);
        // Which food the tiger wishes for isn't fixed, so the wish is noted here and compared
        // after the refusal. The bottle must still be on the board, too: a refused food isn't used
        // up.
        var wish = bubble.CurrentWish;
        game.Feed(PombyType.Tiger, FoodType.Bottle);
        game.Run(4);
        Assert.Equal(wish, bubble.CurrentWish);
        Assert.True(game.IsThere("Foods/Row/Bottle"));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void A_meal_counts_even_if_the_creature_was_put_away_meanwhile(float after)
    {
        HomeRun.MoveIn(PombyType.Zebra);
        // With 20 points of progress beforehand, one apple is enough to become an adult, where a
        // zebra without them needs two.
        GameData.GetResidentData(PombyType.Zebra).AddGrowProgress(20);
        GeneralDataManager.Instance.UnlockFoodType(FoodType.Apple);
        game.StartAtHouse(house: 2, diamonds: 0);
        game.Feed(PombyType.Zebra, FoodType.Apple);
        // One and four seconds put the island away at two different moments after the feeding.
        // What is still to come must be made up for in both cases: the adult figure, the end of
        // the hunger and the diamonds.
        game.Run(after);
        game.PutIslandAway();
        game.Run(10);
        Assert.True(game.IsThere("Baby_Zebra/Adult"));
        Assert.False(game.Find("Baby_Zebra").Need<BabyPomble>().IsHungry);
        // The diamonds that the birthday brought are in the wallet, so they can be spent.
        Assert.Equal(game.Diamonds, Wallet.Instance!.DiamondBalance);
    }

    /// <summary>Beside the player's creature, a friend would rather step aside at once; and a child kept the pose in which the shake ends.</summary>
    [Theory]
    [InlineData(ResidentStatus.GROWN)]
    [InlineData(ResidentStatus.ADULT)]
    public void Who_refuses_a_food_shakes_its_head_to_the_end_and_then_goes_on(ResidentStatus stage)
    {
        HomeRun.MoveIn(PombyType.Zebra, stage);
        game.Teach(TutorialTypes.SwitchChar);
        game.StartAtHouse(house: 2, diamonds: 0);
        var friend = HomeRun.Resident(PombyType.Zebra)!;
        // The refusal has to interrupt a walk, so the friend must be on its way first.
        game.RunUntil(() => friend.CurrentBehaviourAction == BabyPombleAction.Walking, atMost: 20);
        var place = friend.Place.Position = game.Player.Position + new Vector3(1, 0, 1);
        Assert.False(friend.TryFeed(FoodType.Bottle));
        game.Run(1.2f);
        // The position must be exactly the one that was set. After 1.2 seconds the head still
        // shakes, and any step aside would show. The next walk has to begin within one more
        // second.
        Assert.Equal(place, friend.Place.Position);
        game.RunUntil(() => friend.CurrentBehaviourAction == BabyPombleAction.Walking, atMost: 1);
        var (figure, arm) = (friend.SkeletonAnimation, friend.SkeletonAnimation.Puppet.Data.BoneIndex("arm-left"));
        game.Run(.2f);
        var before = figure.Puppet.BoneTurn(arm);
        game.Run(.2f);
        // The last argument is a tolerance: the arm's turn must differ by more than 1 between two
        // looks .2 seconds apart. A friend that glides along in a fixed pose would fail here.
        Assert.NotEqual(before, figure.Puppet.BoneTurn(arm), 1f);
    }

    /// <summary>For a quarter of a second, the child's figure is still there. Whatever it began to do then never ended.</summary>
    [Theory]
    [InlineData(FoodType.Apple)]
    [InlineData(FoodType.Bottle)]
    public void Who_gets_a_food_while_it_grows_up_goes_on(FoodType food)
    {
        HomeRun.MoveIn(PombyType.Zebra);
        game.Teach(TutorialTypes.SwitchChar);
        game.StartAtHouse(house: 2, diamonds: 0);
        var friend = HomeRun.Resident(PombyType.Zebra)!;
        // No Run stands between these calls, so the food comes while the child's figure is still
        // there. The result of TryFeed is ignored on purpose: whether the food is taken or
        // refused, the friend must walk again later.
        friend.Record!.SetStatus(ResidentStatus.ADULT);
        friend.TryGrowUp();
        friend.Think();
        friend.TryFeed(food);
        // Think may already have begun a walk. Without this second, the wait below could end at
        // once with that one and prove nothing.
        game.Run(1);
        game.RunUntil(() => friend.CurrentBehaviourAction == BabyPombleAction.Walking, atMost: 20);
    }

    /// <summary>Beside the player's creature, it steps aside as soon as it can. If the child's figure began that step, the adult's would glide on with still feet.</summary>
    [Fact]
    public void Who_grows_up_takes_its_first_step_as_an_adult()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        game.Teach(TutorialTypes.SwitchChar);
        game.StartAtHouse(house: 2, diamonds: 0);
        var friend = HomeRun.Resident(PombyType.Zebra)!;
        friend.Place.Position = game.Player.Position + new Vector3(1, 0, 1);
        friend.Record!.SetStatus(ResidentStatus.ADULT);
        friend.TryGrowUp();
        friend.Think();
        game.RunUntil(() => friend.CurrentBehaviourAction == BabyPombleAction.Walking, atMost: 5);
        // The wait stops as soon as the friend walks, so this looks at the figure that takes the
        // very first step.
        Assert.True(friend.Animator.IsAdult);
    }
}

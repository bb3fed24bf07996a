/*
 * Plays what happens around newborns, from the egg through the first meal to the wish to grow,
 * with attention to who may have the foods and where the pointing hand leads. Residents are moved
 * in as BABY or WAITING_TO_HATCH before the game starts. FeedGiraffe and
 * WalkToFoxEggWhileKoalaIsHungry start the game themselves, so whoever else is to live there has
 * to move in before them. Several tests call FollowHand again and again within a RunUntil: they
 * pass only if the hands alone lead a player to the goal in time.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>Newborns that waited while the game was closed, and all that can be done beside them.</summary>
public sealed class NewbornTests : IDisposable
{
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The newborn must already be there as a resident: for an egg or an unknown creature, this
    /// throws instead of giving false.
    /// </summary>
    static bool WantsToGrow(PombyType newborn) => HomeRun.Resident(newborn)!.Bubble.CurrentWish == BabyPombleWish.Grow;

    void GoTo(PombyType newborn)
    {
        // The way to the baby takes time. Only when the player is free again does he stand beside
        // it and can a test go on.
        HomeCaretaker.Instance!.MoveMainCharacterToBaby(newborn);
        game.WaitForFreedom();
    }

    /// <summary>Opens the game with a giraffe that is still a newborn from an earlier game, and gives it its first meal.</summary>
    void FeedGiraffe()
    {
        HomeRun.MoveIn(PombyType.Giraffe, ResidentStatus.BABY, HouseStatus.Uncomplete);
        game.StartAtHouse(house: 2, diamonds: 0);
        GoTo(PombyType.Giraffe);
        // Returns while the meal still goes on. Callers that need its end wait for WantsToGrow;
        // others use the time of the meal.
        game.Feed(PombyType.Giraffe, FoodType.Bottle);
    }

    /// <summary>The player's creature is glad that the baby likes its food, but while it goes somewhere, that would stop its legs.</summary>
    [Theory]
    [InlineData(false, "walkLeft")]
    [InlineData(true, "runRight")]
    public void Who_goes_on_from_a_meal_moves_its_legs(bool isSent, string expected)
    {
        HomeRun.MoveIn(PombyType.Giraffe, ResidentStatus.BABY, HouseStatus.Uncomplete);
        game.StartAtHouse(house: 2, diamonds: 0);
        GoTo(PombyType.Giraffe);
        var baby = HomeRun.Resident(PombyType.Giraffe)!;
        game.RunUntil(() => baby.IsWaitingForFirstMeal);
        baby.TryFeed(FoodType.Apple);
        // Waits for a moment late in the baby's meal, just before it shows that it liked the food.
        // The player's creature must already be on its way when that joy begins.
        game.RunUntil(() => baby.SkeletonAnimation.Puppet.Current(0) is { Animation.Name: "eatAppleInBed", Time: > 1.8f });
        // Two ways to set off: sent by the game 30 units to the right, it runs; after a tap nine
        // units to the left, it walks.
        if (isSent)
            game.Player.GoToPosition(game.Player.Position + new Vector3(30, 0, 0));
        else
            game.Tap(HomeRun.PointOfGround(game.Player.Position + new Vector3(-9, 0, -2)));
        game.Run(.8f);
        // Makes sure that the moment was met: the baby shows its joy right now. Otherwise the legs
        // would prove nothing.
        Assert.StartsWith("eatGood", baby.SkeletonAnimation.Puppet.Current(0)!.Animation!.Name);
        Assert.Equal(expected, game.Player.SkeletonAnimation.Puppet.Current(1)?.Animation?.Name);
    }

    void WalkToFoxEggWhileKoalaIsHungry()
    {
        HomeRun.MoveIn(PombyType.Koala, ResidentStatus.BABY, HouseStatus.Uncomplete);
        HomeRun.MoveIn(PombyType.DesertFox, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        game.StartAtHouse(house: 2, diamonds: 0);
        game.WalkToEgg(PombyType.DesertFox);
    }

    /// <summary>A neighbour's birthday would put the foods away, but the newborn needs them: it holds the player until it has eaten.</summary>
    [Fact]
    public void The_foods_of_a_newborn_are_for_nobody_else()
    {
        HomeRun.MoveIn(PombyType.Tiger);
        HomeRun.MoveIn(PombyType.Giraffe, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        game.StartAtHouse(house: 2, diamonds: 0);
        game.WalkToEgg(PombyType.Giraffe);
        game.Hatch(PombyType.Giraffe);
        game.RunUntil(() => game.IsThere("Foods/Row/Bottle"));
        // The tiger is refused although the foods are there, as they came for the giraffe.
        Assert.False(HomeRun.Resident(PombyType.Tiger)!.TryFeed(FoodType.Apple));
        game.Feed(PombyType.Giraffe, FoodType.Bottle);
        game.RunUntil(() => !game.IsThere("Foods/Row/Bottle"));
    }

    [Fact]
    public void A_hand_brings_the_bottle_to_a_newborn_while_it_is_in_the_picture()
    {
        HomeRun.MoveIn(PombyType.Giraffe, ResidentStatus.BABY, HouseStatus.Uncomplete);
        game.Teach(TutorialTypes.HubToExplotation);
        game.StartAtHouse(house: 2, diamonds: 0);
        GoTo(PombyType.Giraffe);
        var besideIt = game.Player.Position;
        game.RunUntil(IsHandThere, atMost: 10);
        // The steps are measured from the place beside the newborn: 30 units to the left the hand
        // must be gone, and back at 0 it must be there again.
        foreach (var (step, expected) in new[] { (-30, false), (0, true) })
        {
            game.Player.Place.Position = besideIt + new Vector3(step, 0, 0);
            game.Run(9.5f);
            Assert.Equal(expected, IsHandThere());
        }
        game.Feed(PombyType.Giraffe, FoodType.Bottle);
        game.Run(.5f);
        Assert.False(IsHandThere());

        // A newborn that has eaten isn't fed again after a restart.
        game.Kill();
        game.StartPlaying();
        // The game was killed half a second after the feeding, so the new stage must have been
        // saved by then and not only at the end of the meal.
        Assert.Equal(ResidentStatus.GROWN, HomeRun.StageOf(PombyType.Giraffe));

        bool IsHandThere() => game.IsThere("UIHint/finger/figure");
    }

    [Fact]
    public void Hands_feed_who_has_just_hatched_while_another_newborn_waits()
    {
        WalkToFoxEggWhileKoalaIsHungry();
        game.Hatch(PombyType.DesertFox);
        game.RunUntil(() => game.FollowHand(), atMost: 20);
        // The koala is hungry as well, so a hand could lead to the wrong one. The fox has to be
        // GROWN within a second after the hand was followed.
        game.RunUntil(() => HomeRun.StageOf(PombyType.DesertFox) == ResidentStatus.GROWN, atMost: 1);
    }

    [Fact]
    public void The_creature_hears_taps_again_when_a_newborn_that_had_waited_is_grown()
    {
        FeedGiraffe();
        game.RunUntil(() => WantsToGrow(PombyType.Giraffe));
        game.Tap("Baby_Giraffe");
        game.Run(12);
        // A goal four units nearer to the camera that is reached within three seconds shows that a
        // tap on the ground moves the creature again.
        var goal = game.Player.Position + new Vector3(0, 0, -4);
        game.Tap(HomeRun.PointOfGround(goal));
        game.RunUntil(() => Vector3.Distance(game.Player.Position, goal) < 1, atMost: 3);
    }

    [Fact]
    public void No_foods_flash_up_while_the_player_is_led_away_from_a_hungry_newborn()
    {
        HomeRun.MoveIn(PombyType.Koala, ResidentStatus.BABY, HouseStatus.Uncomplete);
        FeedGiraffe();
        game.RunUntil(() => WantsToGrow(PombyType.Giraffe));
        game.Run(1);
        game.Tap("Baby_Giraffe");
        game.Run(1);
        // The watch begins a second after the tap, so foods that were still on their way out don't
        // count. From here until the player is free, the bottle may not show even for a moment.
        using var watch = game.Watch();
        game.WaitForFreedom();
        watch.NeverSaw("Foods/Row/Bottle");
    }

    /// <summary>Only a creature that has just hatched holds the player. Beside a newborn from an earlier game, he can tap an egg, too.</summary>
    [Theory]
    [InlineData("Baby_Giraffe", "Egg_Koala")]
    [InlineData("Egg_Koala", "Baby_Giraffe")]
    public void Whoever_taps_a_newborn_and_an_egg_is_not_led_away_from_what_he_began(string first, string second)
    {
        HomeRun.MoveIn(PombyType.Koala, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        FeedGiraffe();
        game.RunUntil(() => WantsToGrow(PombyType.Giraffe));
        game.Run(1);
        game.Tap(first);
        game.Run(.5f);
        game.Tap(second);
        game.Run(12);
        // Both ends are allowed. If the player is free after twelve seconds, nothing holds him any
        // more. If he isn't, he must have been led to the egg, and then it has to be possible to
        // hatch it.
        if (!game.IsFree)
            game.Hatch(PombyType.Koala);
    }

    [Fact]
    public void Hands_lead_to_the_egg_that_was_tapped_while_a_newborn_beside_it_ate()
    {
        HomeRun.MoveIn(PombyType.Koala, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        FeedGiraffe();
        // FeedGiraffe has only begun the meal, so this tap comes while the giraffe still eats.
        game.Tap("Egg_Koala");
        game.RunUntil(() =>
        {
            game.FollowHand();
            return HomeRun.StageOf(PombyType.Koala) == ResidentStatus.BABY;
        }, atMost: 30);
    }

    [Fact]
    public void A_hand_leads_to_each_newborn_that_wants_to_grow()
    {
        HomeRun.MoveIn(PombyType.Koala, ResidentStatus.BABY, HouseStatus.Uncomplete);
        FeedGiraffe();
        GoTo(PombyType.Koala);
        game.Feed(PombyType.Koala, FoodType.Bottle);
        // The player left for the koala while the giraffe was still eating. Both wishes must be
        // there together, or the hand would have no choice to make.
        game.RunUntil(() => WantsToGrow(PombyType.Giraffe) && WantsToGrow(PombyType.Koala));
        foreach (var newborn in new[] { PombyType.Giraffe, PombyType.Koala })
        {
            GoTo(newborn);
            game.RunUntil(() =>
            {
                game.FollowHand();
                // Freedom is part of the condition because the next round begins with GoTo, which
                // needs a player who isn't held.
                return !WantsToGrow(newborn) && game.IsFree;
            }, atMost: 30);
        }
    }

    /// <summary>At the lower edge, the foods for its neighbours would lie over the newborn.</summary>
    [Fact]
    public void Hands_lead_to_a_newborn_at_the_lower_edge_of_the_picture()
    {
        HomeRun.MoveIn(PombyType.Tiger);
        HomeRun.MoveIn(PombyType.Giraffe, ResidentStatus.BABY, HouseStatus.Uncomplete);
        game.Teach(TutorialTypes.HubToExplotation);
        game.StartAtHouse(house: 2, diamonds: 0);
        var (giraffe, tiger) = (HomeRun.Resident(PombyType.Giraffe)!, HomeRun.Resident(PombyType.Tiger)!);
        giraffe.Place.Position = game.Player.Position + new Vector3(0, 0, -10);
        tiger.Place.Position = game.Player.Position + new Vector3(5, 0, 0);
        game.Run(2);
        // Checks the setup: the giraffe must lie in the lowest tenth of the picture. If the camera
        // showed it higher up, the foods wouldn't get in its way and the test would be empty.
        Assert.InRange(Camera.Main!.WorldToViewport(giraffe.Place.Position).Y, 0, .1f);
        game.RunUntil(() =>
        {
            game.FollowHand();
            return !giraffe.IsNewborn;
        }, atMost: 60);
    }

    /// <summary>The hand that shows how to feed lets go of the food over the newborn's head.</summary>
    [Fact]
    public void A_newborn_takes_a_food_that_is_held_over_its_head()
    {
        HomeRun.MoveIn(PombyType.Giraffe, ResidentStatus.BABY, HouseStatus.Uncomplete);
        game.StartAtHouse(house: 2, diamonds: 0);
        GoTo(PombyType.Giraffe);
        game.RunUntil(() => game.IsThere("Foods/Row/Bottle"));
        game.Run(.5f);
        game.Press("Foods/Row/Bottle");
        game.Move(HomeRun.PointOfGround(HomeRun.Resident(PombyType.Giraffe)!.Place.Position + new Vector3(0, 3.9f, 0)));
        game.Release();
        Assert.Equal(ResidentStatus.GROWN, HomeRun.StageOf(PombyType.Giraffe));
    }

    [Fact]
    public void A_fed_newborn_takes_no_food_from_a_hungry_one_behind_it()
    {
        HomeRun.MoveIn(PombyType.Koala, ResidentStatus.BABY, HouseStatus.Uncomplete);
        FeedGiraffe();
        game.RunUntil(() => WantsToGrow(PombyType.Giraffe));
        GoTo(PombyType.Koala);
        // Two units nearer to the camera, the fed giraffe lies in front of the hungry koala, so a
        // food brought to the koala is over both.
        HomeRun.Resident(PombyType.Giraffe)!.Place.Position = HomeRun.Resident(PombyType.Koala)!.Place.Position - new Vector3(0, 0, 2);
        game.Feed(PombyType.Koala, FoodType.Bottle);
        // Feeding changes the stage at once, so no time has to pass before this check.
        Assert.Equal(ResidentStatus.GROWN, HomeRun.StageOf(PombyType.Koala));
    }

    /// <summary>A creature that has just hatched holds the player until it has eaten. Another hungry newborn gets nothing meanwhile.</summary>
    [Fact]
    public void Hands_feed_who_has_just_hatched_behind_another_newborn()
    {
        WalkToFoxEggWhileKoalaIsHungry();
        // The hungry koala lies three units in front of the egg and so between the camera and the
        // fox that will hatch there. A food let go over the fox could go to the wrong newborn.
        HomeRun.Resident(PombyType.Koala)!.Place.Position = game.Find("Egg_DesertFox").Place.Position - new Vector3(0, 0, 3);
        HomeRun.EggOf(PombyType.DesertFox)!.Hatch();
        game.RunUntil(() => game.IsThere("Foods/Row/Bottle"), atMost: 20);
        game.RunUntil(() => game.FollowHand(), atMost: 20);
        game.RunUntil(() => HomeRun.StageOf(PombyType.DesertFox) == ResidentStatus.GROWN, atMost: 1);
    }

    [Fact]
    public void An_egg_behind_a_newborn_hears_taps_on_what_one_sees_of_it()
    {
        HomeRun.MoveIn(PombyType.Zebra, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        foreach (var neighbour in new[] { PombyType.Giraffe, PombyType.Koala, PombyType.Elephant, PombyType.CactusFluff })
            HomeRun.MoveIn(neighbour, ResidentStatus.BABY, HouseStatus.Uncomplete);
        game.StartAtHouse(house: 2, diamonds: 0);
        game.Walk(game.Find("Egg_Zebra").Place.Position + new Vector3(5, 0, 1));
        game.Run(1);
        // Aims 1.8 units above the foot of the egg, at the part that shows over the newborns in
        // front.
        game.Tap(HomeRun.PointOfGround(game.Find("Egg_Zebra").Place.Position + new Vector3(0, 1.8f, 0)));
        game.Run(1);
        // That the buttons are held back is the sign that the egg heard the tap. A newborn that
        // caught it would leave them free.
        Assert.True(Zindle.Hold.Keeps(Control.Buttons));
    }

    /// <summary>The nests lie so close together that an egg in front catches most taps on the one behind it.</summary>
    [Fact]
    public void Hands_lead_to_who_hatches_behind_an_egg_that_still_waits()
    {
        // How far below the fingertip of the hand the test taps, in pixels: many a child does so.
        const float Missed = 25;
        HomeRun.MoveIn(PombyType.Zebra, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        foreach (var neighbour in new[] { PombyType.Giraffe, PombyType.Koala, PombyType.Elephant })
            HomeRun.MoveIn(neighbour, ResidentStatus.BABY, HouseStatus.Uncomplete);
        HomeRun.MoveIn(PombyType.CactusFluff, ResidentStatus.NOT_YET_FOUND, HouseStatus.Uncomplete);
        // This egg is still HATCHING with 600 seconds to go, far longer than the test lasts. So it
        // stays an egg and keeps catching taps.
        GameData.GetResidentData(PombyType.CactusFluff).SetStatus(ResidentStatus.HATCHING);
        GameData.GetResidentData(PombyType.CactusFluff).SetDuration(600);
        game.StartAtHouse(house: 2, diamonds: 0);
        game.WalkToEgg(PombyType.Zebra);
        HomeRun.EggOf(PombyType.Zebra)!.BeginHatching();
        game.RunUntil(() =>
        {
            // A hand that only points is tapped, but too low. One that drags a food is followed
            // exactly, since the miss is meant for taps alone.
            if (game.LookForHand() is { Drags: false } hand)
                game.Tap(hand.At - new Vector2(0, Missed));
            else
                game.FollowHand();
            return HomeRun.StageOf(PombyType.Zebra) == ResidentStatus.GROWN && game.IsFree;
        }, atMost: 60);
    }

    [Fact]
    public void No_newborn_hides_its_neighbours_wish()
    {
        HomeRun.MoveIn(PombyType.Giraffe, ResidentStatus.BABY, HouseStatus.Uncomplete);
        HomeRun.MoveIn(PombyType.Koala, ResidentStatus.BABY, HouseStatus.Uncomplete);
        game.StartAtHouse(house: 2, diamonds: 0);
        foreach (var newborn in new[] { PombyType.Giraffe, PombyType.Koala })
        {
            // The newborn's wish makes room for the player's creature at its right. So close up, the neighbour lies at the edge of the picture.
            GoTo(newborn);
            // The look belongs to one round: it is disposed at the end of the loop's body, before
            // the player goes to the next newborn.
            using var look = game.Camera.LookAt(HomeRun.Resident(newborn)!.Owner, ZoomFactors.Close);
            game.RunUntil(() => HomeRun.Resident(newborn)!.IsHungry);
            game.Run(1);
            var (giraffe, koala) = (HomeRun.Resident(PombyType.Giraffe)!.Bubble.Wish, HomeRun.Resident(PombyType.Koala)!.Bubble.Wish);
            Assert.True(Vector3.Distance(giraffe.Place.Position, koala.Place.Position) > 3);
        }
    }

    /// <summary>If the newborn counted as in the picture only while there are foods, they would go for it and come again, twice a second.</summary>
    [Fact]
    public void Foods_stay_while_a_newborn_lies_just_below_the_picture()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        FeedGiraffe();
        game.RunUntil(() => WantsToGrow(PombyType.Giraffe));
        // The player stands 13 units deeper than the giraffe, which puts it just below the
        // picture.
        game.Player.Place.Position = HomeRun.Resident(PombyType.Giraffe)!.Place.Position + new Vector3(-5, 0, 13);
        game.Run(3);
        using var watch = game.Watch();
        game.Run(3);
        // The apple must be seen for at least 2.5 of the 3 seconds. Foods that went and came twice
        // a second would miss far too much of that time.
        watch.Saw("Foods/Row/Apple", atLeast: 2.5f);
    }

    [Fact]
    public void Hands_point_beside_the_button_that_slides_over_a_newborn()
    {
        game.Teach(TutorialTypes.HubToExplotation);
        FeedGiraffe();
        game.RunUntil(() => WantsToGrow(PombyType.Giraffe));
        var nest = HomeRun.Resident(PombyType.Giraffe)!.Place.Position;
        // The hand points at the newborn before the button slides in.
        game.Player.Place.Position = nest + new Vector3(16, 0, -6.4f);
        game.RunUntil(() => game.LookForHand() is not null);
        // Moves the player from 16 to 21 units in about a hundred frames of .05 units each. A
        // single jump would make the hand choose its place anew instead of being overtaken by the
        // button.
        for (var way = 16f; way < 21; way += .05f)
        {
            game.Player.Place.Position = nest + new Vector3(way, 0, -6.4f);
            game.Frames(1);
        }
        // Checks the setup: something on a canvas now covers the newborn, so a hand that stayed
        // where it was would point at that.
        Assert.NotNull(game.App.Canvases.FindAt(HomeRun.PointOfGround(nest + new Vector3(0, 1.4f, 0))));
        game.Run(1);
        game.RunUntil(() => game.LookForHand() is not null);
        // Compares the path and not the thing itself, so that a failure tells what lies under the
        // hand.
        Assert.Null(game.App.Canvases.FindAt(game.LookForHand()!.Value.At)?.Path);
    }
}

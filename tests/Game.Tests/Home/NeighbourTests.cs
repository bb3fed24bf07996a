/*
 * Puts the player's creature close to friends, building sites, eggs and clocks, and checks that
 * they stay visible, keep their wishes and answer a finger. Each test first writes residents, and
 * durations where it needs them, into the game's data and then calls Play, which starts the game
 * and waits until the player is free. After that, most of them set the player's position directly
 * instead of walking there, let the game react and measure distances in the world or on the
 * screen.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>The player's creature among those who live on the island.</summary>
public sealed class NeighbourTests : IDisposable
{
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Starts the game at house 1. Residents and their data have to be written before this call, as
    /// the game starts with them.
    /// </summary>
    void Play()
    {
        game.Settle(house: 1, diamonds: 0);
        game.Teach(TutorialTypes.SwitchChar);
        game.StartPlaying();
        game.WaitForFreedom();
    }

    /// <summary>How far a thing stands to the left or the right of the player's creature, in units.</summary>
    float Apart(string thing) => MathF.Abs(game.Find(thing).Place.Position.X - game.Player.Position.X);

    [Theory]
    [InlineData(HouseStatus.UpgradeFinished, -2)]
    [InlineData(HouseStatus.UpgradeFinished, 1.5f)]
    [InlineData(HouseStatus.BeingBuilt, -1.5f)]
    [InlineData(HouseStatus.Uncomplete, 1)]
    public void A_friend_steps_aside_when_one_would_hide_the_other(HouseStatus house, float before)
    {
        HomeRun.MoveIn(PombyType.Tiger, house: house);
        Play();
        var friend = game.Find("Baby_Tiger");
        // The friend has to stand still, or it would walk away from the place at which the
        // player's creature is put next to it.
        game.RunUntil(() => HomeRun.Resident(PombyType.Tiger)!.CurrentBehaviourAction != BabyPombleAction.Walking, atMost: 20);
        game.Player.Place.Position = friend.Place.Position + new Vector3(.3f, 0, before);
        game.Run(1.2f);
        for (var second = 0; second < 15; second++)
        {
            game.Run(1);
            // Nobody is hidden if the two are more than 2 units apart sideways or more than 2.9 in
            // depth; a friend on its way is excused. The test begins with .3 units sideways and at
            // most 2 in depth, so neither holds and the friend has to move. Looking every second
            // for 15 seconds also catches one that comes back.
            Assert.True(Apart("Baby_Tiger") > 2 || MathF.Abs(friend.Place.Position.Z - game.Player.Position.Z) > 2.9f
                || HomeRun.Resident(PombyType.Tiger)!.CurrentBehaviourAction == BabyPombleAction.Walking, $"Hidden after {second} s");
        }
    }

    /// <summary>While a child walks, its whole figure moves more than twice as fast as usual. Its joy would be as hasty.</summary>
    [Fact]
    public void Who_marvels_at_its_house_on_the_way_is_in_no_hurry()
    {
        HomeRun.MoveIn(PombyType.Tiger);
        Play();
        var friend = HomeRun.Resident(PombyType.Tiger)!;
        game.RunUntil(() => friend.CurrentBehaviourAction == BabyPombleAction.Walking, atMost: 20);
        friend.BeAstonished(HomeType.Main);
        // There is no Run in between, so BeAstonished itself must set the speed of the walk back
        // to 1.
        Assert.Equal(1, friend.SkeletonAnimation.TimeScale);
    }

    [Theory]
    [InlineData(3600, -14.5f)]
    [InlineData(3600, 14.5f)]
    [InlineData(0, -13)]
    [InlineData(0, 13)]
    public void What_a_building_site_tells_is_not_hidden_by_buttons(int secondsToGo, float right)
    {
        HomeRun.MoveIn(PombyType.Tiger, house: HouseStatus.BeingBuilt);
        GameData.GetHomeIslandData().HousesData.Single(house => house.HouseID == HomeConfig.GetHouseNumber(PombyType.Tiger)).SetDuration(secondsToGo);
        GameData.SaveHomeIsland();
        Play();
        // With time left, the site shows its timer; with 0 seconds to go, a bubble takes its
        // place. The rest of the test treats both alike.
        Component told = secondsToGo > 0 ? game.App.World.FindFirst<HouseTimer>()! : game.App.World.FindFirst<MindBubble>()!;
        // The player goes to the opposite side: with right = 14.5 he stands 14.5 units to the left
        // of the site, which then lies near the right edge of the picture.
        game.Player.Place.Position = told.Owner.Parent!.Place.Position with { Y = 0 } + new Vector3(-right, 0, 4);
        game.Run(3);
        var camera = Camera.Main!;
        // Seven points across three units stand for the width of what is shown. Steps of .5 are
        // exact in a float, so the last point at 1.5 is reached.
        for (var aside = -1.5f; aside <= 1.5f; aside += .5f)
        {
            var point = camera.WorldToScreen(told.Place.Position + new Vector3(aside, 0, 0));
            Assert.Null(game.App.Canvases.FindAt(new(point.X, point.Y)));
            Assert.InRange(point.X, 0, game.App.Screen.Width);
        }
    }

    [Fact]
    public void Clocks_that_buttons_push_aside_dont_lie_over_each_other()
    {
        const float Width = 2.8f;
        var eggs = new[] { PombyType.Koala, PombyType.Zebra, PombyType.Elephant };
        foreach (var egg in eggs)
        {
            HomeRun.MoveIn(egg, ResidentStatus.HATCHING, HouseStatus.Uncomplete);
            GameData.GetResidentData(egg).SetDuration(3600);
        }
        GameData.SaveHomeIsland();
        Play();
        game.StayAshore();
        // The order from left to right is taken once and kept. Since the distances below have a
        // sign, two clocks that changed places would give a negative one and fail.
        var clocks = eggs.Select(egg => game.Find($"Egg_{egg}/Countdown").Place).OrderBy(static clock => clock.Position.X).ToArray();
        var middle = game.Find("Egg_Zebra").Place.Position with { Y = 0 };
        for (var right = -20; right <= 20; right++)
        {
            game.Player.Place.Position = middle + new Vector3(right, 0, -5);
            game.Run(1);
            // Zip pairs each clock with the next, so three clocks give two pairs. If both pairs
            // are far enough apart, so are the outer two.
            foreach (var (left, next) in clocks.Zip(clocks.Skip(1)))
                Assert.True(next.Position.X - left.Position.X > Width, $"They do when the creature stands {right} units aside");
        }
    }

    [Theory]
    [InlineData(-7, -4)]
    [InlineData(7, -4)]
    [InlineData(1.5f, -7)]
    public void An_egg_that_is_tapped_stays_in_sight(float right, float up)
    {
        HomeRun.MoveIn(PombyType.Koala, ResidentStatus.HATCHING, HouseStatus.Uncomplete);
        GameData.GetResidentData(PombyType.Koala).SetDuration(3600);
        GameData.SaveHomeIsland();
        Play();
        var egg = game.Find("Egg_Koala").Place.Position;
        game.Player.Place.Position = egg with { Y = 0 } + new Vector3(right, 0, up);
        game.Run(2);
        game.Press("Egg_Koala");
        game.Run(2.5f);
        game.Release();
        game.Run(1);
        // The player starts 7 or 1.5 units to the side, both outside this range. He must come
        // closer in one case and make room in the other.
        Assert.InRange(Apart("Egg_Koala"), 2.5f, 5);
    }

    [Fact]
    public void A_friend_wishes_for_the_same_on_both_sides_of_its_door()
    {
        HomeRun.MoveIn(PombyType.Tiger, ResidentStatus.ADULT);
        Play();
        foreach (var wish in new[] { BabyPombleWish.Lemon, BabyPombleWish.Apple, BabyPombleWish.Watermelon })
        {
            var tiger = GameData.GetResidentData(PombyType.Tiger);
            tiger.RecordFeedingDate();
            // Looked up anew in each round, as the round before left the Home scene for the house
            // and came back.
            var outside = HomeRun.Resident(PombyType.Tiger)!;
            // The wish is drawn and not set, so it is drawn again until it is the wanted one. The
            // loop has no limit: each wish in the list above must be one that ShowFoodByAreaGrown
            // can give for the Jungle.
            while (tiger.Wish != wish)
            {
                tiger.RecordFeedingDate();
                outside.Bubble.Disappear();
                outside.Bubble.ShowFoodByAreaGrown(HomeType.Jungle);
            }
            game.Tap("House 1/Look/House");
            game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.HouseInterior), atMost: 15);
            game.Run(1);
            var inside = game.App.World.FindFirst<HouseInteriorController>()!.Stage.HouseChar;
            inside.TryAskForFood();
            Assert.Equal(wish, inside.ThoughtBubble.CurrentWish);
            game.Tap("Back");
            game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Home), atMost: 10);
            game.WaitForFreedom();
        }
    }

    [Fact]
    public void A_newborn_answers_a_finger_also_while_it_waits_for_its_bottle()
    {
        HomeRun.MoveIn(PombyType.Koala, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        Play();
        game.WalkToEgg(PombyType.Koala);
        game.Hatch(PombyType.Koala);
        game.RunUntil(() => HomeRun.Resident(PombyType.Koala) is { IsHungry: true }, atMost: 15);
        game.Run(2);
        var before = Hearts();
        game.Press("Baby_Koala");
        game.Run(.1f);
        Assert.True(Hearts() > before);
        game.Release();

        // Counts all children of the creature, not only hearts. That's why the test compares with
        // the number before the touch and expects no fixed one.
        int Hearts() => game.Find("Baby_Koala").Children.Count;
    }
}

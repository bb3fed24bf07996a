/*
 * Holds birthday parties in the bare room that RoomTests provides, and checks who comes, where
 * they stand, and that nothing is left behind. The controller tells of guests through
 * OnPombySpawned and of the end through OnBirthdayComplete, and the test gathers both while it
 * lets time run.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

public sealed class BirthdayTests : RoomTests
{
    [Fact]
    public void The_same_friends_come_to_each_birthday_of_a_visit()
    {
        foreach (var friend in new[] { PombyType.Tiger, PombyType.Zebra, PombyType.Koala, PombyType.Elephant, PombyType.Giraffe })
            HomeRun.MoveIn(friend, ResidentStatus.ADULT);
        // The flower is a baby and must not be among the guests, who are the adults other than the
        // two named in StartBirthday.
        HomeRun.MoveIn(PombyType.JungleFlower, ResidentStatus.BABY);
        var party = Spawn<BirthdayController>(new BirthdayControllerTemplate());
        var owner = Spawn<FakeAnimalAdult>(new AdultPuppetTemplate());
        owner.Init(GameData.GetResidentData(PombyType.Tiger), party.SoundController, canUpdateHungerTimer: false);
        // The list is not emptied between the parties. That it holds the same three after the
        // second one shows that the guests are used again and not spawned anew.
        var guests = new List<FakeAnimal>();
        party.OnPombySpawned.Add(guests.Add);
        var isOver = false;
        party.OnBirthdayComplete.Add(() => isOver = true);

        for (var birthday = 0; birthday < 2; birthday++)
        {
            isOver = false;
            party.StartBirthday(5, owner, visitor: null, PombyType.Tiger, PombyType.Zebra);
            game.Run(2.5f);
            Assert.Equal([PombyType.Koala, PombyType.Elephant, PombyType.Giraffe], guests.Select(static guest => guest.PombyType));
            Assert.All(guests, guest => Assert.InRange(game.PointOn(guest.Owner).X, 0, game.App.Screen.Width));
            Assert.True(game.IsThere("Cake/Figure"));
            game.RunUntil(() => isOver);
            game.Run(3);
            Assert.All(guests, guest => Assert.NotInRange(guest.Place.Position.X, -12, 12));
            Assert.False(game.IsThere("Cake/Figure") || game.IsThere("Balloons/Group"));
        }
    }

    [Fact]
    public void No_string_hangs_under_the_floor_while_balloons_begin_to_rise()
    {
        var balloons = Spawn<BirthdayController>(new BirthdayControllerTemplate()).Props.Balloons;
        balloons.SpawnBalloons();
        for (var frames = 0; frames < 60; frames++)
        {
            game.Frames(1);
            // The point one unit below a string's own origin is its lower end, and it must stay
            // above the floor in every frame.
            Assert.All(balloons.BalloonGroup.Groups[0].Balloons, static balloon => Assert.True(balloon.StringRenderer.Place.ToWorld(-Vector3.UnitY).Y > Floor.Y));
        }
    }
}

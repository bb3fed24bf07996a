using System.Numerics;
using Lumoria;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Very small children tap and drag whatever they see, and close the game now and then.</summary>
public class MonkeyTests
{
    const float PlaySeconds = 200, LongestRest = 120;

    [Fact]
    public Task Whatever_is_tapped_the_game_goes_on() => Task.WhenAll(Task.Run(() => Play(1)), Task.Run(() => Play(2)));

    static void Play(int seed)
    {
        using var game = new HomeRun(seed);
        var random = new SeededRandom(seed);
        game.Settle(1, diamonds: 30);
        HomeRun.MoveIn(PombyType.Tiger);
        HomeRun.MoveIn(PombyType.Koala, ResidentStatus.ADULT);
        HomeRun.MoveIn(PombyType.Elephant, house: HouseStatus.Uncomplete);
        HomeRun.Carry(2, PombyType.Zebra, PombyType.Giraffe);
        game.Teach(TutorialTypes.SwitchChar);
        SavedData.Save();
        game.StartPlaying();

        var (place, rested) = (Vector3.Zero, 0f);
        for (var played = 0f; played < PlaySeconds;)
        {
            if (random.Value < .01f)
                game.Restart();
            if (game.App.Scenes.Active?.Name != nameof(Scenes.Home))
                game.StartPlaying();
            TapOrDrag(game, random);
            var pause = random.Range(.2f, 1.5f);
            game.Run(pause);
            played += pause;
            // There is no creature on the title screen, to which the home button leads.
            var now = Character.Instance?.Position ?? Vector3.Zero;
            rested = now == place ? rested + pause : 0;
            place = now;
            // No creature may be there twice, or live beside its own egg.
            var everybody = game.App.World.FindAll<Egg>().Select(egg => egg.Skin).Concat(game.App.World.FindAll<BabyPomble>().Select(resident => resident.Type.ToString()));
            Assert.Empty(everybody.GroupBy(name => name).Where(same => same.Count() > 1).Select(same => same.Key));
            if (rested > LongestRest)
                throw game.Failed("The creature can't get away any more");
        }
    }

    static void TapOrDrag(HomeRun game, SeededRandom random)
    {
        var screen = game.App.Screen.Size;
        var creatures = Seen<BabyPomble>();
        // Brings a friend some food, taps something that reacts to taps, or drags from any place to another.
        if (random.Value < .2f && Seen<UIFoodItem>() is { Count: > 0 } foods && creatures.Count > 0)
            Drag(random.Pick(foods), random.Pick(creatures));
        else if (random.Value < .7f && Seen<IPointerClick>() is { Count: > 0 } things)
            game.Tap(random.Pick(things));
        else
            Drag(Anywhere(), Anywhere());

        Vector2 Anywhere() => new(random.Range(0, screen.X), random.Range(0, screen.Y));

        void Drag(Vector2 from, Vector2 to)
        {
            game.Press(from);
            game.Move(to);
            game.Release();
        }

        List<Vector2> Seen<T>() where T : class =>
            [.. game.App.World.FindAll<T>().OfType<Component>().Select(thing => SceneReport.PointOn(thing.Owner) ?? -screen).Where(at => at.X > 0 && at.Y > 0 && at.X < screen.X && at.Y < screen.Y)];
    }
}

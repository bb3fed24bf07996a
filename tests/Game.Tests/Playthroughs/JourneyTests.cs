/*
 * Plays one route from end to end: from Home over the sea map to the Jungle, through hut, flowers,
 * gate and raccoon to the caged egg, then home to hatch and raise it, and back. The local Break
 * runs between the stages and, in one of the two cases, kills the game and starts it again in the
 * same scene, so the stages also test what had been saved by then. The steps build on each other
 * and must keep their order.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Plays a whole journey: out to an island, where the player frees an egg, home to hatch it, and back to where the creature was.</summary>
public sealed class JourneyTests : IDisposable
{
    const PombyType CagedEgg = PombyType.Zebra;

    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    Scenes Here => Enum.Parse<Scenes>(game.App.Scenes.Active!.Name);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_egg_is_found_far_away_and_hatched_at_home(bool isKilledOnTheWay)
    {
        game.Settle(1, diamonds: 5);
        game.Teach(TutorialTypes.SwitchChar, TutorialTypes.TreasureMap, TutorialTypes.Portal);
        GameData.GetPlayerData().worldSceneVisitCount = 2;
        GameData.SaveCharacter();
        Start(Scenes.Home);

        game.Tap("Buttons/Map");
        game.RunUntil(() => Here == Scenes.Transition);
        game.Run(3);
        game.Tap("island-jungle");
        Arrive(Scenes.Jungle);
        Break();

        BuildTheHut();
        LaughWithTheFlowers();
        Break();
        OpenTheGate();
        Break();
        Assert.Equal(5, game.Diamonds);
        Assert.True(GameData.IsZoneOpen(Island.Jungle, IslandZoneId.Sub1));

        FreeTheEgg();
        Break();
        Assert.NotNull(GameData.GetCarryingEggData(CagedEgg));

        var left = game.Player.Position;
        game.Tap("Buttons/Portal");
        Arrive(Scenes.Home);
        Break();
        game.RunUntil(() => HomeRun.StageOf(CagedEgg) == ResidentStatus.HATCHING, atMost: 40);
        game.WaitForFreedom();
        Break();

        // The egg was only HATCHING above, and the hour lets its time run out before the taps.
        game.SkipTime(TimeSpan.FromHours(1));
        game.WalkToEgg(CagedEgg);
        game.Hatch(CagedEgg);
        game.Feed(CagedEgg, FoodType.Bottle);
        game.RunUntil(() => HomeRun.Resident(CagedEgg)!.Bubble.CurrentWish == BabyPombleWish.Grow, atMost: 15);
        game.Tap($"Baby_{CagedEgg}");
        game.RunUntil(() => HomeRun.StageOf(CagedEgg) == ResidentStatus.GROWN, atMost: 15);
        game.WaitForFreedom();
        Break();

        game.Tap("Buttons/Portal");
        Arrive(Scenes.Jungle);
        // The position in left was read just before the portal was tapped, so the creature has to
        // stand within half a unit of where it left the island, even after a restart at home.
        Assert.InRange(Vector3.Distance(game.Player.Position, left), 0, .5f);

        void Break()
        {
            if (!isKilledOnTheWay)
                return;
            // The scene is read before Kill, since it is the one to be opened again afterwards.
            var scene = Here;
            game.Kill();
            Start(scene);
        }
    }

    void Start(Scenes scene)
    {
        game.StartPlaying(scene);
        game.WaitForFreedom();
    }

    void Arrive(Scenes scene)
    {
        game.RunUntil(() => Here == scene, atMost: 30);
        game.WaitForFreedom();
    }

    /// <summary>
    /// Puts the player there without a walk, then gives the world 2 seconds to notice him.
    /// </summary>
    void StandBy(string place, Vector3 from)
    {
        game.Player.Place.Position = game.Find(place).Place.Position + from;
        game.Run(2);
    }

    void BuildTheHut()
    {
        var hut = game.Find("build-main").Need<DragDropActivity>();
        StandBy("build-main", new(-4, 0, -10));
        game.Walk(hut.Place.Position + new Vector3(-4, 0, -5));
        game.RunUntil(() => hut.IsActivityInProgress);
        game.Run(1.5f);
        // Parts come in batches: the outer loop takes the current one until the activity ends.
        // ToArray makes a copy, so the walk through a batch can't break when dropping a part
        // changes it.
        while (hut.IsActivityInProgress)
            foreach (var part in hut.CurrentBatch!.Parts.ToArray())
            {
                game.Drop(part);
                game.RunUntil(() => part.IsPartCompleted);
            }
        game.WaitForFreedom();
    }

    void LaughWithTheFlowers()
    {
        var flowers = game.Find("match-main").Need<Matching>();
        StandBy("match-main", new(-2, 0, -11));
        var faces = flowers.Owner.GetAllInChildren<Matchable>();
        game.Begin(flowers, faces[0].Owner);
        foreach (var face in faces)
            game.TapUntilRight(face);
        game.WaitForFreedom();
    }

    void OpenTheGate()
    {
        StandBy("lock-sub1", new(0, 0, -4));
        game.Tap("lock-sub1");
        game.Run(4);
        game.WaitForFreedom();
    }

    void FreeTheEgg()
    {
        StandBy("rescue-main", new(-2, 0, -15));
        var raccoon = game.Find("rescue-main").GetInChildren<Enemy>()!;
        // At most six throws, each only when the player is idle again. The loop itself checks
        // nothing: the wait for the egg below decides whether they were enough.
        for (var balls = 0; balls < 6 && !raccoon.IsDefeated; balls++)
        {
            game.RunUntil(() => game.Player.CurrentState == Character.CharacterState.STATE_IDLE);
            game.Tap(raccoon.Owner);
            game.Run(1.5f);
        }
        game.RunUntil(() => GameData.GetCarryingEggData(CagedEgg) is not null, atMost: 20);
        game.WaitForFreedom();
    }
}

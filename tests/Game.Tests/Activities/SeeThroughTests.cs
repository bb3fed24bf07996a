using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Stands behind and beside everything tall on the islands.</summary>
public sealed class SeeThroughTests : IDisposable
{
    /// <summary>The share of the creature that may be hidden: bushes may stand in front of its feet.</summary>
    const float MostHidden = .33f;

    /// <summary>The least share of the creature that a thing must hide to have a reason to fade.</summary>
    const float Something = .01f;

    const float SecondsToSettle = 2;

    static readonly Vector3[] wanted = [new(0, 0, 2.5f), new(2.5f, 0, 3), new(-5, 0, 1)];

    readonly HomeRun game = new();
    readonly Sight sight;

    public SeeThroughTests() => sight = new(game);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Scenes.Home)]
    [InlineData(Scenes.Jungle)]
    [InlineData(Scenes.Desert)]
    [InlineData(Scenes.Ice)]
    [InlineData(Scenes.Fairytale)]
    public void Nothing_hides_the_creature_and_what_hides_nobody_stays_whole(Scenes island)
    {
        game.Teach(Enum.GetValues<TutorialTypes>());
        game.Open(island);
        game.WaitForFreedom();
        game.StayAshore();
        ShowEverything();
        var free = game.Reach(game.Player.Position).Keys.Select(static cell => new Vector3(cell.X, 0, cell.Z)).ToList();
        var creature = game.Player.Owner.Need<SkeletonView>();
        var things = game.App.World.FindAll<SeeThrough>();
        foreach (var thing in things.DistinctBy(LookOf).ToList())
            foreach (var beside in wanted)
            {
                var place = free.MinBy(cell => Vector3.Distance(cell, thing.Place.Position + beside));
                game.Player.Place.Position = place;
                game.Run(SecondsToSettle);
                var (hidden, by) = sight.HiddenOf(creature);
                Assert.True(hidden < MostHidden, $"At {place}, near {LookOf(thing)}, {hidden:P0} of the creature is hidden by {by}");
                foreach (var faint in things.Where(static other => other.Views[0].Faintness > 0))
                    Assert.True(faint.Views.Any(view => sight.HiddenBehind(view, creature) > Something), $"At {place}, {LookOf(faint)} has faded for nothing");
            }
    }

    /// <summary>Shows all that can be there: finished buildings, and a gift sign at every game. Removes all that would do something with the creature.</summary>
    void ShowEverything()
    {
        var world = game.App.World;
        foreach (var gate in world.FindAll<DiamondLock>())
            gate.Owner.Destroy();
        foreach (var activity in world.FindAll<Activity>())
            activity.ActiveArea?.Owner.SetActive(false);
        foreach (var raccoon in world.FindAll<Enemy>())
            raccoon.Owner.SetActive(false);
        foreach (var sign in world.FindAll<GiftSign>(includeInactive: true))
            sign.Owner.SetActive(true);
        foreach (var heap in world.FindAll<DragDropWaiting>())
            heap.Disable();
        foreach (var building in world.FindAll<DragDropCompleted>(includeInactive: true))
            building.Enable();
        game.Frames(2);
    }

    static string LookOf(SeeThrough thing) => thing.Views.First(static view => view.Owner.IsActive) switch
    {
        SkeletonView figure => figure.Skeleton,
        SpriteView { Sprite: { } sprite } => sprite.Name,
        var view => $"{view}",
    };
}

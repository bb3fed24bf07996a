/*
 * Begins each building of the islands as a player would, by tapping it from afar, and drags its
 * parts into place batch by batch. Begin leaves the site in progress with its first batch laid
 * out; PlaceAll finishes one batch, after which CurrentBatch is the next or the activity is over.
 * The tests therefore loop while IsActivityInProgress and read CurrentBatch anew each time. They
 * cover mistakes, breaking off, the hint for those who only tap, and whether all parts stay within
 * reach on different screens.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Builds everything that the islands have, where it stands, as a child does.</summary>
public sealed class BuildingTests : IDisposable
{
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// One row for each building, made of its island and the name of its place. BasketTests uses
    /// the same rows.
    /// </summary>
    public static IEnumerable<object[]> Buildings =>
        from island in Enum.GetValues<Island>()
        from zone in Stations.On(island)
        from building in zone.Buildings
        select new object[] { island, building.Place };

    [Theory]
    [MemberData(nameof(Buildings))]
    public void It_is_built_in_a_minute_with_mistakes_and_a_second_beginning(Island island, string place)
    {
        var site = game.Offer<DragDropActivity>(island, place);
        // Before anything is begun, the marked area must be seen on the screen, as it is what the
        // player taps.
        using (var watch = game.Watch())
            watch.Sees($"{place}/Area", size: 35);

        Begin(site);
        var first = site.CurrentBatch!;
        var spots = SpotsOf(first);
        PlaceAll(first);
        // Leaves after the first batch is complete, so that the second beginning has something to
        // forget.
        game.Tap(PopupController.Instance!.PauseButton.Owner);
        game.Run(1);
        Assert.True(site.IsActivityWaiting);
        game.WaitForFreedom();

        Begin(site);
        // All starts over: the same batch comes first, and its parts lie at the same spots as
        // before, not in the building.
        Assert.Equal((first, spots), (site.CurrentBatch, SpotsOf(first)));
        // Taken after the second Begin, so the minute covers the building with all its mistakes
        // but neither the walk nor the first attempt.
        var begin = game.App.Time.Now;
        while (site.IsActivityInProgress)
        {
            var batch = site.CurrentBatch!;
            // All parts are tried at a wrong place before the first is put right, so each batch
            // costs at least half a second for each part.
            foreach (var part in batch.Parts)
                TryWrongPlace(part);
            PlaceAll(batch);
        }
        Assert.InRange(game.App.Time.Now - begin, 0, 60);
        // The diamond that the player wins falls in front of the building, not behind it.
        using (var watch = game.Watch())
        {
            // Long enough for the gem to appear and short enough to find it still there.
            game.Run(.7f);
            Assert.InRange(site.Place.Position.Z - game.App.World.FindFirst<Gem>()!.Place.Position.Z, 1, 6);
            watch.Saw("Gem", atLeast: .5f);
        }
        Assert.True(site.IsActivityCompleted && site.Data!.completed);
        Assert.Equal(1, game.Diamonds);
        game.WaitForFreedom();
        // Opens the scene anew, so the building has to be restored from saved data.
        game.Open(Islands.All[island].Scene);
        Assert.False(game.Find(place).Need<DragDropActivity>().IsActivityWaiting, "It lies in pieces again at the next visit");
    }

    /// <summary>
    /// A quick tap and a long press without a drag: both must count as not knowing how to drag.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(.8f)]
    public void Who_only_taps_the_parts_soon_sees_a_hand_drag_one(float held)
    {
        var site = game.Offer<DragDropActivity>(Island.Jungle, "build-main");
        Begin(site);
        var isShown = false;
        for (var taps = 0; taps < 4; taps++)
        {
            game.Press(site.CurrentBatch!.Parts[0].Owner);
            game.Run(held);
            game.Release();
            game.Run(2);
            // Looked up after each tap and kept once true, because the hand may have stopped again
            // by the last tap.
            isShown |= game.App.World.FindAll<UIHint>().Exists(static hand => hand.HintIsPlaying);
        }
        Assert.True(isShown);
    }

    [Theory]
    [MemberData(nameof(Buildings))]
    public void All_of_it_can_be_seen_and_reached_on_every_screen(Island island, string place)
    {
        var site = game.Offer<DragDropActivity>(island, place);
        Begin(site);
        while (site.IsActivityInProgress)
        {
            var batch = site.CurrentBatch!;
            // The parts are checked at all three sizes before any is placed, and the last size
            // stays for PlaceAll. The wait after each change lets the view adapt.
            foreach (var (width, height) in ((int, int)[])[(1920, 1080), (720, 1200), (1280, 720)])
            {
                game.App.Screen.Resize(width, height);
                game.Run(2.5f);
                foreach (var part in batch.Parts)
                {
                    // A part is measured by the box that can be gripped, not by its picture.
                    // Targets have only a flat outline, hence the depth of 0.
                    CheckIsSeen(part.Grip.Place, ((BoxCollider)part.Grip).Size);
                    foreach (var target in part.Targets)
                        CheckIsSeen(target.Place, new(target.Outline.Size, 0));
                }
            }
            PlaceAll(batch);
        }
    }

    /// <summary>Taps a building from afar and waits until the creature has begun with it.</summary>
    void Begin(DragDropActivity site)
    {
        // Far enough away that the creature has to walk to the site. The second that follows lets
        // the view catch up before the tap is aimed.
        game.Player.Place.Position = site.Place.Position + new Vector3(-4, 0, -10);
        game.Run(1);
        game.Tap(site.WaitingStateObject.Owner);
        game.RunUntil(() => site.IsActivityInProgress);
        game.Run(1.5f);
    }

    /// <summary>
    /// Rounded to two decimals, so that tiny differences in the arithmetic don't make two layouts
    /// unequal.
    /// </summary>
    static string SpotsOf(DragDropBatch batch) => string.Join("; ", batch.Parts.Select(static part => $"{part.Place.Position:0.00}"));

    /// <summary>Lifts a part and lets it go at once: it goes back, because its spot isn't near enough to its place in the building.</summary>
    void TryWrongPlace(DragDropPart part)
    {
        var spot = part.Place.Position;
        game.Tap(part.Owner);
        // Straight after the tap the part is on its way back; only half a second later may it be
        // picked again, at its old spot.
        Assert.True(part.IsPartReleased);
        game.Run(.5f);
        Assert.True(part.IsPartEnabled);
        Assert.InRange(Vector3.Distance(spot, part.Place.Position), 0, .001f);
    }

    void PlaceAll(DragDropBatch batch)
    {
        foreach (var part in batch.Parts)
        {
            game.Drop(part);
            // A part that is caught on the way to its place goes there all the same.
            game.Press(part.Owner);
            // Pressed right after the drop, while the part still glides: it may be picked up, but
            // letting go must not send it back to where it lay.
            Assert.True(part.IsPartPicked);
            game.Release();
            game.RunUntil(() => part.IsPartCompleted, atMost: 1);
        }
    }

    void CheckIsSeen(Placement place, Vector3 size)
    {
        // Half the size times a corner gives an offset from the middle: a size of 2 by 1 with (-1,
        // -1, 0) gives (-1, -.5, 0). ToWorld then applies place and turn before the point is
        // brought to the screen. A corner exactly on the edge still counts as seen.
        foreach (var corner in (Vector3[])[new(-1, -1, 0), new(1, -1, 0), new(1, 1, 0), new(-1, 1, 0)])
        {
            var at = HomeRun.PointOfGround(place.ToWorld(size / 2 * corner));
            if (at.X < 0 || at.Y < 0 || at.X > game.App.Screen.Width || at.Y > game.App.Screen.Height)
                throw game.Failed($"{place.Owner.Path} reaches out of a screen of {game.App.Screen.Size}, to {at}");
        }
        // Only the middle is tested against the buttons, so one may cover a rim but not the point
        // where a finger would grip.
        if (game.App.Canvases.FindAt(HomeRun.PointOfGround(place.Position)) is { } button)
            throw game.Failed($"{button.Path} lies over {place.Owner.Path} on a screen of {game.App.Screen.Size}");
    }
}

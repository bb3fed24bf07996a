using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Some parts of a building fit each other's places. The finished building must show each part where the child has put it.</summary>
public sealed class SwappedPartsTests : IDisposable
{
    /// <summary>
    /// How far a part's mean colour may lie from that of its picture in the finished building, which lacks the details that
    /// move by themselves, such as a roof's flag. And by how much another part's colour may be nearer.
    /// </summary>
    const float SameColour = .1f, Blur = .01f;

    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Island.Jungle, "build-bridge")]
    [InlineData(Island.Desert, "build-main")]
    [InlineData(Island.Ice, "build-sub2")]
    [InlineData(Island.Fairytale, "build-main")]
    [InlineData(Island.Fairytale, "build-sub1")]
    [InlineData(Island.Fairytale, "build-sub2")]
    public void They_keep_their_colours(Island island, string place)
    {
        var site = game.Offer<DragDropActivity>(island, place);
        game.Begin(site, site.WaitingStateObject.Owner);
        var swapped = new List<(DragDropPart Part, string Place)>();
        while (site.IsActivityInProgress)
        {
            foreach (var part in site.CurrentBatch!.Parts)
            {
                // The first one takes the last one's place, and so on.
                var goal = part.Targets.Last(static target => !target.IsOccupied);
                game.Press(part.Owner);
                game.Move(HomeRun.PointOfGround(goal.Place.Position));
                game.Release();
                game.RunUntil(() => part.IsPartCompleted, atMost: 1);
                if (part.Targets.Count > 1)
                    swapped.Add((part, goal.Owner.Name.Replace("-place", "")));
            }
        }

        var puppet = site.CompletedStateObject.Figure.Puppet;
        Assert.Contains(swapped, static pair => pair.Part.Owner.Name != pair.Place);
        foreach (var (part, where) in swapped)
            foreach (var (index, slot) in puppet.Data.Slots.Index().Where(slot => slot.Item.Name.StartsWith(where)))
            {
                var seen = puppet.Skin[index, puppet.PictureIn(slot.Name)]!.Sprite!;
                var difference = Difference(part);
                Assert.True(difference < SameColour && swapped.TrueForAll(other => !other.Part.Targets.Contains(part.Targets[0]) || difference < Difference(other.Part) + Blur),
                    $"{part.Owner.Name} became {seen} in {slot.Name}, which is {difference:0.00} away");

                float Difference(DragDropPart other) => Vector3.Distance(ColourOf(other.Picture.Sprite!), ColourOf(seen));
            }
    }

    /// <summary>The mean colour, 0 to 1.</summary>
    Vector3 ColourOf(Sprite sprite)
    {
        var page = sprite.Page;
        using var pixels = game.App.Resources.OpenPage(page);
        var (sum, alpha) = (Vector3.Zero, 0f);
        for (var y = (int)(sprite.UvMin.Y * page.Height); y < (int)(sprite.UvMax.Y * page.Height); y++)
            for (var x = (int)(sprite.UvMin.X * page.Width); x < (int)(sprite.UvMax.X * page.Width); x++)
            {
                var pixel = pixels.Bytes[((y * page.Width + x) * 4)..];
                sum += new Vector3(pixel[0], pixel[1], pixel[2]);
                alpha += pixel[3];
            }
        return sum / alpha;
    }
}

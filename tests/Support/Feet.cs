using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Tests;

/// <summary>Finds figures that glide: they get on over the ground while their feet keep still.</summary>
sealed class Feet
{
    /// <summary>In looks, of which fifteen come in a second.</summary>
    const int LongestGlide = 8;

    /// <summary>Each figure's place and foot at the last look, and for how many looks it has glided. It is large enough from the start: some tests measure what a game allocates.</summary>
    readonly Dictionary<SkeletonView, (Vector3 Place, Vector2 Foot, int Glide)> last = new(100);

    /// <summary>Looks at every fourth frame, and returns a figure that has glided for too long.</summary>
    public SkeletonView? FindGliding(App app)
    {
        foreach (var (who, _) in app.Painter.List.Authors)
        {
            // The player's creature is often moved by the test itself.
            if (who is not SkeletonView { Skeleton: "adult" or "baby" or "raccoon" } figure || figure.Owner == Character.Instance?.Owner)
                continue;
            var before = last.GetValueOrDefault(figure);
            var (place, foot) = (figure.Place.Position, figure.Puppet.BonePlace(figure.Puppet.Data.BoneIndex("foot-left")));
            // What rises or sinks jumps, or is lifted.
            var glides = place.Y < .1f && place.Y == before.Place.Y && Vector3.Distance(place, before.Place) > .04f && Vector2.Distance(foot, before.Foot) < .002f;
            last[figure] = (place, foot, glides ? before.Glide + 1 : 0);
            if (last[figure].Glide == LongestGlide)
                return figure;
        }
        return null;
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Pieces of an egg that fly off in its own colours.</summary>
static class EggShells
{
    /// <param name="creature">The kind of creature that comes out.</param>
    /// <param name="position">The middle of the egg.</param>
    public static void Burst(PombyType creature, Vector3 position)
    {
        var colours = SkeletonData.Load("egg").FindSkin(creature.ToString())?.Colours;
        var style = colours is null ? Effects.Shells : Effects.Shells with { Tints = [colours["furLight"], colours["fur"], colours["fur"], colours["furDark"]] };
        style.PlayOnce(null, position);
    }
}

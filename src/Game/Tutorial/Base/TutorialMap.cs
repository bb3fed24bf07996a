using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The places of the first island, for the templates of its steps.</summary>
static class TutorialMap
{
    public static Map Current => App.Current.Resources.Get<Map>("maps/tutorial")!;

    public static Vector3 Point(string name) => Current.Point(name);

    /// <summary>Something at a place of the map; it moves with nothing but the step.</summary>
    public static SceneObject Mark(this SceneObject step, string place)
    {
        var mark = step.AddChild(place);
        mark.Place.Position = Point(place);
        return mark;
    }

    /// <summary>The ring that waits for the creature.</summary>
    public static TutorialActiveArea AddArea(this SceneObject step, string place, Vector3? at = null) =>
        step.App.World.Spawn(new TutorialAreaTemplate { Position = at ?? Point(place) }, step).Need<TutorialActiveArea>();
}

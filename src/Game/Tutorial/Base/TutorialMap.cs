using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The places of the first island, for the templates of its steps.</summary>
static class TutorialMap
{
    public static Map Current => App.Current.Resources.Get<Map>("maps/tutorial")!;

    public static Vector3 Point(string name) => Current.Point(name);

    /// <summary>Adds an empty object to a step, at a place of the map.</summary>
    public static SceneObject Mark(this SceneObject step, string place)
    {
        var mark = step.AddChild(place);
        mark.Place.Position = Point(place);
        return mark;
    }

    /// <summary>Adds the ring in which a step waits for the creature.</summary>
    /// <param name="step">The step that the ring belongs to.</param>
    /// <param name="place">Where it lies on the map.</param>
    /// <param name="front">Width and height of the thing at the step's place; a tap on it leads into the ring.</param>
    public static TutorialActiveArea AddArea(this SceneObject step, string place, Vector2 front) =>
        step.App.World.Spawn(new TutorialAreaTemplate { Position = Point(place), Front = front }, step).Need<TutorialActiveArea>();
}

using System.Numerics;
using System.Text;
using Zindlewood.Engine;

namespace Zindlewood.Tests;

/// <summary>Tells in words what a player would see, for the messages of failed tests.</summary>
public static class SceneReport
{
    const int MostThings = 60, LastLogLines = 12;

    public static string Of(App app, List<LogEntry> log)
    {
        var text = new StringBuilder($"Scene {app.Scenes.Active?.Name ?? "none"}, frame {app.Time.Frame}, {app.Time.Now:0.00} s. On the screen:\n");
        var lines = new List<string>();
        foreach (var root in app.Scenes.Loaded.SelectMany(scene => scene.Roots).Concat(app.World.Persistent))
            // An island has hundreds of plants and pieces of wall, which would fill the list.
            if (root.Name is not ("Scenery" or "Walls"))
                List(root, lines);
        foreach (var line in lines.Take(MostThings))
            text.AppendLine("  " + line);
        if (lines.Count > MostThings)
            text.AppendLine($"  and {lines.Count - MostThings} more");
        lock (log)
            foreach (var entry in log.TakeLast(LastLogLines))
                text.AppendLine($"{entry.Level}: {entry}");
        return text.ToString();
    }

    static void List(SceneObject thing, List<string> lines)
    {
        if (!thing.IsActive)
            return;
        if (thing.Components.Any(component => component is Drawn or Graphic or Collider) && PointOn(thing) is { } at && IsInside(at, thing.App.Screen))
        {
            var kinds = string.Join(", ", thing.Components.Select(component => component.GetType().Name));
            var words = thing.Get<Label>() is { } label ? $" \"{label.Text}\"" : "";
            lines.Add($"{thing.Path}{words} at {at.X:0}, {at.Y:0} ({kinds})");
        }
        foreach (var child in thing.Children)
            List(child, lines);
    }

    static bool IsInside(Vector2 at, Screen screen) => at.X >= 0 && at.Y >= 0 && at.X <= screen.Width && at.Y <= screen.Height;

    /// <summary>The middle of what can be tapped or seen of an object, in screen pixels; null when no camera sees it.</summary>
    public static Vector2? PointOn(SceneObject thing)
    {
        if (thing.Place is RectPlacement rect && Canvas.Of(thing) is { } canvas)
        {
            var middle = rect.ToWorld(new(rect.Min + rect.Size / 2, 0));
            return canvas.ToScreenPoint(new(middle.X, middle.Y));
        }
        if (Camera.Main is not { } camera)
            return null;
        var centre = thing.GetInChildren<Collider>()?.WorldCentre ?? thing.GetInChildren<Drawn>()?.Bounds.Centre ?? thing.Place.Position;
        var at = camera.WorldToScreen(centre);
        return at.Z > 0 ? new(at.X, at.Y) : null;
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindlewood.Tests;

// The finger: points are screen pixels from the lower left, names are those of objects or of paths to them.
partial class GameRun
{
    /// <summary>The object with this name, or a failure that tells what there is.</summary>
    public SceneObject Find(string name) => App.World.Find(name) ?? throw Failed($"There is no \"{name}\"");

    public void Press(Vector2 at)
    {
        App.Pointer.Press(at);
        Frames(1);
    }

    /// <summary>Presses the middle of an object; fails when the object is hidden or something else would get the tap.</summary>
    public void Press(string name) => Press(Find(name));

    public void Press(SceneObject thing)
    {
        var at = PointOn(thing);
        Press(at);
        var target = App.Pointer.Finger?.Target;
        for (var above = target; above is not null; above = above.Parent)
            if (above == thing)
                return;
        for (var above = thing; above is not null; above = above.Parent)
            if (above == target)
                return;
        throw Failed($"{thing.Path} can't be tapped at {at.X:0}, {at.Y:0}: the tap meets {target?.Path ?? "nothing"}");
    }

    /// <summary>Keeps the finger where it is.</summary>
    public void Hold(float seconds) => Run(seconds);

    /// <summary>Moves the finger evenly to a point, within some seconds.</summary>
    public void Move(Vector2 to, float seconds = .2f)
    {
        var from = App.Pointer.Position;
        var frames = Math.Max(1, (int)MathF.Round(seconds / Clock.Step));
        for (var frame = 1; frame <= frames; frame++)
        {
            App.Pointer.Move(Vector2.Lerp(from, to, frame / (float)frames));
            Frames(1);
        }
    }

    public void Move(string to, float seconds = .2f) => Move(PointOn(Find(to)), seconds);

    public void Release()
    {
        App.Pointer.Release();
        Frames(1);
    }

    public void Tap(Vector2 at)
    {
        Press(at);
        Release();
    }

    public void Tap(string name) => Tap(Find(name));

    public void Tap(SceneObject thing)
    {
        Press(thing);
        Release();
    }

    /// <summary>Where on the screen a finger would point at an object.</summary>
    public Vector2 PointOn(SceneObject thing)
    {
        if (!thing.IsActive)
            throw Failed($"{thing.Path} is switched off");
        if (SceneReport.PointOn(thing) is not { } at)
            throw Failed($"{thing.Path} is not to be seen");
        if (!IsInPicture(at))
            throw Failed($"{thing.Path} is outside of the picture, at {at.X:0}, {at.Y:0}");
        return at;
    }

    /// <param name="margin">Least distance from the picture's edges, in screen pixels.</param>
    public bool IsInPicture(Vector2 at, float margin = 0) =>
        at.X >= margin && at.Y >= margin && at.X <= App.Screen.Width - margin && at.Y <= App.Screen.Height - margin;
}

using System.Numerics;
using System.Runtime.InteropServices;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// A dashed line on the ground, as on a treasure map: from the player's creature along the island's ways to a target. While
/// the creature walks, the line begins anew at the nearest point of the ways.
/// </summary>
public class PathBase : Component, IUpdate
{
    /// <summary>Dashes that pass a point each second.</summary>
    const float TextureScrollSpeed = 1.5f;
    const float PathUpdateInterval = .4f;
    const float UnitsPerMaterialTile = 2.5f;

    /// <summary>Units that the creature can stray from the line's beginning before the line is planned anew.</summary>
    const float LongestStray = 3;

    // Long lines have more points, so each piece needs fewer steps to be smooth.
    const float PathLengthRemapMin = 4, PathLengthRemapMax = 25, SplineResolutionRemapMin = 4, SplineResolutionRemapMax = 7;

    /// <summary>Frames in which a line appears, and in which a long one is wiped out.</summary>
    const int FramesToAppear = 30, FramesToWipe = 120;
    const float MarkerSeconds = .5f, MarkerPopSeconds = .3f;

    /// <summary>The line lies over what else lies on the ground, and under the mark of where the creature goes.</summary>
    const int Order = 5;

    PathFinder finder = null!;
    LineView lineRenderer = null!;
    SpriteView pathStartMarker = null!, pathEndMarker = null!;
    List<Vector3> lastSmoothPathToTarget = [];
    Routine? coming, drawing, wiping;
    Vector3 lastPathStartPos;
    float textureOffset, pathUpdateTimer, lastPathLength;
    bool pathVisible;

    /// <summary>From 0 for out of sight to 1.</summary>
    float strength = 1;

    public required NavPointEditor NavPointHolder { get; init; }

    /// <summary>Where the line leads.</summary>
    protected Vector3 PathEndPos { get; set; }

    /// <summary>True while the line follows the creature and its dashes move.</summary>
    public bool CanUpdatePath { get; set; } = true;

    PathNode? LastPathStartNode { get => field.OrNull(); set; }

    /// <summary>True while the player is busy with something else, and the line is out of sight.</summary>
    protected virtual bool IsAside => false;

    protected override void OnCreated()
    {
        finder = new(NavPointHolder);
        lineRenderer = Owner.AddChild("Line").Add(new LineView { Sprite = App.Resources.Sprite("treasure/dash"), RepeatLength = UnitsPerMaterialTile, Order = Order });
        lineRenderer.Width = lineRenderer.Sprite!.Size.Y / SpriteView.PixelsPerUnit;
        pathStartMarker = AddMarker("Start", "treasure/start");
        pathEndMarker = AddMarker("End", "treasure/end");
        // Hasty taps on the cross mean the cross, though the camera has moved on.
        pathEndMarker.Owner.Add(new BoxCollider { Size = new(3, .1f, 3), IsTrigger = true });
        pathEndMarker.Owner.Add(new LeadsTo { Goal = pathEndMarker.Owner });
    }

    SpriteView AddMarker(string name, string picture)
    {
        var marker = Owner.AddChild(name);
        marker.SetActive(false);
        return marker.Add(new SpriteView { Sprite = App.Resources.Sprite(picture), IsFlat = true, SortingLayer = SortingLayers.Flat, Order = Order + 1 });
    }

    public void CreatePath(Vector3 target)
    {
        PathEndPos = target;
        CreatePath();
    }

    /// <summary>Shows the way from the creature to the target.</summary>
    public virtual void CreatePath()
    {
        if (wiping is { IsDone: false })
            Forget();
        StopRoutine(coming);
        coming = LoadingCanvas.WhenOpen(this, Appear);
    }

    void Appear()
    {
        ShowMarker(pathEndMarker, PathEndPos);
        (pathVisible, LastPathStartNode) = (true, null);
        UpdatePath();
    }

    static void ShowMarker(SpriteView marker, Vector3 position)
    {
        var thing = marker.Owner;
        if (thing.IsActive)
        {
            thing.TweenMove(position, PathUpdateInterval);
            return;
        }
        thing.SetActive(true);
        thing.Place.Position = position;
        thing.Place.LocalScale = Vector3.Zero;
        thing.TweenScale(1, MarkerPopSeconds).Ease(Ease.OutBack);
    }

    /// <summary>Wipes the line out, beginning at the creature.</summary>
    public virtual void ClearPath()
    {
        pathVisible = false;
        StopRoutine(coming);
        StopRoutine(wiping);
        wiping = StartRoutine(DestroyPath());
    }

    public void Update()
    {
        if (!pathVisible)
            return;
        Fade();
        if (!CanUpdatePath)
            return;
        if (pathUpdateTimer >= PathUpdateInterval)
        {
            pathUpdateTimer -= PathUpdateInterval;
            UpdatePath();
        }
        pathUpdateTimer += Time.Delta;
        MoveDashes(TextureScrollSpeed * Time.Delta);
    }

    void Fade()
    {
        var goal = IsAside ? 0 : 1;
        if (strength != goal)
            SetStrength(MathHelper.MoveTowards(strength, goal, Time.Delta / MarkerSeconds));
    }

    void SetStrength(float value)
    {
        strength = value;
        foreach (var view in (ReadOnlySpan<Drawn>)[lineRenderer, pathStartMarker, pathEndMarker])
            view.Tint = Tint.White.WithAlpha(value);
    }

    void MoveDashes(float tiles)
    {
        textureOffset = (textureOffset - tiles) % 1;
        lineRenderer.Offset = textureOffset * UnitsPerMaterialTile;
    }

    /// <summary>Plans the way anew when another point is nearest to the creature, or the creature has strayed from the line's beginning.</summary>
    public void UpdatePath()
    {
        if (Player.Creature is not { } creature)
            return;
        var start = creature.Place.Position with { Y = 0 };
        var nearest = finder.ClosestPathPointToPos(start);
        if (nearest == LastPathStartNode && Vector3.Distance(start, lastPathStartPos) < LongestStray)
            return;
        (LastPathStartNode, lastPathStartPos) = (nearest, start);
        var path = finder.GetClosestPathPoints(start, PathEndPos);
        var line = MathHelper.GenerateSpline(path, StepsBetween(path.Count));
        ShowMarker(pathStartMarker, line[0]);
        var length = LengthOf(line);
        if (lastPathLength == 0)
            UpdateLineRendererGradually(line);
        else
        {
            UpdateLineRenderer(line);
            // So the dashes farther along the line stay where they are.
            MoveDashes((length - lastPathLength) / UnitsPerMaterialTile);
        }
        (lastSmoothPathToTarget, lastPathLength) = (line, length);
    }

    static int StepsBetween(int points) => (int)MathHelper.Remap(
        Math.Clamp(points, PathLengthRemapMin, PathLengthRemapMax),
        PathLengthRemapMin, PathLengthRemapMax, SplineResolutionRemapMax, SplineResolutionRemapMin);

    static float LengthOf(List<Vector3> line)
    {
        var length = 0f;
        for (var i = 1; i < line.Count; i++)
            length += Vector3.Distance(line[i - 1], line[i]);
        return length;
    }

    /// <summary>Shows this line at once.</summary>
    public void UpdateLineRenderer(List<Vector3> points)
    {
        StopRoutine(drawing);
        lineRenderer.SetPoints(CollectionsMarshal.AsSpan(points));
    }

    /// <summary>Lets the line grow from the creature on.</summary>
    public void UpdateLineRendererGradually(List<Vector3> points)
    {
        StopRoutine(drawing);
        drawing = StartRoutine(Draw(points));
    }

    IEnumerator<Wait?> Draw(List<Vector3> line)
    {
        SoundInterface.PlayCustomSound("treasure/WayAppears", null, 1);
        var chunk = Math.Max(1, line.Count / FramesToAppear);
        for (var shown = chunk; shown < line.Count; shown += chunk)
        {
            lineRenderer.SetPoints(CollectionsMarshal.AsSpan(line)[..shown]);
            yield return null;
        }
        lineRenderer.SetPoints(CollectionsMarshal.AsSpan(line));
    }

    protected virtual IEnumerator<Wait?> DestroyPath()
    {
        StopRoutine(drawing);
        if (strength > 0 && lastPathLength > 0)
            SoundInterface.PlayCustomSound("treasure/WayFades", null, 1);
        pathStartMarker.TweenAlpha(0, MarkerSeconds);
        var line = lastSmoothPathToTarget;
        var chunk = Math.Max(1, line.Count / FramesToWipe);
        for (var gone = chunk; gone < line.Count; gone += chunk)
        {
            lineRenderer.SetPoints(CollectionsMarshal.AsSpan(line)[gone..]);
            yield return null;
        }
        lineRenderer.SetPoints();
        yield return pathEndMarker.TweenAlpha(0, MarkerSeconds);
        Forget();
    }

    /// <summary>Removes all that is left of the last line.</summary>
    void Forget()
    {
        StopRoutine(wiping);
        lineRenderer.SetPoints();
        foreach (var marker in (ReadOnlySpan<SceneObject>)[pathStartMarker.Owner, pathEndMarker.Owner])
        {
            marker.CancelTweens();
            marker.SetActive(false);
        }
        SetStrength(1);
        (lastSmoothPathToTarget, lastPathLength, LastPathStartNode) = ([], 0, null);
    }
}

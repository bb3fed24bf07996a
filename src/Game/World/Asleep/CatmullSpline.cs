using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A tool for placing points: shows a smooth line through its children.</summary>
[Asleep]
public sealed class CatmullSpline : Component
{
    readonly List<SceneObject> points = [];

    public IReadOnlyList<SceneObject> Points => points;

    /// <summary>True when the line ends where it begins.</summary>
    public bool IsLooping { get; init; }

    /// <summary>Share of the way between two children from one sample to the next.</summary>
    public float Resolution { get; init; } = .2f;

    /// <summary>The samples, child by child.</summary>
    public PointsBetween[] PointsOnLines { get; private set; } = [];

    public void Draw()
    {
        if (points.Count != Owner.Children.Count)
            TakeChildren();
        if (points.Count < 2)
            return;
        PointsOnLines = new PointsBetween[points.Count];
        for (var i = 0; i < points.Count; i++)
            PointsOnLines[i] = new(IsLooping || i > 0 && i < points.Count - 2 ? Sample(i) : []);
        var line = Get<LineView>() ?? Owner.Add(new LineView { Width = .2f });
        line.SetPoints([.. PointsOnLines.SelectMany(static part => part.Points)]);
    }

    void TakeChildren()
    {
        points.Clear();
        foreach (var child in Owner.Children)
        {
            points.Add(child);
            child.Name = $"Point: {points.Count}";
        }
    }

    Vector3[] Sample(int i)
    {
        var samples = new Vector3[(int)(1 / Resolution)];
        for (var k = 0; k < samples.Length; k++)
            samples[k] = CatmullRom.GetCatmullRomPosition(Resolution * (k + 1), At(i - 1), At(i), At(i + 1), At(i + 2));
        return samples;
    }

    Vector3 At(int index) => points[(index + points.Count) % points.Count].Place.Position;

    public readonly record struct PointsBetween(Vector3[] Points);
}

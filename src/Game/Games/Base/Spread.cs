using System.Numerics;

namespace Zindle;

/// <summary>Sets things evenly between two ends, which stay free.</summary>
public static class Spread
{
    public static Vector3[] Between(Vector3 from, Vector3 to, int count) =>
        [.. Enumerable.Range(1, count).Select(number => Vector3.Lerp(from, to, number / (count + 1f)))];
}

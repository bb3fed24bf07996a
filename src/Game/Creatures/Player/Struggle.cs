using System.Numerics;

namespace Zindle;

/// <summary>Between two obstacles, a walker can tremble without end. This tells it when to give up.</summary>
sealed class Struggle
{
    /// <summary>Seconds without getting anywhere, and what counts as getting somewhere, in units.</summary>
    const float Longest = .4f, Progress = .5f;

    Vector3 from;
    float seconds;

    /// <summary>Called when the walker has a new goal.</summary>
    public void End() => seconds = 0;

    /// <summary>Asked once for each step; false when it is time to stop.</summary>
    public bool Helps(Vector3 position, float step)
    {
        seconds += step;
        if (Vector3.Distance(position, from) > Progress)
            (from, seconds) = (position, 0);
        return seconds < Longest;
    }
}

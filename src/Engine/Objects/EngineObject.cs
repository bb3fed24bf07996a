using System.Diagnostics.CodeAnalysis;

namespace Zindlewood.Engine;

/// <summary>Something that can be destroyed while other code still refers to it; from then on it compares equal to null.</summary>
/// <remarks>
/// <c>is null</c>, <c>?.</c> and <c>??</c> don't notice that it was destroyed. So a property that keeps such an object has to
/// return a real null then: <c>SceneObject? Target { get => field.OrNull(); set; }</c>.
/// </remarks>
public abstract class EngineObject
{
    // The first of all jobs that end with this object: routines, tweens, delayed calls, handlers of signals.
    internal Job? jobs;

    /// <summary>True when the object will be destroyed at the end of this frame.</summary>
    internal bool IsDestroyPending { get; set; }

    /// <summary>True from the object's <c>OnDestroyed</c> callbacks on; its last <c>OnDisabled</c> comes before that.</summary>
    internal bool IsEnding { get; set; }

    /// <summary>True once the object has been destroyed.</summary>
    public bool IsGone { get; internal set; }

    internal void EndJobs()
    {
        while (jobs is not null)
            jobs.End();
    }

    public static bool operator ==(EngineObject? a, EngineObject? b) =>
        ReferenceEquals(a, b) || ((a is null || a.IsGone) && (b is null || b.IsGone));

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}

public static class Life
{
    /// <summary>False for null and for anything destroyed, whatever type the reference has.</summary>
    public static bool IsAlive([NotNullWhen(true)] this object? thing) =>
        thing is EngineObject known ? !known.IsGone : thing is not null;

    /// <summary>The object itself, or a real null once it was destroyed, so that <c>?.</c> and <c>??</c> work on it.</summary>
    public static T? OrNull<T>(this T? thing) where T : class => thing.IsAlive() ? thing : null;
}

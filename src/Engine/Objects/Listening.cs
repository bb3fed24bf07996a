using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Zindlewood.Engine;

/// <summary>Somebody's part in a signal. It ends with the object that its handler belongs to.</summary>
abstract class Listening(Delegate handler) : Job(OwnerOf(handler.Target))
{
    static readonly ConcurrentDictionary<Type, FieldInfo?> surroundings = new();

    /// <summary>True for what a component began to hear while it was being enabled.</summary>
    public bool EndsWhenDisabled { get; } = OwnerOf(handler.Target) is Component { IsBeingEnabled: true };

    /// <summary>A lambda that keeps local values belongs to an object of the compiler's, which knows in what it was written.</summary>
    static EngineObject? OwnerOf(object? target)
    {
        while (target is not (null or EngineObject))
            target = surroundings.GetOrAdd(target.GetType(), FindSurroundings)?.GetValue(target);
        return (EngineObject?)target;
    }

    [UnconditionalSuppressMessage("Trimming", "IL2070", Justification = "Only the runtime's own parts are trimmed, and none of them listens")]
    static FieldInfo? FindSurroundings(Type type) => Array.Find(
        type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic),
        static field => field.Name.EndsWith("__this") || field.Name.StartsWith("CS$<>"));
}

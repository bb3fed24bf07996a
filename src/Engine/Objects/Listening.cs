using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Zindlewood.Engine;

/// <summary>One handler's place in a signal. It ends with the component or object that the handler belongs to.</summary>
abstract class Listening(Delegate handler) : Job(OwnerOf(handler.Target))
{
    static readonly ConcurrentDictionary<Type, FieldInfo?> surroundings = new();

    /// <summary>True when the handler was added while its component was being enabled.</summary>
    public bool EndsWhenDisabled { get; } = OwnerOf(handler.Target) is Component { IsBeingEnabled: true };

    /// <summary>The object that a handler belongs to. The compiler puts a lambda with local variables into an object of its own, which has a field for the component.</summary>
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

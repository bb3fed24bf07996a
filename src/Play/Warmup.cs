using System.Reflection;
using System.Runtime.CompilerServices;

namespace Zindlewood.Play;

/// <summary>
/// Compiles the game's code on a thread of its own while the studio's owl wakes up. Without it, the runtime compiles each
/// method when it is first called, and the loading overlay stands still for the time that a new island takes.
/// </summary>
static class Warmup
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public static void Begin(params Assembly[] assemblies) =>
        new Thread(() => Array.ForEach(assemblies, Compile)) { IsBackground = true, Priority = ThreadPriority.BelowNormal }.Start();

    static void Compile(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            if (!type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate)))
                foreach (var member in type.GetMembers(Own))
                    if (member is MethodBase { IsAbstract: false, ContainsGenericParameters: false } method && member is not ConstructorInfo { IsStatic: true })
                        RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}

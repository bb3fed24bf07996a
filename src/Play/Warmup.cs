using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Runtime.CompilerServices;
using Lumoria;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Play;

/// <summary>
/// Compiles the game's code on a thread of its own while the first scene shows the studio's owl. Without it, the runtime
/// compiles each method when it is first called, and the loading overlay stands still for the time that a new island takes.
/// </summary>
static class Warmup
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
    const int RehearsalFrames = 60;
    const string WhatIsGone = "Nobody calls what a published game left out, so it needn't be ready";

    /// <param name="folder">Where the unseen game saves. It is gone afterwards.</param>
    // Started this way, the thread doesn't get the running game handed on, so that it can run one of its own.
    public static void Begin(string folder) => new Thread(() => Run(folder)) { IsBackground = true, Priority = ThreadPriority.BelowNormal }.UnsafeStart();

    static void Run(string folder)
    {
        // Should the rehearsal fail, the game does without it.
        Guard.Call(Rehearse, folder);
        Compile(typeof(App).Assembly);
        Compile(typeof(GameStart).Assembly);
    }

    /// <summary>Opens the home island in a game that nobody sees. Much of the runtime's own code is only compiled when it is called.</summary>
    static void Rehearse(string folder)
    {
        // A player who closed the game in its first seconds has ended the last rehearsal, too.
        Clear(folder);
        using (var app = new App(new() { DataFolder = folder }))
        {
            (BaseSettings.ConfigurationMirrors, BaseSettings.AnalyticsService) = ([], "");
            GameStart.AddScenes(app);
            GameStart.AddGames(app);
            app.Scenes.Load(nameof(Scenes.Home));
            for (var i = 0; i < RehearsalFrames; i++)
                app.Frame(Clock.Step);
        }
        Clear(folder);
    }

    /// <summary>Removes what a rehearsal has saved. What can't be removed now is of no use, but does no harm either until the next start.</summary>
    static void Clear(string folder)
    {
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (IOException)
        {
        }
    }

    [UnconditionalSuppressMessage("Trimming", "IL2026", Justification = WhatIsGone)]
    [UnconditionalSuppressMessage("Trimming", "IL2065", Justification = WhatIsGone)]
    [UnconditionalSuppressMessage("Trimming", "IL2075", Justification = WhatIsGone)]
    static void Compile(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            if (!type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate)))
                foreach (var member in type.GetMembers(Own))
                    if (member is MethodBase { IsAbstract: false, ContainsGenericParameters: false } method && member is not ConstructorInfo { IsStatic: true } && !IsOfSystem(method))
                        RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }

    /// <summary>Whether a method is in a library of one operating system, which all others lack.</summary>
    static bool IsOfSystem(MethodBase method) => method.Attributes.HasFlag(MethodAttributes.PinvokeImpl);
}

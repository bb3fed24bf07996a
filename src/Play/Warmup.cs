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

    // Started this way, the thread doesn't get the running game handed on, so that it can run one of its own.
    public static void Begin() => new Thread(Run) { IsBackground = true, Priority = ThreadPriority.BelowNormal }.UnsafeStart();

    static void Run()
    {
        // Where no temporary folder can be made, the rehearsal fails, and the game does without it.
        Guard.Call(Rehearse);
        Compile(typeof(App).Assembly);
        Compile(typeof(GameStart).Assembly);
    }

    /// <summary>Opens the home island in a game that nobody sees. Much of the runtime's own code is only compiled when it is called.</summary>
    static void Rehearse()
    {
        var folder = Directory.CreateTempSubdirectory("zindlewood-");
        using (var app = new App(new() { DataFolder = folder.FullName }))
        {
            (BaseSettings.ConfigurationMirrors, BaseSettings.AnalyticsService) = ([], "");
            GameStart.AddScenes(app);
            GameStart.AddGames(app);
            app.Scenes.Load(nameof(Scenes.Home));
            for (var i = 0; i < RehearsalFrames; i++)
                app.Frame(Clock.Step);
        }
        folder.Delete(recursive: true);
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

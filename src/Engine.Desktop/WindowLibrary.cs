using System.Reflection;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Zindlewood.Engine.Desktop;

/// <summary>Finds the window's library: a published game has it in its content, so that only one program is to be seen.</summary>
static class WindowLibrary
{
    static readonly string Ending = OperatingSystem.IsWindows() ? ".dll" : OperatingSystem.IsMacOS() ? ".dylib" : ".so";

    public static void Find() => NativeLibrary.SetDllImportResolver(typeof(Raylib).Assembly, Open);

    // Zero lets the runtime look where libraries usually are.
    static nint Open(string name, Assembly assembly, DllImportSearchPath? places) =>
        NativeLibrary.TryLoad(Path.Combine(AppContext.BaseDirectory, "content", name + Ending), assembly, places, out var library) ? library : 0;
}

using System.Reflection;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Zindlewood.Engine.Desktop;

/// <summary>Finds the library that opens the window. A published game has it in its content, so that players see only one program in the game's folder.</summary>
static class WindowLibrary
{
    static readonly string Ending = OperatingSystem.IsWindows() ? ".dll" : OperatingSystem.IsMacOS() ? ".dylib" : ".so";

    public static void Find() => NativeLibrary.SetDllImportResolver(typeof(Raylib).Assembly, Open);

    // Zero lets the runtime look where libraries usually are. A library that is here but can't be opened says why.
    static nint Open(string name, Assembly assembly, DllImportSearchPath? places)
    {
        var path = Path.Combine(AppContext.BaseDirectory, "content", name + Ending);
        return File.Exists(path) ? NativeLibrary.Load(path) : 0;
    }
}

using System.Runtime.InteropServices;

namespace Zindlewood.Engine;

/// <summary>The language that the player has chosen for the whole machine. The runtime doesn't know it: it is built without languages.</summary>
public static partial class SystemLanguage
{
    public const string Default = "en";

    const int LongestName = 256;

    /// <summary>A tag such as "de-AT"; English where the system names none.</summary>
    public static string Read() => ToTag(OperatingSystem.IsWindows() ? AskWindows() : OperatingSystem.IsMacOS() ? AskMac() : AskEnvironment());

    /// <summary>Turns a system's name for a language, such as "de_AT.UTF-8" or "sr_RS@latin", into a tag. "C" and "POSIX" stand for none.</summary>
    public static string ToTag(string name) =>
        name.Split('.', '@')[0].Replace('_', '-') is var tag and not ("" or "C" or "POSIX") ? tag : Default;

    static string AskEnvironment()
    {
        foreach (var name in (ReadOnlySpan<string>)["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(name) is { Length: > 0 } language)
                return language;
        return "";
    }

    // The answer is a list, with a zero after each language.
    static string AskWindows()
    {
        const uint AsNames = 8;
        var (names, length) = (new char[LongestName], (uint)LongestName);
        return GetUserPreferredUILanguages(AsNames, out _, names, ref length) ? new(names.AsSpan(0, Array.IndexOf(names, '\0'))) : "";
    }

    static string AskMac()
    {
        const uint Utf8 = 0x08000100;
        var name = new byte[LongestName];
        var locale = CFLocaleCopyCurrent();
        var isRead = CFStringGetCString(CFLocaleGetIdentifier(locale), name, name.Length, Utf8) != 0;
        CFRelease(locale);
        return isRead ? System.Text.Encoding.UTF8.GetString(name, 0, Array.IndexOf(name, (byte)0)) : "";
    }

    [LibraryImport("kernel32", StringMarshalling = StringMarshalling.Utf16)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool GetUserPreferredUILanguages(uint flags, out uint count, [Out] char[] names, ref uint length);

    const string CoreFoundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";

    [LibraryImport(CoreFoundation)]
    private static partial nint CFLocaleCopyCurrent();

    [LibraryImport(CoreFoundation)]
    private static partial nint CFLocaleGetIdentifier(nint locale);

    [LibraryImport(CoreFoundation)]
    private static partial byte CFStringGetCString(nint text, [Out] byte[] buffer, nint size, uint encoding);

    [LibraryImport(CoreFoundation)]
    private static partial void CFRelease(nint thing);
}

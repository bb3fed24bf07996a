using System.Buffers.Text;
using Microsoft.Win32.SafeHandles;

namespace Lumoria;

/// <summary>The memory that the game takes. Testers look at it in every frame, so the question must cost next to nothing.</summary>
static class ProcessMemory
{
    const string Figures = "/proc/self/statm";

    // Where the system has no such file, the runtime knows a way.
    static readonly SafeFileHandle? Handle = File.Exists(Figures) ? File.OpenHandle(Figures) : null;

    public static long Bytes
    {
        get
        {
            if (Handle is null)
                return Environment.WorkingSet;
            // The second figure counts the pages that are in memory.
            Span<byte> text = stackalloc byte[128];
            text = text[..RandomAccess.Read(Handle, text, 0)];
            Utf8Parser.TryParse(text[(text.IndexOf((byte)' ') + 1)..], out long pages, out _);
            return pages * Environment.SystemPageSize;
        }
    }
}

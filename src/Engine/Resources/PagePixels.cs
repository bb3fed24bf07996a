using System.IO.MemoryMappedFiles;

namespace Zindlewood.Engine;

/// <summary>
/// The pixels of a texture page: the page itself, then its smaller versions; red, green, blue and alpha, premultiplied.
/// They are seen right where the system keeps the file, so nothing is copied on the way to the graphics card.
/// </summary>
public sealed unsafe class PagePixels : IDisposable
{
    readonly MemoryMappedFile file;
    readonly MemoryMappedViewAccessor view;
    readonly byte* start;
    readonly int length;

    internal PagePixels(string path)
    {
        length = checked((int)new FileInfo(path).Length);
        file = MemoryMappedFile.CreateFromFile(path, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
        view = file.CreateViewAccessor(0, length, MemoryMappedFileAccess.Read);
        view.SafeMemoryMappedViewHandle.AcquirePointer(ref start);
    }

    public ReadOnlySpan<byte> Bytes => new(start, length);

    public void Dispose()
    {
        view.SafeMemoryMappedViewHandle.ReleasePointer();
        view.Dispose();
        file.Dispose();
    }
}

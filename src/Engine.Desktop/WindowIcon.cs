using Raylib_cs;

namespace Zindlewood.Engine.Desktop;

/// <summary>Gives the window the game's icon, which the task bar shows.</summary>
static unsafe class WindowIcon
{
    /// <summary>Pixels. No task bar asks for a wider version of the icon; wider ones are for folders.</summary>
    const int Widest = 128;

    /// <summary>The file has the form of an .ico: a table of contents, then the same picture in several sizes, smallest first.</summary>
    public static void Show(Resources resources)
    {
        using var reader = resources.Open("icon");
        if (reader is null)
            return;
        reader.ReadInt32();
        var versions = new (int Width, int Length)[reader.ReadInt16()];
        for (var i = 0; i < versions.Length; i++)
        {
            var width = reader.ReadByte();
            reader.ReadBytes(7);
            versions[i] = (width, reader.ReadInt32());
            reader.ReadInt32();
        }
        // The widest of all is written as 0.
        var images = Array.ConvertAll(Array.FindAll(versions, version => version.Width is > 0 and <= Widest), version => Raylib.LoadImageFromMemory(".png", reader.ReadBytes(version.Length)));
        fixed (Raylib_cs.Image* first = images)
            Raylib.SetWindowIcons(first, images.Length);
        foreach (var image in images)
            Raylib.UnloadImage(image);
    }
}

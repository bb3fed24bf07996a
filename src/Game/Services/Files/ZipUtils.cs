/*
 * Packs a folder into an archive, and unpacks archives from a path or an open stream. Both Extract
 * methods go through ExtractAll, which checks the total size and settles the root folder, and
 * ExtractEntry, which checks an entry's name and type before writing it. A refusal is an exception
 * that the public method logs and turns into false, while null or empty arguments are checked
 * outside the try and throw to the caller. Entries are handled in turn, so what was written before
 * a refusal stays in the folder.
 */
using System.IO.Compression;
using Lumoria.Logging;

namespace Lumoria.Utils;

/// <summary>Packs and unpacks folders. Unpacking never leaves its folder and never overwrites anything.</summary>
public static class ZipUtils
{
    // The type bits of a Unix file mode, and what they say for a link.
    const int FileTypeMask = 0xF000, LinkType = 0xA000;

    public static bool Zip(string _source_directory_name, string _destination_file_name, CompressionLevel _compression_level, bool _include_base_directory)
    {
        ArgumentException.ThrowIfNullOrEmpty(_source_directory_name);
        ArgumentException.ThrowIfNullOrEmpty(_destination_file_name);
        try
        {
            // CreateFromDirectory throws when the archive already exists, so Zip then returns
            // false and leaves the old one as it was.
            ZipFile.CreateFromDirectory(_source_directory_name, _destination_file_name, _compression_level, _include_base_directory);
            return true;
        }
        catch (Exception exception)
        {
            LumoLogger.LogError("ZipUtils::Zip, Failed zipping folder with message: " + exception.Message);
            return false;
        }
    }

    public static bool Extract(string _source, string _destination_directory_name)
    {
        ArgumentException.ThrowIfNullOrEmpty(_source);
        ArgumentException.ThrowIfNullOrEmpty(_destination_directory_name);
        try
        {
            using var file = File.OpenRead(_source);
            ExtractAll(file, _destination_directory_name, long.MaxValue);
            return true;
        }
        catch (Exception exception)
        {
            LumoLogger.LogError($"ZipUtils::Extract, Failed unzipping archive with message: {exception.Message}, Stack: {exception.StackTrace}");
            return false;
        }
    }

    /// <summary>Leaves the stream open. An archive that unpacks to more bytes than allowed is refused before anything is written.</summary>
    public static bool Extract(Stream _source, string _destination_directory_name, long _most_bytes = long.MaxValue)
    {
        ArgumentNullException.ThrowIfNull(_source);
        ArgumentException.ThrowIfNullOrEmpty(_destination_directory_name);
        try
        {
            ExtractAll(_source, _destination_directory_name, _most_bytes);
            return true;
        }
        catch (Exception exception)
        {
            LumoLogger.LogError("ZipUtils::Extract, Failed unzipping archive with message: " + exception.Message);
            return false;
        }
    }

    static void ExtractAll(Stream source, string destination, long mostBytes)
    {
        using var archive = new ZipArchive(source, ZipArchiveMode.Read, leaveOpen: true);
        // The lengths are the unpacked sizes that the archive states. With a limit of 100, entries
        // of 60 and 40 pass and 60 and 50 don't. Sum is checked, so an overflow throws too instead
        // of wrapping to a small number.
        if (archive.Entries.Sum(static entry => entry.Length) > mostBytes)
            throw new IOException("It is too large");
        // The separator at the end matters for the prefix test in ExtractEntry: "/data/pack/"
        // doesn't match "/data/pack2/a", which "/data/pack" would.
        var root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(destination)) + Path.DirectorySeparatorChar;
        Directory.CreateDirectory(root);
        foreach (var entry in archive.Entries)
            ExtractEntry(entry, root);
    }

    static void ExtractEntry(ZipArchiveEntry entry, string root)
    {
        // GetFullPath resolves the dots before the test, so "../a" under "/data/pack/" becomes
        // "/data/a" and is refused. A rooted name replaces the root in Combine and is tested the
        // same way.
        var target = Path.GetFullPath(Path.Combine(root, entry.FullName));
        if (!target.StartsWith(root, StringComparison.Ordinal))
            throw new IOException($"\"{entry.FullName}\" lies outside the folder");
        // The upper 16 bits hold the Unix mode: 0xA1FF masked gives 0xA000, a link, and 0x81A4
        // gives 0x8000, which passes. The mask also drops the sign bits that the shift of a
        // negative number brings in.
        if ((entry.ExternalAttributes >> 16 & FileTypeMask) == LinkType)
            throw new IOException($"\"{entry.FullName}\" is a link");
        if (entry.FullName.EndsWith('/') || entry.FullName.EndsWith('\\'))
        {
            Directory.CreateDirectory(target);
            return;
        }
        // An archive need not list a folder before the files in it.
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        entry.ExtractToFile(target, overwrite: false);
    }
}

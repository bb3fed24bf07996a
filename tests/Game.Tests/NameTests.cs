using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

public class NameTests
{
    /// <summary>The game logs an error when it asks for a name that doesn't exist, but no other test makes it ask for all of them.</summary>
    [Fact]
    public void Every_picture_and_sound_that_the_code_names_is_there()
    {
        using var game = new GameRun();
        var sounds = Path.Combine(game.App.Setup.ContentFolder, "sounds");
        var names = game.App.Resources.SpriteNames.Concat(Directory.EnumerateFiles(sounds, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(sounds, file).Replace('\\', '/'))).ToHashSet();
        var folders = names.Where(static name => name.Contains('/')).Select(static name => name[..(name.IndexOf('/') + 1)]).ToHashSet();
        var missing = TextsOf(typeof(GameStart)).Where(text => folders.Any(text.StartsWith) && !names.Contains(text)
            // Garments are called like the pictures that they are made of.
            && !SkeletonData.Load("adult").HasSkin(text)
            // Of a name that is put together, the code has only the beginning.
            && !(text[^1] is '-' or '/' && names.Any(name => name.StartsWith(text))));
        Assert.Empty(missing);
    }

    /// <summary>All literal texts in the code of an assembly.</summary>
    static List<string> TextsOf(Type inAssembly)
    {
        using var file = new PEReader(File.OpenRead(inAssembly.Assembly.Location));
        var code = file.GetMetadataReader();
        var texts = new List<string>();
        for (var place = code.GetNextHandle(MetadataTokens.UserStringHandle(0)); !place.IsNil; place = code.GetNextHandle(place))
            texts.Add(code.GetUserString(place));
        return texts;
    }
}

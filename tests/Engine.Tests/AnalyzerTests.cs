/*
 * Tests the build's own code rules on small pieces of source text. Check compiles the pieces in
 * memory, runs the given analyzers over them and compares what they report with the comments at
 * the ends of the lines. A marked line must be reported under exactly that rule, and an unmarked
 * one must not be reported at all. A new case is therefore just another line in one of the texts,
 * with or without a mark.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Zindlewood.Analyzers;

namespace Zindlewood.Engine.Tests;

public sealed class AnalyzerTests
{
    /// <summary>Code with mistakes. The comment behind each one names the rule by which the build must find it.</summary>
    const string Code = """
        using System;
        using System.Collections.Generic;
        using System.Threading.Tasks;
        using Zindlewood.Engine;

        abstract class Thing(SceneObject? maker) : Component // KeptObjects
        {
            SceneObject? kept; // KeptObjects
            Component? Kept { get; init; } // KeptObjects
            IFigure? Figure { get => field; set; } // KeptObjects
            SceneObject? Alive { get => field.OrNull(); set; }
            SceneObject? Given { get => field.OrNull(); set => field = value is null ? Owner : value; }
            SceneObject? Asked => Owner.Parent;
            SceneObject always = null!;
            IDisposable? immortal;
            string name = maker?.Name ?? "";

            string Maker => maker?.Name ?? ""; // ObjectsAfterWaits
            void Later(SceneObject? target) => CallLater(1, () => target?.Destroy()); // ObjectsAfterWaits
            void LaterAlive(SceneObject? target) => CallLater(1, () => target.OrNull()?.Destroy());

            IEnumerator<Wait?> Steps(SceneObject? target)
            {
                if (!Enabled)
                    yield break;
                target?.SetActive(true);
                var watched = Owner.Parent;
                while (watched is not null) // ObjectsAfterWaits
                    yield return null;
                if (target is { } known) // ObjectsAfterWaits
                    known.Destroy();
                var fresh = Owner.Parent;
                fresh?.Destroy();
                SceneObject? awaited = null;
                while (awaited is null)
                {
                    yield return null;
                    awaited = Owner.Find("egg");
                }
            }

            async Task Load()
            {
                foreach (var child in Owner.Children)
                {
                    await Task.Yield();
                    Alive = child ?? Owner; // ObjectsAfterWaits
                }
            }

            event Action? Done; // PlainEvents
        }
        """;

    /// <summary>
    /// The attribute counts on a class as well as on a single member. Fetched may call Robot.Eggs
    /// because it is asleep itself; Missing and Hatched are awake, so one is reported for calling a
    /// marked member and the other for calling into a marked class. The way from Robot to Nest.Eggs
    /// is free.
    /// </summary>
    const string Robot = """
        using Zindlewood.Engine;

        [Asleep]
        static class Robot
        {
            public static int Eggs => Nest.Eggs;
        }

        static class Nest
        {
            public static int Eggs => 3;

            [Asleep]
            static int Fetched => Robot.Eggs;

            static int Missing => Fetched; // Sleepwalkers
            static int Hatched => Robot.Eggs; // Sleepwalkers
        }
        """;

    /// <summary>
    /// Basket and House use each other, so they only compile together. Only the call from Basket to
    /// House is marked; the opposite direction is allowed.
    /// </summary>
    const string Earlier = """
        static class Basket
        {
            public const int Size = 3;

            static int Eggs => House.Eggs; // LaterRooms
        }
        """;

    const string Later = """
        static class House
        {
            public static int Eggs => Basket.Size;
        }
        """;

    /// <summary>
    /// Only private constants are judged: MAX_PLACES passes because it is public, and
    /// PlacesToChoose because of its spelling.
    /// </summary>
    const string Shelf = """
        static class Shelf
        {
            public const int MAX_PLACES = 4;
            const int PlacesToChoose = 3;
            const int FREE_PLACES = 1; // OddConstants
            const int takenPlaces = 2; // OddConstants
        }
        """;

    /// <summary>
    /// The unmarked lines matter as much here. A kept object passes when its getter goes through
    /// OrNull, and a local passes when it is fetched after the last wait, as fresh and awaited are.
    /// The parameter maker is marked at the class, since the property Maker reads it later and so
    /// makes the object keep it.
    /// </summary>
    [Fact]
    public Task The_build_names_what_goes_on_after_an_objects_end() => Check([new KeptObjects(), new ObjectsAfterWaits(), new PlainEvents()], ("Thing.cs", Code));

    [Fact]
    public Task The_build_names_what_wakes_sleeping_code() => Check([new Sleepwalkers()], ("Robot.cs", Robot));

    /// <summary>
    /// The paths put the two classes into their rooms; the texts themselves say nothing about
    /// folders.
    /// </summary>
    [Fact]
    public Task The_build_names_calls_to_later_rooms() => Check([new LaterRooms()], ("/src/Game/World/Basket.cs", Earlier), ("/src/Game/Home/House.cs", Later));

    [Fact]
    public Task The_build_names_private_constants_that_look_odd() => Check([new OddConstants()], ("Shelf.cs", Shelf));

    static async Task Check(DiagnosticAnalyzer[] rules, params (string Path, string Code)[] files)
    {
        // The runtime's list of the assemblies this test process may load. It includes the engine,
        // whose types the texts use.
        var paths = (string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!;
        var compilation = CSharpCompilation.Create("Things", files.Select(static file => CSharpSyntaxTree.ParseText(file.Code, path: file.Path)),
            paths.Split(Path.PathSeparator).Select(static path => MetadataReference.CreateFromFile(path)),
            new(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable));
        // Brings only what the analyzers report, so the compiler's warnings about unused members
        // don't disturb the comparison.
        var found = await compilation.WithAnalyzers([.. rules]).GetAnalyzerDiagnosticsAsync();
        // A text with a mistake in its C# could keep a rule from finding anything, so this fails
        // first and shows the real cause.
        Assert.Empty(compilation.GetDiagnostics().Where(static diagnostic => diagnostic.Severity == DiagnosticSeverity.Error));
        // Both sides count lines from 0. The rule's name is all that follows the slashes, so a
        // mark can't hold further words. Several reports of one rule on one line count once. The
        // reports are sorted by path, line and rule, but the marks come in the order of the files:
        // if several files have marks, they must be passed in the order of their paths.
        Assert.Equal(
            from file in files
            from line in file.Code.Split('\n').Index()
            where line.Item.Contains(" // ")
            select (file.Path, line.Index, line.Item.Split(" // ")[1]),
            found.Select(static diagnostic => (diagnostic.Location.GetLineSpan().Path, diagnostic.Location.GetLineSpan().StartLinePosition.Line, diagnostic.Id)).Distinct().Order());
    }
}

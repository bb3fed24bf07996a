using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Zindlewood.Analyzers;

namespace Zindlewood.Engine.Tests;

public sealed class AnalyzerTests
{
    /// <summary>Each mistake says by which rule the build names it.</summary>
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

    [Fact]
    public async Task The_build_names_what_goes_on_after_an_objects_end()
    {
        var paths = (string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!;
        var compilation = CSharpCompilation.Create("Things", [CSharpSyntaxTree.ParseText(Code)],
            paths.Split(Path.PathSeparator).Select(static path => MetadataReference.CreateFromFile(path)),
            new(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable));
        var found = await compilation.WithAnalyzers([new KeptObjects(), new ObjectsAfterWaits(), new PlainEvents()]).GetAnalyzerDiagnosticsAsync();
        Assert.Empty(compilation.GetDiagnostics().Where(static diagnostic => diagnostic.Severity == DiagnosticSeverity.Error));
        Assert.Equal(
            Code.Split('\n').Index().Where(static line => line.Item.Contains(" // ")).Select(static line => (line.Index, line.Item.Split(" // ")[1])),
            found.Select(static diagnostic => (diagnostic.Location.GetLineSpan().StartLinePosition.Line, diagnostic.Id)).Order());
    }
}

using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Zindlewood.Analyzers;

/// <summary>One kind of mistake that the compiler doesn't see. The build names it like the class.</summary>
public abstract class Rule : DiagnosticAnalyzer
{
    readonly DiagnosticDescriptor descriptor;

    private protected Rule(string title, string message) =>
        descriptor = new(GetType().Name, title, message, "Life", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    public sealed override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [descriptor];

    public sealed override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(start =>
        {
            if (start.Compilation.GetTypeByMetadataName("Zindlewood.Engine.EngineObject") is { } root)
                Watch(start, new(start.Compilation, root));
        });
    }

    private protected abstract void Watch(CompilationStartAnalysisContext start, Mortals mortals);

    /// <param name="place">Where the mistake is.</param>
    /// <param name="name">What it is about, for the message.</param>
    private protected Diagnostic Report(Location place, string name) => Diagnostic.Create(descriptor, place, name);
}

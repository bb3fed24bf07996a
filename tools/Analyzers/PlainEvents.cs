using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Zindlewood.Analyzers;

/// <summary>The game uses signals in place of C# events: one failing listener of an event silences the rest, and a destroyed object goes on listening to it.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class PlainEvents() : Rule(
    "A C# event is declared",
    "One failing listener of '{0}' would silence the rest, and whoever is gone would go on listening; write 'public readonly Signal {0} = new();'")
{
    private protected override void Watch(CompilationStartAnalysisContext start, Mortals mortals) =>
        start.RegisterSymbolAction(context => context.ReportDiagnostic(Report(context.Symbol.Locations[0], context.Symbol.Name)), SymbolKind.Event);
}

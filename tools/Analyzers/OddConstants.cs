/*
 * Looks at each field symbol of the compilation and reports a private constant whose name has an
 * underscore or starts with a lower-case letter.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Zindlewood.Analyzers;

/// <summary>Private constants are written like PlacesToChoose. The naming rules of editors would let PLACES_TO_CHOOSE pass, too.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class OddConstants() : Rule(
    "A private constant isn't written like the others",
    "Write '{0}' like PlacesToChoose; only constants that others see keep the names by which they are known")
{
    private protected override void Watch(CompilationStartAnalysisContext start, Mortals mortals) => start.RegisterSymbolAction(context =>
    {
        // Both PLACES_TO_CHOOSE and placesToChoose are reported, PlacesToChoose is not. Constants
        // inside methods are locals, not fields, and don't come here.
        if (context.Symbol is IFieldSymbol { IsConst: true, DeclaredAccessibility: Accessibility.Private, Name: var name } && (name.Contains('_') || char.IsLower(name[0])))
            context.ReportDiagnostic(Report(context.Symbol.Locations[0], name));
    }, SymbolKind.Field);
}

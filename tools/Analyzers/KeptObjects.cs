using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Zindlewood.Analyzers;

/// <summary>
/// Engine objects can be destroyed while a class still keeps them, and <c>is null</c>, <c>?.</c> and <c>??</c> don't notice.
/// So a property that may hold none must answer null for a destroyed one, too; then every test of it is right.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class KeptObjects() : Rule(
    "An engine object is kept and may be gone unnoticed",
    "'{0}' may be gone while it is kept, and 'is null' and '?.' don't notice; make it a property with '{{ get => field.OrNull(); set; }}'")
{
    private protected override void Watch(CompilationStartAnalysisContext start, Mortals mortals) => start.RegisterSymbolAction(context =>
    {
        // For a property that keeps its value, the compiler makes a field, which is found here, too.
        foreach (var field in ((INamedTypeSymbol)context.Symbol).GetMembers().OfType<IFieldSymbol>())
            if (field.NullableAnnotation == NullableAnnotation.Annotated && mortals.Include(field.Type) && !IsReadAlive(field.AssociatedSymbol))
                context.ReportDiagnostic(Report(field.Locations[0], (field.AssociatedSymbol ?? field).Name));
    }, SymbolKind.NamedType);

    static bool IsReadAlive(ISymbol? property) =>
        property is IPropertySymbol { GetMethod: { } getter }
        && getter.DeclaringSyntaxReferences.Any(static reference => reference.GetSyntax().ToString().Contains("field.OrNull()"));
}

using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Zindlewood.Analyzers;

/// <summary>What is marked as asleep may be called only by what is asleep itself; so the mark is true.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class Sleepwalkers() : Rule(
    "Something is marked as asleep and called all the same",
    "'{0}' is marked [Asleep], and this would wake it; look for the way that the game takes today, or let the mark go")
{
    private protected override void Watch(CompilationStartAnalysisContext start, Mortals mortals) => start.RegisterSyntaxNodeAction(context =>
    {
        if (context.Named() is { } named && IsAsleep(named) && !IsAsleep(context.ContainingSymbol))
            context.ReportDiagnostic(Report(context.Node.GetLocation(), named.Name));
    }, Naming.Places);

    /// <summary>Sleep includes all that is inside; an accessor is inside its property.</summary>
    static bool IsAsleep(ISymbol? symbol) =>
        symbol is not null
        && (symbol.GetAttributes().Any(static mark => mark.AttributeClass?.Name == "AsleepAttribute")
            || IsAsleep((symbol as IMethodSymbol)?.AssociatedSymbol ?? symbol.ContainingSymbol));
}

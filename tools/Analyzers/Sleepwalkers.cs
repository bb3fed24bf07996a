using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Zindlewood.Analyzers;

/// <summary>Code that is marked as asleep may be called only by other such code. So the mark is true: the game as it runs never gets there.</summary>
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

    /// <summary>A mark counts for all that is inside the marked type or member, too; an accessor is inside its property.</summary>
    static bool IsAsleep(ISymbol? symbol) =>
        symbol is not null
        && (symbol.GetAttributes().Any(static mark => mark.AttributeClass?.Name == "AsleepAttribute")
            || IsAsleep((symbol as IMethodSymbol)?.AssociatedSymbol ?? symbol.ContainingSymbol));
}

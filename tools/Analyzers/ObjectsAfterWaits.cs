using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Zindlewood.Analyzers;

/// <summary>An engine object that a routine found before it waited, or that a callback took along, may be destroyed when the code tests it.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class ObjectsAfterWaits() : Rule(
    "An engine object was found earlier and may be gone unnoticed",
    "'{0}' was found earlier and may be gone by now, and 'is null' and '?.' don't notice; ask '{0}.OrNull()'")
{
    private protected override void Watch(CompilationStartAnalysisContext start, Mortals mortals) => start.RegisterOperationAction(context =>
    {
        var tested = context.Operation.ChildOperations.First();
        while (tested is IConversionOperation conversion)
            tested = conversion.Operand;
        ISymbol? found = tested switch
        {
            ILocalReferenceOperation local => local.Local,
            IParameterReferenceOperation parameter => parameter.Parameter,
            _ => null,
        };
        if (found is null || !mortals.Include(tested.Type) || FunctionAround(context) is not { } function)
            return;
        if (!SymbolEqualityComparer.Default.Equals(found.ContainingSymbol, function) || HasWaited(found, function, tested.Syntax))
            context.ReportDiagnostic(Report(tested.Syntax.GetLocation(), found.Name));
    }, OperationKind.IsPattern, OperationKind.IsType, OperationKind.ConditionalAccess, OperationKind.Coalesce, OperationKind.Switch, OperationKind.SwitchExpression);

    /// <summary>The innermost function around an operation; null outside of functions, where nothing can wait.</summary>
    static IMethodSymbol? FunctionAround(OperationAnalysisContext context)
    {
        for (var at = context.Operation.Parent; at is not null; at = at.Parent)
            if (at is IAnonymousFunctionOperation lambda)
                return lambda.Symbol;
            else if (at is ILocalFunctionOperation local)
                return local.Symbol;
        return context.ContainingSymbol as IMethodSymbol;
    }

    /// <summary>Whether there is a wait between finding something and testing it, and nothing else was found meanwhile.</summary>
    static bool HasWaited(ISymbol found, IMethodSymbol function, SyntaxNode test)
    {
        // Nothing declares a setter's value, and no setter waits.
        if (found.DeclaringSyntaxReferences.FirstOrDefault()?.GetSyntax() is not { } declaration)
            return false;
        var start = declaration is ForEachStatementSyntax each ? each.Identifier.Span.End : declaration.Span.End;
        // In a loop, waits behind the test count, too: the loop comes back from them to the test.
        var end = test.Ancestors().TakeWhile(around => !around.Contains(declaration)).LastOrDefault(IsLoop)?.Span.End ?? test.SpanStart;
        var body = function.DeclaringSyntaxReferences[0].GetSyntax();
        var steps = body.DescendantNodes(node => node == body || node is not (AnonymousFunctionExpressionSyntax or LocalFunctionStatementSyntax));
        return steps.Any(node => node.Kind() is SyntaxKind.YieldReturnStatement or SyntaxKind.AwaitExpression && node.SpanStart >= start && node.SpanStart < end)
            && !steps.Any(node => node is AssignmentExpressionSyntax { Left: IdentifierNameSyntax name } && name.Identifier.Text == found.Name);
    }

    static bool IsLoop(SyntaxNode node) => node is WhileStatementSyntax or DoStatementSyntax or ForStatementSyntax or ForEachStatementSyntax;
}

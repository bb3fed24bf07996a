using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Zindlewood.Analyzers;

/// <summary>The places where code names types and members.</summary>
static class Naming
{
    public static readonly SyntaxKind[] Places = [SyntaxKind.IdentifierName, SyntaxKind.GenericName];

    /// <summary>The type or member that is named at a place; null in a comment, which may name what it likes.</summary>
    public static ISymbol? Named(this SyntaxNodeAnalysisContext place) =>
        place.Node.IsPartOfStructuredTrivia() ? null : place.SemanticModel.GetSymbolInfo(place.Node).Symbol;
}

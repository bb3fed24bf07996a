/*
 * Tells the rules whether a type's objects can be destroyed while held, following a class up its
 * bases to the root and looking an interface up in a set built once, on first need.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Microsoft.CodeAnalysis;

namespace Zindlewood.Analyzers;

/// <summary>The types of objects that can be destroyed while other code still holds them: engine objects, and the interfaces that these implement.</summary>
sealed class Mortals
{
    readonly INamedTypeSymbol root;
    readonly Lazy<HashSet<ISymbol>> interfaces;

    public Mortals(Compilation compilation, INamedTypeSymbol root)
    {
        this.root = root;
        // The test for classes comes first: for an interface, Include would ask for this set while
        // it is being made, and Lazy throws then.
        interfaces = new(() => new(
            TypesIn(compilation.Assembly.GlobalNamespace).Concat(TypesIn(root.ContainingAssembly.GlobalNamespace))
                .Where(type => type.TypeKind == TypeKind.Class && Include(type))
                .SelectMany(static type => type.AllInterfaces.Select(static known => known.OriginalDefinition)),
            SymbolEqualityComparer.Default));
    }

    /// <summary>
    /// A class without root among its bases ends at null, and so at false.
    /// </summary>
    public bool Include(ITypeSymbol? type) => type switch
    {
        null => false,
        ITypeParameterSymbol parameter => parameter.ConstraintTypes.Any(Include),
        { TypeKind: TypeKind.Interface } => interfaces.Value.Contains(type.OriginalDefinition),
        _ => SymbolEqualityComparer.Default.Equals(type, root) || Include(type.BaseType),
    };

    /// <summary>
    /// A type is searched as well, so nested types are found.
    /// </summary>
    static IEnumerable<INamedTypeSymbol> TypesIn(INamespaceOrTypeSymbol place) =>
        place.GetMembers().OfType<INamespaceOrTypeSymbol>().SelectMany(static member =>
            member is INamedTypeSymbol type ? TypesIn(type).Prepend(type) : TypesIn(member));
}

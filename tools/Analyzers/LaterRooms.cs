using System;
using System.Collections.Generic;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Zindlewood.Analyzers;

/// <summary>A room of the game, a folder of src/Game, names nothing that is in a later room, so that it can be read without those.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LaterRooms() : Rule(
    "A room of the game needs a later one",
    "'{0}' is in a later room of the game; let it call this one, or keep what both need here")
{
    /// <summary>The folders of src/Game, from the ground up. One that is missing here counts as the last.</summary>
    static readonly string[] Rooms =
    [
        "Services", "Foundation", "DressUp", "Hud", "World", "Creatures", "Islands", "Wardrobe", "Activities", "Games", "Home", "Interior",
        "Tutorial", "Menu", "Cheats",
    ];

    /// <summary>The exceptions: a type, and the type in a later room that it needs all the same.</summary>
    static readonly HashSet<(string, string)> Known =
    [
        // The HUD and its popups are composed whole, with what belongs to single rooms.
        ("HudTemplate", "WorldSelectButton"),
        ("HudTemplate", "TreasureMapItem"),
        ("HudTemplate", "TreasureMapItemTemplate"),
        ("UIButtonsController", "TreasureMapItem"),
        ("HatcheryBoardButton", "HatcheryBoardController"),
        ("PopupController", "MiniGamesPopup"),
        ("PopupControllerTemplate", "MiniGamesPopupTemplate"),
        ("SceneParts", "HatcheryBoardTemplate"),
        ("PortalController", "HatcheryBoardController"),

        ("UIDraggableItem", "Character"),
        ("CameraController", "Character"),
        ("PathBase", "LoadingCanvas"),
        ("Egg", "BabyPomble"),
        ("HomeGiftBox", "BabyPomble"),
        ("IslandEgg", "PortalController"),
        ("IslandGiftBox", "PortalController"),
        ("WorldSceneManager", "IslandRewardsConfig"),
    ];

    private protected override void Watch(CompilationStartAnalysisContext start, Mortals mortals) => start.RegisterSyntaxNodeAction(context =>
    {
        // Editors also know the sources of the engine, which is no room.
        if (context.Named() is not { } named || TypeAround(named) is not { DeclaringSyntaxReferences: { IsEmpty: false } parts } type
            || !SymbolEqualityComparer.Default.Equals(type.ContainingAssembly, context.Compilation.Assembly))
            return;
        if (parts.Min(static part => RoomOf(part.SyntaxTree)) > RoomOf(context.Node.SyntaxTree) && !Known.Contains((TypeAround(context.ContainingSymbol)?.Name ?? "", type.Name)))
            context.ReportDiagnostic(Report(context.Node.GetLocation(), named.Name));
    }, Naming.Places);

    /// <summary>The outermost type around a symbol, or the symbol itself.</summary>
    static INamedTypeSymbol? TypeAround(ISymbol? symbol)
    {
        while (symbol?.ContainingType is { } around)
            symbol = around;
        return (symbol as INamedTypeSymbol)?.OriginalDefinition;
    }

    static int RoomOf(SyntaxTree file)
    {
        var folders = file.FilePath.Split('/', '\\');
        var room = Array.IndexOf(Rooms, folders.ElementAtOrDefault(Array.LastIndexOf(folders, "Game") + 1));
        return room < 0 ? Rooms.Length : room;
    }
}

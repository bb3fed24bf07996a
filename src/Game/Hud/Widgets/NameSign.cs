using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A board with a friend's symbol and name, in the colour that the player has chosen for this friend.</summary>
public sealed class NameSign : Component
{
    /// <summary>Letters with this much red and green are light and need a dark rim, of their own colour.</summary>
    const float LightFrom = .75f;

    // On the board, in its own pixels from the middle of its lower edge.
    static readonly Vector2 MedalPlace = new(-92, 50), BesideMedal = new(38, 50), Middle = new(6, 50);
    const float ThinRim = 36, WideRim = 65;
    const float SymbolSize = 66, WidthBesideMedal = 146, WholeWidth = 226, LetterSize = 46;

    static readonly Tint NoColour = new(1, .5f, .5f), Cream = Tint.Hex("fff6e0");

    /// <summary>The disc behind the symbol. Without a symbol it is off, and the name has the whole board.</summary>
    public required SceneObject Medal { get; init; }
    public required SpriteView SymbolRenderer { get; init; }
    public required WorldLabel NameRenderer { get; init; }

    /// <summary>The size at which the name fits on the board.</summary>
    public float NameScale => Math.Min(1, (Medal.IsActive ? WidthBesideMedal : WholeWidth) / SpriteView.PixelsPerUnit / NameRenderer.Layout.Size.X);

    public static NameSign AddTo(SceneObject board)
    {
        board.Add(new SpriteView { Sprite = board.App.Resources.Sprite("rooms/name-board"), SortingLayer = SortingLayers.Flat });
        var medal = board.AddChild("Medal", OnBoard(MedalPlace));
        medal.Place.LocalScale = new(SymbolSize / 100);
        medal.Add(new SpriteView { Sprite = board.App.Resources.Sprite("rooms/name-medal"), SortingLayer = SortingLayers.Flat, Order = 1 });
        medal.SetActive(false);
        return board.Add(new NameSign
        {
            Medal = medal,
            SymbolRenderer = medal.AddChild("Symbol").Add(new SpriteView { SortingLayer = SortingLayers.Flat, Order = 2 }),
            NameRenderer = board.AddChild("Name", OnBoard(Middle)).Add(new WorldLabel
            {
                Style = new() { Size = LetterSize / SpriteView.PixelsPerUnit, Outline = WideRim },
                SortingLayer = SortingLayers.Flat, Order = 1,
            }),
        });
    }

    static Vector3 OnBoard(Vector2 pixels) => new(pixels / SpriteView.PixelsPerUnit, 0);

    public void ShowSymbol(PombyTraitData? symbol)
    {
        SymbolRenderer.Sprite = symbol?.Image;
        SymbolRenderer.Place.LocalPosition = new((symbol as PombySymbolTraitData)?.Offset ?? default, 0);
        Medal.SetActive(symbol is not null);
        NameRenderer.Place.LocalPosition = OnBoard(Medal.IsActive ? BesideMedal : Middle);
    }

    /// <summary>Writes a friend's name in its colour.</summary>
    public void WriteName(ResidentData friend)
    {
        var name = friend.GetTrait(TraitTypes.Name);
        ApplyNameFormat(string.IsNullOrEmpty(name) ? Config.DEFAULT_CHAR_NAME : name, friend.GetTrait(TraitTypes.Color));
    }

    /// <param name="name">Written in capitals.</param>
    /// <param name="color">The name of a colour; one that isn't offered counts as none.</param>
    public void ApplyNameFormat(string name, string? color)
    {
        var letters = name.ToUpperInvariant();
        var paint = Traits.Colours.Data.GetValueOrDefault(color ?? "");
        NameRenderer.Text = paint is { MultiColor: true }
            ? string.Concat(letters.Select(static letter => letter.ToString().AddColor(Traits.Colours.GetRandomColor())))
            : letters;
        var isLight = paint is null or { MultiColor: false, Color: { R: > LightFrom, G: > LightFrom } };
        var tint = paint?.Color ?? NoColour;
        NameRenderer.Style = NameRenderer.Style with { Tint = tint, OutlineTint = isLight ? Darker(tint) : Cream, Outline = isLight ? ThinRim : WideRim };
    }

    /// <summary>The deep tone that the outlines of a thing in this colour have.</summary>
    static Tint Darker(Tint tint) => tint * tint * new Tint(.62f, .55f, .6f);
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What makes a friend special, for all to see: its name and its symbol on a board, and its pet. Choices go into its record.</summary>
public sealed class TraitDisplay : Component
{
    const float GrowingSeconds = .5f;

    /// <summary>Letters with this much red and green are light and need a dark rim.</summary>
    const float LightFrom = .75f;

    static readonly Tint NoColour = new(1, .5f, .5f), Cream = Tint.Hex("fff6e0");

    /// <summary>Who lives here.</summary>
    public ResidentData Resident { get; set; } = new();
    public required SpriteView SymbolRenderer { get; init; }
    public required WorldLabel NameRenderer { get; init; }

    /// <summary>Longer names are written smaller, in units.</summary>
    public required float NameWidth { get; init; }
    public required CompanionEnabler Companions { get; init; }

    protected override void OnCreated() => WriteName();

    public void OnTraitSelected(PombyTraitData trait)
    {
        Resident.SetTrait(trait.Type, trait.Name);
        switch (trait.Type)
        {
            case TraitTypes.Symbol:
                SymbolRenderer.Sprite = trait.Image;
                SymbolRenderer.Place.LocalPosition = new((trait as PombySymbolTraitData)?.Offset ?? default, 0);
                Grow(SymbolRenderer.Owner, 1);
                Sparkle(SymbolRenderer.Place.Position);
                break;
            case TraitTypes.Animal:
                Companions.EnableCompanion(trait.Name, out var x);
                Sparkle(Companions.Place.ToWorld(new(x, 1, 0)));
                break;
            case TraitTypes.Color or TraitTypes.Name:
                WriteName();
                Sparkle(NameRenderer.Place.Position);
                break;
        }
    }

    static void Grow(SceneObject thing, float size)
    {
        thing.CancelTweens();
        thing.Place.LocalScale = Vector3.Zero;
        thing.TweenScale(size, GrowingSeconds).Ease(Ease.OutElastic);
    }

    static void Sparkle(Vector3 position) => Effects.Burst.PlayOnce(null, position - Vector3.UnitZ);

    public void OnTraitCleared(TraitTypes type)
    {
        Resident.SetTrait(type, "");
        if (type == TraitTypes.Symbol)
            SymbolRenderer.Sprite = null;
        else if (type == TraitTypes.Animal)
            Companions.DisableAllCompanions();
        else
            WriteName();
    }

    void WriteName()
    {
        var name = Resident.GetTrait(TraitTypes.Name);
        ApplyNameFormat(string.IsNullOrEmpty(name) ? Config.DEFAULT_CHAR_NAME : name, Resident.GetTrait(TraitTypes.Color) ?? "");
        Grow(NameRenderer.Owner, Math.Min(1, NameWidth / NameRenderer.Layout.Size.X));
    }

    /// <param name="name">As it is to be written, in capitals.</param>
    /// <param name="color">The name of the trait; one that isn't offered is none.</param>
    public void ApplyNameFormat(string name, string color)
    {
        var letters = name.ToUpperInvariant();
        var paint = Traits.Colours.Data.GetValueOrDefault(color);
        NameRenderer.Text = paint is { MultiColor: true }
            ? string.Concat(letters.Select(static letter => letter.ToString().AddColor(Traits.Colours.GetRandomColor())))
            : letters;
        var isLight = paint is null or { MultiColor: false, Color: { R: > LightFrom, G: > LightFrom } };
        NameRenderer.Style = NameRenderer.Style with { Tint = paint?.Color ?? NoColour, OutlineTint = isLight ? Pieces.OnCream : Cream };
    }
}

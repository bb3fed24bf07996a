/*
 * Carries a chosen or cleared trait into the resident's record and then onto the board or the
 * pet's place. OnTraitSelected and OnTraitCleared both branch on the type of the trait; colour and
 * name share WriteName, since both show in the written name. Taps on the board are only passed on
 * through OnSignClick.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What makes a friend special, for all to see: its name and its symbol on a board, and its pet. Choices go into its record.</summary>
public sealed class TraitDisplay : Component, IPointerClick
{
    const float GrowingSeconds = .5f;

    /// <summary>Who lives here.</summary>
    public ResidentData Resident { get; set; } = new();
    public required NameSign Sign { get; init; }
    public required CompanionEnabler Companions { get; init; }

    /// <summary>Raised when the name board is tapped.</summary>
    public readonly Signal<PointerEvent> OnSignClick = new();

    protected override void OnCreated() => WriteName();

    public void OnPointerClick(PointerEvent finger) => OnSignClick.Raise(finger);

    public void OnTraitSelected(PombyTraitData trait)
    {
        // Comes before the switch because WriteName draws the name from this record.
        Resident.SetTrait(trait.Type, trait.Name);
        switch (trait.Type)
        {
            case TraitTypes.Symbol:
                ShowSymbol(trait);
                Grow(Sign.SymbolRenderer.Owner, 1);
                Sparkle(Sign.SymbolRenderer.Place.Position);
                break;
            case TraitTypes.Animal:
                Companions.EnableCompanion(trait.Name, out var x);
                // The burst appears one unit above the pet, at the offset that EnableCompanion
                // reports, which is 0 if it finds no such pet.
                Sparkle(Companions.Place.ToWorld(new(x, 1, 0)));
                break;
            case TraitTypes.Color or TraitTypes.Name:
                WriteName();
                Sparkle(Sign.NameRenderer.Place.Position);
                break;
        }
    }

    static void Grow(SceneObject thing, float size)
    {
        // A growth still under way would go on changing the scale that is set to zero here.
        thing.CancelTweens();
        thing.Place.LocalScale = Vector3.Zero;
        thing.TweenScale(size, GrowingSeconds).Ease(Ease.OutElastic);
    }

    void Sparkle(Vector3 position) => LoadingCanvas.WhenOpen(this, () => Effects.Burst.PlayOnce(null, position - Vector3.UnitZ));

    public void OnTraitCleared(TraitTypes type)
    {
        Resident.SetTrait(type, "");
        if (type == TraitTypes.Symbol)
            ShowSymbol(null);
        else if (type == TraitTypes.Animal)
            Companions.DisableAllCompanions();
        else
            WriteName();
    }

    /// <summary>
    /// The name is fitted again too, with the NameScale that the sign has after the change.
    /// </summary>
    void ShowSymbol(PombyTraitData? symbol)
    {
        Sign.ShowSymbol(symbol);
        FitName();
    }

    void WriteName()
    {
        Sign.WriteName(Resident);
        FitName();
    }

    void FitName() => Grow(Sign.NameRenderer.Owner, Sign.NameScale);
}

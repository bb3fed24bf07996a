using Zindlewood.Engine;

namespace Zindle;

/// <summary>A card with a name on it.</summary>
public sealed class TraitsNameButton : TraitsContentButton
{
    public required Label NameText { get; init; }

    public override void SetData(PombyTraitData trait)
    {
        base.SetData(trait);
        NameText.Text = trait.Name.ToUpperInvariant();
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The board on which the player chooses what makes a friend special.</summary>
public sealed class TraitsUIController : HidableUIElement
{
    /// <summary>The order in which a friend gets back its traits at the start: the name comes before its colour.</summary>
    static readonly TraitTypes[] Restored = [TraitTypes.Name, TraitTypes.Color, TraitTypes.Animal, TraitTypes.Symbol];

    readonly List<TraitsContentButton> contentButtons = [], namesContentButtons = [];
    TraitTypes activeCategory = TraitTypes.Symbol;
    ResidentData pombyData = new();

    public required IReadOnlyList<TraitsCategoryButton> CategoryButtons { get; init; }

    /// <summary>Scrolls the cards, or the names.</summary>
    public required ScrollView ScrollRect { get; init; }

    /// <summary>The cards of symbols, companions or colours.</summary>
    public required SceneObject ContentRect { get; init; }
    public required SceneObject NamesRect { get; init; }

    /// <summary>Gives the names their places below the card that takes the name away.</summary>
    public required GridLayout NamesParent { get; init; }
    public required TraitsContentButton ClearTraitsBtn { get; init; }
    public required TraitsContentButton ClearNamesBtn { get; init; }
    public required Template TraitContentPrefab { get; init; }
    public required Template NamesContentPrefab { get; init; }

    /// <summary>Raised when the player chooses a trait, and at the start for each trait that the friend already has.</summary>
    public readonly Signal<PombyTraitData> OnTraitSelected = new();
    public readonly Signal<TraitTypes> OnTraitCleared = new();

    public void SetCharData(ResidentData resident) => pombyData = resident;

    protected override void OnCreated()
    {
        foreach (var tab in CategoryButtons)
            tab.OnCategoryBtnClick.Add(OnCategorySelected);
        ClearTraitsBtn.AddTriggerAction(ClearTrait);
        ClearNamesBtn.AddTriggerAction(ClearTrait);
    }

    protected override void OnStarted()
    {
        foreach (var name in Traits.All[TraitTypes.Name])
            CreateNewItem(name, NamesContentPrefab, NamesParent.Owner, namesContentButtons);
        NamesRect.Rect.SizeDelta = NamesRect.Rect.SizeDelta with
        {
            Y = ClearNamesBtn.Owner.Rect.Size.Y + NamesParent.Padding.Y + (NamesParent.CellSize.Y + NamesParent.Spacing.Y) * namesContentButtons.Count,
        };
        OnCategorySelected(TraitTypes.Animal);
        foreach (var type in Restored)
            if (FindSaved(type) is { } trait)
                OnTraitSelected.Raise(trait);
    }

    /// <summary>What the friend has; a trait that the game doesn't know any more counts as none.</summary>
    PombyTraitData? FindSaved(TraitTypes type) => Traits.All[type].FirstOrDefault(trait => trait.Name == pombyData.GetTrait(type));

    void CreateNewItem(PombyTraitData trait, Template template, SceneObject parent, List<TraitsContentButton> buttons)
    {
        var button = App.World.Spawn(template, parent).Need<TraitsContentButton>();
        button.Init(OnTraitClicked);
        button.SetData(trait);
        buttons.Add(button);
    }

    // Nothing scrolls while the board comes or goes.
    public override void Show()
    {
        base.Show();
        ScrollRect.Enabled = false;
    }

    public override void Hide()
    {
        base.Hide();
        ScrollRect.Enabled = false;
    }

    protected override void OnVisible() => ScrollRect.Enabled = true;

    public void OnCategorySelected(TraitTypes type)
    {
        if (type == activeCategory)
            return;
        activeCategory = type;
        foreach (var tab in CategoryButtons)
            tab.SetSelected(tab.Type == type);
        ScrollRect.Stop();
        var isNames = type == TraitTypes.Name;
        ContentRect.SetActive(!isNames);
        NamesRect.SetActive(isNames);
        ScrollRect.Content = isNames ? NamesRect : ContentRect;
        ScrollRect.Offset = Vector2.Zero;
        if (!isNames)
            FillCards(type);
        Select(FindSaved(type));
    }

    /// <summary>Uses the cards that are there; new ones come and needless ones go at the end.</summary>
    void FillCards(TraitTypes type)
    {
        var index = 0;
        foreach (var trait in Traits.All[type])
            if (index < contentButtons.Count)
                contentButtons[index++].SetData(trait);
            else
            {
                CreateNewItem(trait, TraitContentPrefab, ContentRect, contentButtons);
                index++;
            }
        foreach (var needless in contentButtons.Skip(index))
        {
            needless.Owner.SetActive(false);
            needless.Owner.Destroy();
        }
        contentButtons.RemoveRange(index, contentButtons.Count - index);
    }

    /// <summary>Marks the card of a trait of the open category, or none.</summary>
    void Select(PombyTraitData? trait)
    {
        foreach (var button in activeCategory == TraitTypes.Name ? namesContentButtons : contentButtons)
            button.SetSelected(button.BtnData == trait);
    }

    public void OnTraitClicked(PombyTraitData trait)
    {
        Select(trait);
        OnTraitSelected.Raise(trait);
    }

    public void ClearTrait()
    {
        Select(null);
        OnTraitCleared.Raise(activeCategory);
    }
}

/*
 * Turns a tap on a tab into a signal that carries its Type, and shows one of two pictures for open
 * or closed.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A tab of the trait board.</summary>
public sealed class TraitsCategoryButton : AnimatableButton
{
    public required TraitTypes Type { get; init; }
    public required SceneObject ActiveImage { get; init; }
    public required SceneObject InactiveImage { get; init; }

    public readonly Signal<TraitTypes> OnCategoryBtnClick = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        AddTriggerAction(OnClick);
    }

    void OnClick() => OnCategoryBtnClick.Raise(Type);

    /// <summary>
    /// A tap by itself leaves the pictures as they are; they change only through this call.
    /// </summary>
    public void SetSelected(bool isSelected)
    {
        ActiveImage.SetActive(isSelected);
        InactiveImage.SetActive(!isSelected);
    }
}

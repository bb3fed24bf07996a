using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The button of a shelf. It shows the shelf's cards one after the other and marks what is worn.</summary>
public sealed class DressUpCategory : AnimatableButton
{
    const float ItemsAppearInterval = .05f;

    static readonly Vector2 NewPlace = new(25, 25);

    Routine? appearing;

    public required ClothingCategory CategoryIndex { get; init; }

    /// <summary>Everything on the shelf; what the board scrolls while the shelf is open.</summary>
    public required SceneObject ItemsRect { get; init; }

    /// <summary>The card that takes clothes off. It stays in sight however far the others are scrolled.</summary>
    public required DressUpBaseItem RemoveButton { get; init; }

    /// <summary>A card for each garment, in their order.</summary>
    public required IReadOnlyList<DressUpBaseItem> CategoryItems { get; init; }
    public required SceneObject ActiveStateIcon { get; init; }
    public required SceneObject InactiveStateIcon { get; init; }

    /// <summary>Mixed shelves hold the clothes of an island, the others one kind of clothes.</summary>
    public bool IsMixed => CategoryIndex >= ClothingCategory.Jungle;
    public required IReadOnlyList<DressUpClothData> Garments { get; init; }

    UINotification? Notification { get => field.OrNull(); set; }

    public readonly Signal<DressUpCategory> OnCategoryOpen = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        AddTriggerAction(ShowCategoryItems);
    }

    protected override void OnDisabled() => appearing = null;

    public void SetUpCategory(bool allItemsUnlocked)
    {
        if (!GameData.TryGetDressUpCategoryData((int)CategoryIndex, out var saved))
        {
            saved = CreateRecord();
            GameData.SetCategoryData(saved);
            GameData.SaveDressUp();
        }
        foreach (var (card, garment) in CategoryItems.Zip(Garments))
            card.Init(garment, saved.GetItemData(garment.ItemIndex), allItemsUnlocked);
        RemoveButton.Init(Garments[0], new(), itemForceUnlocked: false);
    }

    DressUpCategoryData CreateRecord() => new()
    {
        CategoryName = $"{CategoryIndex}",
        CategoryIndex = (int)CategoryIndex,
        CategoryItemsData = [.. Garments.Select(static garment => new DressUpItemData
        {
            itemIndex = garment.ItemIndex, price = garment.DiamondPrice, isLocked = garment.DiamondPrice > 0 || garment.IsLockedByAd,
        })],
    };

    public void ShowCategoryItems()
    {
        ShowItems();
        OnCategoryOpen.Raise(this);
        SetCategoryIcon(true);
    }

    /// <summary>Lets the cards come one after the other, unless they are there already.</summary>
    public void ShowItems()
    {
        ToggleItems(true);
        appearing ??= StartRoutine(LetAppear());
    }

    IEnumerator<Wait?> LetAppear()
    {
        RemoveButton.ShowItem();
        foreach (var card in CategoryItems)
        {
            yield return Yielder.Wait(ItemsAppearInterval);
            card.ShowItem();
        }
    }

    public void HideCategoryItems()
    {
        HideItems();
        SetCategoryIcon(false);
    }

    public void HideItems()
    {
        StopRoutine(appearing);
        appearing = null;
        ToggleItems(false);
    }

    void ToggleItems(bool state)
    {
        ItemsRect.SetActive(state);
        RemoveButton.Owner.SetActive(state);
    }

    /// <summary>Lets the shelf's button sparkle.</summary>
    [Asleep]
    public void PlayCategoryParticles() => PulsateAnimFX.PlayOnce(Owner, Place.Position);

    public void SetCategoryIcon(bool state)
    {
        ActiveStateIcon.SetActive(state);
        InactiveStateIcon.SetActive(!state);
    }

    /// <summary>Marks the card of a garment that is put on, and unmarks those that it replaces.</summary>
    public void OnItemSelect(DressUpClothData data)
    {
        if (data.Type is ClothTypes.Pants or ClothTypes.Dress)
            DeselectAllItems(data.Type == ClothTypes.Pants ? ClothTypes.Dress : ClothTypes.Pants);
        DeselectAllItems(data.Type);
        CategoryItems.FirstOrDefault(card => card.Data == data)?.ShowActive();
    }

    public void DeselectAllItems(ClothTypes type)
    {
        foreach (var card in CategoryItems)
            if (card.Data.Type == type)
                card.ShowInactive();
    }

    public void DeselectAllItems()
    {
        foreach (var card in CategoryItems)
            card.ShowInactive();
    }

    /// <summary>Marks a garment as new. The shelf is marked for as long as one of its garments is.</summary>
    [Asleep]
    public void SetNotification(int itemIndex)
    {
        Notification ??= UINotification.AddTo(Owner, NewPlace);
        CategoryItems[itemIndex].NotifyAboutItem(TryHideNotification);
    }

    void TryHideNotification()
    {
        if (CategoryItems.Any(static card => card.Notification is not null))
            return;
        Notification?.Disappear(destroy: true);
        Notification = null;
    }

    public void RemoveAllNotifications()
    {
        foreach (var card in CategoryItems)
            card.RemoveNotification();
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The basket on the creature's back, with what is in it.</summary>
public sealed class ItemsBag : Component
{
    readonly List<EggBase> currentVisibleEggs = [];
    readonly List<IslandGiftBox> currentVisibleBoxes = [];
    readonly List<Bomb> currentVisibleBombs = [];
    readonly List<Egg> currentEggs = [];
    readonly List<HomeGiftBox> currentBoxes = [];
    CarryingItemsData currentItems = new();

    public required ItemsBagAnimations Animations { get; init; }

    /// <summary>Slot i holds the item with the order number i.</summary>
    public required IReadOnlyList<SceneObject> Slots { get; init; }

    /// <summary>What the carried goods look like: on the home island as they will wait there, elsewhere as they were found.</summary>
    public Template? EggTemplate { get; init; }
    public Template? HomeEggTemplate { get; init; }
    public Template? GiftBoxTemplate { get; init; }
    public Template? HomeGiftBoxTemplate { get; init; }
    public Template? BombTemplate { get; init; }

    public bool HasEggs => currentItems.eggs.Count > 0;
    public bool HasGifts => currentItems.boxes.Count > 0;
    public bool HasBomb => currentItems.bombs.Count > 0;
    public bool IsEmpty => !HasEggs && !HasGifts && !HasBomb;

    static bool IsAtHome => TempDataManager.Instance.CurrentIsland == Island.Home;

    /// <summary>The carried eggs as they will hatch at home.</summary>
    public IReadOnlyList<Egg> GetEggs() => currentEggs;
    public IReadOnlyList<HomeGiftBox> GetBoxes() => currentBoxes;

    public void Initialize()
    {
        currentItems = GameData.GetCarryingItemsData();
        if (Config.NO_KEYS_TEST)
            RemoveAllBombs();
        // A creature that lives at home already can't hatch again.
        foreach (var egg in currentItems.eggs.FindAll(egg => GameData.GetResidentData(egg.skinName).IsKnown))
            currentItems.RemoveEggData(egg.skinName);
        ShowLoadedEggs();
        ShowLoadedBoxes();
        ShowLoadedBombs();
        if (!IsEmpty)
            ShowBag();
    }

    void ShowLoadedEggs()
    {
        var template = IsAtHome ? HomeEggTemplate : EggTemplate;
        if (template is null)
        {
            ReportMissing(PortableItemTypes.Egg, currentItems.eggs.Count);
            return;
        }
        for (var i = 0; i < currentItems.eggs.Count; i++)
        {
            var data = currentItems.eggs[i];
            if (Put(template, data.orderNumber, i) is not { } shown)
                continue;
            var egg = shown.Need<EggBase>();
            (shown.Name, egg.Skin) = (data.skinName, data.skinName);
            if (egg is Egg homeEgg)
                currentEggs.Add(homeEgg);
            else
                currentVisibleEggs.Add(egg);
        }
    }

    void ShowLoadedBoxes()
    {
        var template = IsAtHome ? HomeGiftBoxTemplate : GiftBoxTemplate;
        if (template is null)
        {
            ReportMissing(PortableItemTypes.GiftBox, currentItems.boxes.Count);
            return;
        }
        for (var i = 0; i < currentItems.boxes.Count; i++)
        {
            var data = currentItems.boxes[i];
            if (Put(template, data.orderNumber, i) is not { } shown)
                continue;
            shown.Name = "GiftBox_" + data.boxData.GiftSkinName;
            if (shown.Get<HomeGiftBox>() is { } homeBox)
            {
                homeBox.SetBoxData(data.boxData);
                currentBoxes.Add(homeBox);
            }
            else if (shown.Get<IslandGiftBox>() is { } box)
            {
                (box.Data, box.Skin) = (data.boxData, data.boxData.GiftSkinName);
                currentVisibleBoxes.Add(box);
            }
        }
    }

    void ShowLoadedBombs()
    {
        if (BombTemplate is null)
        {
            ReportMissing(PortableItemTypes.Bomb, currentItems.bombs.Count);
            return;
        }
        foreach (var data in currentItems.bombs)
            if (GetAvailableSlot(data.orderNumber, out var slot))
            {
                var bomb = App.World.Spawn(BombTemplate, slot).Need<Bomb>();
                bomb.InitializeInBag();
                currentVisibleBombs.Add(bomb);
            }
    }

    /// <summary>Puts an item into its slot. At home, what has no slot lies in the first one; elsewhere it isn't shown.</summary>
    SceneObject? Put(Template template, int orderNumber, int index)
    {
        var isFree = GetAvailableSlot(orderNumber, out var slot);
        if (!isFree && !IsAtHome)
            return null;
        var shown = App.World.Spawn(template, isFree ? slot : Slots[0]);
        shown.Need<PortableItem>().InitializeInBag();
        if (!isFree)
            shown.Place.LocalPosition = new Vector3(0, 0, .001f * index);
        return shown;
    }

    void ReportMissing(PortableItemTypes type, int count)
    {
        if (count > 0)
            Log.Error($"The template for {type} was not found. Assign it in the scene.", this);
    }

    /// <summary>Puts an item that was picked up into the record. The callback gets the slot that the caller moves the item's figure to, and whether that slot is free.</summary>
    public void AddItem(PortableItem item, Action<SceneObject, bool>? freeSpaceCallback)
    {
        var order = currentItems.NextOrderNumber;
        var isFree = GetAvailableSlot(order, out var slot);
        switch (item)
        {
            case IslandGiftBox box:
                currentItems.AddItemsData(new PortableItemData_Box { orderNumber = order, isVisible = isFree, boxData = box.Data });
                if (isFree)
                    currentVisibleBoxes.Add(box);
                break;
            case RescuedEgg egg:
                if (currentItems.GetEggData(egg.Skin) is not null)
                {
                    Log.Error($"Tried to add already existing egg [{egg.Skin}]");
                    egg.Owner.Destroy();
                    return;
                }
                currentItems.AddItemsData(new PortableItemData_Egg { orderNumber = order, isVisible = isFree, skinName = egg.Skin });
                if (isFree)
                    currentVisibleEggs.Add(egg);
                break;
            case Bomb bomb:
                currentItems.AddItemsData(new PortableItemData_Bomb { orderNumber = order, isVisible = isFree, originIsland = TempDataManager.Instance.CurrentIsland });
                if (isFree)
                    currentVisibleBombs.Add(bomb);
                break;
            default:
                Log.Error($"Item type [{item.ItemType}] is not supported.");
                return;
        }
        freeSpaceCallback?.Invoke(slot, isFree);
    }

    /// <summary>Tells where an item goes; false when the basket is full, and the item vanishes among the others.</summary>
    public bool GetAvailableSlot(int slotIndex, out SceneObject targetParent)
    {
        var isFree = slotIndex >= 0 && slotIndex < Slots.Count;
        targetParent = Slots[isFree ? slotIndex : Slots.Count / 2];
        return isFree;
    }

    public void AnimateItemAdding()
    {
        Animations.PlayPickupAnimation(currentItems.TotalItems - 1, CompleteItemAddingAnimation);
        SoundInterface.PlayRandomPombleVoice(Owner);
    }

    /// <summary>The player has seen what came into the basket: the camera stops looking at it.</summary>
    public void CompleteItemAddingAnimation() => CameraController.Instance?.TryStopFocusing(unlockMovement: false);

    public void ShowBag()
    {
        Animations.ShowBasket(currentItems.TotalItems);
        foreach (var slot in Slots)
            slot.SetActive(true);
    }

    public void HideBag(bool hideContents)
    {
        Animations.RemoveBasket();
        foreach (var slot in Slots)
            slot.SetActive(!hideContents);
    }

    public void SaveItems()
    {
        GameData.SetCarryingItemsData(currentItems);
        GameData.SaveCharacter();
    }

    /// <summary>Takes an item's figure out; its record stays.</summary>
    public void RemoveItemDataFromBag(PortableItemData item)
    {
        if (FindFigure(item) is { } figure)
        {
            currentVisibleEggs.RemoveAll(egg => egg == figure);
            currentVisibleBoxes.RemoveAll(box => box == figure);
            figure.Owner.Destroy();
        }
        HideWhenEmpty();
    }

    PortableItem? FindFigure(PortableItemData item) => item switch
    {
        PortableItemData_Egg egg => currentVisibleEggs.Find(shown => shown.Skin == egg.skinName),
        PortableItemData_Box box => currentVisibleBoxes.Find(shown => ReferenceEquals(shown.Data, box.boxData)),
        _ => null,
    };

    /// <summary>Takes an item out, figure and record.</summary>
    public void RemoveItemFromBag(PortableItemData item)
    {
        RemoveItemDataFromBag(item);
        if (item is PortableItemData_Egg egg)
            currentItems.RemoveEggData(egg.skinName);
        else if (item is PortableItemData_Box box)
        {
            currentItems.RemoveBoxData(box);
            SaveItems();
        }
        HideWhenEmpty();
    }

    /// <summary>Takes an item out and tells where it was, so that the caller can let it fly on from there.</summary>
    [Asleep]
    public void RemoveItemFromBag(PortableItemData item, out Vector3 originPos)
    {
        originPos = (FindFigure(item) ?? (Component)this).Place.Position;
        RemoveItemFromBag(item);
        SaveItems();
    }

    /// <summary>Takes out one bomb that was used, figure and record.</summary>
    [Asleep]
    public void RemoveBombFromBag()
    {
        HideLastBomb();
        currentItems.RemoveFirstBomb();
        SaveItems();
        HideWhenEmpty();
    }

    public void RemoveAllBombs()
    {
        for (var count = currentItems.RemoveAllBombs(); count > 0; count--)
            HideLastBomb();
        HideWhenEmpty();
    }

    void HideLastBomb()
    {
        if (currentVisibleBombs.LastOrDefault() is not { } bomb)
            return;
        currentVisibleBombs.Remove(bomb);
        bomb.Owner.Destroy();
    }

    /// <summary>Forgets an egg that leaves for its nest, but not its record: for that there is <see cref="RemoveItemFromBag(PortableItemData)"/>.</summary>
    public void RemoveEggDataFromBag(Egg egg)
    {
        currentEggs.Remove(egg);
        HideWhenEmpty();
    }

    /// <summary>Takes a box that waits at home now out of the bag's record. Boxes without an egg look alike, so the record is found by the box's own gift data.</summary>
    public void RemoveBoxDataFromBag(HomeGiftBox box)
    {
        currentBoxes.Remove(box);
        if (currentItems.boxes.Find(known => ReferenceEquals(known.boxData, box.GetBoxData())) is { } record)
            currentItems.RemoveBoxData(record);
        HideWhenEmpty();
    }

    void HideWhenEmpty()
    {
        if (IsEmpty)
            Animations.RemoveBasket();
    }
}

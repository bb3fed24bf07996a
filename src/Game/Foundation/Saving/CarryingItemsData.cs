using Zindlewood.Engine;

namespace Zindle;

/// <summary>What the creature carries home in its bag.</summary>
public sealed class CarryingItemsData : IRecord
{
    public List<PortableItemData_Egg> eggs = [];
    public List<PortableItemData_Box> boxes = [];
    public List<PortableItemData_Bomb> bombs = [];

    /// <summary>Eggs and boxes; bombs don't count.</summary>
    public int TotalItems => eggs.Count + boxes.Count;

    /// <summary>The slot in the bag for the next item. Bombs take up slots, too.</summary>
    public int NextOrderNumber => TotalItems + bombs.Count;

    public void Describe(RecordFields fields)
    {
        fields.Always.List(ref eggs);
        fields.List(ref boxes);
        fields.List(ref bombs);
    }

    public PortableItemData_Egg? GetEggData(PombyType type) => GetEggData(type.ToString());

    public PortableItemData_Egg? GetEggData(string skinName) => eggs.Find(egg => egg.skinName == skinName);

    public List<PortableItemData_Egg> GetAllEggData() => eggs;

    /// <summary>A creature hatches once, so a second egg of a kind is refused.</summary>
    public void AddItemsData(PortableItemData_Egg egg)
    {
        if (GetEggData(egg.skinName) is null)
            eggs.Add(egg);
        else
            Log.Error($"Tried to add already existing egg [{egg.skinName}]");
    }

    public void AddItemsData(PortableItemData_Box box) => boxes.Add(box);

    public void AddItemsData(PortableItemData_Bomb bomb) => bombs.Add(bomb);

    public void RemoveEggData(string skinName) => Remove(eggs, GetEggData(skinName));

    public void RemoveBoxData(PortableItemData_Box box) => Remove(boxes, box);

    public void RemoveBoxData(string eggSkin) => Remove(boxes, boxes.Find(box => box.boxData.eggSkinName == eggSkin));

    public void RemoveBombData(PortableItemData_Bomb bomb) => Remove(bombs, bomb);

    public void RemoveFirstBomb() => Remove(bombs, bombs.FirstOrDefault());

    /// <summary>Empties the bag of bombs and answers how many there were.</summary>
    public int RemoveAllBombs()
    {
        var count = bombs.Count;
        while (bombs.Count > 0)
            RemoveFirstBomb();
        return count;
    }

    public void RemoveAllEggData() => eggs.Clear();

    public void RemoveAllGiftboxData() => boxes.Clear();

    public bool IsContainingBomb(Island island) => bombs.Exists(bomb => bomb.originIsland == island);

    void Remove<T>(List<T> list, T? item) where T : PortableItemData
    {
        if (item is not null && list.Remove(item))
            DecrementOrderNumbers(item.orderNumber);
    }

    /// <summary>Closes the gap that an item left in the row of slots.</summary>
    void DecrementOrderNumbers(int above)
    {
        foreach (var item in eggs.Concat<PortableItemData>(boxes).Concat(bombs))
            if (item.orderNumber > above)
                item.orderNumber--;
    }
}

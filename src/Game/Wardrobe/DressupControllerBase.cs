using Zindlewood.Engine;

namespace Zindle;

/// <summary>Dresses a creature with what the player takes out of the wardrobe. Each change is saved at once.</summary>
public abstract class DressupControllerBase : Component, IAppEvents
{
    public required CustomizationSkinItemsManager SkinsManager { get; init; }
    public required CharacterAnimations CharAnimations { get; init; }
    public required DressupBoard Board { get; init; }
    public required DressupMarks Marks { get; init; }

    /// <summary>To be raised when something new hangs in the wardrobe.</summary>
    [Asleep]
    public static readonly Signal OnNotificationAppear = new(isStatic: true);

    /// <summary>Raised when the player has seen all that was new. Only a <see cref="DressUpPopupButton"/> listens.</summary>
    public static readonly Signal OnNotificationDisappear = new(isStatic: true);

    /// <summary>Raised when a garment has been put on.</summary>
    public readonly Signal OnItemApplied = new();

    protected abstract PombyType DressUpCharType { get; }

    /// <summary>Shows everything without locks.</summary>
    protected virtual bool InitItemsAsUnlocked => false;

    SkeletonView Figure => CharAnimations.SkeletonAnimation;
    IReadOnlyDictionary<ClothTypes, string> Worn => DressupDataManager.GetAnimalDressUpData(DressUpCharType);
    GarmentFlight? Flight { get => field.OrNull(); set; }

    protected override void OnCreated()
    {
        foreach (var category in Board.Categories)
        {
            category.SetUpCategory(InitItemsAsUnlocked);
            category.OnCategoryOpen.Add(MarkWorn);
            category.RemoveButton.OnSelect.Add(_ => OnDressupItemRemove(category));
            foreach (var item in category.CategoryItems)
                item.OnSelect.Add(OnDressupItemApply);
        }
    }

    /// <summary>Shows the creature as it is dressed. From then on its clothes can be changed.</summary>
    public virtual void InitSkin()
    {
        SkinsManager.InitAndSetSkin(DressUpCharType, Figure);
        ShowBall();
    }

    /// <summary>Gives the creature the wardrobe's first ball, unless it has one that the wardrobe still holds.</summary>
    protected void SetDefaultClothes()
    {
        if (Character.TryLoadBallSprite(DressUpCharType) is null)
            DressupDataManager.AddToDressUpData(DressUpCharType, ClothTypes.Ball, Board[ClothingCategory.Balls].Garments[0].Name);
    }

    void ShowBall() => Marks.Ball.Show(Character.TryLoadBallSprite(DressUpCharType));

    void MarkWorn(DressUpCategory opened)
    {
        // A garment that still flies to the creature may replace one of this shelf.
        Flight?.Land();
        opened.DeselectAllItems();
        foreach (var garment in opened.Garments.Where(IsWorn))
            opened.OnItemSelect(garment);
    }

    bool IsWorn(DressUpClothData garment) => Worn.GetValueOrDefault(garment.Type) == garment.Name;

    void OnDressupItemApply(DressUpBaseItem item)
    {
        var garment = item.Data;
        Flight?.Land();
        Board[garment.ItemCategory].OnItemSelect(garment);
        Flight = GarmentFlight.Begin(item, Marks.SlotParticles[(int)garment.Type].Owner, () => PutOn(garment));
    }

    void PutOn(DressUpClothData garment)
    {
        SoundInterface.PlaySoundOneShot(UISounds.PutOn);
        SkinsManager.AddClothItem(garment);
        DressupDataManager.SaveDressupItems();
        ShowChange(garment.Type);
        OnItemApplied.Raise();
        if (garment.Type == ClothTypes.Ball)
            CharAnimations.PlayDressupNod();
        else
            CharAnimations.PlayRandomDressUpAnimation();
    }

    /// <summary>Takes clothes off. The shelf of an island takes off only its own; any other shelf takes off what is worn of its type, wherever it came from.</summary>
    void OnDressupItemRemove(DressUpCategory category)
    {
        Flight?.Land();
        foreach (var garment in category.IsMixed ? category.Garments.Where(IsWorn).ToArray() : [category.Garments[0]])
        {
            SkinsManager.TryRemoveItem(garment.Type);
            category.DeselectAllItems(garment.Type);
            ShowChange(garment.Type);
        }
        DressupDataManager.SaveDressupItems();
    }

    void ShowChange(ClothTypes type)
    {
        Figure.Puppet.FreeSlots();
        if (type == ClothTypes.Ball)
            ShowBall();
        Marks.SlotParticles[(int)type].Play();
    }

    /// <summary>Called when the player has finished the dressing.</summary>
    protected virtual void OnDressupApplied()
    {
        KeepClothes();
        RemoveNotifications();
        GameData.SaveDressUp();
    }

    public void RemoveNotifications()
    {
        GameData.ResetNewConditionsForClothes();
        OnNotificationDisappear.Raise();
        foreach (var category in Board.Categories)
            category.RemoveAllNotifications();
    }

    void IAppEvents.Save() => KeepClothes();

    /// <summary>Saves what the creature wears, with the garment that still flies to it.</summary>
    protected void KeepClothes()
    {
        Flight?.Land();
        DressupDataManager.SaveDressupItems();
    }
}

using Zindlewood.Engine;

namespace Zindle;

/// <summary>Dresses a creature with what the player takes out of the wardrobe. What is put on or taken off counts at once.</summary>
public abstract class DressupControllerBase : Component, IAppEvents
{
    public required CustomizationSkinItemsManager SkinsManager { get; init; }
    public required CharacterAnimations CharAnimations { get; init; }
    public required DressupBoard Board { get; init; }
    public required DressupMarks Marks { get; init; }

    /// <summary>Something new hangs in the wardrobe.</summary>
    [Asleep]
    public static readonly Signal OnNotificationAppear = new(isStatic: true);

    /// <summary>The player has seen all that was new. Only a <see cref="DressUpPopupButton"/> listens.</summary>
    public static readonly Signal OnNotificationDisappear = new(isStatic: true);

    /// <summary>A garment was put on.</summary>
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

    /// <summary>Nobody is without a ball. One that the wardrobe doesn't hold is none.</summary>
    protected void SetDefaultClothes()
    {
        if (Character.TryLoadBallSprite(DressUpCharType) is null)
            DressupDataManager.AddToDressUpData(DressUpCharType, ClothTypes.Ball, Board[ClothingCategory.Balls].Garments[0].Name);
    }

    void ShowBall() => Marks.Ball.Show(Character.TryLoadBallSprite(DressUpCharType));

    void MarkWorn(DressUpCategory opened)
    {
        // What is still on its way may take the place of something on this shelf.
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

    /// <summary>The shelf of an island takes off only its own clothes, every other one whatever is worn in their place.</summary>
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

    /// <summary>The player is done.</summary>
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

    /// <summary>Writes down what is worn, and what is still on its way.</summary>
    protected void KeepClothes()
    {
        Flight?.Land();
        DressupDataManager.SaveDressupItems();
    }
}

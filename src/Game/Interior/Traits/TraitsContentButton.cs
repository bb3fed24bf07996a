using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A card with one trait on it.</summary>
public class TraitsContentButton : AnimatableButton
{
    public required ItemCard Card { get; init; }

    /// <summary>Shows what the trait looks like; names have no picture.</summary>
    public Image? Image { get => field.OrNull(); init; }

    /// <summary>The trait on the card; none on a card that clears.</summary>
    public PombyTraitData? BtnData { get; private set; }

    /// <summary>Raised when the player has chosen a trait that isn't locked, or that he has just unlocked.</summary>
    public readonly Signal<PombyTraitData> OnClick = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        AddTriggerAction(OnBtnClick);
    }

    public void Init(Action<PombyTraitData> onClick) => OnClick.Add(onClick);

    public virtual void SetData(PombyTraitData trait)
    {
        BtnData = trait;
        InitLock(trait);
        if (Image is null)
            return;
        Image.Sprite = trait.ImageUI;
        Image.Rect.SizeDelta = trait.IconSize;
    }

    void InitLock(PombyTraitData trait)
    {
        Card.HideLocks();
        if (!GeneralDataManager.Instance.IsTraitUnlocked(trait.Name))
            Card.Lock(trait.AdLocked && AdServices.RewardedAdsEnabled(), trait.Price);
    }

    public void SetSelected(bool isSelected) => Card.SetSelected(isSelected);

    void OnBtnClick()
    {
        if (BtnData is not { } trait || Card.TryUnlock(OnAdLockResponse))
            return;
        // Chosen while there are no ads, it stays open when they come back.
        if (trait.AdLocked)
            GeneralDataManager.Instance.UnlockTrait(trait.Name);
        OnClick.Raise(trait);
    }

    void OnAdLockResponse(bool isUnlocked)
    {
        if (!isUnlocked || BtnData is not { } trait)
            return;
        Card.HideLocks();
        Effects.Burst.PlayOnce(Owner, Place.Position);
        // Saved before the diamonds are spent.
        GeneralDataManager.Instance.UnlockTrait(trait.Name);
        OnClick.Raise(trait);
    }
}

using Zindlewood.Engine;

namespace Zindle;

/// <summary>The tent in which the player's own creature is dressed.</summary>
public sealed class DressUpSceneController : FinalDressupController
{
    public required NameSign NameText { get; init; }

    /// <summary>The lamps around the platform. They celebrate when the player has finished the dressing.</summary>
    public required SkeletonView Lamps { get; init; }

    protected override PombyType DressUpCharType => GameData.GetPlayerData().MainCharType;

    protected override void OnCreated()
    {
        base.OnCreated();
        UIButtonsController.HideFor(this);
        UIDiamondAddBtn.Shown?.OnClick.Add(() => PopupGetDiamonds.OfferToWallet(Owner.Name));
    }

    protected override void OnStarted()
    {
        LoadingCanvas.DisableOverlay();
        TrySetNameAndColor();
        SetDefaultClothes();
        InitSkin();
        CharAnimations.PlayNewDressupIdle();
        Board.FirstCategory = TempDataManager.Instance.EnteredDressupMixedCategory;
        // The clothes appear one after the other, and the curtain mustn't hide that.
        LoadingCanvas.WhenOpen(this, Board.Show);
        UI.EnableUI();
    }

    public void TrySetNameAndColor()
    {
        var friend = GameData.GetResidentData(DressUpCharType);
        NameText.WriteName(friend);
        NameText.ShowSymbol(Traits.Symbols.Data.GetValueOrDefault(friend.GetTrait(TraitTypes.Symbol) ?? ""));
        NameText.NameRenderer.Place.LocalScale = new(NameText.NameScale);
    }

    protected override void OnDressupApplied()
    {
        // While the curtain opens, it covers the button. The player hasn't seen the clothes yet.
        if (!LoadingCanvas.IsOpen)
            return;
        base.OnDressupApplied();
        Lamps.Puppet.Play(0, "cheer");
        LoadingCanvas.EnableOverlay(EntrancesConfig.GetIslandByScene(TempDataManager.Instance.GetLastVisitedScene()), LoadLastScene, Joy);
    }

    public void LoadLastScene()
    {
        // A quick player may still change clothes while the curtain closes.
        KeepClothes();
        SceneLoader.LoadSceneSimple(TempDataManager.Instance.GetLastVisitedScene());
    }
}

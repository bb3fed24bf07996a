using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The plus at the diamond counter: it offers diamonds for an ad, or does what the scene has put in its place.</summary>
public sealed class UIDiamondAddBtn : CurrencyAddBtn
{
    static readonly Vector3 RewardOffset = new(0, -5, .5f);

    /// <summary>The one at the counter.</summary>
    public static UIDiamondAddBtn? Shown => UI.Instance?.DiamondsBar?.ButtonComponent as UIDiamondAddBtn;

    /// <summary>Runs instead of the offer.</summary>
    public readonly Signal OnClick = new();

    protected override void Answer()
    {
        if (Config.DEBUG)
            Wallet.WinDiamonds(1);
        if (OnClick.HasListeners)
            OnClick.Raise();
        else if (TryOpenPopup())
            return;
        Pulse();
    }

    /// <summary>Over a gift the counter is there without the buttons. Nothing leads away then.</summary>
    bool TryOpenPopup()
    {
        if (Hold.Keeps(Control.Buttons) || !PopupGetDiamonds.IsAdAvailable || Player.Creature is not { } creature || TutorialDataManager.Instance.IsTutorialActive(TutorialTypes.Portal))
            return false;
        var popup = App.World.Spawn(new GetDiamondsTemplate()).Need<PopupGetDiamonds>();
        popup.SetRewardSpawnPosition(creature.Place.Position + RewardOffset);
        popup.Initialize(Owner.Name, null);
        popup.Show(null);
        return true;
    }
}

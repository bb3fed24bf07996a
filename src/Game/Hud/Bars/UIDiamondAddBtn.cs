using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The plus at the diamond counter: a tap offers diamonds for an ad, unless the scene has its own answer in <see cref="OnClick"/>.</summary>
public sealed class UIDiamondAddBtn : CurrencyAddBtn
{
    static readonly Vector3 RewardOffset = new(0, -5, .5f);

    /// <summary>The plus on the present HUD; null without a HUD.</summary>
    public static UIDiamondAddBtn? Shown => UI.Instance?.DiamondsBar?.ButtonComponent as UIDiamondAddBtn;

    /// <summary>Raised by a tap. As long as it has listeners, the usual offer doesn't open.</summary>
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

    /// <summary>
    /// Opens the offer of diamonds for an ad; false when it can't. While a gift is unwrapped, the counter shows although the other
    /// buttons are held back, and no popup may lead the player away then.
    /// </summary>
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

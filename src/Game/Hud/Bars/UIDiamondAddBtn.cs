using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The plus at the diamond counter: it offers diamonds for an ad, or does what the scene has put in its place.</summary>
public sealed class UIDiamondAddBtn : Component, IPointerDown, IPointerClick
{
    static readonly Vector3 RewardOffset = new(0, -5, .5f);

    Vector3 initScale;

    public bool IsEnabled { get; set; }

    /// <summary>Runs instead of the offer.</summary>
    public readonly Signal OnClick = new();

    protected override void OnStarted() => (initScale, IsEnabled) = (Place.LocalScale, true);

    public void OnPointerDown(PointerEvent finger)
    {
        if (IsEnabled)
            Hold.WhilePressed(this);
    }

    public void OnPointerClick(PointerEvent finger)
    {
        if (!IsEnabled)
            return;
        if (Config.DEBUG)
            Wallet.Instance?.AddDiamonds(1);
        if (!OnClick.HasListeners)
        {
            TryOpenPopup();
            return;
        }
        OnClick.Raise();
        Pulse();
    }

    void TryOpenPopup()
    {
        if (!PopupGetDiamonds.IsAdReady || Player.Creature is not { } creature || TutorialDataManager.Instance.IsTutorialActive(TutorialTypes.Portal))
            return;
        var popup = App.World.Spawn(new GetDiamondsTemplate()).Need<PopupGetDiamonds>();
        popup.RewardSpawnPosition = creature.Place.Position + RewardOffset;
        popup.Initialize(Owner.Name, null);
        popup.Show(null);
    }

    void Pulse()
    {
        SoundInterface.PlaySoundOneShot(UISounds.ClickGeneric);
        Owner.CancelTweens();
        Owner.TweenScale(initScale * 1.1f, .15f).Ease(Ease.OutCubic).OnComplete(() => Owner.TweenScale(initScale, .3f).Ease(Ease.OutCubic));
    }
}

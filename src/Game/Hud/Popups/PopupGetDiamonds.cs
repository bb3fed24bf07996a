using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Diamonds for an ad: they fall out into the world, to be collected like all others.</summary>
public sealed class PopupGetDiamonds : WorldPopupBase
{
    const float AnimDuration = .5f;

    float shownAlpha;
    Vector3 rewardSpawnPosition;

    public required Image BackDrop { get; init; }
    public required SceneObject Board { get; init; }
    public required AnimatableButton CloseBtn { get; init; }
    public int DiamondsRewardCount { get; init; } = 5;

    public static bool IsAdAvailable => CanOffer(Config.AD_LOCATION_GET_DIAMONDS);

    /// <summary>Opens the offer in a scene without ground for the diamonds to fall on: they go straight into the wallet. Does nothing while an offer is open.</summary>
    /// <param name="label">Names the opener in reports.</param>
    public static void OfferToWallet(string label)
    {
        if (!IsAdAvailable || App.Current.World.FindFirst<PopupGetDiamonds>() is not null)
            return;
        var popup = App.Current.World.Spawn(new GetDiamondsTemplate()).Need<PopupGetDiamonds>();
        popup.Initialize(label, () =>
        {
            Wallet.WinDiamonds(popup.DiamondsRewardCount);
            popup.Hide();
            GameData.SaveCharacter();
        });
        popup.Show(null);
    }

    /// <param name="label">Names the opener in reports.</param>
    /// <param name="onWatched">Called after the ad; null gives the usual reward.</param>
    public void Initialize(string label, Action? onWatched)
    {
        shownAlpha = BackDrop.Tint.A;
        BackDrop.Tint = BackDrop.Tint.WithAlpha(0);
        Board.Place.LocalScale = Vector3.Zero;
        WatchButton.Initialize(onWatched ?? OnWatched);
        WatchButton.SetTrackingLabel(label);
    }

    public void SetRewardSpawnPosition(Vector3 position) => rewardSpawnPosition = position;

    public override void Show(Action? onPopupClosed)
    {
        base.Show(onPopupClosed);
        BackDrop.TweenAlpha(shownAlpha, AnimDuration);
        // Taps beside the board close the popup only when it has grown: an impatient player taps the plus twice.
        Board.TweenScale(1, AnimDuration).Ease(Ease.OutBack).OnComplete(() => BackDrop.Owner.Need<Button>().Clicked.Add(Hide));
        CloseBtn.AddTriggerAction(Hide);
        SoundInterface.PlaySoundOneShot(UISounds.PopupShow);
    }

    public override void Hide()
    {
        if (IsHidden)
            return;
        base.Hide();
        SoundInterface.PlaySoundOneShot(UISounds.PopupHide);
        BackDrop.TweenAlpha(0, AnimDuration);
        Board.CancelTweens();
        Board.TweenScale(0, AnimDuration).Ease(Ease.InBack).OnComplete(OnCloseComplete);
    }

    /// <summary>Closes the popup and gives the usual reward.</summary>
    public void OnWatched()
    {
        Hide();
        SpawnReward();
    }

    public void SpawnReward()
    {
        Wallet.WinDiamonds(DiamondsRewardCount, areFlying: true);
        Gem.Spill(DiamondsRewardCount, rewardSpawnPosition);
    }
}

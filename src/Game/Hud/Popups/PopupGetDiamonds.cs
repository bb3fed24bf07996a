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

    /// <summary>For places without ground to fall on: the diamonds go straight into the wallet. There is one offer at a time.</summary>
    /// <param name="label">Who opens it.</param>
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

    /// <param name="label">Who opened it.</param>
    /// <param name="onWatched">Takes the place of the usual reward.</param>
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
        // The second tap of an impatient finger, beside a board that is still growing, closes nothing.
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

    /// <summary>The usual reward.</summary>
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

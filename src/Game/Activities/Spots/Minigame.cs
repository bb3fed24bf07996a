using Zindlewood.Engine;

namespace Zindle;

/// <summary>A tower or a theatre. It sleeps unless its game can be played, and winning that may give a gift box.</summary>
public abstract class Minigame : NonIslandActivity
{
    /// <summary>Seconds until the curtain has opened, after the island has started.</summary>
    const float CurtainSeconds = 1;

    bool isGiftEnabled;

    public required SpotFigure Figure { get; init; }
    public required GiftSign GiftSign { get; init; }

    /// <summary>Diamonds that its game gave and that haven't been seen here yet.</summary>
    protected abstract int DiamondsFromGame { get; set; }

    public override void Initialize()
    {
        Figure.Owner.Add(new LeadsTo { Goal = Rendezvous! });
        ShowDisabled();
        base.Initialize();
    }

    public override void SetToWaiting()
    {
        if (!MinigameSpots.HasGame(ActivityType))
            return;
        base.SetToWaiting();
        ShowWaiting();
    }

    protected virtual void ShowDisabled() => Figure.PlayInactive();

    protected virtual void ShowWaiting() => Figure.PlayWaiting();

    protected override void HandOver()
    {
        base.HandOver();
        TempDataManager.Instance.SpawnRewardInMiniGame = isGiftEnabled;
        Hold.UntilGone(this, Control.Creature | Control.Island);
        // The buttons are switched off rather than held, so that they stay away in the other scene, too.
        UIButtonsController.DisableButtons();
    }

    public override void Complete()
    {
        base.Complete();
        PlaceCreature();
        ShowDisabled();
        DisableGiftAward();
        IslandGiftsManager.Instance?.SpawnGift(this);
    }

    public override void Reset()
    {
        base.Reset();
        PlaceCreature();
    }

    void PlaceCreature() => Character.Instance?.Place.Position = Rendezvous!.Place.Position;

    /// <summary>The diamonds have been in the wallet since the game. Here they are only shown, once the curtain has opened.</summary>
    protected override void SpawnDiamond()
    {
        (RewardCount, DiamondsFromGame) = (DiamondsFromGame, 0);
        Wallet.Instance?.Expect(RewardCount);
        StartRoutine(Celebrate());
    }

    protected override void SpawnParticles() { }

    IEnumerator<Wait?> Celebrate()
    {
        yield return App.Pages.Ready;
        yield return Yielder.Wait(CurtainSeconds);
        ScatterDiamonds();
        if (IsActivityCompleted)
            base.SpawnParticles();
    }

    /// <summary>Promises a gift box for winning this game; false when the game isn't offered now. With <paramref name="force"/>, it is offered first.</summary>
    public bool EnableGiftAward(bool force)
    {
        if (force)
            SetToWaiting();
        isGiftEnabled = IsActivityWaiting;
        if (!isGiftEnabled)
            return false;
        Log.Info($"Enabling giftbox for: {Owner.Name}", this);
        GiftSign.Show();
        return true;
    }

    public void DisableGiftAward() => GiftSign.Hide();
}

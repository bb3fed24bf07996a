using Zindlewood.Engine;

namespace Zindle;

/// <summary>A game is lost, but it can go on from here: for an ad or for diamonds.</summary>
public abstract class PopupAdToContinue : ActivityPopupBase
{
    int continuePrice;

    public required Label Price { get; init; }

    public readonly Signal OnWatchChosen = new(), OnQuitChosen = new();

    /// <param name="skipPrice">In diamonds.</param>
    public void Initialize(int skipPrice)
    {
        continuePrice = skipPrice;
        Price.Text = $"{skipPrice}";
    }

    public void WatchAd()
    {
        if (!IsClosing)
            WantedAd.Show(Config.AD_LOCATION_CONTINUE_MINIGAME, OnAdFinished);
    }

    public void OnAdFinished(bool success)
    {
        if (success && this.IsAlive())
            ClosePopup(OnWatchChosen.Raise);
    }

    public void SpendCoins()
    {
        // The second tap of an impatient finger must not pay again.
        if (!IsClosing && Wallet.Instance?.SpendDiamonds(continuePrice) == true)
            ClosePopup(OnWatchChosen.Raise);
    }

    public void Leave() => ClosePopup(() =>
    {
        RestartLoadedScene();
        OnQuitChosen.Raise();
    });
}

public sealed class PopupAdToContinueJumper : PopupAdToContinue;

public sealed class PopupAdToContinueSpotCorrect : PopupAdToContinue;

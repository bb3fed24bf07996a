using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A game is lost, but it can go on from here: for an ad or for diamonds.</summary>
public abstract class PopupAdToContinue : ActivityPopupBase
{
    /// <summary>Seconds after the game was lost in which a hasty finger still plays it, right where the buttons come.</summary>
    const float StillPlaying = .9f;

    int continuePrice;
    double answersFrom;

    public required Label Price { get; init; }

    /// <summary>What reports call the game that goes on for an ad. Without a name there are none.</summary>
    public string? TrackingLabel { get; set; }

    public readonly Signal OnWatchChosen = new(), OnQuitChosen = new();

    /// <param name="skipPrice">In diamonds.</param>
    public void Initialize(int skipPrice)
    {
        (continuePrice, answersFrom) = (skipPrice, Time.Now + StillPlaying);
        Price.Text = $"{skipPrice}";
    }

    bool IsWaiting => !IsClosing && Time.Now >= answersFrom;

    public void WatchAd()
    {
        if (IsWaiting)
            WantedAd.Show(Config.AD_LOCATION_CONTINUE_MINIGAME, OnAdFinished);
    }

    public void OnAdFinished(bool success)
    {
        if (!success || !this.IsAlive())
            return;
        if (TrackingLabel is not null)
            AdTracker.TrackAd("ContinueMinigame", TrackingLabel);
        ClosePopup(OnWatchChosen.Raise);
    }

    public void SpendCoins()
    {
        // The second tap of an impatient finger must not pay again.
        if (IsWaiting && Wallet.Instance?.SpendDiamonds(continuePrice) == true)
            ClosePopup(OnWatchChosen.Raise);
    }

    public void Leave()
    {
        if (IsWaiting)
            ClosePopup(() =>
            {
                RestartLoadedScene();
                OnQuitChosen.Raise();
            });
    }
}

/// <summary>Balloons wait to carry somebody back up the tower.</summary>
public sealed class PopupAdToContinueJumper : PopupAdToContinue
{
    const float PassengerHeight = 104, PlatformSize = .62f;
    static readonly Vector2 UnderBalloons = new(-30, -106), Beside = new(106, -72);

    public required SceneObject Board { get; init; }

    /// <param name="platform">The picture of what the tower is climbed on, if it is known.</param>
    /// <param name="friend">Who was to be carried up; without one, the player sees his own creature.</param>
    public void Illustrate(string? platform, string? friend)
    {
        if (platform is not null)
            Board.AddPicture(platform, Beside, PlatformSize);
        var passenger = Board.AddMovingIcon(friend ?? "adult", UnderBalloons, 1);
        passenger.PixelsPerUnit = PassengerHeight / passenger.Puppet.Data.SheetSize.Y;
        if (friend is null)
            CustomizationSkinsManager.SetMainCharSkin(passenger);
    }
}

public sealed class PopupAdToContinueSpotCorrect : PopupAdToContinue;

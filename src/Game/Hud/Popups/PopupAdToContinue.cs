using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A game is lost, but it can go on from here: for an ad or for diamonds.</summary>
public abstract class PopupAdToContinue : ActivityPopupBase
{
    /// <summary>Seconds in which the popup ignores taps: a hasty player still taps for the game that he has just lost, right where the buttons appear.</summary>
    const float StillPlaying = .9f;

    int continuePrice;
    double answersFrom;

    public required Label Price { get; init; }

    /// <summary>The game's name in the report about the watched ad. Without a name, nothing is reported.</summary>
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

/// <summary>The popup for a fall from a tower. Its picture shows balloons that wait to carry the creature or its friend back up.</summary>
public sealed class PopupAdToContinueJumper : PopupAdToContinue
{
    const float PassengerHeight = 104, PlatformSize = .62f;
    static readonly Vector2 UnderBalloons = new(-30, -106), Beside = new(106, -72);

    public required SceneObject Board { get; init; }

    /// <param name="platform">The picture of one of the tower's platforms, if it is known.</param>
    /// <param name="friend">The skeleton of the friend that the creature was carrying up; null shows the creature itself.</param>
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

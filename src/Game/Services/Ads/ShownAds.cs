namespace Lumoria;

/// <summary>How many ads this run of the game has shown.</summary>
public sealed class ShownAds
{
    public int Interstitials { get; private set; }
    public int InterstitialVideos { get; private set; }
    public int RewardedVideos { get; private set; }
    public int Playables { get; private set; }
    public int InGame { get; private set; }

    /// <summary>All ads that fill the screen, except playable ones.</summary>
    public int Total => Interstitials + InterstitialVideos + RewardedVideos;

    public void Count(string ad_type)
    {
        switch (ad_type)
        {
            case AdData.TYPE_INTERSTITIAL: Interstitials++; break;
            case AdData.TYPE_INTERSTITIAL_VIDEO: InterstitialVideos++; break;
            case AdData.TYPE_VIDEO: RewardedVideos++; break;
            case AdData.TYPE_PLAYABLE: Playables++; break;
            case AdData.TYPE_IN_GAME: InGame++; break;
        }
    }
}

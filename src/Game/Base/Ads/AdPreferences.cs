namespace Lumoria;

/// <summary>How banners should look, for every network that loads one.</summary>
public sealed class AdPreferences
{
    public enum BannerSizeOptions { Small, Large, Smart }
    public enum BannerPositionOptions { Top, Bottom }

    public static AdPreferences DefaultSettings => new();

    public BannerSizeOptions BannerSize { get; set; } = BannerSizeOptions.Small;
    public BannerPositionOptions BannerPosition { get; set; } = BannerPositionOptions.Bottom;
}

/// <summary>Where panel ads lie on the screen.</summary>
public struct AdOffset
{
    public int x;
    public int y;

    public static AdOffset GetDefault() => default;
}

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

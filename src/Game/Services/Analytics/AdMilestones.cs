namespace Lumoria;

/// <summary>Counts of shown ads for which partners get a separate event.</summary>
static class AdMilestones
{
    /// <summary>The event for a number of ads since the game was installed, or null.</summary>
    public static string? EventFor(string count) => count is "10" or "20" or "30" or "40" or "50" ? "ad_finished_" + count : null;

    /// <summary>The event for a number of ads on the first day, or null.</summary>
    public static string? EventFor(int days_since_install, string count) =>
        days_since_install <= 0 && count is "2" or "4" or "6" or "8" or "10" or "15" or "20" or "25" ? "ad_finished_24h_" + count : null;
}

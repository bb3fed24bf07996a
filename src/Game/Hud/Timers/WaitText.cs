namespace Zindle;

static class WaitText
{
    /// <summary>A wait in words, with days and hours only when there are any: "1.02:03:04", "02:03:04", "03:04".</summary>
    public static string Of(int seconds)
    {
        var wait = TimeSpan.FromSeconds(Math.Max(0, seconds));
        return wait.Days > 0 ? $"{wait:d\\.hh\\:mm\\:ss}" : wait.Hours > 0 ? $"{wait:hh\\:mm\\:ss}" : $"{wait:mm\\:ss}";
    }
}

namespace Lumoria.DeepLinking;

/// <summary>The links that lead into the game, for each platform.</summary>
public sealed record DeepLinkConfigObject(params IReadOnlyList<PlatformDeepLinkData> platform_deep_link_data)
{
    public IEnumerable<DeepLinkData> GetEnabled(string platform_name) => platform_deep_link_data
        .Where(data => data.enabled && data.platform == platform_name)
        .SelectMany(data => data.deep_links)
        .Where(link => link.enabled);
}

public sealed record PlatformDeepLinkData(string platform, params IReadOnlyList<DeepLinkData> deep_links)
{
    public bool enabled { get; init; } = true;
}

public sealed record DeepLinkData(string scheme, string authority, string route)
{
    public bool enabled { get; init; } = true;

    /// <summary>Upper and lower case matter only in the route.</summary>
    public bool Matches(Uri link) =>
        scheme.ToLowerInvariant() == link.Scheme && authority.ToLowerInvariant() == link.Authority && route.Trim('/') == link.AbsolutePath.Trim('/');
}

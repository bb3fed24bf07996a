namespace Lumoria;

/// <summary>Where panel ads lie on the screen.</summary>
public struct AdOffset
{
    public int x;
    public int y;

    public static AdOffset GetDefault() => default;
}

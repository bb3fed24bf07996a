using Zindlewood.Engine;

namespace Zindle;

/// <summary>A padlock that hangs still on a card.</summary>
public abstract class ItemAdLock : AdLockBase
{
    const float Shakes = 8;

    protected override float UnavailableTimeout => .5f;

    /// <summary>The lock's picture. Taps on it reach the card.</summary>
    public required SceneObject LockImage { get; init; }

    public override void Activate(bool destroyAfterAd)
    {
        base.Activate(destroyAfterAd);
        LockImage.SetActive(true);
    }

    public override void SetInactive()
    {
        base.SetInactive();
        LockImage.SetActive(false);
    }

    protected override void PlayUnavailable()
    {
        base.PlayUnavailable();
        LockImage.ShakeHead(Shakes);
    }
}

using Zindlewood.Engine;

namespace Zindle;

/// <summary>The padlock on an island that has yet to be bought. Its gate at home has the same price and the same record.</summary>
public sealed class TransitionLock : Component
{
    /// <summary>They fly from the padlock all over its island.</summary>
    static readonly ParticleStyle Stars = Effects.Stars with { Speed = (9, 18), Size = (1, 1.9f) };

    IslandZoneData? lockZoneData;
    (IslandLockTypes Type, int Price) islandLock;

    public required Island LocksIsland { get; init; }
    public IslandZoneId LockZone { get; init; } = IslandZoneId.Main;
    public required SkeletonView LockRenderer { get; init; }
    public required SceneObject PriceTag { get; init; }
    public required WorldLabel PriceText { get; init; }

    public bool IsLocked { get; private set; }
    public IslandLockTypes LockType => islandLock.Type;
    public int Price => islandLock.Price;

    /// <summary>True when the island is still closed.</summary>
    public bool TryInitialize()
    {
        lockZoneData = GameData.GetIslandData(LocksIsland)?.GetIslandZoneData(LockZone);
        islandLock = EntrancesConfig.GetEntranceLock(LocksIsland, LockZone);
        if (lockZoneData is null || GameData.IsZoneOpen(LocksIsland, LockZone))
        {
            Unlock(animate: false);
            return false;
        }
        IsLocked = true;
        lockZoneData.SetPrice(Price);
        SetVisuals();
        return true;
    }

    /// <summary>Shows the padlock shut, and what it costs.</summary>
    public void SetVisuals()
    {
        PriceText.Text = $"{Price}";
        LockRenderer.Puppet.Play(0, "idle", true);
    }

    /// <summary>Lets the padlock shake, since the player has too few diamonds.</summary>
    public void Refuse()
    {
        LockRenderer.Puppet.Play(0, "notEnough");
        LockRenderer.Puppet.Queue(0, "idle", true);
    }

    /// <summary>Opens the island, and answers in how many seconds the padlock will be gone.</summary>
    public float Unlock(bool animate)
    {
        IsLocked = false;
        lockZoneData?.Unlock();
        if (!animate)
        {
            Remove();
            return 0;
        }
        SoundInterface.PlaySoundOneShot(ActionSounds.EntranceUnlock);
        Stars.PlayOnce(null, Place.Position, order: 2);
        PriceTag.ShrinkAway(.25f);
        var seconds = LockRenderer.Puppet.Play(0, "unlock")?.Length ?? 0;
        CallLater(seconds, Remove);
        return seconds;
    }

    void Remove()
    {
        PriceTag.Destroy();
        Owner.Destroy();
    }
}

using Zindlewood.Engine;

/// <summary>The little ship on the sea that sweeps over the screen.</summary>
[Asleep]
public sealed class TransitionShip : Component
{
    const string idle = "idle", swim = "swim";

    public required SkeletonGraphic ShipAnimations { get; init; }

    protected override void OnEnabled() => PlaySail();

    public void PlayIdle() => ShipAnimations.Puppet.Play(0, idle, true);

    public void PlaySail() => ShipAnimations.Puppet.Play(0, swim, true);
}

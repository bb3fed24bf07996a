using Zindlewood.Engine;

/// <summary>The little ship on the sea that sweeps over the screen.</summary>
[Asleep]
public sealed class TransitionShip : Component
{
    const string Idle = "idle", Swim = "swim";

    public required SkeletonGraphic ShipAnimations { get; init; }

    protected override void OnEnabled() => PlaySail();

    public void PlayIdle() => ShipAnimations.Puppet.Play(0, Idle, true);

    public void PlaySail() => ShipAnimations.Puppet.Play(0, Swim, true);
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A diamond to collect. It is saved in the wallet before it appears; once the creature has it, the player can spend it.</summary>
public sealed class Gem : ScatteredItem
{
    public required SkeletonView Figure { get; init; }

    protected override (float Least, float Most) ScatterDistance => (8, 12);
    protected override float ScatterTime => .8f;
    protected override float MaxVelocity => 60;
    protected override float MaxDistanceSqr => 1000;

    protected override void OnCreated() => Figure.Puppet.Play(0, "spin", true);

    public override void SetToIdle()
    {
        base.SetToIdle();
        Figure.Puppet.Play(0, "idle", true);
    }

    /// <summary>Lets diamonds burst out of something.</summary>
    /// <param name="count">How many.</param>
    /// <param name="origin">Where they begin.</param>
    /// <param name="isLarge">True when the thing that they come from could hide diamonds: then all fall in front of it.</param>
    public static void Spill(int count, Vector3 origin, bool isLarge = false)
    {
        for (; count > 0; count--)
        {
            var gem = App.Current.World.Spawn(new GemTemplate());
            gem.Place.Position = origin;
            gem.Need<Gem>().Scatter(origin);
            if (isLarge)
                gem.Need<Gem>().FallToViewer();
        }
    }

    protected override void Vanish()
    {
        Wallet.Instance?.CountIn(1);
        Owner.Destroy();
    }
}

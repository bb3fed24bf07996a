using Zindlewood.Engine;

namespace Zindle;

/// <summary>A hat that a creature wears over all its clothes as long as a party lasts.</summary>
sealed class PartyHat : Lease
{
    const string Hat = "clothes/party-hat";

    readonly Skin before, festive;

    SkeletonView? Figure { get => field.OrNull(); }

    public PartyHat(SkeletonView figure) : base(figure)
    {
        Figure = figure;
        before = figure.Puppet.Skin;
        figure.Puppet.Skin = festive = new Skin(before.Name).Add(before).Add(figure.Puppet.Data.FindSkin(Hat));
        if (Effects.Sparkle.PlayOnce(figure.Owner, figure.BonePosition(figure.Puppet.Data.BoneIndex("hat")), .7f) is ParticleView sparks)
            sparks.PaintedWith = figure;
    }

    protected override void OnEnded()
    {
        // A creature that was dressed anew meanwhile has lost its hat by that.
        if (Figure is { } figure && figure.Puppet.Skin == festive)
            figure.Puppet.Skin = before;
    }
}

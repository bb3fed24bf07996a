using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Particles on a canvas.</summary>
public sealed class ParticleGraphic : Graphic, IParticles, IAnimated
{
    ParticleCloud? cloud;

    public ParticleGraphic() => CatchesTaps = false;

    /// <summary>A unit is as long as a unit of world art.</summary>
    public required ParticleStyle Style { get; init; }

    /// <summary>Begins by itself.</summary>
    public bool PlaysAtStart { get; init; }
    public bool DestroysWhenDone { get; set; }
    public ParticleCloud Cloud => cloud ??= new(App, Style.OnCanvas());

    protected override void OnCreated()
    {
        if (PlaysAtStart)
            Cloud.Play();
    }

    void IAnimated.Animate(float seconds) => this.Animate(seconds);

    public override void Paint(DrawList list, float alpha) =>
        Cloud.Write(list, Place, Vector3.UnitX, Vector3.UnitY, Tint.WithAlpha(Tint.A * alpha), Effect);
}

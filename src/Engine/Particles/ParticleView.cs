using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Particles in the world. They appear around the object and always face the camera, unless they lie on the ground.</summary>
public sealed class ParticleView : Drawn, IParticles, IAnimated
{
    ParticleCloud? cloud;

    public required ParticleStyle Style { get; init; }

    /// <summary>Begins by itself.</summary>
    public bool PlaysAtStart { get; init; }
    public bool DestroysWhenDone { get; set; }
    public ParticleCloud Cloud => cloud ??= new(App, Style);

    public override (Vector3 Centre, float Radius) Bounds => Cloud.BoundsAround(Place);

    protected override void OnCreated()
    {
        if (PlaysAtStart)
            Cloud.Play();
    }

    void IAnimated.Animate(float seconds) => this.Animate(seconds);

    public override void Draw(DrawList list, in ViewAxes view)
    {
        var (right, up) = Style.IsFlat ? (Place.Right, Place.Forward) : (view.Right, view.Up);
        Cloud.Write(list, Place, right, up, Tint, Effect);
    }
}

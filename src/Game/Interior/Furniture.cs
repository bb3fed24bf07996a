using Zindlewood.Engine;

namespace Zindle;

/// <summary>A piece of furniture that answers a touch with an effect and a sound.</summary>
public sealed class Furniture : Component, IPointerDown
{
    public required ParticleStyle Answer { get; init; }
    public required string Sound { get; init; }

    public void OnPointerDown(PointerEvent finger)
    {
        Answer.PlayOnce(null, Place.Position);
        // The pitch varies only a little: some sounds have a tune, which would be off key otherwise.
        SoundInterface.PlayCustomSound(Sound, Owner, 1, App.Random.Range(.985f, 1.015f));
    }
}

using Zindlewood.Engine;

namespace Zindle;

/// <summary>A piece of a room that has something to say when it is touched.</summary>
public sealed class Furniture : Component, IPointerDown
{
    public required ParticleStyle Answer { get; init; }
    public required string Sound { get; init; }

    public void OnPointerDown(PointerEvent finger)
    {
        Answer.PlayOnce(null, Place.Position);
        // Some have a tune, which further away would be off key.
        SoundInterface.PlayCustomSound(Sound, Owner, 1, App.Random.Range(.985f, 1.015f));
    }
}

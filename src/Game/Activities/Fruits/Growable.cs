using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A fruit that grows from nothing to its full size.</summary>
public sealed class Growable : Component, IUpdate
{
    public enum GrowableState { STATE_INITIALIZED = 0, STATE_ENABLED = 1, STATE_GROWING = 2, STATE_GROWN = 3 }

    Vector3? fullSize;
    Vector3 startScale;
    float timeToGrow, timer;

    public GrowableState State { get; private set; }

    public readonly Signal<Growable> OnCompleted = new();

    Vector3 FullSize => fullSize ??= Place.LocalScale;

    /// <summary>Gives the fruit size 0, from which it grows.</summary>
    public void Initialize()
    {
        State = GrowableState.STATE_INITIALIZED;
        Place.LocalScale = FullSize * 0;
    }

    /// <summary>Gives the fruit a share of its full size at once. Growing the rest takes the rest of the given seconds.</summary>
    public void SetProgress(float fractionCompleted, float growDuration)
    {
        (timeToGrow, timer) = (growDuration, (1 - fractionCompleted) * growDuration);
        Place.LocalScale = startScale = FullSize * fractionCompleted;
    }

    public void Grow() => State = GrowableState.STATE_GROWING;

    public void SetAsGrown()
    {
        State = GrowableState.STATE_GROWN;
        Place.LocalScale = FullSize;
    }

    public void PlayGrownParticles() => Get<ParticleView>()?.Play();

    public void Reset()
    {
        Initialize();
        SetProgress(0, timeToGrow);
    }

    public void Update()
    {
        if (State != GrowableState.STATE_GROWING)
            return;
        timer -= Time.Delta;
        if (timer > 0)
        {
            Place.LocalScale = Vector3.Lerp(startScale, FullSize, Math.Clamp((timeToGrow - timer) / timeToGrow, 0, 1));
            return;
        }
        SetAsGrown();
        PlayGrownParticles();
        OnCompleted.Raise(this);
    }
}

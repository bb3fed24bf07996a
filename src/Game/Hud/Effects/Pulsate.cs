using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets its object grow and shrink again and again, once <see cref="StartPulsating"/> is called.</summary>
public sealed class Pulsate : Component, IUpdate
{
    Vector3 startScale = Vector3.One;
    float time, randomOffset;
    bool animating;

    /// <summary>When true, objects that begin at the same time pulsate out of step.</summary>
    public bool StartAtRandom { get; init; }
    public float Speed { get; init; } = 1;
    public float PercentageIncrease { get; init; } = 1.2f;

    /// <summary>Remembers its size and hides until it is activated.</summary>
    public void Initialize()
    {
        startScale = Place.LocalScale;
        Deactivate();
    }

    public void Activate()
    {
        Owner.SetActive(true);
        StartPulsating();
    }

    public void Deactivate()
    {
        StopPulsating();
        Owner.SetActive(false);
    }

    public void StartPulsating()
    {
        animating = true;
        if (StartAtRandom)
            randomOffset = App.Random.Range(0, MathF.PI);
    }

    public void StopPulsating() => (animating, Place.LocalScale) = (false, startScale);

    public void Update()
    {
        if (!animating)
            return;
        time += Time.Delta;
        var share = (1 + MathF.Sin(Speed * (time - MathF.PI / 2 + randomOffset))) / 2;
        Place.LocalScale = startScale * float.Lerp(1, PercentageIncrease, share);
    }
}

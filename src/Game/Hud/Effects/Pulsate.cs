using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Grows and shrinks from the moment that it is told to.</summary>
public sealed class Pulsate : Component, IUpdate
{
    Vector3 m_startScale = Vector3.One;
    float m_time, m_randomOffset;
    bool m_animating;

    /// <summary>Things that begin together don't all beat together.</summary>
    public bool StartAtRandom { get; init; }
    public float Speed { get; init; } = 1;
    public float PercentageIncrease { get; init; } = 1.2f;

    /// <summary>Remembers its size and hides until it is activated.</summary>
    public void Initialize()
    {
        m_startScale = Place.LocalScale;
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
        m_animating = true;
        if (StartAtRandom)
            m_randomOffset = App.Random.Range(0, MathF.PI);
    }

    public void StopPulsating() => (m_animating, Place.LocalScale) = (false, m_startScale);

    public void Update()
    {
        if (!m_animating)
            return;
        m_time += Time.Delta;
        var share = (1 + MathF.Sin(Speed * (m_time - MathF.PI / 2 + m_randomOffset))) / 2;
        Place.LocalScale = m_startScale * float.Lerp(1, PercentageIncrease, share);
    }
}

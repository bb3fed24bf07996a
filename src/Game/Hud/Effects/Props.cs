/*
 * Holds three idle motions that write their object's local position, scale or rotation in Update.
 * They compute each frame from a stored resting pose and not from the last frame, so the motion
 * doesn't drift. Float takes that pose when it is created, Shake when it is started, and Pulsate
 * only when Initialize is called.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Bobs up and down; things at different heights bob out of step.</summary>
public sealed class Float : Component, IUpdate
{
    Vector3 initPosition;
    bool isFloating = true;

    public float SwingAmt { get; init; } = .5f;
    public float SwingSpeed { get; init; } = 5;
    public bool RandomizeStartHeight { get; init; }

    protected override void OnCreated()
    {
        initPosition = Place.LocalPosition;
        // The shift moves the middle of the swing and its phase, and Stop returns to the shifted
        // height.
        if (RandomizeStartHeight)
            initPosition.Y += App.Random.Range(-SwingAmt, SwingAmt);
    }

    /// <summary>Comes to rest where it began.</summary>
    public void Stop() => (isFloating, Place.LocalPosition) = (false, initPosition);

    public void Update()
    {
        // The height goes into the phase: at speed 5, things .2 apart are one radian out of step.
        // A full swing takes 2π/5, about 1.26 seconds.
        if (isFloating)
            Place.LocalPosition = initPosition with { Y = initPosition.Y + SwingAmt * MathF.Sin(SwingSpeed * ((float)Time.Now + initPosition.Y) - MathF.PI / 2) };
    }
}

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
        // Has to be read first, because Deactivate writes m_startScale back to the object.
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

    /// <summary>
    /// Without an earlier Initialize, this sets the scale to one.
    /// </summary>
    public void StopPulsating() => (m_animating, Place.LocalScale) = (false, m_startScale);

    public void Update()
    {
        if (!m_animating)
            return;
        m_time += Time.Delta;
        // Turns the sine's -1 to 1 into 0 to 1. At speed 1 without an offset, time 0 gives share 0
        // and the resting size; π seconds later, share 1 gives 1.2 times that.
        var share = (1 + MathF.Sin(Speed * (m_time - MathF.PI / 2 + m_randomOffset))) / 2;
        Place.LocalScale = m_startScale * float.Lerp(1, PercentageIncrease, share);
    }
}

/// <summary>Trembles around where it rests.</summary>
public sealed class Shake : Component, IUpdate
{
    Vector3 m_initialPosition;
    Quaternion m_initialRotation;

    public float PositionShakeAmount { get; init; }

    /// <summary>In degrees.</summary>
    public float RotationShakeAmount { get; init; } = 2;

    protected override void OnStarted() => (m_initialPosition, m_initialRotation) = (Place.LocalPosition, Place.LocalRotation);

    public void Update()
    {
        if (PositionShakeAmount > 0)
            Place.LocalPosition = m_initialPosition + RandomWay() * PositionShakeAmount;
        // As the right factor, the turn happens around the object's own axes.
        if (RotationShakeAmount > 0)
            Place.LocalRotation = m_initialRotation * MathHelper.Turn(RandomWay() * RotationShakeAmount);
    }

    Vector3 RandomWay() => new(App.Random.Range(-1f, 1f), App.Random.Range(-1f, 1f), App.Random.Range(-1f, 1f));
}

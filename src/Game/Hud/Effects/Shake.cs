/*
 * Sets the object each frame to its starting pose plus a fresh random offset, so the trembling
 * doesn't wander off.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Trembles around where it rests.</summary>
[Asleep]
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
        // An amount of 0 leaves the position alone, so something else can move the object while it
        // only turns.
        if (PositionShakeAmount > 0)
            Place.LocalPosition = m_initialPosition + RandomWay() * PositionShakeAmount;
        if (RotationShakeAmount > 0)
            Place.LocalRotation = m_initialRotation * MathHelper.Turn(RandomWay() * RotationShakeAmount);
    }

    /// <summary>
    /// Each axis gets its own number, so the result can be up to √3 long.
    /// </summary>
    Vector3 RandomWay() => new(App.Random.Range(-1f, 1f), App.Random.Range(-1f, 1f), App.Random.Range(-1f, 1f));
}

/*
 * Sets a new random offset from the resting pose each frame, for position, rotation or both.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Trembles around where it rests.</summary>
[Asleep]
public sealed class Shake : Component, IUpdate
{
    Vector3 initialPosition;
    Quaternion initialRotation;

    public float PositionShakeAmount { get; init; }

    /// <summary>In degrees.</summary>
    public float RotationShakeAmount { get; init; } = 2;

    /// <summary>
    /// Update adds to this stored pose and not to the current one, so the offsets don't pile up and
    /// the object can't drift away.
    /// </summary>
    protected override void OnStarted() => (initialPosition, initialRotation) = (Place.LocalPosition, Place.LocalRotation);

    public void Update()
    {
        // An amount of 0 leaves that part of the pose untouched. Otherwise each axis strays by at
        // most the amount either way.
        if (PositionShakeAmount > 0)
            Place.LocalPosition = initialPosition + RandomWay() * PositionShakeAmount;
        if (RotationShakeAmount > 0)
            Place.LocalRotation = initialRotation * MathHelper.Turn(RandomWay() * RotationShakeAmount);
    }

    Vector3 RandomWay() => new(App.Random.Range(-1f, 1f), App.Random.Range(-1f, 1f), App.Random.Range(-1f, 1f));
}

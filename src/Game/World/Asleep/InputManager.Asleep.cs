/*
 * Finds where a tap met an object that has a T, taking the first match among the hits that Look
 * returns.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

// Questions about taps that the game itself never asks.
partial class InputManager
{
    [Asleep]
    public Vector2 GetInputScreenPos(bool allowMultipleInputs)
    {
        // Overwrites state that HasClickedOn reads: after false, that method answers false until
        // something sets the flag again.
        HasNewInput = allowMultipleInputs;
        return App.Pointer.Position;
    }

    /// <summary>
    /// A miss gives the origin, the same value as a hit exactly there.
    /// </summary>
    [Asleep]
    public Vector3 GetClickedOnPoint<T>() where T : class => TryFindPoint<T>(out var point) ? point : Vector3.Zero;

    [Asleep]
    public Vector3 GetInputPos<T>(bool allowMultipleInputs) where T : class
    {
        HasNewInput = allowMultipleInputs;
        // On a miss the point stored earlier stays and is returned.
        if (TryFindPoint<T>(out var point))
            inputPosGround = point;
        return inputPosGround;
    }

    [Asleep]
    public bool HasClickedOn<T>() where T : class => HasNewInput && GetClickedOnObject<T>() is not null;

    bool TryFindPoint<T>(out Vector3 point) where T : class
    {
        foreach (var hit in Look())
            if (hit.Object.Get<T>() is not null)
            {
                point = hit.Point;
                return true;
            }
        point = default;
        return false;
    }
}

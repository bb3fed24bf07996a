using System.Numerics;

namespace Zindle;

/// <summary>Moves towards a goal without ever jerking, like a weight on a spring that doesn't swing.</summary>
public static class Smooth
{
    /// <param name="velocity">The present speed. The caller keeps it from step to step.</param>
    /// <param name="smoothTime">The seconds by which the value stays behind a goal that moves steadily.</param>
    /// <param name="step">The seconds that have passed.</param>
    public static float Damp(float current, float target, ref float velocity, float smoothTime, float step)
    {
        var along = Vector3.UnitX * velocity;
        var next = Damp(Vector3.UnitX * current, Vector3.UnitX * target, ref along, smoothTime, step);
        velocity = along.X;
        return next.X;
    }

    /// <inheritdoc cref="Damp(float, float, ref float, float, float)"/>
    public static Vector3 Damp(Vector3 current, Vector3 target, ref Vector3 velocity, float smoothTime, float step)
    {
        var omega = 2 / smoothTime;
        var decay = Decay(omega * step);
        var change = current - target;
        var push = (velocity + omega * change) * step;
        velocity = (velocity - omega * push) * decay;
        return target + (change + push) * decay;
    }

    static float Decay(float x) => 1 / (1 + x + .48f * x * x + .235f * x * x * x);
}

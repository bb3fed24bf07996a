using System.Numerics;
using Zindle;
using Zindlewood.Engine;

/// <summary>Moves an object along a line and back to its start, to try out what follows it, such as its particles.</summary>
[Asleep]
public sealed class MoveTest : Component, IUpdate
{
    const float CloseEnough = .01f;

    static readonly Vector3 Start = new(20, 0, 0);

    /// <summary>Units in a second.</summary>
    public required float moveVelocity { get; init; }
    public required float xLimit { get; init; }
    public required ParticleView ps { get; init; }

    public bool isMoving { get; private set; }

    public void StartMoving()
    {
        isMoving = true;
        ps.Play();
    }

    public void StopMoving()
    {
        isMoving = false;
        ps.Stop();
    }

    public void ResetPos()
    {
        StopMoving();
        ps.Clear();
        Place.Position = Start;
    }

    public void Update()
    {
        if (!isMoving)
            return;
        var at = Place.Position;
        Place.Position = at with { X = MathHelper.MoveTowards(at.X, xLimit, moveVelocity * Time.Delta) };
        isMoving = MathF.Abs(Place.Position.X - xLimit) >= CloseEnough;
    }
}

/*
 * Walks a guide from a start point to a target and leaves prints of alternating feet on the way.
 * ShowPath stores the target and the callback, then ResetPath puts the guide at the start and sets
 * it off. Update moves it, emits a print after each step's length and raises OnTargetReached near
 * the target; HidePath ends the walk without that signal.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Footprints that walk to a target and show the way.</summary>
public sealed class ParticlesPath : Component, IUpdate
{
    /// <summary>Up to this squared distance, the target counts as reached.</summary>
    const float DistError = .1f;

    Vector3 initPos, lastStep, targetPosition;
    bool isFirstStep;

    /// <summary>Prints of the left and the right foot, beside each other.</summary>
    public required ParticleView CurrentParticles { get; init; }
    public required ParticleView ChildParticles { get; init; }

    /// <summary>Lets the prints point ahead.</summary>
    public required RotatorTowardsTarget Rotator { get; init; }
    public float DistanceBetweenSteps { get; init; } = 1.5f;
    public float PathSpeed { get; init; } = 8;
    public bool IsShowing { get; private set; }

    SceneObject? Target { get => field.OrNull(); set; }

    public readonly Signal OnTargetReached = new();

    public void ShowPath(SceneObject targetTransform, Vector3 originPosition, Action? onTargetReachedCallback)
    {
        (Target, targetPosition) = (targetTransform, targetTransform.Place.Position);
        OnTargetReached.Only(onTargetReachedCallback);
        ResetPath(originPosition);
    }

    public void ResetPath(Vector3 originPos)
    {
        // The rotator sits on this same object and turns it at once in StartRotating, so the new
        // position has to be set before.
        Place.Position = initPos = lastStep = originPos;
        Clear();
        IsShowing = true;
        if (Target is { } target)
            Rotator.StartRotating(target);
    }

    void Clear()
    {
        CurrentParticles.Clear();
        ChildParticles.Clear();
    }

    public void HidePath()
    {
        IsShowing = false;
        Rotator.StopRotating();
        Clear();
    }

    public void Update()
    {
        if (!IsShowing)
            return;
        Place.Position = MathHelper.MoveTowards(Place.Position, targetPosition, PathSpeed * Time.Delta);
        if (Vector3.Distance(Place.Position, lastStep) >= DistanceBetweenSteps)
        {
            // The next step is measured from here, so at most one print falls per frame. At the
            // defaults, 1.5 units at speed 8 make a print about every .19 seconds.
            lastStep = Place.Position;
            isFirstStep = !isFirstStep;
            (isFirstStep ? CurrentParticles : ChildParticles).Emit();
        }
        // The distance is squared, so .1 means within about .32 units.
        if (Target is not { } target || Vector3.DistanceSquared(target.Place.Position, Place.Position) > DistError)
            return;
        // Cleared before the signal, so that a callback can call ShowPath and its new walk goes
        // on.
        IsShowing = false;
        Place.Position = initPos;
        Rotator.StopRotating();
        OnTargetReached.Raise();
    }
}

public sealed class ParticlesPathTemplate : Template
{
    /// <summary>From the middle of the way to a foot.</summary>
    static readonly Vector3 Foot = new(.4f, 0, 0);

    public override string Name => "Footprints";

    public override void Compose(SceneObject root) => root.Add(new ParticlesPath
    {
        CurrentParticles = root.AddChild("Left", -Foot).Add(new ParticleView { Style = Effects.Footprint }),
        ChildParticles = root.AddChild("Right", Foot).Add(new ParticleView { Style = Effects.Footprint }),
        Rotator = root.Add(new RotatorTowardsTarget()),
    });
}

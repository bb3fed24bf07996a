using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>One small adventure of the first island. It waits for the creature, is played, and hands over to the next.</summary>
public abstract class TutorialActivity : UIHintable
{
    public enum TutorialActivityState { DISABLED = 0, INITIALIZING = 1, WAITING = 2, IN_PROGRESS = 3, COMPLETED = 4 }

    /// <summary>Seconds until a hand shows what to do.</summary>
    protected const float HINT_WAIT = 3;

    static readonly Vector3 InFront = new(0, 2, -1);

    // How the camera looks while the step waits.
    public TutorialCameraFOV FOV { get; init; } = TutorialCameraFOV.TEN;
    public ZoomSpeed ZoomSpeed { get; init; } = ZoomSpeed.SLOW;

    /// <summary>What the camera looks at meanwhile; the step itself, unless something else is given.</summary>
    public SceneObject? FocusTransform { get => field.OrNull(); set; }

    /// <summary>Flies up in front of the step when its turn comes.</summary>
    public ParticleStyle? AppearFX { get; init; }
    public ParticleStyle? CompleteParticles { get; init; }

    /// <summary>Where <see cref="CompleteParticles"/> fly up, if not at the step.</summary>
    public SceneObject? ParticlesPosition { get => field.OrNull(); init; }

    public TutorialActivityState State { get; protected set; }

    /// <summary>Raised when the step is done, before anything else: the next step is offered in that call.</summary>
    public readonly Signal OnCompleted = new();

    protected TutorialCharacter Character { get => field ?? throw new InvalidOperationException($"{this} has not been initialized"); private set; }
    protected TutorialGround Ground { get => field ?? throw new InvalidOperationException($"{this} has not been initialized"); private set; }

    /// <summary>Called for all steps before the first one begins.</summary>
    public virtual void Initialize(TutorialCharacter character, TutorialGround ground)
    {
        (Character, Ground) = (character, ground);
        FocusTransform ??= Owner;
        State = TutorialActivityState.INITIALIZING;
    }

    /// <summary>Called when the step's turn has come.</summary>
    public virtual void SetToWaiting()
    {
        TutorialCamera.Instance?.Focus(FocusTransform, FOV, ZoomSpeed);
        AppearFX?.PlayOnce(null, Place.Position + InFront);
        State = TutorialActivityState.WAITING;
    }

    public virtual void Begin() => State = TutorialActivityState.IN_PROGRESS;

    public virtual void Complete()
    {
        OnCompleted.Raise();
        State = TutorialActivityState.COMPLETED;
        PlayParticlesOneShot(CompleteParticles, ParticlesPosition);
    }

    protected void PlayParticlesOneShot(ParticleStyle? particles, SceneObject? place) =>
        particles?.PlayOnce(null, (place ?? Owner).Place.Position);

    /// <summary>Lets a hand tap on the target after a while, again and again, to show the player what to do.</summary>
    protected void PointAt(SceneObject target)
    {
        InitializeHint();
        PlayHintTap(target, HINT_WAIT, tapsPerAppearance: 1);
    }

    /// <summary>Waits until the creature stands in the ring, and leads it to where it plays. The ground stays locked.</summary>
    protected IEnumerator<Wait?> Welcome(TutorialActiveArea area, SceneObject? waitPosition)
    {
        var place = (waitPosition ?? Owner).Place.Position;
        area.Play();
        yield return area.OnCharacterStoppedInArea.Next();
        Ground.RemoveTap();
        Ground.SetWalkable(false);
        DestroyHint();
        area.Stop();
        yield return Character.GoTo(place);
    }
}

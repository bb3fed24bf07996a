using Zindlewood.Engine;

namespace Zindle;

/// <summary>A dressing that the player ends with a button. Then the creature shows how it likes its clothes.</summary>
public abstract class FinalDressupController : DressupControllerBase
{
    /// <summary>Seconds in which the player sees the creature's joy before anything covers it.</summary>
    internal const float Joy = 1.2f;

    public required AnimatableButton BtnDone { get; init; }
    public required ParticleController ConfirmParticles { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        BtnDone.AddTriggerAction(OnDressupApplied);
    }

    protected override void OnDressupApplied()
    {
        base.OnDressupApplied();
        CharAnimations.PlayCool(playSound: true);
        ConfirmParticles.Play();
    }
}

using Zindle;
using Zindlewood.Engine;

/// <summary>A ring on the ground that notices the player's creature.</summary>
public sealed class ActiveArea : Component, ITriggerEnter, ITriggerExit
{
    bool isEnabled = true;

    public readonly Signal OnCharEntered = new();

    /// <summary>True for an exit that takes the creature out of the scene even when it only walks through. Detours lead around it.</summary>
    public bool CatchesWalkers { get; init; }

    public bool IsCharInRange { get; private set; }
    public float Radius { get; private set; }

    protected override void OnCreated() => Wallet.OnKeysCollected.Add(OnKeysCollected);

    public void Initialize() => Radius = Get<SphereCollider>()?.Radius ?? 0;

    [Asleep]
    public void SetEnabled(bool isOn)
    {
        isEnabled = isOn;
        if (!isOn)
            StopParticles();
    }

    public void PlayParticles()
    {
        if (isEnabled)
            Play();
    }

    [Asleep]
    public void TryPlayParticles()
    {
        if (IsCharInRange)
            PlayParticles();
    }

    public void Play() => Get<ParticleView>()?.Play();

    public void StopParticles() => Get<ParticleView>()?.Stop();

    public void OnTriggerEnter(Collider other)
    {
        if (!isEnabled || !Player.Is(other.Owner))
            return;
        OnCharEntered.Raise();
        IsCharInRange = true;
    }

    public void OnTriggerExit(Collider other)
    {
        if (!isEnabled || !Player.Is(other.Owner))
            return;
        IsCharInRange = false;
        StopParticles();
    }

    void OnKeysCollected()
    {
        if (IsCharInRange && isEnabled)
            OnCharEntered.Raise();
    }
}

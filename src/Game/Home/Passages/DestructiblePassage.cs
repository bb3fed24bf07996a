using Zindlewood.Engine;

namespace Zindle;

/// <summary>Rocks in the way to an area, which a bomb blows away.</summary>
public sealed class DestructiblePassage : Component, IBombTarget
{
    const float FadeDuration = 1, BangAfter = .2f;

    HomeAreaAccessState currentState;
    bool canExplode, isTargeted;

    public required HomeAreaAccessType Type { get; init; }
    public required ColliderEvents ColEvents { get; init; }
    public required SceneObject BlockingObject { get; init; }
    public IReadOnlyList<ParticleView> ExplodeParticles { get; init; } = [];

    /// <summary>Calls a player who has the right bomb.</summary>
    public ParticleView? AttentionParticles { get => field.OrNull(); init; }

    public readonly Signal<HomeAreaAccessType> OnUnlock = new();

    public bool IsEnabled => canExplode && !isTargeted;

    protected override void OnCreated() => ColEvents.RegisterTriggerEvent<Bomb>(TriggerEvent.TriggerEnter, Explode);

    protected override void OnDestroyed() => EraseCollisionEvents();

    public void EraseCollisionEvents() => ColEvents.ClearEvents();

    /// <summary>A bomb is on its way.</summary>
    [Asleep]
    public void SetTargeted() => isTargeted = true;

    /// <param name="state">The passage's state from now on.</param>
    /// <param name="onUnlock">Called when the rocks are blown away.</param>
    /// <param name="onLoad">Open rocks are gone at once instead of fading.</param>
    public void SetState(HomeAreaAccessState state, Action<HomeAreaAccessType>? onUnlock, bool onLoad)
    {
        if (state == currentState)
            return;
        currentState = state;
        canExplode = state == HomeAreaAccessState.Enabled;
        if (canExplode)
        {
            OnUnlock.Only(onUnlock);
            if (PassagesController.IsCarryingBombFor(Type))
                AttentionParticles?.Play();
        }
        else if (state == HomeAreaAccessState.Open && onLoad)
            BlockingObject.SetActive(false);
        else if (state == HomeAreaAccessState.Open)
            StartRoutine(RemoveRocks());
    }

    void Explode()
    {
        if (!canExplode)
            return;
        (canExplode, currentState) = (false, HomeAreaAccessState.Open);
        OnUnlock.Raise(Type);
        foreach (var effect in ExplodeParticles)
            effect.Play();
        CallLater(BangAfter, () => SoundInterface.PlaySoundOneShot(ActionSounds.BombExplode, Owner));
        StartRoutine(RemoveRocks());
    }

    IEnumerator<Wait?> RemoveRocks()
    {
        AttentionParticles?.Stop();
        foreach (var rock in BlockingObject.GetAllInChildren<SpriteView>())
            rock.TweenAlpha(0, FadeDuration);
        yield return Yielder.Wait(FadeDuration);
        BlockingObject.SetActive(false);
    }
}

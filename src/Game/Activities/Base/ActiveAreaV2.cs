using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// The two rings around an activity. When the creature comes into the outer one, lights and a hand appear. When it stops in
/// the inner one, the activity can begin.
/// </summary>
public sealed class ActiveAreaV2 : Hintable, ITriggerEnter, ITriggerExit
{
    const float HintWait = 2.5f;

    bool charInRange, isActive;

    public required TriggerArea TriggerArea { get; init; }

    /// <summary>True when the player knows this place: no hand points at it.</summary>
    public bool IsKnown { get; set; }

    SceneObject? HintTarget { get => field.OrNull(); set; }

    public readonly Signal OnEnterAreaAction = new();
    public readonly Signal OnLeaveAreaAction = new();

    static bool ShowsHints => Config.HINTS_ENABLED
        || TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Hub) && !TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Exploration);

    Collider Area => Owner.Need<Collider>();

    protected override void OnCreated()
    {
        Area.Enabled = false;
        TriggerArea.SetColliderState(false);
    }

    /// <param name="hintTarget">What the hand points at.</param>
    /// <param name="areaTriggerSize">Radius of the outer ring, where it is round.</param>
    /// <param name="innerAreaTriggerSize">Radius of the inner ring.</param>
    public void Initialize(SceneObject? hintTarget, float areaTriggerSize, float innerAreaTriggerSize)
    {
        TriggerArea.Initialize(innerAreaTriggerSize);
        HintTarget = hintTarget;
        if (Area is SphereCollider ring)
            ring.Radius = areaTriggerSize;
        Area.Enabled = true;
    }

    public void SetActive(bool isOn)
    {
        isActive = isOn;
        ParticlesSetActive(isOn);
        if (!isOn)
            DisableHint();
        else if (charInRange)
            TryShowHint();
    }

    /// <summary>Sets what happens when the creature stops in the inner ring.</summary>
    public void UponArrival(Action action) => TriggerArea.SetActionUponArrival(action);

    /// <summary>Sets what happens when the creature comes into the outer ring, and when it leaves it.</summary>
    public void UponAreaEnter(Action enterAction, Action leaveAction)
    {
        OnEnterAreaAction.Only(enterAction);
        OnLeaveAreaAction.Only(leaveAction);
    }

    public void OnTriggerEnter(Collider other)
    {
        if (!Player.Is(other.Owner))
            return;
        charInRange = true;
        TriggerArea.SetWaiting(true);
        if (!isActive)
            return;
        ParticlesSetActive(true);
        TryShowHint();
        OnEnterAreaAction.Raise();
    }

    public void OnTriggerExit(Collider other)
    {
        if (!Player.Is(other.Owner))
            return;
        charInRange = false;
        ParticlesSetActive(false);
        TriggerArea.SetWaiting(false);
        DisableHint();
        OnLeaveAreaAction.Raise();
    }

    void TryShowHint()
    {
        if (IsKnown || !ShowsHints)
            return;
        InitializeHint(Place.Position, Owner, HintTarget ?? Owner);
        PlayHintTap(HintWait);
    }

    public void DisableHint() => DestroyHint();

    public void ParticlesSetActive(bool isOn)
    {
        if (isOn && isActive && charInRange)
            Play();
        else if (!isOn)
            Get<ParticleView>()?.Stop();
    }

    public void Play() => Get<ParticleView>()?.Play();
}

/// <summary>The inner ring: notices when the creature stops in it.</summary>
public sealed class TriggerArea : Component, ITriggerEnter, ITriggerExit
{
    bool charInRange, isWaiting;

    public readonly Signal OnCharacterStoppedInRange = new();

    Collider Area => Owner.Need<Collider>();

    public void Initialize(float areaSize)
    {
        SetColliderState(true);
        if (Area is SphereCollider ring)
            ring.Radius = areaSize;
    }

    public void SetColliderState(bool isOn) => Area.Enabled = isOn;

    public void SetActionUponArrival(Action action) => OnCharacterStoppedInRange.Only(action);

    public void SetWaiting(bool isOn)
    {
        if (isWaiting == isOn)
            return;
        isWaiting = isOn;
        if (isOn)
            Character.Instance?.OnCharacterStopped.Add(CharacterStopped);
        else
            Character.Instance?.OnCharacterStopped.Remove(CharacterStopped);
    }

    void CharacterStopped()
    {
        if (charInRange)
            OnCharacterStoppedInRange.Raise();
    }

    public void OnTriggerEnter(Collider other) => charInRange |= Player.Is(other.Owner);

    public void OnTriggerExit(Collider other) => charInRange &= !Player.Is(other.Owner);
}

/// <summary>The rings of one activity.</summary>
public sealed class ActiveAreaTemplate : Template
{
    public override string Name => "Area";

    /// <summary>The outer ring's radius, where it isn't the usual one.</summary>
    public float? Radius { get; init; }

    /// <summary>The outer ring's middle, from this object's place. It counts only together with <see cref="Radius"/>.</summary>
    public Vector3 Centre { get; init; }

    /// <summary>The inner ring's radius, where it isn't the usual one.</summary>
    public float? InnerRadius { get; init; }

    /// <summary>Lights around the place while the creature is near.</summary>
    public ParticleStyle? Particles { get; init; }

    public override void Compose(SceneObject root)
    {
        root.Layer = ObjectLayers.Area;
        AddRing(root, Radius, Centre);
        if (Particles is not null)
            root.Add(new ParticleView { Style = Particles });
        var inner = root.AddChild("Inner");
        inner.Layer = ObjectLayers.Area;
        AddRing(inner, InnerRadius, default);
        root.Add(new ActiveAreaV2 { TriggerArea = inner.Add(new TriggerArea()) });
    }

    // A ring with a radius of its own is a capsule, since Initialize gives all spheres the usual radius.
    static void AddRing(SceneObject thing, float? radius, Vector3 centre) => thing.Add<Collider>(radius is { } own
        ? new CapsuleCollider { Radius = own, Height = 2 * own, Centre = centre, IsTrigger = true }
        : new SphereCollider { IsTrigger = true });
}

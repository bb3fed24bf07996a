/*
 * Turns the physics contacts of one object into signals that other code can subscribe to without
 * writing a component of its own. Callers register an action for a kind of contact; when the
 * engine reports one, a Tell overload checks the pauses and the filters, then raises the matching
 * signal. Collisions and triggers keep separate signals, type filters and pauses, and share only
 * the overall pause. Actions take no argument, so they don't learn what was touched.
 */
using Zindlewood.Engine;

namespace Zindle;

public enum CollisionEvent { CollisionEnter = 0, CollisionExit = 1 }

public enum TriggerEvent { TriggerEnter = 0, TriggerStay = 1, TriggerExit = 2 }

/// <summary>Calls registered actions when its object touches another. It can ignore objects that don't have certain components.</summary>
public sealed class ColliderEvents : Component, ICollisionEnter, ICollisionExit, ITriggerEnter, ITriggerStay, ITriggerExit
{
    /// <summary>
    /// The number of an event is its index here: TriggerExit = 2 raises triggers[2]. A new enum
    /// value needs a further signal at the same position.
    /// </summary>
    readonly Signal[] collisions = [new(), new()], triggers = [new(), new(), new()];

    // Contacts with objects that have none of these components don't count. When the list is empty, all contacts count.
    readonly Dictionary<Type, Func<SceneObject, bool>> registeredTriggerTypes = [], registeredCollisionTypes = [];
    bool isPaused, isTriggersPaused, isCollisionsPaused;

    /// <summary>When true, only the player's creature raises trigger events. Collision events don't heed this.</summary>
    public bool OnlyCharacter { get; init; }

    protected override void OnCreated()
    {
        if (Get<Collider>() is null)
            Log.Info("Missing collider... ColliderEvents is disabled.", this);
    }

    public void RegisterCollisionEvent(CollisionEvent eventType, Action action) => collisions[(int)eventType].Add(action);
    public void UnregisterCollisionEvent(CollisionEvent eventType, Action action) => collisions[(int)eventType].Remove(action);
    public void RegisterTriggerEvent(TriggerEvent eventType, Action action) => triggers[(int)eventType].Add(action);
    public void UnregisterTriggerEvent(TriggerEvent eventType, Action action) => triggers[(int)eventType].Remove(action);

    /// <summary>Also limits all collision events to objects with a <typeparamref name="T"/>, or with another type that was registered so.</summary>
    public void RegisterCollisionEvent<T>(CollisionEvent eventType, Action action) where T : class
    {
        registeredCollisionTypes[typeof(T)] = Has<T>;
        RegisterCollisionEvent(eventType, action);
    }

    /// <summary>
    /// The type limits the whole component, not just this action: after registering one action with
    /// type A and another with B, touching either A or B can run both. Unregistering an action
    /// leaves its type in the filter.
    /// </summary>
    public void RegisterTriggerEvent<T>(TriggerEvent eventType, Action action) where T : class
    {
        registeredTriggerTypes[typeof(T)] = Has<T>;
        RegisterTriggerEvent(eventType, action);
    }

    static bool Has<T>(SceneObject thing) where T : class => thing.Get<T>() is not null;

    /// <summary>
    /// Empties the signals but keeps the registered types, so actions added later are still
    /// filtered by them.
    /// </summary>
    public void ClearEvents()
    {
        foreach (var contact in collisions.Concat(triggers))
            contact.Only(null);
    }

    public void PauseEvents() => isPaused = true;
    /// <summary>
    /// Lifts the two narrower pauses too, whereas resuming only triggers or collisions has no
    /// effect while isPaused is set.
    /// </summary>
    public void UnpauseEvents() => isPaused = isTriggersPaused = isCollisionsPaused = false;
    public void PauseTriggerEvents() => isTriggersPaused = true;
    public void ResumeTriggerEvents() => isTriggersPaused = false;
    public void PauseCollisionEvents() => isCollisionsPaused = true;
    public void ResumeCollisionEvents() => isCollisionsPaused = false;

    public void OnCollisionEnter(Collider other) => Tell(CollisionEvent.CollisionEnter, other);
    public void OnCollisionExit(Collider other) => Tell(CollisionEvent.CollisionExit, other);
    public void OnTriggerEnter(Collider other) => Tell(TriggerEvent.TriggerEnter, other);
    public void OnTriggerStay(Collider other) => Tell(TriggerEvent.TriggerStay, other);
    public void OnTriggerExit(Collider other) => Tell(TriggerEvent.TriggerExit, other);

    void Tell(CollisionEvent eventType, Collider other)
    {
        // A contact during a pause is dropped, not kept for later, so an exit can be raised whose
        // enter was never told.
        if (!isPaused && !isCollisionsPaused && Passes(registeredCollisionTypes, other.Owner))
            collisions[(int)eventType].Raise();
    }

    void Tell(TriggerEvent eventType, Collider other)
    {
        if (!isPaused && !isTriggersPaused && (!OnlyCharacter || Player.Is(other.Owner)) && Passes(registeredTriggerTypes, other.Owner))
            triggers[(int)eventType].Raise();
    }

    /// <summary>
    /// One matching type is enough.
    /// </summary>
    static bool Passes(Dictionary<Type, Func<SceneObject, bool>> types, SceneObject other)
    {
        if (types.Count == 0)
            return true;
        foreach (var has in types.Values)
            if (has(other))
                return true;
        return false;
    }
}

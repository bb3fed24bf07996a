/*
 * Keeps one list for each T and game, which instances enter on creation and leave only on
 * destruction, so those switched off can still be found and switched on. A subclass that overrides
 * either callback has to call the base.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A component whose live instances can be switched off and on together.</summary>
public abstract class Multiton<T> : Component where T : Multiton<T>
{
    static readonly PerGame<List<T>> Instances = new(() => []);

    protected override void OnCreated() => Instances.Value.Add((T)this);

    protected override void OnDestroyed() => Instances.Value.Remove((T)this);

    public static bool Exists(Predicate<T> match) => Instances.Value.Exists(match);

    public static void DisableAllInstances() => SetAllActive(false);

    public static void EnableAllInstances() => SetAllActive(true);

    static void SetAllActive(bool active)
    {
        var instances = Instances.Value;
        for (var i = 0; i < instances.Count; i++)
            instances[i].Owner.SetActive(active);
    }
}

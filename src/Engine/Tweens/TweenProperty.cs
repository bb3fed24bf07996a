namespace Zindlewood.Engine;

/// <summary>Something about an object or component that can change smoothly: how to read it, write it and mix two values.</summary>
public sealed class TweenProperty<TTarget, T>(Func<TTarget, T> read, Action<TTarget, T> write, Func<T, T, float, T> mix) where TTarget : EngineObject
{
    /// <summary>Starts a change from the value that the first tick finds.</summary>
    public Tween Start(TTarget target, T to, float seconds)
    {
        var owner = target as SceneObject ?? ((Component)(EngineObject)target).Owner;
        return owner.App.Tweens.Start(new Change(this, owner, target, to, seconds));
    }

    sealed class Change(TweenProperty<TTarget, T> property, SceneObject owner, TTarget target, T to, float seconds) : Tween(owner, target, seconds)
    {
        T from = default!;

        private protected override void Begin() => from = property.read(target);

        private protected override void Apply(float share) =>
            property.write(target, share == 1 ? to : share == 0 ? from : property.mix(from, to, share));
    }

    readonly Func<TTarget, T> read = read;
    readonly Action<TTarget, T> write = write;
    readonly Func<T, T, float, T> mix = mix;
}

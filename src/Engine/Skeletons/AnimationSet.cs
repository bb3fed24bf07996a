namespace Zindlewood.Engine;

/// <summary>A component that moves by itself in each frame, after the updates: a figure or particles.</summary>
interface IAnimated
{
    void Animate(float seconds);
}

/// <summary>Moves all figures and particles on, once a frame.</summary>
public sealed class AnimationSet
{
    readonly CallList<IAnimated> living = new();

    internal void Add(Component component)
    {
        if (component is IAnimated animated)
            living.Add(animated);
    }

    internal void Remove(Component component)
    {
        if (component is IAnimated animated)
            living.Remove(animated);
    }

    internal void Tick() => living.Call(static animated =>
    {
        var app = App.Current;
        if (!app.World.StandsStill || animated is not Drawn)
            animated.Animate(app.World.StepOf(((Component)animated).Owner));
    });
}

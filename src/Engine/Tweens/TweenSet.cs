namespace Zindlewood.Engine;

/// <summary>All tweens of the game, in the order they were started: of several on one value the last one wins.</summary>
public sealed class TweenSet(App app)
{
    readonly List<Tween> tweens = [];

    /// <summary>Starts a change. <paramref name="begin"/> reads the start value at the first tick, <paramref name="apply"/> gets the eased share.</summary>
    public Tween Start(SceneObject? owner, float duration, Action? begin, Action<float> apply)
    {
        var tween = new Tween(owner, duration, begin, apply);
        tweens.Add(tween);
        return tween;
    }

    public bool HasAny(SceneObject owner)
    {
        foreach (var tween in tweens)
            if (!tween.IsDone && ReferenceEquals(tween.Owner, owner))
                return true;
        return false;
    }

    public void Cancel(SceneObject owner) => ForAll(owner, static tween => tween.Cancel());
    public void Pause(SceneObject owner) => ForAll(owner, static tween => tween.Pause());
    public void Resume(SceneObject owner) => ForAll(owner, static tween => tween.Resume());

    void ForAll(SceneObject owner, Action<Tween> action)
    {
        foreach (var tween in tweens)
            if (ReferenceEquals(tween.Owner, owner))
                action(tween);
    }

    internal void Tick()
    {
        var count = tweens.Count;
        for (var i = 0; i < count; i++)
            try
            {
                tweens[i].Tick(app.Time);
            }
            catch (Exception exception)
            {
                tweens[i].Cancel();
                Log.Error(exception, tweens[i].Owner);
            }
        tweens.RemoveAll(static tween => tween.IsDone);
    }
}

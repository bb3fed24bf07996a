namespace Zindlewood.Engine;

/// <summary>All tweens of the game, in the order they were started: of several on one value the last one wins.</summary>
public sealed class TweenSet(App app)
{
    readonly List<Tween> tweens = [];

    /// <summary>Hands the eased share of the way to a callback. With an owner it ends with that object.</summary>
    public Tween Start(SceneObject? owner, float seconds, Action<float> apply) => Start(new Callback(owner, seconds, apply));

    internal Tween Start(Tween tween)
    {
        tweens.Add(tween);
        return tween;
    }

    internal void Tick()
    {
        var count = tweens.Count;
        var hasEnded = false;
        for (var i = 0; i < count; i++)
        {
            var tween = tweens[i];
            if (app.World.StandsStill && tween.Owner is SceneObject { Place: not RectPlacement })
                continue;
            try
            {
                tween.Tick(app.World.StepOf(tween.Owner as SceneObject), app.Time.CappedRealDelta);
            }
            catch (Exception exception)
            {
                tween.Cancel();
                Log.Error(exception, tween.Owner);
            }
            hasEnded |= tween.IsDone;
        }
        if (hasEnded)
            tweens.RemoveAll(static tween => tween.IsDone);
    }

    sealed class Callback(SceneObject? owner, float seconds, Action<float> apply) : Tween(owner, owner, seconds)
    {
        private protected override void Apply(float share) => apply(share);
    }
}

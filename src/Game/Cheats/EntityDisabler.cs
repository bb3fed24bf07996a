using Zindlewood.Engine;

namespace Zindle;

/// <summary>Takes parts of a scene away and brings them back, to see what they cost or what they hide.</summary>
public sealed class EntityDisabler
{
    readonly Kind character = new(static () => [Character.Instance?.Owner]);
    readonly Kind figure = new(static () => [Character.Instance?.GetInChildren<SkeletonView>()?.Owner]);
    readonly Kind ground = new(static () => [App.Current.World.FindFirst<GroundView>()?.Owner]);
    readonly Kind activities = new(static () => App.Current.World.FindAll<Activity>().Select(static activity => activity.Owner));
    readonly Kind constructions = new(static () => App.Current.World.FindAll<ConstructionSite>().Select(static site => site.Owner));

    public void DisableCharacter() => character.Toggle();
    public void DisableCharacterAnimations() => figure.Toggle();
    public void DisableGroundRenderer() => ground.Toggle();
    public void DisableAllActivities() => activities.Toggle();
    public void DisableAllConstructionSites() => constructions.Toggle();

    // Forgets what was taken away, so that it stays away, and the next "disable" takes away what is there then.
    [Asleep] public void DisposeActivities() => activities.Forget();
    [Asleep] public void DisposeConstructions() => constructions.Forget();

    sealed class Kind(Func<IEnumerable<SceneObject?>> find)
    {
        readonly List<SceneObject> away = [];

        public void Toggle()
        {
            // Objects of an earlier scene were destroyed with it.
            away.RemoveAll(static thing => thing.IsGone);
            var isAway = away.Count > 0;
            if (!isAway)
                away.AddRange(find().OfType<SceneObject>());
            foreach (var thing in away)
                thing.SetActive(isAway);
            if (isAway)
                away.Clear();
        }

        public void Forget() => away.Clear();
    }
}

using Zindlewood.Engine;

namespace Zindle;

/// <summary>The player's creature in a film. Once the film may end, it is glad, and wakes its friend.</summary>
sealed class FilmStar : Component
{
    static readonly string[] Joy = ["happy", "dance01", "playCenter", "dance02"];

    /// <summary>Seconds that the scene waits for its pictures at most.</summary>
    const float Patience = 1, FadeSeconds = .25f;

    /// <summary>The friend's tracks: its face and its body.</summary>
    const int Face = 0, Body = 1;

    /// <summary>Comes once all its pictures are there.</summary>
    public required SceneObject Scene { get; init; }
    public required SkeletonGraphic Creature { get; init; }
    public required SkeletonGraphic Friend { get; init; }
    public required ParticleGraphic Confetti { get; init; }
    public required IReadOnlyList<string> Play { get; init; }

    protected override void OnStarted()
    {
        GetInParents<TestAdsReferences>()!.CountedDown.Add(Cheer);
        Friend.Puppet.Play(Face, "Face_Inactive", true);
        Friend.Puppet.Play(Body, "Body_Move_Idle", true);
        Repeat(Play, 0);
        StartRoutine(Open());
    }

    IEnumerator<Wait?> Open()
    {
        var (start, figures) = (Time.RealNow, Scene.GetAllInChildren<SkeletonGraphic>(includeInactive: true));
        App.Pages.Ask(Scene);
        foreach (var figure in figures)
            figure.GetReady();
        yield return Wait.Until(() => App.Pages.IsReady || Time.RealNow > start + Patience);
        Scene.SetActive(true);
        // The rainbow grows as long as the countdown takes.
        foreach (var figure in figures)
            figure.Puppet.Advance((float)(Time.RealNow - start));
        Scene.Add(new CanvasGroup { Alpha = 0 }).TweenAlpha(1, FadeSeconds);
    }

    void Cheer()
    {
        Friend.Puppet.Play(Face, "Face_Right", true);
        Confetti.Play();
        Repeat(Joy, 0);
    }

    void Repeat(IReadOnlyList<string> movements, int next)
    {
        if (Creature.Puppet.Play(0, movements[next]) is { } entry)
            entry.Completed.Add(_ => Repeat(movements, (next + 1) % movements.Count));
    }
}

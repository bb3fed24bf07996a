using Zindlewood.Engine;

namespace Zindle;

/// <summary>The player's creature in a film. Once the film may end, it is glad, and wakes its friend.</summary>
sealed class FilmStar : Component
{
    static readonly string[] Joy = ["happy", "dance01", "playCenter", "dance02"];

    /// <summary>The friend's tracks: its face and its body.</summary>
    const int Face = 0, Body = 1;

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

using Zindlewood.Engine;

namespace Zindle;

/// <summary>The player's creature in a film. It rejoices at every tap. Once the film may end, it goes on rejoicing, and its friend wakes.</summary>
sealed class FilmStar : Component, IPointerDown
{
    static readonly string[] Joy = ["happy", "dance01", "playCenter", "dance02"];

    /// <summary>The animation tracks of the friend's face and body.</summary>
    const int Face = 0, Body = 1;

    public required SkeletonGraphic Creature { get; init; }
    public required SkeletonGraphic Friend { get; init; }
    public required ParticleGraphic Confetti { get; init; }
    public required IReadOnlyList<string> Play { get; init; }

    IReadOnlyList<string> role = [];

    protected override void OnStarted()
    {
        GetInParents<TestAdsReferences>()!.CountedDown.Add(Cheer);
        Friend.Puppet.Play(Face, "Face_Inactive", true);
        Friend.Puppet.Play(Body, "Body_Move_Idle", true);
        Begin(Play);
    }

    void Cheer()
    {
        Friend.Puppet.Play(Face, "Face_Right", true);
        Confetti.Play();
        Begin(Joy);
    }

    public void OnPointerDown(PointerEvent finger)
    {
        FingerStars.Show(finger, Canvas.Of(Owner)!);
        Effects.Hearts.PlayOnce(Confetti.Owner, Confetti.Place.Position);
        if (Creature.Puppet.Play(0, Joy.GetRandomItemFromList(Creature.Puppet.Current(0)?.Animation?.Name ?? "")!) is { } entry)
            entry.Completed.Add(_ => Begin(role));
    }

    void Begin(IReadOnlyList<string> movements)
    {
        role = movements;
        Repeat(movements, 0);
    }

    void Repeat(IReadOnlyList<string> movements, int next)
    {
        if (Creature.Puppet.Play(0, movements[next]) is { } entry)
            entry.Completed.Add(_ => Repeat(movements, (next + 1) % movements.Count));
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A row of animals or flowers with faces.</summary>
public sealed class MatchingTemplate : RowTemplate
{
    /// <summary>How far from its middle each can be tapped, in units to each side: also on ears, claws and tails.</summary>
    const float Reach = 2.9f;

    /// <summary>Where stars come out of a figure that laughs, and where a puff appears when it ducks away.</summary>
    static readonly Vector3 Head = new(0, 2.4f, -.2f), Middle = new(0, 1.2f, -.2f);

    /// <summary>Where the light shines that asks for a tap: behind the figure.</summary>
    static readonly Vector3 Behind = new(0, 1.6f, .6f);

    public required MatchingSetup Creatures { get; init; }

    public override void Compose(SceneObject root)
    {
        var kind = Creatures.Kind;
        for (var i = 0; i < Creatures.Skins.Length; i++)
            AddCreature(root, kind, Creatures.Skins[i], Creatures.Place(i));
        var (rendezvous, hand, reward) = AddSurroundings(root, Creatures.Length, Reach);
        root.Add(new Matching
        {
            CurrentMode = Creatures.IsEasy ? Matching.MatchingMode.EASY : Matching.MatchingMode.REGULAR,
            ZoomFactor = Zoom,
            Rendezvous = rendezvous,
            HintTarget = hand,
            RewardSpawnPosition = reward,
            CorrectClickParticles = Effects.Burst,
            FailedClickParticles = Effects.Puff,
            CompleteParticles = Effects.Hooray,
            WinSound = kind.WinSound,
        });
    }

    internal static Matchable AddCreature(SceneObject root, MatchingKind kind, string skin, Vector3 place)
    {
        var creature = root.AddChild(skin, place);
        var figure = creature.Add(new SkeletonView { Skeleton = kind.Figure, SkinName = skin });
        creature.Add(new SeeThrough { Views = [figure] });
        creature.Add(new ShadowView { Size = new(3, 1.3f) });
        creature.Add(new CapsuleCollider { Radius = Reach, Height = 5.9f, Centre = new(0, 2.65f, 0), IsTrigger = true });
        // The obstacle for walking creatures is narrower than the area for taps.
        creature.AddChild("Foot").Add(new CapsuleCollider { Radius = 1.3f, Height = 4 });
        return creature.Add(new Matchable
        {
            Figure = figure,
            CorrectClickParticlesPosition = creature.AddChild("Head", Head),
            FailedClickParticlesPosition = creature.AddChild("Middle", Middle),
            Glow = creature.AddChild("Glow", Behind).Add(new ParticleView { Style = Invitation }),
            WrongSound1 = kind.WrongSound1,
            WrongSound2 = kind.WrongSound2,
            CorrectSound = kind.CorrectSound,
        });
    }
}

/*
 * Builds a tent and its buried chest as two children of the same root, each with its own picture,
 * area for taps and solid foot. Because they are separate, DressUpActivity can show one and switch
 * off the other, colliders included. Compose makes the places and the chest first, then the ring,
 * and at last the activity that connects them all.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A tent of clothes, and the chest that lies in its place at first.</summary>
public sealed class TentTemplate : Template
{
    const float ChestScale = .8f, HalfWidth = 3.6f, Height = 6.5f;

    /// <summary>Where the creature digs: here its shovel is on the chest's side, and it isn't in the ring that leads into the tent.</summary>
    static readonly Vector3 BesideChest = new(-4.2f, 0, -1.2f);

    /// <summary>Where the creature stands after coming out: so far from the tent that it doesn't go in again at once.</summary>
    static readonly Vector3 Outside = new(0, 0, -5.2f);

    /// <summary>The lights over a buried chest.</summary>
    static readonly ParticleStyle Lights = Effects.Sparkle with { IsLooping = true, Rate = 14, Area = new(2, 1.2f, .1f), Size = (.9f, 1.7f), Tints = [Tint.White, Tint.Hex("ffe35c")] };

    /// <summary>
    /// Front is where taps on the tent or the chest lead. Outside lies 5.2 - 3.3 = 1.9 farther from
    /// the tent.
    /// </summary>
    static readonly Vector3 Front = new(0, 0, -3.3f), Doorway = new(0, 0, -1);

    public required IslandSetup Island { get; init; }
    /// <summary>
    /// Passed to the activity, where it selects the smaller ring, leaves the lights off and makes
    /// digging give no gift.
    /// </summary>
    public bool IsAtHome { get; init; }

    public override string Name => "Tent " + Island.Island;

    public override void Compose(SceneObject root)
    {
        var front = root.AddChild("Front", Front);
        var chest = ComposeChest(root, front);
        // The ring must exist before the activity is added, because the activity's OnCreated
        // searches the children for its area and reads the position.
        root.App.World.Spawn(new ActiveAreaTemplate { Particles = Effects.Ring with { Area = new(HalfWidth + 1, 0, HalfWidth + 1), Rate = 40 } }, root);
        // The island's skin must also be the name of a ClothingCategory, or Enum.Parse throws.
        root.Add(new DressUpActivity
        {
            Type = Island.Island,
            MixedCategory = Enum.Parse<ClothingCategory>(Island.Skin),
            HomeIslandDressup = IsAtHome,
            Rendezvous = front,
            CamFocusTarget = root.AddChild("Focus", new(-1, 0, 0)),
            HintTarget = root.AddChild("Hand", Countdowns.Up * 2),
            EnterPoint = root.AddChild("Doorway", Doorway),
            ExitPoint = root.AddChild("Exit", Outside),
            RewardDigPoint = root.AddChild("Workplace", BesideChest),
            Tent = ComposeTent(root, front),
            Chest = chest,
            GiftParticles = root.AddChild("Lights", Countdowns.Up * 2 - Vector3.UnitZ * 2).Add(new ParticleView { Style = Lights }),
            CompleteParticles = Effects.Hooray,
        });
    }

    SkeletonView ComposeTent(SceneObject root, SceneObject front)
    {
        var tent = root.AddChild("Tent");
        var figure = tent.Add(new SkeletonView { Skeleton = "tent", SkinName = Island.Skin });
        tent.Add(new ShadowView { Size = new(8.4f, 3.4f) });
        tent.Add(new SeeThrough { Views = [figure] });
        // Centred at half its height, 3.25, the area for taps reaches from the ground to 6.5. As a
        // trigger it blocks nobody; the foot below does that.
        tent.Add(new CapsuleCollider { Radius = HalfWidth * .8f, Height = Height, Centre = new(0, Height / 2, 0), IsTrigger = true });
        tent.Add(new LeadsTo { Goal = front });
        tent.AddChild("Foot", new(0, 0, 1)).Add(new CapsuleCollider { Radius = 2.6f, Height = Height });
        // Loops on track 0, where GoIn later plays "enter" in its place.
        figure.Puppet.Play(0, "idle", true);
        return figure;
    }

    DressUpRewardChest ComposeChest(SceneObject root, SceneObject front)
    {
        var chest = root.AddChild("Chest");
        chest.Place.LocalScale = new(ChestScale);
        // The jungle's chest wears the skin "General"; elsewhere it shares the tent's skin name.
        var figure = chest.Add(new SkeletonView { Skeleton = "chest", SkinName = Island.Look == IslandLook.Jungle ? "General" : Island.Skin });
        chest.Add(new SeeThrough { Views = [figure] });
        chest.Add(new CapsuleCollider { Radius = 2.4f, Height = 5, Centre = new(0, 2, 0), IsTrigger = true });
        chest.Add(new LeadsTo { Goal = front });
        chest.AddChild("Foot").Add(new CapsuleCollider { Radius = 1.8f, Height = 6 });
        // Added after the skeleton, since its OnEnabled plays "buried" on one.
        return chest.Add(new DressUpRewardChest());
    }
}

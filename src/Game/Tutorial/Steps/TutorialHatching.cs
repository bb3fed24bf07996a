/*
 * Leads from the egg to the creature through a chain of signals. Initialize hides the baby and the
 * creature and hooks ShowBaby to the egg; SetToWaiting readies the egg and calls Begin itself, so
 * there is no walk to an area first. OnHatched then swaps the egg for the baby, and the baby's
 * OnCharacterSpawned calls Complete, which shows the creature. TutorialHatchingTemplate builds egg
 * and baby under one root.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>An egg is tapped open, and the baby in it grows into the creature that the player will walk with.</summary>
public sealed class TutorialHatching : TutorialActivity
{
    public required TutorialEgg Egg { get; init; }
    public required TutorialBaby Baby { get; init; }

    public override void Initialize(TutorialCharacter character, TutorialGround ground)
    {
        base.Initialize(character, ground);
        Egg.OnHatched.Add(ShowBaby);
        Baby.Owner.SetActive(false);
        Character.Initialize();
        Character.Hide();
    }

    public override void SetToWaiting()
    {
        SoundInterface.PlayBackground(BackgroundMusic.Tutorial);
        base.SetToWaiting();
        TutorialCamera.Instance?.CatchUp();
        Egg.Initialize();
        Begin();
    }

    void ShowBaby()
    {
        Egg.Owner.SetActive(false);
        Baby.Owner.SetActive(true);
        // Hooked up before Activate, so that the signal can't be missed.
        Baby.OnCharacterSpawned.Add(Complete);
        Baby.Activate();
    }

    public override void Complete()
    {
        // The creature appears before the base ends the step, so that it is there for whatever
        // follows.
        Character.Appear();
        base.Complete();
    }
}

public sealed class TutorialHatchingTemplate : Template
{
    /// <summary>
    /// Shared by egg and baby so that they match. TutorialEgg bursts its shells in PombyType.Black,
    /// too, so change both together.
    /// </summary>
    const string Skin = nameof(PombyType.Black);

    /// <summary>The egg's place in the nest, behind the front leaves.</summary>
    static readonly Vector3 InNest = new(0, .45f, -.1f);

    public override string Name => "Hatching";

    public override void Compose(SceneObject root)
    {
        root.Place.Position = TutorialMap.Point("egg");
        root.Add(new TutorialHatching
        {
            FOV = TutorialCameraFOV.FIVE,
            FocusTransform = root.Mark("look-egg"),
            Egg = AddEgg(root),
            Baby = AddBaby(root),
        });
    }

    static TutorialEgg AddEgg(SceneObject root)
    {
        var egg = root.AddChild("Egg", InNest);
        egg.Add(new SkeletonView { Skeleton = "egg", SkinName = Skin });
        egg.Add(new ShadowView { Size = new(2.6f, 1.2f) });
        egg.Add(new CapsuleCollider { Radius = 1.4f, Height = 3.6f, Centre = new(0, 1.6f, 0), IsTrigger = true });
        // TutorialEgg shows the hint, the bursts and the shells at HintTarget, 1.4 units above the
        // egg's origin and so near the centre of the collider.
        return egg.Add(new TutorialEgg { EggAnimations = egg.Add(new EggAnimations()), HintTarget = egg.AddChild("Middle", new(0, 1.4f, 0)) });
    }

    static TutorialBaby AddBaby(SceneObject root)
    {
        var baby = root.AddChild("Baby");
        baby.Add(new SkeletonView { Skeleton = "baby", SkinName = Skin });
        baby.Add(new ShadowView { Size = new(3.4f, 1.5f) });
        baby.Add(new CapsuleCollider { Radius = 1.6f, Height = 3.6f, Centre = new(0, 1.6f, 0), IsTrigger = true });
        var middle = baby.AddChild("Middle", new(0, 1.4f, 0));
        return baby.Add(new TutorialBaby
        {
            BabyAnimations = baby.Add(new BabyPombleAnimations()),
            MindBubbleParent = baby.AddChild("Thoughts", new(1.2f, 2.5f, 0)),
            // High enough to stand on the ground, which would take the taps on what is below it.
            BottleParent = baby.AddChild("Bottle place", new(-3.6f, 1.4f, -.5f)),
            SpawnHint = middle,
            HungryCamFocus = middle,
        });
    }
}

/*
 * Assembles the robot and its egg from engine parts. HatchBotDock spawns the first template and
 * looks up the Hatchbot9000 that Compose adds; that robot later spawns the second template for its
 * egg slot. Slot and countdown follow bones of the figure, so they move along with its animations.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The hatching robot with its dome for an egg and the countdown on its belly.</summary>
[Asleep]
public sealed class HatchRobotTemplate : Template
{
    public override string Name => "Hatchbot9000";

    public override void Compose(SceneObject root)
    {
        var figure = root.Add(new SkeletonView { Skeleton = "robot" });
        root.Add(new ShadowView { Size = new(3.6f, 1.6f) });
        root.Add(new CapsuleCollider { Radius = 1.6f, Height = 5.4f, Centre = new(0, 2.7f, 0), IsTrigger = true });
        var slot = root.AddChild("Egg slot");
        slot.Add(new BoneFollower { Target = figure, Bone = "egg" });
        var display = root.AddChild("Display");
        display.Add(new BoneFollower { Target = figure, Bone = "display" });
        var label = display.Add(new WorldLabel { Style = new() { Size = .38f, Tint = Pieces.OnCream }, PaintedWith = figure, SortingLayer = SortingLayers.Standing });
        // The initialisers run before the outer Add, so animations, slot and display are on their
        // objects before the robot joins them.
        root.Add(new Hatchbot9000
        {
            Animations = root.Add(new HatchBot9000Animations()),
            EggSlot = slot.Add(new Hatchbot9000EggSlot()),
            TimerDisplay = display.Add(new Hatchbot9000TimerDisplay { Text = label }),
        });
    }
}

/// <summary>An egg that fits under the robot's dome.</summary>
[Asleep]
public sealed class HatchRobotEggTemplate : Template
{
    const float Size = .62f;

    public required PombyType Creature { get; init; }

    public override string Name => "Robot egg";

    public override void Compose(SceneObject root)
    {
        root.Place.LocalScale = new(Size);
        // The skin goes by the enum name, so the skeleton needs one spelled like the creature:
        // PombyType.Zebra asks for "Zebra".
        root.Add(new SkeletonView { Skeleton = "egg", SkinName = Creature.ToString(), SetBack = -.1f });
        root.Add(new HatchBot9000Egg { Creature = Creature, Animations = root.Add(new EggAnimations()) });
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A diamond for what was done, and then on to the next thing.</summary>
public sealed class TutorialRewarding : TutorialActivity, IUpdate
{
    /// <summary>What reports call this step.</summary>
    public required string TutorialFunnelTrackerActionName { get; init; }
    public required TutorialDiamond Reward { get; init; }

    /// <summary>Where the creature walks on to, if anywhere.</summary>
    public SceneObject? CharPointOnComplete { get => field.OrNull(); init; }

    public override void Initialize(TutorialCharacter character, TutorialGround ground)
    {
        base.Initialize(character, ground);
        Reward.Owner.SetActive(false);
    }

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        Reward.Owner.SetActive(true);
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondSpawn, Reward.Owner);
        Reward.Initialize();
        Reward.OnCollected.Add(Complete);
        Begin();
    }

    public void Update()
    {
        if (State != TutorialActivityState.IN_PROGRESS || !Reward.IsAlive() || Reward is not { IsAbleToMove: true, IsCollected: false })
            return;
        Reward.MoveTowards(Character.Position);
        Reward.AdjustVelocityByDistance(Character.Position);
    }

    public override void Complete()
    {
        TutorialFunnel.Track(TutorialFunnelTrackerActionName);
        if (CharPointOnComplete is { } place)
            Character.GoTo(place.Place.Position);
        base.Complete();
    }
}

public sealed class TutorialRewardingTemplate : Template
{
    static readonly Vector3 Sky = new(0, 9, 0);

    /// <summary>The diamond's speed at first, in units a second: so fast that it lies on the ground for a moment before it runs after the creature.</summary>
    static readonly Vector3 Fall = new(0, -9, 0);
    const float Radius = .8f;

    public override string Name => $"Reward {Number}";

    /// <summary>The number of the diamond's place on the map, from 1.</summary>
    public required int Number { get; init; }

    /// <summary>What reports call this step.</summary>
    public required string Action { get; init; }

    /// <summary>The point of the map that the camera looks at.</summary>
    public required string Look { get; init; }

    public override void Compose(SceneObject root)
    {
        root.Place.Position = TutorialMap.Point($"diamond-{Number}");
        var diamond = root.AddChild("Diamond", Sky);
        diamond.Add(new SkeletonView { Skeleton = "gem" }).Puppet.Play(0, "idle", true);
        diamond.Add(new ShadowView { Size = new(1.8f, .8f) });
        diamond.Add(new SphereCollider { Radius = Radius, Centre = new(0, Radius, 0) });
        diamond.Add(new Body { IsKinematic = false, HasGravity = true, Velocity = Fall });
        root.Add(new TutorialRewarding
        {
            ZoomSpeed = ZoomSpeed.MEDIUM,
            FocusTransform = root.Mark(Look),
            TutorialFunnelTrackerActionName = Action,
            Reward = diamond.Add(new TutorialDiamond()),
            CharPointOnComplete = TutorialMap.Current.Has($"after-{Number}") ? root.Mark($"after-{Number}") : null,
        });
    }
}

/*
 * Runs the step in which the player waters a plant with a can until it has grown. TutorialToolHold
 * leads it: the plant pops up, the creature is welcomed to the area, then Begin brings the can and
 * hands it to the plant. TutorialToolHoldPart passes each drink to a Growth, advances it in Update
 * and raises OnCompleted at its end, which lets the routine in Play finish the step. Both
 * Initialize calls come before that, while the plant is still scaled to zero.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A thirsty plant is watered until it has grown.</summary>
public sealed class TutorialToolHold : TutorialActivity
{
    const float GrowSeconds = .5f;

    public required SceneObject WaitPosition { get; init; }
    public TutorialCameraFOV InProgressCameraFov { get; init; } = TutorialCameraFOV.SIX;
    public required SceneObject InProgressCameraFocus { get; init; }
    public required TutorialToolHoldPart Part { get; init; }
    public required FlowerPotTool Tool { get; init; }
    public required TutorialActiveArea ActiveArea { get; init; }

    public override void Initialize(TutorialCharacter character, TutorialGround ground)
    {
        base.Initialize(character, ground);
        Part.Initialize();
        Tool.Initialize();
        // The plant stays out of sight until SetToWaiting lets it grow to full size.
        Part.Place.LocalScale = Vector3.Zero;
    }

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        Part.Owner.TweenScale(1, GrowSeconds).Ease(Ease.OutBack);
        PointAt(Part.Owner);
        StartRoutine(Play());
    }

    IEnumerator<Wait?> Play()
    {
        yield return StartRoutine(Welcome(ActiveArea, WaitPosition));
        // With DEBUG the watering is skipped and Begin never runs. Part.Complete raises
        // OnCompleted before this routine could wait for it, so this branch goes straight on to
        // Complete. Part.Complete and Tool.Hide are thus also called on a step that hasn't begun.
        if (Config.DEBUG)
            Part.Complete();
        else
        {
            Begin();
            yield return Part.OnCompleted.Next();
        }
        Complete();
    }

    public override void Begin()
    {
        base.Begin();
        Tool.Appear();
        Part.Begin(Tool);
        TutorialCamera.Instance?.Focus(InProgressCameraFocus, InProgressCameraFov, ZoomSpeed.MEDIUM);
    }

    public override void Complete()
    {
        base.Complete();
        TutorialFunnel.Track("7_MonsteraWatered");
        Tool.Hide();
        Ground.SetWalkable(true);
    }
}

/// <summary>The thirsty plant of the first island.</summary>
public sealed class TutorialToolHoldPart : UIHintable, IUpdate, IThirsty, IPointerDown
{
    /// <summary>
    /// The plant plays "disabled" until Begin, "watering" while it grows and "waiting" from
    /// Complete on, so "waiting" is the last state and not the first.
    /// </summary>
    const string Waiting = "waiting", Disabled = "disabled", Watering = "watering";
    const float HintWait = 3;

    /// <summary>How fast each drop makes it grow.</summary>
    const float AnimSpeed = 80;

    readonly Growth growth;
    bool isGrowing, hasGrown;

    FlowerPotTool? Can { get => field.OrNull(); set; }

    public TutorialToolHoldPart() => growth = new(this, AnimSpeed);

    public required SkeletonView ActivityPart { get; init; }
    public ProgressBar? ProgressBar { get => growth.ProgressBar; init => growth.ProgressBar = value; }

    /// <summary>Raised when the plant has grown.</summary>
    public readonly Signal OnCompleted = new(once: true);

    public void Initialize() => ActivityPart.Puppet.Play(0, Disabled, loop: true);

    /// <summary>
    /// Adds its handlers to the can's signals on each call, so it is meant to be called once for a
    /// can.
    /// </summary>
    public void Begin(FlowerPotTool tool)
    {
        tool.Water.Cloud.Colliders.Add(Owner.Need<Collider>());
        tool.OnToolPicked.Add(HideHint);
        // The hint goes away while the can is held. Once it is let go, the swipe from can to plant
        // is asked for again, with a wait of three seconds.
        tool.OnToolReleased.Add(() => PointFrom(tool));
        InitializeHint();
        PointFrom(tool);
        // The animation reports its moments by name. Once "Grown" has come, hasGrown stays true
        // whatever moments follow, because of the |=.
        growth.Begin(ActivityPart.Puppet.Play(0, Watering), moment => hasGrown |= moment == "Grown");
        isGrowing = true;
        Can = tool;
    }

    void PointFrom(FlowerPotTool tool, float wait = HintWait) => PlayHintSwipe(tool.Owner, Owner, wait);

    /// <summary>Answers a tap on the plant with a hint that shows at once what it needs: water from the can. A hand that shows it already goes on.</summary>
    public void OnPointerDown(PointerEvent finger)
    {
        FingerStars.Show(finger.WorldPoint);
        // Before Begin and after Complete the plant needs no water, so a tap then shows only the
        // stars.
        if (isGrowing && !IsHintSeen && Can is { } can)
            PointFrom(can, wait: 0);
    }

    public void Drink() => growth.Drink();

    public void Update()
    {
        if (!isGrowing)
            return;
        // A player who sees the grown plant puts the can away, so its last bounce needs no more water.
        if (hasGrown)
            Drink();
        // Drink comes before Advance, so a grown plant has its water for this frame already.
        // Complete clears isGrowing, so the next Update stops at the top and the plant is
        // completed once.
        if (growth.Advance())
            Complete();
    }

    public void Complete()
    {
        isGrowing = false;
        growth.End();
        DestroyHint();
        ActivityPart.Puppet.Play(0, Waiting, loop: true);
        Effects.Hooray.PlayOnce(null, Place.Position + Vector3.UnitY * 3);
        SoundInterface.PlaySoundOneShot(ActivitySounds.WateringFlowerComplete);
        // Raised last, so that listeners find the plant with its hint gone and its last animation
        // playing.
        OnCompleted.Raise();
    }
}

public sealed class TutorialToolHoldTemplate : Template
{
    const float CanHeight = 1.1f, LeavesHeight = 4;

    public override string Name => "Watering";

    public override void Compose(SceneObject root)
    {
        root.Place.Position = TutorialMap.Point("plant");
        var plant = root.AddChild("Plant");
        var figure = plant.Add(new SkeletonView { Skeleton = "monstera" });
        plant.Add(new SeeThrough { Views = [figure] });
        plant.Add(new ShadowView { Size = new(3.4f, 1.5f) });
        plant.Add(new BoxCollider { Size = new(4, 1, 2.4f), Centre = new(0, .5f, 0), IsTrigger = true });
        // Centred at half its height, this box stands on the plant's foot and reaches from 0 to 4.
        plant.AddChild("Leaves", new(0, LeavesHeight / 2, 0)).Add(new BoxCollider { Size = new(4, LeavesHeight, 1), IsTrigger = true });
        // The can lies as far away as the plant, so that the water falls on it.
        var can = TutorialMap.Point("plant-tool") - root.Place.Position;
        root.Add(new TutorialToolHold
        {
            AppearFX = Effects.Puff,
            FocusTransform = root.Mark("look-plant"),
            InProgressCameraFocus = root.Mark("look-plant"),
            WaitPosition = root.Mark("plant-wait"),
            ActiveArea = root.AddArea("plant-area", new(7, 5)),
            Part = plant.Add(new TutorialToolHoldPart { ActivityPart = figure, ProgressBar = WateringTemplate.AddBar(plant, figure, "bar", default) }),
            Tool = WateringTemplate.AddCan(root, new(can.X, CanHeight, 0)),
        });
    }
}

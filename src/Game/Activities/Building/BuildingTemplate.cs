using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A building site with its loose parts, and the finished building.</summary>
public sealed class BuildingTemplate : Template
{
    /// <summary>How near to its place a part must be let go, in units. All parts wait farther away than that.</summary>
    const float Near = 4, NearWhenEasy = 5.5f;

    /// <summary>Least width and height of the area where a finger gets hold of a part, in units, so that even the smallest part is easy to pick up. A pole's is flatter, since poles may lie close together.</summary>
    const float LeastGrip = 2, PoleGrip = 1.3f;

    /// <summary>The size of a light against that of the part that it shines behind.</summary>
    const float LightSize = 1.7f;

    // The obstacle at the building's foot is round, so that creatures slide past it, and set back, so that there is room for the creature that builds.
    const float FootRadius = 2.2f, FootDepth = 1.6f;

    /// <summary>Where the creature stands while it builds: in front of the building, and so low in the picture that it hides nothing of it.</summary>
    static readonly Vector3 Workplace = new(-4, 0, -6);

    /// <summary>The middle of the ring in which the creature has to stop. Its workplace lies well inside that ring.</summary>
    static readonly Vector3 Forecourt = new(0, 0, -2);

    /// <summary>After each of the first two batches, a flower appears beside the building: first on the left, then on the right.</summary>
    static readonly float[] Sides = [-1, 1];

    static readonly Vector3 BeforeAll = new(0, 4, -1);

    /// <summary>One of the buildings in buildings.txt.</summary>
    public required string Building { get; init; }
    public required IslandSetup Island { get; init; }

    public override string Name => Building;

    public override void Compose(SceneObject root)
    {
        var plan = BuildingPlan.Load(root.App.Resources, Building);
        var sounds = BuildingSounds.Of(Island);

        var foot = root.AddChild("Foot");
        // A finger's ray ignores this layer, so that taps reach the parts behind the obstacle.
        foot.Layer = ObjectLayers.Wall;
        foot.Add(new CapsuleCollider { Radius = FootRadius, Height = 4 * FootRadius, Centre = new(0, -FootRadius, FootDepth) });
        var waiting = root.AddChild("Waiting");
        var heap = waiting.Add(new SpriteView { Sprite = Picture(root, "waiting") });
        var completed = root.AddChild("Completed");
        var figure = completed.Add(new SkeletonView { Skeleton = "building-" + Building });
        var built = completed.Add(new DragDropCompleted { Figure = figure });
        foreach (var side in Sides)
            ComposeFlower(root, completed, side);
        var workplace = root.AddChild("Workplace", Workplace);
        var size = figure.Puppet.Data.SheetSize;
        LeadTo(workplace, waiting, heap.Sprite!.Size / SpriteView.PixelsPerUnit);
        LeadTo(workplace, completed, size);
        root.Add(new SeeThrough { Views = [heap, figure] });

        var batches = root.AddChild("Batches");
        // The building's pictures face the camera. So must the places for its parts: a part under the finger moves in their plane.
        batches.Place.LocalRotation = IslandScene.CameraTurn;
        PieceView? ground = null;
        foreach (var parts in plan.Parts.GroupBy(static part => part.Batch).OrderBy(static parts => parts.Key))
        {
            var batch = batches.AddChild($"Batch {parts.Key}");
            ground ??= batch.AddChild("Base").Add(new PieceView { Sprite = Picture(root, "base") });
            ComposeBatch(batch, [.. parts], ground, sounds, built);
            if (parts.Key <= Sides.Length && ComposeFlower(root, batch, Sides[parts.Key - 1]) is var flower)
                flower.Owner.Add(new DragDropBatchReward { Picture = flower });
        }

        root.App.World.Spawn(new ActiveAreaTemplate { Particles = Effects.Ring }, root).Place.LocalPosition = Forecourt;
        root.Add(new DragDropActivity
        {
            EasyMode = Island.Island == Zindle.Island.Jungle,
            ZoomFactor = plan.Zoom,
            CamFocusTarget = root.AddChild("Focus", new(0, plan.FocusHeight, 0)),
            Rendezvous = workplace,
            CompleteParticles = Effects.Hooray,
            ParticlesSpawnPosition = root.AddChild("Celebration", BeforeAll),
            CompleteSound = sounds.Complete,
            BatchParent = batches.Add(new DragDropBatches()),
            WaitingStateObject = waiting.Add(new DragDropWaiting()),
            CompletedStateObject = built,
        });
    }

    /// <summary>A tap on one of the building's pictures sends the creature to the workplace, not to the ground behind the building.</summary>
    static void LeadTo(SceneObject workplace, SceneObject look, Vector2 size)
    {
        // The pictures are rather round, so the corners around them belong to the ground.
        var touch = look.AddChild("Touch");
        touch.Place.LocalRotation = IslandScene.CameraTurn;
        touch.Add(new BoxCollider { Size = new(size.X * .7f, size.Y * .9f, .1f), Centre = new(0, size.Y * .45f, 0), IsTrigger = true });
        touch.Add(new LeadsTo { Goal = workplace });
    }

    PieceView ComposeFlower(SceneObject root, SceneObject look, float side)
    {
        var flower = look.AddChild("Flower");
        flower.Place.Position = root.Place.ToWorld(new(side * Picture(root, "base").Size.X / 2 / SpriteView.PixelsPerUnit, 0, 0));
        return flower.Add(new PieceView
        {
            Sprite = root.App.Resources.Sprite(Island.Look switch
            {
                IslandLook.Jungle => "islands/orchid",
                IslandLook.Desert => "islands/poppy",
                IslandLook.Ice => "islands/crocus",
                IslandLook.Fairytale => "islands/starflower",
            }),
        });
    }

    void ComposeBatch(SceneObject batch, List<BuildingPart> parts, PieceView ground, BuildingSounds sounds, DragDropCompleted built)
    {
        var targets = parts.ToDictionary(static part => part.Name, part => ComposeTarget(batch, part, ground));
        foreach (var part in parts)
            ComposePart(batch, part, [.. part.Fits.Select(name => targets[name])], sounds).OnPartCompleted.Add(
                done => built.Keep(part.Name, part.Fits.First(place => targets[place] == done.Target)));
        batch.Add(new DragDropBatch { CorrectPlaceSound = sounds.Correct[parts[0].Batch - 1], WrongPlaceSound = sounds.Wrong });
    }

    DragDropTarget ComposeTarget(SceneObject batch, BuildingPart part, PieceView ground)
    {
        var place = batch.AddChild(part.Name + "-place");
        place.Place.LocalPosition = new(part.Place, 0);
        var picture = Picture(batch, part.Name + "-place");
        var outline = place.Add(new PieceView { Sprite = picture, Layer = part.Layer, PaintedWith = ground });
        if (part.Light > 0)
        {
            var light = ComposeLight(place, new(part.Light * SpriteView.PixelsPerUnit), outline);
            light.Owner.Add(new DragDropPartReward { Picture = light });
        }
        return place.Add(new DragDropTarget { Outline = outline, Light = ComposeLight(place, picture.Size * LightSize, outline) });
    }

    /// <param name="place">The place that it lights up.</param>
    /// <param name="size">In design pixels.</param>
    /// <param name="paintedWith">The picture behind which it shines.</param>
    static PieceView ComposeLight(SceneObject place, Vector2 size, PieceView paintedWith)
    {
        var light = place.AddChild("Light");
        var picture = place.App.Resources.Sprite("effects/glow");
        light.Place.LocalScale = new(size / picture.Size, 1);
        return light.Add(new PieceView { Sprite = picture, Tint = Tint.Hex("fff3a0"), PaintedWith = paintedWith });
    }

    DragDropPart ComposePart(SceneObject batch, BuildingPart plan, DragDropTarget[] targets, BuildingSounds sounds)
    {
        var spot = batch.AddChild(plan.Name + "-spot");
        spot.Place.Position = batch.Parent!.Parent!.Place.ToWorld(plan.Spot);
        var picture = Picture(batch, plan.Name);
        var size = (picture.TrimMax - picture.TrimMin) / SpriteView.PixelsPerUnit;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(plan.Angle));
        var shadow = spot.Add(new ShadowView { Size = new(MathF.Abs(size.X * cos) + MathF.Abs(size.Y * sin) + .3f, 1.2f) });

        var part = batch.AddChild(plan.Name);
        part.Place.Position = spot.Place.Position + spot.Place.Up * plan.Height;
        part.Place.LocalAngle = plan.Angle;
        var grip = part.AddChild("Grip");
        grip.Place.LocalAngle = plan.IsPole ? -plan.Angle : 0;
        grip.Add(new BoxCollider
        {
            Size = plan.IsPole ? new(size.Length(), PoleGrip, .1f) : new(Math.Max(LeastGrip, size.X), Math.Max(LeastGrip, size.Y), .1f),
            IsTrigger = true,
        });
        return part.Add(new DragDropPart
        {
            Targets = targets, Grip = grip.Need<Collider>(), PartPickupSound = sounds.Pickup, Spot = shadow,
            Picture = part.Add(new PieceView { Sprite = picture, Layer = plan.Layer }),
            ERR = Near, EASY_MODE_ERR = NearWhenEasy,
        });
    }

    Sprite Picture(SceneObject thing, string name) => thing.App.Resources.Sprite($"buildings/{Building}-{name}");
}

/*
 * Builds the watering game under one root: the plants, the surroundings, the can with its
 * particles, and the ToolHoldActivity that runs them. The activity finds the plants by searching
 * the root's children and adds their colliders to the water, while the soil's collider is added
 * here. AddBar and AddCan keep no state and take their positions from the caller.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Three thirsty plants in a row, and the can beside them.</summary>
public sealed class WateringTemplate : RowTemplate
{
    const int PlantCount = 3;
    const float Apart = 4.2f, CanSize = .62f, BarWidth = 2.6f;

    /// <summary>Where the can's middle is, around which it turns, and where its foot is from there.</summary>
    static readonly Vector3 CanPlace = new(7, 1.1f, 0), CanFoot = new(0, -1.1f, 0);

    /// <summary>Where the progress bar is, from the joint at which the petals grow.</summary>
    static readonly Vector3 BarPlace = new(0, 1.9f, 0);

    static readonly Vector3 Rose = new(-.95f, .35f, 0);

    public required IslandSetup Island { get; init; }

    public override void Compose(SceneObject root)
    {
        // Centres the row on the root: with three plants 4.2 apart, X is -4.2, 0 and 4.2. The same
        // count and spacing give AddSurroundings a width of 8.4.
        for (var i = 0; i < PlantCount; i++)
            ComposePlant(root, (i - (PlantCount - 1) / 2f) * Apart);
        var (rendezvous, hand, reward) = AddSurroundings(root, (PlantCount - 1) * Apart);
        root.Add(new ToolHoldActivity
        {
            ZoomFactor = Zoom,
            Rendezvous = rendezvous,
            HintTarget = hand,
            RewardSpawnPosition = reward,
            CompleteParticles = Effects.Hooray,
            Tool = AddCan(root, CanPlace),
        });
    }

    void ComposePlant(SceneObject root, float x)
    {
        var plant = root.AddChild("Plant", new(x, 0, 0));
        // The skin picks the skeleton, so "Jungle" would need one named "plant-jungle". Invariant
        // lower-casing keeps that name the same under every system language.
        var figure = plant.Add(new SkeletonView { Skeleton = "plant-" + Island.Skin.ToLowerInvariant() });
        plant.Add(new SeeThrough { Views = [figure] });
        plant.Add(new ShadowView { Size = new(2.2f, 1) });
        // Must be on the same object as the ToolHoldActivityPart, which looks for its collider
        // there, as the can does for the plant when a drop hits. The box stands on the ground,
        // from Y 0 to 0.8.
        plant.Add(new BoxCollider { Size = new(3.2f, .8f, 2), Centre = new(0, .4f, 0), IsTrigger = true });
        plant.Add(new ToolHoldActivityPart { Figure = figure, ProgressBar = AddBar(plant, figure, "petals", BarPlace) });
    }

    /// <summary>Adds a progress bar that rises with a joint of the plant. The can never hides it.</summary>
    internal static ProgressBar AddBar(SceneObject plant, SkeletonView figure, string joint, Vector3 place)
    {
        // Two objects, because the follower moves the outer one with the joint, while the inner
        // one keeps its offset and carries the animator for appearing and disappearing.
        var top = plant.AddChild("Top");
        top.Add(new BoneFollower { Target = figure, Bone = joint });
        var bar = top.AddChild("Bar", place);
        bar.Add(new TweenAnimator { Data = TweenData.GrowAndShrink(.35f, .25f) });
        return bar.Add(new ProgressBar { Bar = bar.Add(new BarView { Width = BarWidth, Order = 3 }) });
    }

    /// <summary>The ground on which drops land that miss the plants.</summary>
    static Collider ComposeSoil(SceneObject root)
    {
        var soil = root.AddChild("Soil");
        soil.Layer = ObjectLayers.Area;
        // Two high and centred at -1, so its top lies at Y 0, level with the foot of the plants.
        // Nothing here can drink, so a drop only splashes.
        return soil.Add(new BoxCollider { Size = new(60, 2, 10), Centre = new(0, -1, 0), IsTrigger = true });
    }

    internal static FlowerPotTool AddCan(SceneObject root, Vector3 place)
    {
        // At the height given in CanPlace, 1.1, the picture's foot is at Y 0. FlowerPotTool
        // remembers this place when it is initialized and does not let a held can sink below it.
        var can = root.AddChild("Can", place);
        can.Add(new SphereCollider { Radius = 1.5f, IsTrigger = true });
        var glow = can.AddChild("Glow").Add(new ParticleView { Style = Invitation, SortingLayer = SortingLayers.Shadows });
        var picture = can.AddChild("Picture");
        (picture.Place.LocalPosition, picture.Place.LocalScale) = (CanFoot, new(CanSize));
        picture.Add(new SpriteView { Sprite = root.App.Resources.Sprite("world/watering-can"), SortingLayer = SortingLayers.Above, Order = 1 });
        var water = can.AddChild("Rose", Rose).Add(new ParticleView { Style = Effects.Water, SortingLayer = SortingLayers.Above, Order = 2 });
        // A child of the root and not of the can, since the tool puts it where a drop has landed,
        // and carrying the can must not drag it along.
        var splashes = root.AddChild("Splashes").Add(new ParticleView { Style = Effects.Splash, SortingLayer = SortingLayers.Above, Order = 2 });
        water.Cloud.Colliders.Add(ComposeSoil(root));
        return can.Add(new FlowerPotTool { Water = water, Splashes = splashes, Glow = glow });
    }
}

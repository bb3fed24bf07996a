using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A friend for a room, with its feet at its own point.</summary>
public abstract class PuppetTemplate : Template
{
    /// <summary>Food that is dropped up to this many units to the left or right of the friend is meant for it: no one else eats here.</summary>
    const float Reach = 2.6f;

    /// <summary>Units from the friend back to the area where food can be dropped. The furniture stands in front of that area, and so still answers touches.</summary>
    const float MouthDepth = 12;

    /// <summary>True for the friend who lives in the room. Guests don't take the food that is meant for it.</summary>
    public bool CanBeFed { get; init; } = true;

    protected abstract string Skeleton { get; }

    /// <summary>Its width and its height, in units.</summary>
    protected abstract Vector2 Body { get; }

    public override void Compose(SceneObject root)
    {
        root.Layer = ObjectLayers.BabyPomble;
        IndoorShadow.AddTo(root, Body.X * 1.3f);
        var figure = root.Add(new SkeletonView { Skeleton = Skeleton });
        var mouth = CanBeFed
            ? root.Add(new BoxCollider { Size = new(Body.X + 2 * Reach, Body.Y + 1, 1), Centre = new(0, Body.Y / 2, MouthDepth), IsTrigger = true, Enabled = false })
            : null;
        var touched = root.AddChild("Body");
        touched.Add(new BoxCollider { Size = new(Body, 1), Centre = new(0, Body.Y / 2, 0), IsTrigger = true });
        AddPuppet(root, figure, mouth, BabyPombleTemplate.AddBubble(root), root.Add(new InteriorFeedingTimer()));
    }

    protected abstract void AddPuppet(SceneObject root, SkeletonView figure, Collider? mouth, BabyPombleThoughtBubble bubble, FeedingTimer timer);
}

public sealed class AdultPuppetTemplate : PuppetTemplate
{
    public override string Name => "Adult puppet";
    protected override string Skeleton => "adult";
    protected override Vector2 Body => new(2.8f, 4);

    protected override void AddPuppet(SceneObject root, SkeletonView figure, Collider? mouth, BabyPombleThoughtBubble bubble, FeedingTimer timer)
    {
        bubble.RaisePivot();
        root.Add(new FakeAnimalAdult { SkeletonAnimation = figure, FeedingCollider = mouth, ThoughtBubble = bubble, FeedingTimer = timer });
    }
}

public sealed class BabyPuppetTemplate : PuppetTemplate
{
    public override string Name => "Baby puppet";
    protected override string Skeleton => "baby";
    protected override Vector2 Body => new(2.6f, 3);

    protected override void AddPuppet(SceneObject root, SkeletonView figure, Collider? mouth, BabyPombleThoughtBubble bubble, FeedingTimer timer) =>
        root.Add(new FakeAnimalBaby { SkeletonAnimation = figure, FeedingCollider = mouth, ThoughtBubble = bubble, FeedingTimer = timer });
}

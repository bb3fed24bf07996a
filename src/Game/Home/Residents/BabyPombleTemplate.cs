/*
 * Builds the object tree of one resident: a shadow and a tap body at the root, a child for each of
 * the two figures, and further children for the thought bubble and the age bar. Compose makes the
 * parts first and hands them to BabyPomble, which reaches them through its required properties.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A resident with its two figures, its wishes and its age.</summary>
public sealed class BabyPombleTemplate : Template
{
    /// <summary>
    /// The full height, for a grown creature. BabyPomble lowers the body to 3 while a newborn lies
    /// in bed, and the rest, 4.2 - 3 = 1.2, is its room for dropped foods, so a change here moves
    /// that too.
    /// </summary>
    public const float Height = 4.2f;

    const float BarWidth = 2.8f;

    public override string Name => "BabyPomble";

    public override void Compose(SceneObject root)
    {
        root.Layer = ObjectLayers.BabyPomble;
        root.Add(new ShadowView { Size = new(2.8f, 1.3f) });
        // Has to sit on the root, because BabyPomble looks it up on its own object to change the
        // height. The centre at half the height keeps the bottom at the feet.
        root.Add(new CapsuleCollider { Radius = 1.7f, Height = Height, Centre = new(0, Height / 2, 0), IsTrigger = true });
        var baby = root.AddChild("Baby");
        baby.Add(new SkeletonView { Skeleton = "baby" });
        var adult = root.AddChild("Adult");
        adult.Add(new SkeletonView { Skeleton = "adult" });
        root.Add(new BabyPomble
        {
            FeedingTimer = root.Add(new FeedingTimer()),
            Animator = root.Add(new AnimationWrapper
            {
                BabyAnimator = baby.Add(new BabyPombleAnimations()),
                AdultAnimator = adult.Add(new CharacterAnimations()),
            }),
            Bubble = AddBubble(root),
            AgeDisplay = ComposeAge(root),
        });
    }

    internal static BabyPombleThoughtBubble AddBubble(SceneObject root)
    {
        var pivot = root.AddChild("Bubble");
        var background = pivot.AddChild("Background");
        // Hides the cloud until the bubble's first tween lets it grow.
        background.Place.LocalScale = Vector3.Zero;
        var cloud = background.AddChild("Cloud");
        var picture = cloud.Add(new SpriteView { Sprite = root.App.Resources.Sprite("ui/bubble-thought"), SortingLayer = SortingLayers.Above });
        var tween = background.Add(new TweenAnimator { Data = TweenData.GrowAndShrink(.4f, .4f) });
        // Beside the background, not under it: the cloud is mirrored when the bubble changes
        // sides, and the icon must not be.
        var wish = pivot.AddChild("Wish");
        var icon = wish.AddChild("Icon").Add(new SpriteView { SortingLayer = SortingLayers.Above, PaintedWith = picture });
        return root.Add(new BabyPombleThoughtBubble { BackgroundTween = tween, Pivot = pivot, Cloud = cloud, Wish = wish, WishRenderer = icon });
    }

    static HomeIslandAgeDisplay ComposeAge(SceneObject root)
    {
        var pivot = root.AddChild("Age");
        pivot.Place.LocalPosition = new(.25f, 5, 0);
        var resources = root.App.Resources;
        var frame = pivot.Add(new BarView { Width = BarWidth });
        var cake = pivot.AddChild("Cake");
        // Beside the bar, which is hardly filled after a first meal.
        (cake.Place.LocalPosition, cake.Place.LocalScale) = (new(-BarWidth / 2 - .45f, .1f, 0), new(.62f));
        cake.Add(new SpriteView { Sprite = resources.Sprite("ui/food-cake"), SortingLayer = SortingLayers.Above, Order = 2 });
        // The display only reports progress; this callback passes it on to the bar.
        return root.Add(new HomeIslandAgeDisplay { Pivot = pivot, ShowProgress = progress => frame.Progress = progress });
    }
}

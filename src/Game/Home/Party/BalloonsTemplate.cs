/*
 * Builds, under one root, three switched-off anchors with four balloons each, and gives them with
 * the shared pictures to a BalloonGroupManager on the root. Nothing rises until SpawnBalloons is
 * called there; the manager then dresses, switches on and moves one group after the other.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Three groups of four balloons.</summary>
public sealed class BalloonsTemplate : Template
{
    const int Groups = 3;

    /// <summary>A child's finger may miss a balloon by a little.</summary>
    const float TouchRadius = 1;

    /// <summary>
    /// The manager multiplies X by the group's index minus one, so the three anchors end at x = -4,
    /// 0 and 4, all at height 1. A fourth group would go to 8 and leave the row off centre.
    /// </summary>
    static readonly Vector2 positionOffset = new(4, 1);
    /// <summary>
    /// Measured from the group's anchor: the first balloon of the first group ends at x = -4 - 1.25
    /// = -5.25, y = 1 + 2.9 = 3.9.
    /// </summary>
    static readonly Vector3[] places = [new(-1.25f, 2.9f, 0), new(.05f, 3.9f, .3f), new(1.3f, 2.7f, .1f), new(.1f, 1.8f, -.2f)];
    static readonly string[] pictures = ["bear", "cat", "dots", "heart", "star", "stripes"];

    /// <inheritdoc cref="BalloonGroupManager.IslandSetup"/>
    public required bool IslandSetup { get; init; }
    public required CelebrationSoundsController SoundController { get; init; }

    public override string Name => "Balloons";

    public override void Compose(SceneObject root)
    {
        var groups = Enumerable.Range(0, Groups).Select(_ => AddGroup(root)).ToArray();
        var sprites = Array.ConvertAll(pictures, picture => root.App.Resources.Sprite("party/balloon-" + picture));
        root.Add(new BalloonGroupManager { BalloonGroup = new(groups, sprites), IslandSetup = IslandSetup, SoundController = SoundController });
    }

    BalloonGroup AddGroup(SceneObject root)
    {
        var anchor = root.AddChild("Group");
        anchor.SetActive(false);
        return new() { Anchor = anchor, PositionOffset = positionOffset, Balloons = Array.ConvertAll(places, place => AddBalloon(anchor, place)) };
    }

    Balloon AddBalloon(SceneObject anchor, Vector3 place)
    {
        var balloon = anchor.AddChild("Balloon", place);
        // Gets no sprite here, since SetSprites draws one at random just before the anchor is
        // switched on.
        var picture = balloon.Add(new SpriteView());
        return balloon.Add(new Balloon
        {
            BalloonRenderer = picture,
            StringRenderer = balloon.AddChild("String").Add(new SpriteView { Sprite = balloon.App.Resources.Sprite("party/balloon-string"), PaintedWith = picture }),
            TouchCollider = balloon.Add(new SphereCollider { Radius = TouchRadius, Centre = new(0, TouchRadius, 0), IsTrigger = true, Enabled = false }),
            SoundController = SoundController,
        });
    }
}

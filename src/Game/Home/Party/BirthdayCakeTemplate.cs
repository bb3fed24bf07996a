using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A cake that waits for its birthday, above the place where it is to land.</summary>
public sealed class BirthdayCakeTemplate : Template
{
    /// <summary>It is as wide as a grown creature.</summary>
    const float Size = .72f;
    const float FallsFrom = 10;

    public required CelebrationSoundsController SoundController { get; init; }

    public override string Name => "Birthday cake";

    public override void Compose(SceneObject root)
    {
        root.Place.LocalScale = new(Size);
        var figure = root.AddChild("Figure", new(0, FallsFrom, 0));
        figure.Add(new ShadowView { Size = new(7.6f, 2.6f) });
        root.Add(new BirthdayCake { Cake = figure.Add(new SkeletonView { Skeleton = "cake" }), SoundController = SoundController });
    }
}

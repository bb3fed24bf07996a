using Zindlewood.Engine;

namespace Zindle;

/// <summary>An egg that was found on an island. It rides home in the creature's bag.</summary>
public sealed class IslandEgg : EggBase
{
    public override void InitializeInBag()
    {
        base.InitializeInBag();
        Animations.PlayIdleNoBasket(null, loop: true, resumeLoop: false);
    }
}

public sealed class IslandEggTemplate : Template
{
    public override string Name => "IslandEgg";

    public override void Compose(SceneObject root)
    {
        root.Add(new SkeletonView { Skeleton = "egg" });
        root.Add(new IslandEgg { Animations = root.Add(new EggAnimations()) });
    }
}

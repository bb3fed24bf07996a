using Zindlewood.Engine;

namespace Lumoria;

/// <summary>What stands in for an advertisement: a picture from the game to look at for a moment.</summary>
public sealed class TestAdsPage : Template
{
    public const int SortingOrder = 20000;

    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = SortingOrder });
    }
}

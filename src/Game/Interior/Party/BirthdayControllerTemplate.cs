using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A party for the middle of a room's floor.</summary>
public sealed class BirthdayControllerTemplate : Template
{
    // Guests further back stand higher. The visitor has room between the two on the right.
    static readonly Vector3[] charPositions = [At(-3.2f, .3f), At(2.7f, .3f), At(-6.3f, .8f), At(6.8f, .8f)];

    static Vector3 At(float x, float back) => new(x, back, back);

    public override string Name => "Birthdays";

    public override void Compose(SceneObject root) =>
        root.Add(new BirthdayController { Props = root.App.World.Spawn(new PartyPropsTemplate { IsOutdoors = false }, root).Need<PartyProps>(), CharPositions = charPositions });
}

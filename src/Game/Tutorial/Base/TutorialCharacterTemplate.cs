/*
 * Composes the first island's creature: figure, collider, body, path and bag, wired into the
 * TutorialCharacter that drives them.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public sealed class TutorialCharacterTemplate : Template
{
    public override string Name => "Character";

    public required TutorialGround Ground { get; init; }

    public override void Compose(SceneObject root)
    {
        root.Tag = CharacterTemplate.Tag;
        var animations = CharacterTemplate.AddFigure(root);
        // Raised by its own radius, so the sphere's lowest point lies at the object's origin.
        root.Add(new SphereCollider { Radius = Player.Radius, Centre = new(0, Player.Radius, 0) });
        root.Add(new Body());
        // The initializer runs before this outer Add, so the path is on the object before the
        // character.
        root.Add(new TutorialCharacter
        {
            Animations = animations,
            CharacterPath = root.Add(new CharacterPath()),
            ItemsBag = CharacterTemplate.AddBag(root),
            Ground = Ground,
            ProjectilePrefab = new BallTemplate(),
            BombPrefab = new ThrownBombTemplate(),
        });
    }
}

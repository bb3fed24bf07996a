/*
 * Puts the tent together in one pass: shared parts and HUD, the room, the sign and the creature,
 * and last the controller, which is handed what was built before it. The current island, read
 * once, picks both the music and the room.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Inside the tent of an island.</summary>
public sealed class DressupScene : SceneTemplate
{
    const float SignScale = .9f;

    static readonly Vector2 Sign = new(796, 166);

    public override void Compose(World world)
    {
        var island = TempDataManager.Instance.CurrentIsland;
        SceneParts.AddShared(world, Islands.All[island].Music);
        SceneParts.AddHud(world);
        var room = DressingRoom.Build(world.Create("Tent"), island);
        var sign = world.Create("Sign");
        (sign.Place.Position, sign.Place.LocalScale) = (DressingRoom.At(Sign), new(SignScale));

        // Comes before the controller, because the animations, marks and confetti are all added to
        // this object. Its scale applies to its children too, so the hat's burst, placed at 3.3,
        // sits 3.3 times CreatureScale above the feet.
        var creature = world.Create("Creature");
        (creature.Place.Position, creature.Place.LocalScale) = (room.Stand, new(DressingRoom.CreatureScale));
        creature.Add(new SkeletonView { Skeleton = "adult" });
        DressingRoom.AddShadow(creature);

        var buttons = world.CreateCanvasObject("Buttons");
        buttons.Add(new Canvas { SortingOrder = CanvasOrder.Hud, LeastWidth = 960 });
        world.Create("Dressing").Add(new DressUpSceneController
        {
            SkinsManager = world.Create("Skins").Add(new CustomizationSkinItemsManager()),
            CharAnimations = creature.Add(new CharacterAnimations()),
            Marks = DressupMarks.AddTo(creature, room.Platform),
            Board = world.Spawn(new DressupBoardTemplate()).Need<DressupBoard>(),
            BtnDone = DressingRoom.AddDoneButton(buttons),
            ConfirmParticles = DressingRoom.AddConfetti(creature),
            NameText = NameSign.AddTo(sign),
            Lamps = room.Lamps,
        });
    }
}

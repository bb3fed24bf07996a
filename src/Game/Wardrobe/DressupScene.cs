using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Inside the tent of an island. Its pictures are drawn for a screen of 1280 x 720, 50 pixels to a unit.</summary>
public sealed class DressupScene : SceneTemplate
{
    const float CreatureScale = 1.7f, SignScale = .9f, ShadowWidth = 3.6f, BehindAll = 5;

    static readonly Vector2 PictureSize = new(1280, 720), Platform = new(780, 680), Feet = new(780, 584), Sign = new(796, 166);

    public override void Compose(World world)
    {
        var island = TempDataManager.Instance.CurrentIsland;
        SceneParts.AddShared(world, Islands.All[island].Music);
        SceneParts.AddHud(world);
        var lens = world.Create("Camera");
        lens.Place.Position = new(0, 0, -20);
        lens.Add(new Camera { IsOrthographic = true, OrthographicSize = PictureSize.Y / SpriteView.PixelsPerUnit / 2 });

        var wall = AddPicture(world, "Tent", $"dressup/back-{island}", PictureSize / 2, SortingLayers.Sea);
        AddLamps(wall, "living-dressup", SortingLayers.Ground);
        var platform = AddPicture(world, "Platform", $"dressup/platform-{island}", Platform, SortingLayers.Flat);
        var sign = world.Create("Sign");
        (sign.Place.Position, sign.Place.LocalScale) = (At(Sign, 0), new(SignScale));

        var creature = world.Create("Creature");
        (creature.Place.Position, creature.Place.LocalScale) = (At(Feet, 0), new(CreatureScale));
        creature.Add(new SkeletonView { Skeleton = "adult" });
        IndoorShadow.AddTo(creature, ShadowWidth);

        var buttons = world.CreateCanvasObject("Buttons");
        buttons.Add(new Canvas { SortingOrder = CanvasOrder.Hud, LeastWidth = 960 });
        world.Create("Dressing").Add(new DressUpSceneController
        {
            SkinsManager = world.Create("Skins").Add(new CustomizationSkinItemsManager()),
            CharAnimations = creature.Add(new CharacterAnimations()),
            Marks = DressupMarks.AddTo(creature, platform),
            Board = world.Spawn(new DressupBoardTemplate()).Need<DressupBoard>(),
            BtnDone = Pieces.AddPictureButton(buttons, "Done", "ui/btn-done", new(-128, 70), .7f, new(1, 0), new() { ClickDelay = HudTemplate.ClickDelay }),
            ConfirmParticles = AddConfetti(creature),
            BackgroundScaler = wall.Add(new FullScreenSprite { SpriteRenderer = wall.Need<SpriteView>() }),
            NameText = NameSign.AddTo(sign),
            Lamps = AddLamps(platform, "living-platform", SortingLayers.Shadows),
        });
    }

    static SceneObject AddPicture(World world, string name, string picture, Vector2 at, int layer)
    {
        var thing = world.Create(name);
        thing.Place.Position = At(at, BehindAll);
        thing.Add(new SpriteView { Sprite = thing.App.Resources.Sprite(picture.ToLowerInvariant()), SortingLayer = layer });
        return thing;
    }

    static SkeletonView AddLamps(SceneObject picture, string figure, int layer)
    {
        var lamps = picture.AddChild("Lamps").Add(new SkeletonView { Skeleton = figure, SortingLayer = layer, MovesUnseen = true });
        lamps.Puppet.Play(0, "idle", loop: true);
        return lamps;
    }

    static ParticleController AddConfetti(SceneObject creature)
    {
        var shower = creature.AddChild("Confetti", new(0, 4, -1));
        return shower.Add(new ParticleController { Particles = [shower.Add(new ParticleView { Style = Effects.Confetti, SortingLayer = SortingLayers.Above })] });
    }

    /// <summary>A point of the picture in the world.</summary>
    static Vector3 At(Vector2 pixel, float depth) => new(new Vector2(pixel.X - PictureSize.X / 2, PictureSize.Y / 2 - pixel.Y) / SpriteView.PixelsPerUnit, depth);
}

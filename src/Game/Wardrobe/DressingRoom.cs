using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The inside of an island's tent. Its pictures are drawn for a screen of 1280 x 720, 50 pixels to a unit.</summary>
public sealed class DressingRoom
{
    public const float CreatureScale = 1.7f;
    const float ShadowWidth = 3.6f, BehindAll = 5, CameraDistance = 20;

    /// <summary>The part of the room that every screen shows, in units: from behind the wardrobe's cards to the far side of the mirror.</summary>
    const float LeastWidth = 22;

    static readonly Vector2 PictureSize = new(1280, 720), PlatformPlace = new(780, 680), Feet = new(780, 584);

    DressingRoom() { }

    public required Camera Lens { get; init; }
    public required FullScreenSprite BackgroundScaler { get; init; }
    public required SceneObject Platform { get; init; }

    /// <summary>The lamps around the platform. They celebrate when the player has finished the dressing.</summary>
    public required SkeletonView Lamps { get; init; }

    /// <summary>Where a creature stands to be dressed.</summary>
    public required Vector3 Stand { get; init; }

    /// <param name="root">The parent of all that is in the room. It is the room's middle.</param>
    /// <param name="island">Whose tent it is.</param>
    public static DressingRoom Build(SceneObject root, Island island)
    {
        var skin = Islands.All[island].Skin;
        Backdrop.AddTo(root);
        var lens = root.AddChild("Camera", new(0, 0, -CameraDistance));
        var wall = AddPicture(root, "Wall", $"dressup/back-{skin}", PictureSize / 2, SortingLayers.Sea);
        AddLamps(wall, "living-dressup", SortingLayers.Ground);
        var platform = AddPicture(root, "Platform", $"dressup/platform-{skin}", PlatformPlace, SortingLayers.Flat);
        var camera = lens.Add(new Camera { IsOrthographic = true, OrthographicSize = PictureSize.Y / SpriteView.PixelsPerUnit / 2, LeastWidth = LeastWidth });
        OpenHouse.AddAround(wall.Need<SpriteView>(), $"dressup/roof-{skin}".ToLowerInvariant(), skin, camera);
        return new()
        {
            Lens = camera,
            BackgroundScaler = wall.Add(new FullScreenSprite { SpriteRenderer = wall.Need<SpriteView>(), UsualScale = 1 }),
            Platform = platform,
            Lamps = AddLamps(platform, "living-platform", SortingLayers.Shadows),
            Stand = root.Place.ToWorld(At(Feet)),
        };
    }

    static SceneObject AddPicture(SceneObject root, string name, string picture, Vector2 at, int layer)
    {
        var thing = root.AddChild(name, At(at, BehindAll));
        thing.Add(new SpriteView { Sprite = thing.App.Resources.Sprite(picture.ToLowerInvariant()), SortingLayer = layer });
        return thing;
    }

    static SkeletonView AddLamps(SceneObject picture, string figure, int layer)
    {
        var lamps = picture.AddChild("Lamps").Add(new SkeletonView { Skeleton = figure, SortingLayer = layer, MovesUnseen = true });
        lamps.Puppet.Play(0, "idle", loop: true);
        return lamps;
    }

    /// <summary>Confetti over the creature, for the moment when the player has finished the dressing.</summary>
    public static ParticleController AddConfetti(SceneObject creature)
    {
        var shower = creature.AddChild("Confetti", new(0, 4, -1));
        return shower.Add(new ParticleController { Particles = [shower.Add(new ParticleView { Style = Effects.Confetti, SortingLayer = SortingLayers.Above })] });
    }

    public static void AddShadow(SceneObject creature) => IndoorShadow.AddTo(creature, ShadowWidth);

    /// <summary>The button in the lower right corner with which the player ends the dressing.</summary>
    public static AnimatableButton AddDoneButton(SceneObject canvas) =>
        Pieces.AddPictureButton(canvas, "Done", "ui/btn-done", new(-128, 70), .7f, new(1, 0), new() { ClickDelay = HudTemplate.ClickDelay });

    /// <summary>Where a pixel of the picture is in the room, in units from the room's middle.</summary>
    public static Vector3 At(Vector2 pixel, float depth = 0) => new(new Vector2(pixel.X - PictureSize.X / 2, PictureSize.Y / 2 - pixel.Y) / SpriteView.PixelsPerUnit, depth);
}

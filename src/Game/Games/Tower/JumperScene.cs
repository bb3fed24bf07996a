/*
 * Builds the world of the tower minigame: the creature and its skeleton, an orthographic camera, a
 * canvas that takes taps, another for the buttons, and the platform maker. Parts are made before
 * those that need them as properties, so the controller comes last. The level is chosen only when
 * the controller starts, which then initializes the platform maker and the camera.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A tower to climb with a lost friend on the head.</summary>
public sealed class JumperScene : SceneTemplate
{
    const float CreatureSize = 2.7f;

    public override void Compose(World world)
    {
        SceneParts.AddGame(world);

        var creature = world.Create("Creature");
        creature.Place.LocalScale = new(CreatureSize);
        var figure = creature.Add(new SkeletonView { Skeleton = "adult", Order = JumperPlatformMaker.BeforeAll, MovesUnseen = true });
        CustomizationSkinsManager.SetMainCharSkin(figure);
        var lens = world.Create("Camera");
        lens.Place.Position = new(0, 0, -50);
        lens.Add(new Camera { IsOrthographic = true, OrthographicSize = JumperCamFollow.ViewSize });
        world.Create("Ears").Add(new ListenerFollower { Target = creature });

        var canvas = world.CreateCanvasObject("Taps");
        canvas.Add(new Canvas { SortingOrder = CanvasOrder.Light });
        AddHalf(canvas, ScreenPosition.Left);
        AddHalf(canvas, ScreenPosition.Right);
        var plate = canvas.AddFrame("ui/panel-soft", default, new(72, 0), new(0, .5f));
        // The plate lies over the left half; if it caught taps, those on it would not count as
        // jumps to the left.
        plate.CatchesTaps = false;
        var buttons = world.CreateCanvasObject("Buttons");
        buttons.Add(new Canvas { SortingOrder = CanvasOrder.Hud });
        var pause = SceneParts.AddPauseButton(buttons);
        var maker = world.Create("Tower").Add(new JumperPlatformMaker
        {
            Lens = lens,
            DiamondCollector = plate.Owner.Add(new JumperUIDiamondsCollector { Plate = plate }),
            Covers = [plate.Owner, pause.Owner],
        });
        // KeyboardControl keeps its default here, so arrow keys and A or D work beside taps.
        creature.Add(new JumperPlayerController
        {
            PauseButton = pause,
            CharacterAnimations = creature.Add(new JumperCharacterAnimations { Skeleton = figure }),
            Camera = lens.Add(new JumperCamFollow { Target = creature }),
            PlatformMaker = maker,
        });
    }

    static void AddHalf(SceneObject canvas, ScreenPosition side)
    {
        var half = canvas.AddChild(side.ToString());
        var isLeft = side == ScreenPosition.Left;
        (half.Rect.AnchorMin, half.Rect.AnchorMax) = (new(isLeft ? 0 : .5f, 0), new(isLeft ? .5f : 1, 1));
        // With no extra size, the half is just what its anchors span: 0 to .5 of the width on the
        // left, .5 to 1 on the right.
        half.Rect.SizeDelta = default;
        // Fully transparent, it is there to be hit by taps, not to be seen.
        half.Add(new Image { Tint = Tint.White.WithAlpha(0) });
        half.Add(new JumperInput { XAxisDirection = side });
    }
}

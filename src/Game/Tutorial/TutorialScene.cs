/*
 * Builds the tutorial island and everything that plays on it. Compose lays out the island, sets
 * the character on its ground, adds ears and camera, then spawns one activity for each template
 * that the steps delegate returns. Island and character must exist before that call, because the
 * templates may hold them. TutorialActivities gets the activities in the same order, together with
 * the skip controls.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The first island: one small adventure after the other, until the ship sails home.</summary>
/// <param name="steps">What happens there.</param>
public sealed class TutorialScene(Func<SceneObject, TutorialCharacter, Template[]> steps) : SceneTemplate
{
    const float FieldOfView = 19;

    /// <summary>Where the camera is, seen from what it looks at.</summary>
    static readonly Vector3 CameraPlace = new(0, 45, -105);

    /// <summary>
    /// The lambda makes new templates for each Compose, since some of them keep the island and the
    /// character of that scene.
    /// </summary>
    public static TutorialScene Played() => new(static (island, character) =>
    [
        new TutorialIntroTemplate { Island = island },
        new TutorialHatchingTemplate(),
        new TutorialRewardingTemplate { Number = 1, Action = "6_FirstDiamond", Look = "look-egg" },
        new TutorialToolHoldTemplate(),
        new TutorialRewardingTemplate { Number = 2, Action = "8_SecondDiamond", Look = "look-plant" },
        new TutorialMatchingTemplate(),
        new TutorialRewardingTemplate { Number = 3, Action = "10_ThirdDiamond", Look = "look-crabs" },
        new TutorialEggBailoutTemplate { Character = character },
        new TutorialRewardingTemplate { Number = 4, Action = "13_FourthDiamond", Look = "look-raccoon" },
        new TutorialDressupTemplate { Outside = island, Character = character },
        new TutorialShipTemplate(),
    ]);

    public override void Compose(World world)
    {
        // Comes before ComposeIsland, which gathers only the roots that appear after its count, so
        // objects added here stay out of the island.
        SceneParts.AddGame(world, BackgroundMusic.Intro);
        var island = ComposeIsland(world);
        var character = world.Spawn(new TutorialCharacterTemplate { Ground = island.GetInChildren<TutorialGround>()! }).Need<TutorialCharacter>();
        character.Place.Position = TutorialMap.Point("egg");
        world.Create("Ears").Add(new ListenerFollower { Target = character.Owner });
        AddCamera(world);
        var played = Array.ConvertAll(steps(island, character), step => world.Spawn(step).Need<TutorialActivity>());
        // Without a bailout step, egg is null: both assignments are skipped, and the skipper is
        // given no egg.
        var egg = played.OfType<TutorialEggBailout>().FirstOrDefault();
        egg?.TutorialRocks = played.OfType<TutorialRocks>().FirstOrDefault();
        egg?.TutorialUpgrading = played.OfType<TutorialUpgrading>().FirstOrDefault();
        world.Create("Tutorial").Add(new TutorialActivities
        {
            Steps = played,
            Character = character,
            Ground = character.Ground,
            Skipper = AddSkipper(world, character, egg?.BailoutEgg),
        });
    }

    /// <summary>Builds the island in one object, so that the film at the beginning can hide all of it.</summary>
    static SceneObject ComposeIsland(World world)
    {
        var map = TutorialMap.Current;
        var before = App.Current.Scenes.Active!.Roots.Count;
        IslandGround.Build(world, map);
        Butterfly.Release(world, map);
        SailingBoat.Launch(world, map);
        Dolphins.Release(world, map);
        CloudShade.Spread(world, map);
        // New roots stand behind the old ones: with 3 before and 8 now, the last 5 are taken. Skip
        // is lazy, so without ToArray the roots would be read while Island is added and the things
        // move under it.
        var things = App.Current.Scenes.Active!.Roots.Skip(before).ToArray();
        var island = world.Create("Island");
        foreach (var thing in things)
            thing.SetParent(island);
        island.GetInChildren<Ground>()!.Owner.Add(new TutorialGround());
        return island;
    }

    static void AddCamera(World world)
    {
        var camera = world.Create("Camera");
        camera.Place.Position = CameraPlace;
        // Tilts the camera down to the world's origin: Atan2(45, 105) is about 0.405 radians, or
        // 23 degrees. The aim follows changes of height and distance in CameraPlace, but needs its
        // X to stay 0.
        camera.Place.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.Atan2(CameraPlace.Y, -CameraPlace.Z));
        camera.Add(new TutorialCamera { Cam = camera.Add(new Camera { FieldOfView = FieldOfView }) });
    }

    static TutorialSkipper AddSkipper(World world, TutorialCharacter character, TutorialEggBailoutEgg? egg)
    {
        var canvas = world.CreateCanvasObject("Buttons");
        canvas.Add(new Canvas { SortingOrder = CanvasOrder.Hud });
        AddTesterPanel(canvas, character, egg);
        return canvas.Add(new TutorialSkipper
        {
            Character = character,
            Egg = egg,
            SkipButton = Pieces.AddPictureButton(canvas, "Skip", "tutorial/skip", new(-HudTemplate.Side, -HudTemplate.Side), .55f, Vector2.One),
        });
    }

    static void AddTesterPanel(SceneObject canvas, TutorialCharacter character, TutorialEggBailoutEgg? egg)
    {
        var panel = canvas.AddChild("For testers");
        panel.Rect.Anchor = new(0, 1);
        panel.Rect.AnchoredPosition = new(150, -60);
        var skip = panel.Add(new TutorialSkip { Character = character, Egg = egg, TimeScaleText = panel.AddText("", 26, default, new(220, 40)) });
        AddButton("Skip all", 0, skip.Skip);
        AddButton("-", -70, skip.DecrementTimeScale);
        AddButton("+", 70, skip.IncrementTimeScale);

        // The offset also chooses the width: the button at 0 is 130 wide, those at -70 and 70 are
        // 56.
        void AddButton(string text, float x, Action answer) =>
            Pieces.AddPill(panel, text, "blue", text, null, new(x, -60), new(x == 0 ? 130 : 56, 50), new AnimatableButton()).AddTriggerAction(answer);
    }
}

using System.Numerics;
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What every scene brings with it. Things that stay for the next scenes are only made once.</summary>
public static class SceneParts
{
    /// <summary>For all scenes, the menu too.</summary>
    public static void AddShared(World world, BackgroundMusic music)
    {
        BaseObjects.Compose(world, new PracticeFilm());
        var sound = world.Create("Sound");
        if (sound.App.Resources.Get<SoundSettings>(SoundInterface.settingsPath) is null)
            sound.App.Resources.Register(SoundInterface.settingsPath, () => SoundSettings.FromContent(sound.App.Sound));
        sound.Add(new SoundInterface { IslandBackground = music });
        if (LoadingCanvas.Instance is null)
            world.Spawn(new LoadingCanvasTemplate());
        if (MainManager.Instance is null)
            world.Spawn(new MainManagerTemplate());
        // When this scene lies over another one, that one measures the frame rate already.
        if (SceneFPSTracker.instance is null)
            world.Create("Frame rate").Add(new SceneFPSTracker { autoStart = false });
        world.Create("AspectChangeListener").Add(new AspectChangeListener());
    }

    /// <summary>For scenes in which the creature walks about.</summary>
    public static void AddIsland(World world, BackgroundMusic music)
    {
        AddGame(world, music);
        world.Spawn(new HatcheryBoardTemplate());
        world.Create("Input").Add(new InputManager());
    }

    /// <summary>For all scenes that are played. Games in a scene of their own need no more.</summary>
    public static void AddGame(World world, BackgroundMusic music = BackgroundMusic.Custom)
    {
        AddShared(world, music);
        AddHud(world);
        if (PopupController.Instance is null)
            world.Spawn(new PopupControllerTemplate());
    }

    public static AnimatableButton AddPauseButton(SceneObject canvas) =>
        Pieces.AddPictureButton(canvas, "Pause", "ui/btn-pause", new(-HudTemplate.Side), 1, Vector2.One, new() { ClickDelay = HudTemplate.ClickDelay });

    /// <summary>For scenes in which diamonds are spent.</summary>
    public static void AddHud(World world)
    {
        if (UI.Instance is null)
            world.Spawn(new HudTemplate());
        world.Create("Wallet").Add(new Wallet());
        App.Current.Pointer.Layers = ObjectLayers.Tappable;
    }

    /// <summary>Adds the player's creature. Sounds are heard from where it stands.</summary>
    public static Character AddCreature(World world)
    {
        var creature = world.Spawn(new CharacterTemplate());
        world.Create("Ears").Add(new ListenerFollower { Target = creature });
        return creature.Need<Character>();
    }
}

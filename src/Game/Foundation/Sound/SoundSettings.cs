/*
 * Maps sounds to the paths of their clips. FromContent starts with empty tables and has Fill ask
 * the sound system, for each enum value, whether a clip exists under "folder/value"; only those
 * found get an entry. ClipOf later chooses a table by the type of the value it is given and reads
 * the path from it.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Which clip belongs to which sound. Clips are named after their sound, in a folder for each table.</summary>
public sealed class SoundSettings
{
    public MusicDictionary music = [];
    public ActionSoundsDictionary popularActionSounds = [];
    public ActivitySoundsDictionary activities = [];
    public MinigameSoundsDictionary minigames = [];
    public VoiceSoundsDictionary voices = [];
    public UISoundsDictionary uiSounds = [];

    /// <summary>Fills the tables with every clip that the content has.</summary>
    public static SoundSettings FromContent(SoundSystem sound)
    {
        var settings = new SoundSettings();
        // The folder is the first part of each stored path, so it must match the content's
        // folders. Fill infers its enum from the table's base class.
        Fill(sound, "music", settings.music);
        Fill(sound, "actions", settings.popularActionSounds);
        Fill(sound, "activities", settings.activities);
        Fill(sound, "minigames", settings.minigames);
        Fill(sound, "voices", settings.voices);
        Fill(sound, "ui", settings.uiSounds);
        return settings;
    }

    /// <summary>The clip of a sound from any of the tables; "" when there is none.</summary>
    public string ClipOf<T>(T sound) where T : struct, Enum => sound switch
    {
        // A further enum of sounds needs an arm here besides its table and its Fill call; without
        // one it ends in the exception below.
        ActionSounds action => popularActionSounds[action, ""],
        ActivitySounds activity => activities[activity, ""],
        MinigameSounds minigame => minigames[minigame, ""],
        VoiceSounds voice => voices[voice, ""],
        UISounds ui => uiSounds[ui, ""],
        _ => throw new ArgumentException($"{typeof(T).Name} is no table of sounds"),
    };

    /// <summary>
    /// UISounds.PopupShow in folder "ui" becomes "ui/PopupShow". Renaming an enum member therefore
    /// changes the clip that is looked for, and a sound without a clip simply gets no entry.
    /// </summary>
    static void Fill<T>(SoundSystem sound, string folder, SerializableDictionary<T, string> table) where T : struct, Enum
    {
        foreach (var value in Enum.GetValues<T>())
            if (sound.HasClip($"{folder}/{value}"))
                table[value] = $"{folder}/{value}";
    }
}

public sealed class MusicDictionary : SerializableDictionary<BackgroundMusic, string>;
public sealed class ActionSoundsDictionary : SerializableDictionary<ActionSounds, string>;
public sealed class ActivitySoundsDictionary : SerializableDictionary<ActivitySounds, string>;
public sealed class MinigameSoundsDictionary : SerializableDictionary<MinigameSounds, string>;
public sealed class VoiceSoundsDictionary : SerializableDictionary<VoiceSounds, string>;
public sealed class UISoundsDictionary : SerializableDictionary<UISounds, string>;

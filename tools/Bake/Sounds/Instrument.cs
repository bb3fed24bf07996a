namespace Zindlewood.Bake.Sounds;

/// <summary>One sound to be made: a pitch for a time in seconds. Index counts the notes of one line of a recipe.</summary>
readonly record struct Note(Curve Pitch, float Length, int Index, int Rate, Random Random);

/// <summary>Makes the samples of single notes. They may be longer than asked for where something rings on.</summary>
abstract class Instrument
{
    /// <summary>The length of a note in seconds, unless the caller wants another one.</summary>
    public float Length { get; protected init; } = .3f;

    /// <summary>Notes of one line follow each other by themselves, such as syllables, instead of sounding together.</summary>
    public virtual bool IsSpoken => false;

    public abstract float[] Play(in Note note);

    /// <summary>The instrument that a line of a recipe or score names, or null when there is none of that name.</summary>
    public static Instrument? Find(Words words) => words.Name switch
    {
        "sine" or "reed" or "hollow" => new ToneInstrument(words),
        "noise" => new NoiseInstrument(words),
        "string" => new StringInstrument(words),
        "ocarina" or "whistle" or "clarinet" => new BlownInstrument(words),
        "voice" => new VoiceInstrument(words),
        _ => StruckInstrument.Materials.TryGetValue(words.Name, out var partials) ? new StruckInstrument(words, partials) : null,
    };

    public static IEnumerable<string> Names => [.. StruckInstrument.Materials.Keys, "sine", "reed", "hollow", "noise", "string", "ocarina", "whistle", "clarinet", "voice"];
}

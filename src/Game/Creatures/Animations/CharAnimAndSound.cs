using Zindlewood.Engine;

namespace Zindle;

/// <summary>A movement and the sound that goes with it.</summary>
public record AnimAndSound<T>(Animation? AnimRef, T Sound) where T : struct, Enum;

/// <summary>A grown creature's movement and what it says.</summary>
public sealed record CharAnimAndSound(Animation? AnimRef, VoiceSounds Sound) : AnimAndSound<VoiceSounds>(AnimRef, Sound);

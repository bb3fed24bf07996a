/*
 * Keeps a controller for each indicator type in a dictionary that PerGame's factory fills in one
 * go. Callers ask GetController for one by its type.
 */
using Zindlewood.Engine;

namespace Lumoria.Indicators;

public enum IndicatorType { Music, Sounds, Vibration, Notifications }

/// <summary>The player's switches for music, sounds, vibration and notifications.</summary>
public static class IndicatorManager
{
    /// <summary>
    /// Vibration starts from its own flag value; the other types start from DEFAULT_STATE.
    /// </summary>
    static readonly PerGame<Dictionary<IndicatorType, IndicatorController>> Indicators = new(() => new()
    {
        [IndicatorType.Music] = new(IndicatorType.Music, IndicatorController.DEFAULT_STATE),
        [IndicatorType.Sounds] = new(IndicatorType.Sounds, IndicatorController.DEFAULT_STATE),
        [IndicatorType.Vibration] = new(IndicatorType.Vibration, (int)IndicatorController.IndicatorSaveFlags.value),
        [IndicatorType.Notifications] = new(IndicatorType.Notifications, IndicatorController.DEFAULT_STATE),
    });

    /// <summary>
    /// A type without an entry above throws, so a new enum value needs one there.
    /// </summary>
    public static IndicatorController GetController(IndicatorType type) =>
        Indicators.Value.GetValueOrDefault(type) ?? throw new ArgumentException("Indicator not added to list");
}

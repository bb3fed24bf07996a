/*
 * Keeps two switches as bits of one saved integer, read in the constructor and written back by
 * Set. Both setters go through Set, which ignores a value that is already in place, and otherwise
 * saves first and raises the matching signal after, so a listener finds the new state stored.
 */
using Zindlewood.Engine;

namespace Lumoria.Indicators;

/// <summary>One of the player's switches: whether it is offered at all, and whether it is on.</summary>
public sealed class IndicatorController
{
    /// <summary>
    /// These numbers are what is saved, so changing them would give saved states another meaning.
    /// </summary>
    [Flags]
    public enum IndicatorSaveFlags { enabled = 1, value = 2 }

    public const int DEFAULT_STATE = (int)(IndicatorSaveFlags.enabled | IndicatorSaveFlags.value);
    const string IndicatorSavePrefix = "LumoIndicator_";

    readonly string saved_data_key;
    IndicatorSaveFlags state;

    public IndicatorController(IndicatorType type, int defaultValue)
    {
        saved_data_key = IndicatorSavePrefix + type;
        state = (IndicatorSaveFlags)SavedData.GetInt(saved_data_key, defaultValue);
    }

    public readonly Signal<bool> OnEnabledChanged = new();
    public readonly Signal<bool> OnValueChanged = new();

    public bool Enabled
    {
        get => state.HasFlag(IndicatorSaveFlags.enabled);
        set => Set(IndicatorSaveFlags.enabled, value, OnEnabledChanged);
    }

    public bool Value
    {
        get => state.HasFlag(IndicatorSaveFlags.value);
        set => Set(IndicatorSaveFlags.value, value, OnValueChanged);
    }

    void Set(IndicatorSaveFlags flag, bool isOn, Signal<bool> changed)
    {
        if (state.HasFlag(flag) == isOn)
            return;
        // Flips this bit alone, which is known to differ here: with both on, 3 ^ 1 leaves 2, so
        // Enabled is off and Value stays on.
        state ^= flag;
        SavedData.SetInt(saved_data_key, (int)state);
        changed.Raise(isOn);
    }
}

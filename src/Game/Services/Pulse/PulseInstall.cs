using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using Zindlewood.Engine;

namespace Lumoria.LumoPulsePackage;

/// <summary>
/// The numbers by which the analytics service knows this installation. They are drawn at random when the service first
/// answers, and say nothing about the machine.
/// </summary>
static class PulseInstall
{
    const string UserKey = "lumo_pulse_pseudo_id_long";
    const string PercentageKey = "lumo_pulse_percentage";
    const string TimestampKey = "lumo_pulse_install_timestamp";
    const string WaitingKey = "lumo_pulse_install_timestamp_init";

    /// <summary>0 as long as none is drawn.</summary>
    public static long UserID => ReadWhole(UserKey) ?? 0;

    /// <summary>See <see cref="LumoPulseWrapper.UserPercentage"/>.</summary>
    public static double UserPercentage
    {
        get => SavedData.GetDouble(PercentageKey);
        set => SavedData.SetDouble(PercentageKey, Math.Clamp((float)value, 0, 1));
    }

    /// <summary>Marks a new installation, whose date will be the service's time when that first answers.</summary>
    public static void Begin()
    {
        if (SavedData.first_run)
            SavedData.SetString(WaitingKey, "1");
    }

    public static void DrawNumbers()
    {
        if (ReadWhole(UserKey) is null)
            Write(UserKey, BinaryPrimitives.ReadInt64LittleEndian(RandomNumberGenerator.GetBytes(sizeof(long))));
        if (!SavedData.HasKey(PercentageKey))
            SavedData.SetDouble(PercentageKey, App.Current.Random.Value);
    }

    /// <summary>When the game was installed, in milliseconds since 1970.</summary>
    /// <param name="now">The service's time.</param>
    public static long GetInstallTimestamp(long now)
    {
        if (SavedData.GetString(WaitingKey) == "1")
        {
            Write(TimestampKey, now);
            SavedData.DeleteKey(WaitingKey);
        }
        return ReadWhole(TimestampKey) ?? (long)SavedData.first_launch_timestamp * 1000;
    }

    static long? ReadWhole(string key) => long.TryParse(SavedData.GetString(key), CultureInfo.InvariantCulture, out var value) ? value : null;

    static void Write(string key, long value) => SavedData.SetString(key, value.ToString(CultureInfo.InvariantCulture));
}

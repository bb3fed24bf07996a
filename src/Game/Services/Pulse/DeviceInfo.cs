namespace Lumoria.LumoPulsePackage;

public enum DeviceType { phone = 0, tablet = 1, desktop = 2 }

/// <summary>What kind of machine the game runs on.</summary>
public static class DeviceInfo
{
    /// <summary>In inches, from corner to corner.</summary>
    const double LargestPhone = 6.5;

    public static DeviceType GetDeviceType() => DeviceType.desktop;

    /// <summary>Tells the kind of device from what an Android system says about itself. An emulator counts as a desktop.</summary>
    /// <param name="density">Dots in an inch.</param>
    public static DeviceType Parse(string model, int width, int height, float density, bool isHandheld)
    {
        if (new[] { "sdk", "emulator", "genymotion" }.Any(word => model.Contains(word, StringComparison.OrdinalIgnoreCase)))
            return DeviceType.desktop;
        return isHandheld && Math.Sqrt((double)width * width + (double)height * height) / density > LargestPhone ? DeviceType.tablet : DeviceType.phone;
    }
}

using Zindlewood.Engine;

namespace Lumoria.PerformanceMonitor;

/// <summary>Writes frame rate and memory into two texts that stay the same objects, so that looking at them costs no garbage.</summary>
public sealed class PerformancePopUp : LumoDragableUI, IUpdate
{
    const int Unknown = -1;

    readonly char[] frameData = "FPS: ___".ToCharArray();
    readonly char[] memoryData = "Memory: _____ MB / _____ MB (__._ %)".ToCharArray();
    int totalMemory = Unknown;

    public required Indicator frameIndicator { get; init; }
    public required Indicator memoryIndicator { get; init; }

    protected override void OnCreated()
    {
        Write(memoryData.AsSpan(19, 5), totalMemory);
        frameIndicator.textMeshPro.Signs = frameData;
        memoryIndicator.textMeshPro.Signs = memoryData;
        Update();
        base.OnCreated();
    }

    public void Update()
    {
        var fps = Time.RealDelta > 0 ? (int)(1 / Time.RealDelta) : Unknown;
        Write(frameData.AsSpan(5, 3), fps, leastDigits: 2);
        frameIndicator.SetValue(fps);

        // A window that was still open when the last run ended comes back before the tools of the device are there.
        if (totalMemory == Unknown && LumoTools.instance?.GetTotalAvailableMemory() is > 0 and var total)
            Write(memoryData.AsSpan(19, 5), totalMemory = total);
        var used = LumoTools.instance?.GetCurrentlyUsedMemory() ?? Unknown;
        Write(memoryData.AsSpan(8, 5), used);
        var permille = used > 0 && totalMemory > 0 ? (int)(used * 1000L / totalMemory) : Unknown;
        Span<char> digits = stackalloc char[3];
        Write(digits, permille, leastDigits: 2);
        (memoryData[29], memoryData[30], memoryData[32]) = (digits[0], digits[1], digits[2]);
        memoryIndicator.SetValue(permille / 10f);
    }

    protected override void OnExpand()
    {
        frameIndicator.Expand();
        memoryIndicator.Expand();
    }

    protected override void OnCollapse()
    {
        frameIndicator.Collapse();
        memoryIndicator.Collapse();
    }

    /// <summary>Puts a number at the end of the places. What isn't known leaves them blank, what is too large fills them with nines.</summary>
    static void Write(Span<char> places, int value, int leastDigits = 1)
    {
        if (value < 0)
        {
            places.Fill(' ');
            return;
        }
        value = Math.Min(value, (int)Math.Pow(10, places.Length) - 1);
        for (var place = places.Length - 1; place >= 0; place--, value /= 10)
            places[place] = value > 0 || places.Length - place <= leastDigits ? (char)('0' + value % 10) : ' ';
    }
}

using Zindlewood.Engine;

namespace Lumoria.PerformanceMonitor;

/// <summary>Shows frame rate and memory. It writes them into two arrays that stay the same, so that measuring makes no garbage.</summary>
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

        // If the window was open at the end of the last run, it opens again before LumoTools exists.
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

    /// <summary>
    /// Writes a number at the right end of the places. A negative number is unknown and leaves them blank; one that is too
    /// large fills them with nines.
    /// </summary>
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

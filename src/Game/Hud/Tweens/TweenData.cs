using System.Numerics;
using Zindlewood.Engine;

/// <summary>One step of an animator: what its object is to look like in the end, and how it gets there. What is null stays as it is.</summary>
public sealed class TweenData
{
    /// <summary>On a canvas the place against the object's anchor, otherwise the place against its parent.</summary>
    public Vector3? Position { get; set; }

    /// <summary>In degrees around each axis.</summary>
    public Vector3? Rotation { get; set; }
    public Vector3? Scale { get; set; }
    public Tint? Color { get; set; }
    public float? Alpha { get; set; }

    public float Duration { get; set; } = 1;
    public float Delay { get; init; }
    public int LoopCount { get; init; } = 1;
    public Ease EaseType { get; init; } = Ease.OutQuart;

    /// <summary>Plays whenever the object is switched on.</summary>
    public bool PerformOnEnable { get; init; }

    /// <summary>When true, the step cuts off whatever moves the object. When false, it isn't played while something does.</summary>
    public bool DoNotWaitForComplete { get; init; }

    /// <summary>The share of the delay after which <see cref="BeginEvent"/> is called, and of the whole time for <see cref="CompleteEvent"/>.</summary>
    public float EventTriggerThresholdPercentage { get; set; } = 1;

    /// <summary>Set where the object is composed. These two are called only when the step changes something, and no longer after another step has cut it off.</summary>
    public Action? BeginEvent { get; set; }
    public Action? CompleteEvent { get; set; }

    /// <summary>The duration that the step had when its object was last switched on.</summary>
    internal float InitDuration { get; set; } = 1;

    public readonly Signal OnBegin = new();
    public readonly Signal OnComplete = new();

    public void StartOnBeginActions() => OnBegin.Raise();
    public void StartOnCompleteActions() => OnComplete.Raise();
    public void ClearBeginEvents() => OnBegin.Only(null);
    public void ClearCompleteEvents() => OnComplete.Only(null);
    public void SetOnCompleteEvent(Action onCompleteEvent) => OnComplete.Only(onCompleteEvent);

    /// <summary>Makes the step this many times as fast as it was when its object was last switched on.</summary>
    public void SetDurationModifier(float modifier)
    {
        if (modifier != 0)
            Duration = InitDuration / modifier;
    }

    /// <summary>The two steps of a thing that pops up and later goes away again.</summary>
    public static List<TweenData> GrowAndShrink(float growSeconds, float shrinkSeconds, bool growOnEnable = false) =>
    [
        new() { Scale = Vector3.One, Duration = growSeconds, EaseType = Ease.OutBack, PerformOnEnable = growOnEnable, DoNotWaitForComplete = true },
        new() { Scale = Vector3.Zero, Duration = shrinkSeconds, EaseType = Ease.InBack, DoNotWaitForComplete = true },
    ];
}

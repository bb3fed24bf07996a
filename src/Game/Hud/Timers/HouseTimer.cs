namespace Zindle;

/// <summary>The countdown over a building site, with a bar that fills.</summary>
public sealed class HouseTimer : TimerBase<HouseData>
{
    public required BarView Bar { get; init; }

    protected override void UpdateVisuals()
    {
        base.UpdateVisuals();
        Bar.Progress = Progress;
    }
}

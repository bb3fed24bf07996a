using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The countdown over a building site, with a bar that fills.</summary>
public sealed class HouseTimer : TimerBase<HouseData>
{
    const float INIT_PROGRESS_POSITION = -2;

    /// <summary>Slides into its frame from the left.</summary>
    public required SceneObject Bar { get; init; }

    protected override void UpdateVisuals()
    {
        base.UpdateVisuals();
        Bar.Place.LocalPosition = new Vector3((1 - Progress) * INIT_PROGRESS_POSITION, 0, 0);
    }
}

using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Shows a figure, in the world or on a canvas.</summary>
public interface IFigure
{
    /// <summary>The figure itself. It is made when first asked for, also on an inactive object.</summary>
    Puppet Puppet { get; }

    /// <summary>The name of the shared data, such as "adult". Another one begins a new figure, without skin and movements.</summary>
    string Skeleton { get; set; }

    /// <summary>How fast time passes for the figure; the speeds of its movements are multiplied by it.</summary>
    float TimeScale { get; set; }

    /// <summary>True when the figure goes on moving while no camera sees it. Other figures stand still then.</summary>
    bool MovesUnseen { get; set; }

    /// <summary>Where a joint is in the world as the main camera sees it, or on the canvas.</summary>
    Vector3 BonePosition(int bone);
}

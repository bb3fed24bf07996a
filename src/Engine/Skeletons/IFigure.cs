using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Shows a figure, in the world or on a canvas.</summary>
public interface IFigure
{
    /// <summary>The figure itself; it exists from the first question on, also on an inactive object.</summary>
    Puppet Puppet { get; }

    /// <summary>The name of the shared data, such as "adult". Another one begins a new figure, without skin and movements.</summary>
    string Skeleton { get; set; }

    /// <summary>How fast the figure lives, over and above its tracks.</summary>
    float TimeScale { get; set; }

    /// <summary>Goes on moving while nobody sees it. Usually figures sleep then.</summary>
    bool MovesUnseen { get; set; }

    /// <summary>Where a joint is in the world as the main camera sees it, or on the canvas.</summary>
    Vector3 BonePosition(int bone);
}

using Zindlewood.Engine;

namespace Zindle;

/// <summary>A picture of a building or of one of its parts. Of those at the same depth, the one with the higher layer is in front.</summary>
public sealed class PieceView : SpriteView
{
    /// <summary>Units towards the viewer for each layer: too little to matter to anything but other pieces.</summary>
    const float LayerDepth = .001f;

    public int Layer
    {
        get;
        set => (field, SetBack) = (value, -value * LayerDepth);
    }
}

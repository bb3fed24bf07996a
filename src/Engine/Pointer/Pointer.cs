using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>What the finger did, as the host reports it. Screen points have their origin at the lower left.</summary>
public sealed class Pointer(App app)
{
    readonly App app = app;

    /// <summary>The finger went down at a point; call from the host or a test before the frame.</summary>
    public void Press(Vector2 at) { }
    public void Move(Vector2 to) { }
    public void Release() { }
    public void Scroll(Vector2 by) { }

    internal void Read() { }
    internal void Dispatch(bool hadFixedStep) { }
}

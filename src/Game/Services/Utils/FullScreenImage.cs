using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Scales a picture, with all that is on it, until it covers its parent. What doesn't fit hangs over the parent's edges.</summary>
public sealed class FullScreenImage : Component, ILateUpdate
{
    protected override void OnEnabled() => LateUpdate();

    public void LateUpdate()
    {
        var (room, size) = (Owner.Parent!.Rect.Size, Owner.Rect.Size);
        Place.LocalScale = new(Math.Max(room.X / size.X, room.Y / size.Y));
    }
}

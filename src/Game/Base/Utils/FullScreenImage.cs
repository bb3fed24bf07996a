using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Makes a picture, with all that is on it, cover its whole canvas; what is too much hangs over.</summary>
public sealed class FullScreenImage : Component, ILateUpdate
{
    protected override void OnEnabled() => LateUpdate();

    public void LateUpdate()
    {
        var (room, size) = (Owner.Parent!.Rect.Size, Owner.Rect.Size);
        Place.LocalScale = new(Math.Max(room.X / size.X, room.Y / size.Y));
    }
}

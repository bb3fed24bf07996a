using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Makes a picture cover its whole canvas; what is too much hangs over.</summary>
public sealed class FullScreenImage : Component, ILateUpdate
{
    Vector2 seen;

    public void LateUpdate()
    {
        if (Owner.Parent?.Rect.Size is not { } room || room == seen || Get<Image>()?.Sprite is not { } sprite)
            return;
        seen = room;
        Owner.Rect.SizeDelta = sprite.Size * Math.Max(room.X / sprite.Size.X, room.Y / sprite.Size.Y);
    }

    protected override void OnEnabled() => LateUpdate();
}

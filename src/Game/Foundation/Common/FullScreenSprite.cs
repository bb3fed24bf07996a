using System.Numerics;
using Zindlewood.Engine;

/// <summary>Makes a picture cover the whole view of the orthographic main camera; what is too much is cut off.</summary>
public sealed class FullScreenSprite : Component
{
    public required SpriteView SpriteRenderer { get; init; }

    protected override void OnEnabled() => Resize();

    public void Resize()
    {
        if (Camera.Main is not { } camera || SpriteRenderer.Sprite is not { } sprite)
            return;
        var size = sprite.Size / SpriteView.PixelsPerUnit;
        var height = 2 * camera.OrthographicSize;
        var width = height * App.Screen.Aspect;
        var scale = width / height < size.X / size.Y ? height / size.Y : width / size.X;
        Place.LocalScale = new Vector3(scale, scale, 1);
    }
}

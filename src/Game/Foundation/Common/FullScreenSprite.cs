using System.Numerics;
using Zindlewood.Engine;

/// <summary>Makes a picture cover the whole view of the orthographic main camera; what is too much is cut off.</summary>
public sealed class FullScreenSprite : Component
{
    public required SpriteView SpriteRenderer { get; init; }

    /// <summary>For a picture with others above and below it, which a high view shows, too: its scale, unless a wide view needs a larger one. With null, the picture covers the whole view.</summary>
    public float? UsualScale { get; init; }

    protected override void OnEnabled()
    {
        App.Screen.Resized.Add(Resize);
        Resize();
    }

    public void Resize()
    {
        if (Camera.Main is not { } camera || SpriteRenderer.Sprite is not { } sprite)
            return;
        var scale = camera.ViewSize / (sprite.Size / SpriteView.PixelsPerUnit);
        Place.LocalScale = new(new Vector2(Math.Max(scale.X, UsualScale ?? scale.Y)), 1);
    }
}

using Zindlewood.Engine;

namespace Zindle;

/// <summary>What stands in a room is seen from the front, so its shadow is a picture and moves with it.</summary>
public static class IndoorShadow
{
    /// <summary>Units behind its thing: so little that the shadow also falls on what the thing stands on, such as a platform.</summary>
    const float JustBehind = .02f;

    static readonly Tint Shade = Tint.Hex("1f4258").WithAlpha(.42f);

    /// <param name="thing">What stands there.</param>
    /// <param name="width">Of the picture, which fades towards its ends.</param>
    public static SceneObject AddTo(SceneObject thing, float width)
    {
        var picture = thing.App.Resources.Sprite("effects/glow");
        var shadow = thing.AddChild("Shadow");
        shadow.Place.LocalScale = new(width / picture.Size.X * SpriteView.PixelsPerUnit, .5f, 1);
        shadow.Add(new SpriteView { Sprite = picture, SetBack = JustBehind, Tint = Shade });
        return shadow;
    }
}

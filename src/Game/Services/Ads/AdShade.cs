using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Darkens the game under an ad, so slowly that most ads are there before it is seen.</summary>
sealed class AdShade : Component
{
    const float Darkness = .5f, Seconds = 1;

    public required Image Picture { get; init; }

    protected override void OnEnabled()
    {
        Owner.CancelTweens();
        Picture.Tint = Tint.Black.WithAlpha(0);
        Picture.TweenAlpha(Darkness, Seconds).Ease(Ease.InQuad).InRealTime();
    }
}

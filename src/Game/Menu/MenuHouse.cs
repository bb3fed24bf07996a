using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The house on the menu's picture. When it is tapped, it stretches, and a baby answers from inside.</summary>
public sealed class MenuHouse : Component, IPointerDown
{
    const float StretchSeconds = .12f;

    // Never smaller than at rest: the picture behind it has the same house.
    static readonly Vector3 Stretched = new(1.05f, 1.12f, 1);

    public void OnPointerDown(PointerEvent finger)
    {
        Owner.CancelTweens();
        Place.LocalScale = Vector3.One;
        Owner.TweenScale(Stretched, StretchSeconds).Ease(Ease.InOutSine).PingPong(4);
        SoundInterface.PlayRandomPombleVoice(null, isBaby: true);
    }
}

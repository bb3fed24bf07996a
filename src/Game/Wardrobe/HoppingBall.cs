using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The ball that belongs to a creature, on the floor beside it. It hops when the player taps it.</summary>
public sealed class HoppingBall : Component, IPointerDown
{
    const float Radius = .54f, Scale = 1.6f;

    /// <summary>Heights of a hop and the one after it, with the seconds that each takes up and down again.</summary>
    static readonly (float Height, float Seconds) High = (1.5f, .2f), Low = (.4f, .11f);

    public required SpriteView BallImage { get; init; }

    public static HoppingBall AddTo(SceneObject floor, Vector3 place)
    {
        var ball = floor.AddChild("Ball", place);
        ball.Place.LocalScale = new(Scale);
        ball.SetActive(false);
        IndoorShadow.AddTo(ball, 2 * Radius).Place.LocalPosition = new(0, -Radius, 0);
        ball.Add(new SphereCollider { Radius = Radius, IsTrigger = true });
        return ball.Add(new HoppingBall { BallImage = ball.AddChild("Picture").Add(new SpriteView()) });
    }

    public void Show(Sprite? ball)
    {
        BallImage.Sprite = ball;
        Owner.SetActive(ball is not null);
    }

    public void OnPointerDown(PointerEvent finger)
    {
        var picture = BallImage.Owner;
        SoundInterface.PlayCustomSound("shore/Ball", Owner, 1);
        // A ball in the air hops on: if each tap began anew there, fast ones would keep it up.
        if (!picture.HasTweens())
            Hop(High).OnComplete(() => Hop(Low));

        Tween Hop((float Height, float Seconds) hop) => picture.TweenMoveLocalY(hop.Height, hop.Seconds).Ease(Ease.OutQuad).PingPong(2);
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A balloon that rises with its group, goes on as it likes, and bursts when it is touched.</summary>
public sealed class Balloon : Component, IPointerDown
{
    public enum BalloonState { Idle = 0, FloatingInAir = 1, Dropping = 2, FlyingOut = 3, Exploding = 4 }

    const float InitialMinDuration = 1, InitialMoveDuration = 2.5f, IdleMoveDuration = 7;
    const float RandomRotationZ = 6, DroppedAngle = 48;
    const float RandomMinMoveDuration = 8, RandomMaxMoveDuration = 27;
    const float RandomXPosition = 3, MaxYPosition = 10;
    const int FloatTweenLoopMax = 3;
    const float ShortestString = .7f;

    /// <summary>Paper in all colours, less than for a whole party.</summary>
    static readonly ParticleStyle confettiEffect = Effects.Confetti with { Burst = 16, Direction = default, Speed = (3, 7), Life = (.7f, 1.4f) };

    IReadOnlyList<BalloonState> allowedStates = [];
    Vector3 initialPosition;

    public required SpriteView BalloonRenderer { get; init; }

    /// <summary>The string hangs from the balloon's knot, which is at this object's position.</summary>
    public required SpriteView StringRenderer { get; init; }

    /// <summary>Switched on while the balloon can burst.</summary>
    public required Collider TouchCollider { get; init; }
    public required CelebrationSoundsController SoundController { get; init; }

    Vector3 At => Place.LocalPosition;

    protected override void OnCreated() => initialPosition = At;

    protected override void OnEnabled()
    {
        (Place.LocalPosition, Place.LocalAngle) = (Vector3.Zero, 0);
        BalloonRenderer.Enabled = true;
        TouchCollider.Enabled = false;
        ShowString();
        Place.LocalScale = Vector3.Zero;
        Owner.TweenScale(1, InitialMinDuration).Ease(Ease.OutBack);
        Owner.TweenMoveLocal(initialPosition, App.Random.Range(InitialMinDuration, InitialMoveDuration)).Ease(Ease.OutSine).OnComplete(() =>
        {
            TouchCollider.Enabled = true;
            PickRandomState(allowedStates);
        });
    }

    protected override void OnDisabled()
    {
        Owner.CancelTweens();
        Place.LocalPosition = initialPosition;
    }

    public void SetAllowedStates(IReadOnlyList<BalloonState> states) => allowedStates = states;
    public void SetSprite(Sprite sprite) => BalloonRenderer.Sprite = sprite;

    /// <summary>Shows the string in a random length, and sometimes mirrored, so that hardly two are alike.</summary>
    public void ShowString()
    {
        var length = App.Random.Range(ShortestString, 1);
        (StringRenderer.Place.LocalScale, StringRenderer.Place.LocalPosition) = (new(length, length, 1), new(0, -length, 0));
        StringRenderer.IsMirrored = App.Random.Value < .5f;
        StringRenderer.Enabled = true;
    }

    public void PickRandomState(IReadOnlyList<BalloonState> states) => ChangeState(App.Random.Pick(states));

    public void ChangeState(BalloonState state)
    {
        Owner.CancelTweens();
        switch (state)
        {
            case BalloonState.FloatingInAir: FloatInAir(); break;
            case BalloonState.Dropping: DropOnGround(); break;
            case BalloonState.FlyingOut: Owner.TweenMoveLocal(Aside(MaxYPosition), IdleMoveDuration).OnComplete(Explode); break;
            case BalloonState.Exploding: Explode(); break;
        }
    }

    Vector3 Aside(float height) => new(At.X + App.Random.Range(-RandomXPosition, RandomXPosition), height, At.Z);

    public void FloatInAir()
    {
        var seconds = App.Random.Range(RandomMinMoveDuration, RandomMaxMoveDuration);
        Owner.TweenAngle(App.Random.Range(-RandomRotationZ, RandomRotationZ), seconds).PingPong();
        Wander(initialPosition, new(0, -.95f, 0), new(.6f, .45f, 0), new(-.15f, -1, 0), new(.23f, 0, 0), seconds)
            .OnComplete(() => PickRandomState([.. allowedStates.Where(static state => state != BalloonState.FlyingOut)]));
    }

    public void DropOnGround()
    {
        var ground = Aside(0);
        Owner.TweenAngle(App.Random.Range(-DroppedAngle, DroppedAngle), IdleMoveDuration);
        Owner.TweenMoveLocal(ground, IdleMoveDuration).OnComplete(() =>
            Wander(ground, new(0, .09f, 0), new(.8f, .84f, 0), new(-.9f, .16f, 0), new(1.4f, 1.3f, 0), App.Random.Range(RandomMinMoveDuration, RandomMaxMoveDuration))
                .OnComplete(Explode));
    }

    /// <summary>Goes round once or twice and comes back; the curve is drawn from two ranges around the place.</summary>
    Tween Wander(Vector3 home, Vector3 firstFrom, Vector3 firstTo, Vector3 secondFrom, Vector3 secondTo, float seconds) =>
        Owner.TweenBezierLocal(home, home + Between(firstFrom, firstTo), home + Between(secondFrom, secondTo), home, seconds).Loop(App.Random.Range(1, FloatTweenLoopMax));

    Vector3 Between(Vector3 from, Vector3 to) => new(App.Random.Range(from.X, to.X), App.Random.Range(from.Y, to.Y), 0);

    /// <summary>Bursts, unless it still rises or has burst before.</summary>
    public void Explode()
    {
        if (!TouchCollider.Enabled)
            return;
        Owner.CancelTweens();
        BalloonRenderer.Enabled = StringRenderer.Enabled = TouchCollider.Enabled = false;
        var middle = Place.Position + Vector3.UnitY * (BalloonRenderer.Size.Y / 2);
        confettiEffect.PlayOnce(null, middle);
        SoundController.PlaySound(CelebrationSounds.BalloonPop, Owner, playRandom: true);
    }

    // It moves on under the finger, so it doesn't wait for the end of a tap.
    public void OnPointerDown(PointerEvent finger)
    {
        Hold.WhilePressed(this);
        Explode();
    }
}

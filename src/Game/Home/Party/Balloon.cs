using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A balloon that rises with its group, goes on as it likes, and bursts when it is touched.</summary>
public sealed class Balloon : Component, IPointerDown
{
    public enum BalloonState { Idle = 0, FloatingInAir = 1, Dropping = 2, FlyingOut = 3, Exploding = 4 }

    const float INITIAL_MIN_DURATION = 1, INITIAL_MOVE_DURATION = 2.5f, IDLE_MOVE_DURATION = 7;
    const float RANDOM_ROTATION_Z = 6, DroppedAngle = 48;
    const float RANDOM_MIN_MOVE_DURATION = 8, RANDOM_MAX_MOVE_DURATION = 27;
    const float RANDOM_X_POSITION = 3, MAX_Y_POSITION = 10;
    const int FLOAT_TWEEN_LOOP_MAX = 3;
    const float ShortestString = .7f;

    /// <summary>Paper in all colours, less than for a whole party.</summary>
    static readonly ParticleStyle confettiEffect = Effects.Confetti with { Burst = 16, Direction = default, Speed = (3, 7), Life = (.7f, 1.4f) };

    IReadOnlyList<BalloonState> allowedStates = [];
    Vector3 initialPosition;

    public required SpriteView BalloonRenderer { get; init; }

    /// <summary>Hangs from the knot, which is where the balloon is.</summary>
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
        Owner.TweenScale(1, INITIAL_MIN_DURATION).Ease(Ease.OutBack);
        Owner.TweenMoveLocal(initialPosition, App.Random.Range(INITIAL_MIN_DURATION, INITIAL_MOVE_DURATION)).Ease(Ease.OutSine).OnComplete(() =>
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

    /// <summary>No two strings are quite alike.</summary>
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
            case BalloonState.FlyingOut: Owner.TweenMoveLocal(Aside(MAX_Y_POSITION), IDLE_MOVE_DURATION).OnComplete(Explode); break;
            case BalloonState.Exploding: Explode(); break;
        }
    }

    Vector3 Aside(float height) => new(At.X + App.Random.Range(-RANDOM_X_POSITION, RANDOM_X_POSITION), height, At.Z);

    public void FloatInAir()
    {
        var seconds = App.Random.Range(RANDOM_MIN_MOVE_DURATION, RANDOM_MAX_MOVE_DURATION);
        Owner.TweenAngle(App.Random.Range(-RANDOM_ROTATION_Z, RANDOM_ROTATION_Z), seconds).PingPong();
        Wander(initialPosition, new(0, -.95f, 0), new(.6f, .45f, 0), new(-.15f, -1, 0), new(.23f, 0, 0), seconds)
            .OnComplete(() => PickRandomState([.. allowedStates.Where(static state => state != BalloonState.FlyingOut)]));
    }

    public void DropOnGround()
    {
        var ground = Aside(0);
        Owner.TweenAngle(App.Random.Range(-DroppedAngle, DroppedAngle), IDLE_MOVE_DURATION);
        Owner.TweenMoveLocal(ground, IDLE_MOVE_DURATION).OnComplete(() =>
            Wander(ground, new(0, .09f, 0), new(.8f, .84f, 0), new(-.9f, .16f, 0), new(1.4f, 1.3f, 0), App.Random.Range(RANDOM_MIN_MOVE_DURATION, RANDOM_MAX_MOVE_DURATION))
                .OnComplete(Explode));
    }

    /// <summary>Goes round once or twice and comes back; the curve is drawn from two ranges around the place.</summary>
    Tween Wander(Vector3 home, Vector3 firstFrom, Vector3 firstTo, Vector3 secondFrom, Vector3 secondTo, float seconds) =>
        Owner.TweenBezierLocal(home, home + Between(firstFrom, firstTo), home + Between(secondFrom, secondTo), home, seconds).Loop(App.Random.Range(1, FLOAT_TWEEN_LOOP_MAX));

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

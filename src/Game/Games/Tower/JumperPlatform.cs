using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A platform beside the stem. It gives in when the creature lands, and may break if the creature stays too long.</summary>
public sealed class JumperPlatform : Component
{
    /// <summary>A step in a platform's fall, which takes the creature on it along.</summary>
    /// <param name="Drop">In units, downwards.</param>
    public readonly record struct Fall(JumperPlatform Platform, float Drop, float Seconds, bool HasBroken);

    const float HoldsFor = 1, TiltSeconds = .2f, BetweenTilts = .5f, FirstTilt = 15, SecondTilt = 40, FirstDrop = 2, SecondDrop = 3;
    const float FallHeight = 50, FallSeconds = 1.6666666f;
    const float LandSeconds = .12f, BounceHeight = -.9f, CrumbsBelow = 4;

    const float BeckonAngle = 5, BeckonSeconds = .12f;

    // How it trembles before it gives way, in degrees.
    const float TrembleFrom = 2, TrembleTo = 6, TremblesPerSecond = 9;

    static readonly ParticleStyle Crumbs = new()
    {
        Pictures = ["effects/clod"], Burst = 10, Rate = 30, Duration = HoldsFor, Area = new(7, .3f, 0), Direction = -Vector3.UnitY, Speed = (1, 6), Gravity = 25,
        Size = (.7f, 1.7f), Growth = [1, 1, .5f], Spin = (-200, 200), Tints = [Tint.Hex("c3b0bd"), Tint.Hex("9c8797")],
    };

    ScreenPosition direction;

    JumperDiamondShard? Shard { get => field.OrNull(); set; }

    /// <summary>What is seen of the platform. It gives in without taking the landing point along.</summary>
    public required SceneObject Look { get; init; }
    public required ParticleStyle Dust { get; init; }

    /// <summary>False for the last platform, which is only a place to stand.</summary>
    public bool ShouldAnimate { get; init; } = true;

    /// <summary>True if the tap for the jump to this platform was on the correct side.</summary>
    public bool IsCorrect { get; set; }
    public Vector3 TargetPosition => Place.Position;

    /// <summary>Where a tap on the other side leads.</summary>
    public Vector3 WrongPosition { get; private set; }

    /// <summary>The side that it is on.</summary>
    public ScreenPosition PlatformType
    {
        get => direction;
        set
        {
            direction = value;
            var at = TargetPosition;
            if (value is ScreenPosition.Left or ScreenPosition.Right)
                WrongPosition = at with { X = -at.X };
            else if (value is ScreenPosition.Top or ScreenPosition.Bottom)
                WrongPosition = at with { Y = -at.Y };
        }
    }

    public readonly Signal<Fall> OnPlatformFell = new();

    /// <summary>Lays a shard on the platform, which the creature gets when it lands here.</summary>
    public void SetShard(JumperDiamondShard shard) => Shard = shard;

    public void JumpOnPlatform(bool platformsFall)
    {
        Shard?.Collect();
        if (platformsFall)
            StartRoutine(Break());
        Bounce();
    }

    public void JumpOffPlatform()
    {
        // It neither trembles, tilts nor falls any more.
        StopAllRoutines();
        SoundInterface.StopSoundAt(Owner);
        Bounce();
    }

    /// <summary>Rocks the platform, to show the player where to jump.</summary>
    public void Beckon()
    {
        Look.CancelTweens();
        Look.Place.LocalAngle = -BeckonAngle;
        Look.TweenAngle(BeckonAngle, BeckonSeconds).Ease(Ease.InOutSine).PingPong(4).OnComplete(() => Look.Place.LocalAngle = 0);
    }

    void Bounce()
    {
        if (!ShouldAnimate)
            return;
        Dust.PlayOnce(null, TargetPosition, order: JumperPlatformMaker.Flying);
        Look.CancelTweens();
        (Look.Place.LocalPosition, Look.Place.LocalAngle) = (Vector3.Zero, 0);
        Look.TweenMoveLocalY(BounceHeight, LandSeconds).Ease(Ease.OutQuad).PingPong(2);
    }

    IEnumerator<Wait?> Break()
    {
        var game = MinigameBase.Instance!;
        var side = direction == ScreenPosition.Left ? 1 : -1;
        SoundInterface.PlayCustomSound("spots/PlatformTrembles", Owner, 1);
        Crumbs.PlayOnce(null, TargetPosition - Vector3.UnitY * CrumbsBelow);
        yield return StartRoutine(game.During(HoldsFor, Tremble));
        OnPlatformFell.Raise(new(this, FirstDrop, TiltSeconds, HasBroken: false));
        yield return Tilt(FirstTilt);
        yield return StartRoutine(game.During(BetweenTilts));
        OnPlatformFell.Raise(new(this, SecondDrop, TiltSeconds, HasBroken: false));
        yield return Tilt(SecondTilt);
        yield return null;
        OnPlatformFell.Raise(new(this, FallHeight, FallSeconds, HasBroken: true));
        var from = Place.Position;
        yield return StartRoutine(game.During(FallSeconds, share => Place.Position = from - Vector3.UnitY * (FallHeight * Ease.InSine.At(share))));

        void Tremble(float share) =>
            Look.Place.LocalAngle = share < 1 ? float.Lerp(TrembleFrom, TrembleTo, share) * MathF.Sin(share * HoldsFor * TremblesPerSecond * MathF.Tau) : 0;

        Routine Tilt(float degrees)
        {
            var start = Place.LocalAngle;
            return StartRoutine(game.During(TiltSeconds, share => Place.LocalAngle = float.Lerp(start, degrees * side, Ease.OutCubic.At(share))));
        }
    }
}

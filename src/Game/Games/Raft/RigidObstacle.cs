using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something on the river. It drifts past, is tapped, or meets the raft.</summary>
public sealed class RigidObstacle : Component, IPointerDown, IUpdate
{
    const float MinVelocity = 30, MaxVelocity = 50, Tolerance = .2f;
    const float PullSpeed = 7, LongestPull = 3, AtPost = 1, SinkSeconds = .4f;
    const float SpeedUpTime = 4, SlowDownTime = 4, Faster = 2, Slower = .5f;

    /// <summary>Seconds from the tap on a bomb until it bursts, and how high over the water it does.</summary>
    const float FuseSeconds = .2f, BombHeight = .8f;
    const float FlightSeconds = .7f, FlightReach = 3, FlightTurn = 400;

    /// <summary>A bomb in the raft's way frightens the creature when it is this near to the bow. Others don't: most of a ride is a pleasure.</summary>
    const float FrightDistance = 2.5f;

    /// <summary>A tap makes the water around it fly.</summary>
    static readonly ParticleStyle Splash = Effects.Drops with { Burst = 16, Area = new(1.2f, 0, .2f), IsRing = true, Size = (.4f, .75f) };

    float currentVelocity, pulled;
    bool hasFrightened, hasTouchedRaft;
    float? targetX;

    public required ObstacleType Type { get; init; }
    public required SkeletonView Figure { get; init; }
    public required FloatingBody Body { get; init; }

    /// <summary>Where a hand can point at this obstacle without covering it.</summary>
    public required SceneObject FreeSide { get; init; }

    /// <summary>The obstacle has been tapped, or has hit the raft.</summary>
    public bool IsClicked { get; private set; }

    /// <summary>The post that the rope pulls this obstacle to, once it has caught it.</summary>
    public SceneObject? HookedTo { get => field.OrNull(); private set; }

    /// <summary>The obstacle has reached its post, or the raft, and goes down.</summary>
    public bool IsSinking { get; private set; }

    /// <summary>Raised by the first tap on the obstacle, the only one that counts.</summary>
    public readonly Signal OnObstacleClicked = new();

    /// <summary>This far from the middle of the window, nothing of the obstacle is seen.</summary>
    public float OutOfSight => Game.HalfWidth + Figure.Puppet.Data.SheetSize.X * Place.LocalScale.X / 2;

    static RaftGameController Game => RaftGameController.GetInstance!;

    protected override void OnCreated()
    {
        currentVelocity = App.Random.Range(MinVelocity, MaxVelocity);
        RecalculateTargetVelocity(Game.CurrentGameSpeed);
        Figure.Puppet.Play(0, "idle", true);
        Game.Obstacles.Add(this);
        Game.OnGameSpeedChanged.Add(RecalculateTargetVelocity);
    }

    protected override void OnDestroyed() => RaftGameController.GetInstance?.Obstacles.Remove(this);

    /// <param name="multiplier">The river's speed.</param>
    public void RecalculateTargetVelocity(float multiplier) => Body.TargetVelocity = currentVelocity * multiplier;

    /// <summary>Lets the obstacle stop and wait when it has drifted to this place.</summary>
    public void SetTargetPosition(Vector2 targetPos) => targetX = targetPos.X;

    public void SetupOnClick(Action onClick) => OnObstacleClicked.Add(onClick);

    public void Update()
    {
        if (Game.IsPaused || IsSinking)
            return;
        // Things in front lie over those behind.
        Figure.Order = RaftScene.OrderAt(Place.Position.Y);
        if (HookedTo is { } post)
            BePulled(post.Place.Position);
        else if (!IsClicked)
            Drift();
    }

    void Drift()
    {
        if (targetX is { } target && Place.Position.X - target < Tolerance)
            return;
        Body.Drift();
        foreach (var other in Game.Obstacles)
            if (other != this && !other.IsClicked)
                Body.KeepApart(other.Body);
        if (Body.IsThrown && Body.IsOverLand)
            FlyAway();
        else if (Place.Position.X < -OutOfSight || Body.IsThrown && Place.Position.X > OutOfSight)
            Owner.Destroy();
        else if (!Game.IsOver && Game.PlayerRef.Meets(Place.Position))
            TouchRaft();
        else if (Type.ObstacleEffects == ObstacleClickEffect.Explode && !hasFrightened && Place.Position.X < Game.PlayerRef.Bow + FrightDistance && Game.PlayerRef.IsInWayOf(Place.Position))
        {
            hasFrightened = true;
            Game.PlayerRef.Fear();
        }
    }

    /// <summary>A blast has thrown the obstacle over a shore: it whirls away and vanishes.</summary>
    void FlyAway()
    {
        IsClicked = IsSinking = true;
        var way = Vector3.Normalize(Body.Velocity);
        Owner.TweenMove(Place.Position + way * FlightReach, FlightSeconds).Ease(Ease.OutSine);
        Owner.TweenAngle(-MathF.CopySign(FlightTurn, way.X), FlightSeconds);
        Owner.TweenScale(0, FlightSeconds).Ease(Ease.InSine).OnComplete(() =>
        {
            Effects.Sparkle.PlayOnce(null, Place.Position);
            Owner.Destroy();
        });
    }

    void TouchRaft()
    {
        if (Type.Hurts)
            HitRaft();
        else if (!hasTouchedRaft)
            RaftPlayer.OnOtherHit.Raise();
        hasTouchedRaft = true;
    }

    void HitRaft()
    {
        if (!Game.PlayerRef.TryHit())
            return;
        Game.Guide.Remind();
        IsClicked = true;
        if (Type.Type == OptionalObstacleTypes.ObstacleEnemy)
        {
            SoundInterface.PlayCustomSound("raft/CrocodileSnap", Owner, 1);
            Figure.Puppet.Play(0, "bite");
            CallLater(.8f, () => StartRoutine(Leave()));
        }
        else
            Sink();
    }

    public void OnPointerDown(PointerEvent finger)
    {
        if (IsClicked || Game.IsPaused || Game.IsOver)
            return;
        IsClicked = true;
        Game.Learn(Type.Type);
        if (Type.ObstacleEffects != ObstacleClickEffect.Explode)
            SoundInterface.PlayCustomSound(Type.Sound, Owner, 1);
        Splash.PlayOnce(null, Place.Position, order: Figure.Order + 1);
        if (Type.DisappearType == DisappearTypes.RopeDrag)
            Game.HookObstacle(this);
        else
            StartRoutine(Leave());
        CastEffect();
        OnObstacleClicked.Raise();
    }

    IEnumerator<Wait?> Leave()
    {
        yield return StartRoutine(Game.During(Figure.Puppet.Play(0, Type.Movement)?.Length ?? 0));
        Owner.Destroy();
    }

    void CastEffect()
    {
        switch (Type.ObstacleEffects)
        {
            case ObstacleClickEffect.Explode: StartRoutine(Explode()); break;
            case ObstacleClickEffect.DealDamage: Game.AddPlayerHealth(-1); break;
            case ObstacleClickEffect.AddHealth: Game.AddPlayerHealth(1); break;
            case ObstacleClickEffect.SpeedUp: Game.ChangeGameSpeedTemp(Faster, SpeedUpTime); break;
            case ObstacleClickEffect.SlowDown: Game.ChangeGameSpeedTemp(Slower, SlowDownTime); break;
        }
    }

    /// <summary>A bomb costs a heart, and clears the river around.</summary>
    IEnumerator<Wait?> Explode()
    {
        yield return StartRoutine(Game.During(FuseSeconds));
        SoundInterface.PlayCustomSound(Type.Sound, Owner, 1);
        Effects.Blast.PlayOnce(null, Place.Position + Vector3.UnitY * BombHeight);
        foreach (var other in Game.Obstacles)
            if (!other.IsClicked)
                other.Body.BeThrown(Place.Position);
        Game.PlayerRef.BeBlackened();
    }

    /// <summary>The rope has caught the obstacle, and now pulls it to a post of the raft.</summary>
    public void BeCaught(SceneObject post)
    {
        SoundInterface.PlayCustomSound("raft/RopeCatch", Owner, 1);
        Figure.Puppet.Play(0, Type.Movement);
        Figure.Puppet.Queue(0, "pulled", true);
        HookedTo = post;
    }

    void BePulled(Vector3 post)
    {
        pulled += Time.Delta;
        Place.Position = MathHelper.MoveTowards(Place.Position, post, PullSpeed * Time.Delta);
        if (pulled < LongestPull && Vector3.Distance(Place.Position, post) > AtPost)
            return;
        Sink();
    }

    void Sink()
    {
        IsSinking = true;
        Effects.Drops.PlayOnce(null, Place.Position);
        Owner.CancelTweens();
        Owner.TweenScale(0, SinkSeconds).Ease(Ease.InBack).OnComplete(() => Owner.Destroy());
    }
}

public sealed class RigidObstacleTemplate : Template
{
    const float Size = .72f;

    public required ObstacleType Type { get; init; }

    public override string Name => Type.Figure;

    public override void Compose(SceneObject root)
    {
        root.Place.LocalScale = new(Size);
        var figure = root.Add(new SkeletonView { Skeleton = Type.Figure, MovesUnseen = true });
        // Reaches out behind the figure, since small fingers come late to what moves.
        root.Add(new SphereCollider { Radius = 2.2f, Centre = new(.5f, 1, 0), IsTrigger = true });
        var side = root.AddChild("Side", new(.75f, .9f, 0));
        root.Add(new RigidObstacle { Type = Type, Figure = figure, Body = root.Add(new FloatingBody()), FreeSide = side });
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something to collect that bursts out of something, falls, and then runs after the creature.</summary>
public abstract class ScatteredItem : Component, IUpdate
{
    const float DISTANCE_ERROR_SQR = 2, scatterDistanceHeightMultiplier = .3f;

    Vector3 initPos, targetPos;
    float currentTime;
    State currentState;
    bool isCollected;

    enum State { None, Scattering, ChasingCharacter }

    /// <summary>Seconds from the burst to the ground.</summary>
    protected abstract float ScatterTime { get; }

    /// <summary>How far it is thrown, in units.</summary>
    protected abstract (float Least, float Most) ScatterDistance { get; }

    /// <summary>Its speed right beside the creature, in units a second.</summary>
    protected abstract float MaxVelocity { get; }

    /// <summary>At this squared distance to the creature it stands still.</summary>
    protected abstract float MaxDistanceSqr { get; }

    public readonly Signal OnCollect = new();

    /// <summary>Throws it up and away from a point.</summary>
    public void Scatter(Vector3 originObjectPos)
    {
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondSpawn, Owner);
        var distance = DrawDistance();
        initPos = Place.Position;
        currentTime = 0;
        targetPos = originObjectPos + RandomPoint() * distance;
        currentState = State.Scattering;
        var top = initPos.Y + distance * scatterDistanceHeightMultiplier;
        Owner.TweenValue(initPos.Y, top, ScatterTime * .3f, SetHeight).Ease(Ease.OutSine)
            .OnComplete(() => Owner.TweenValue(top, 0, ScatterTime * .7f, SetHeight).Ease(Ease.OutBounce));
    }

    /// <summary>Makes sure that it falls to a certain side of where it came from.</summary>
    public void SetPreferredScatterDirection(Vector3 direction)
    {
        var reach = Vector3.Abs(RandomPoint()) * DrawDistance();
        targetPos = initPos + new Vector3(direction.X >= 0 ? reach.X : -reach.X, 0, direction.Z >= 0 ? reach.Z : -reach.Z);
    }

    float DrawDistance() => App.Random.Range(ScatterDistance.Least, ScatterDistance.Most);

    Vector3 RandomPoint()
    {
        Vector3 point;
        do
            point = new(App.Random.Range(-1f, 1f), App.Random.Range(-1f, 1f), App.Random.Range(-1f, 1f));
        while (point.LengthSquared() > 1);
        return point;
    }

    void SetHeight(float height) => Place.Position = Place.Position with { Y = height };

    public void Update()
    {
        if (isCollected)
            return;
        if (Player.Creature is { } creature && Vector3.DistanceSquared(Place.Position, creature.Place.Position) <= DISTANCE_ERROR_SQR)
            Collect();
        else if (currentState == State.Scattering)
            Fall();
        else if (currentState == State.ChasingCharacter && Player.Creature is { } target)
            Chase(target.Place.Position);
    }

    void Fall()
    {
        currentTime += Time.Delta;
        var share = Math.Clamp(currentTime / ScatterTime, 0, 1);
        Place.Position = Vector3.Lerp(initPos, targetPos, share) with { Y = Place.Position.Y };
        if (share >= 1)
            currentState = State.ChasingCharacter;
    }

    void Chase(Vector3 target)
    {
        var way = target - Place.Position;
        var distance = Math.Min(way.LengthSquared(), MaxDistanceSqr);
        var step = MaxVelocity * (1 - distance / MaxDistanceSqr) * Time.Delta;
        Place.Position = way.Length() <= step ? target : Place.Position + Vector3.Normalize(way) * step;
    }

    public void Collect()
    {
        if (isCollected)
            return;
        isCollected = true;
        OnCollect.Raise();
        Effects.Sparkle.PlayOnce(null, Place.Position, .7f);
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondCollect, Player.Creature);
        Leave();
    }

    protected abstract void Leave();
}

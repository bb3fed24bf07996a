using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A diamond that bursts out of something, falls, and then runs after the creature. The wallet holds it from the start.</summary>
public sealed class Gem : Component, IUpdate
{
    const float MAX_VELOCITY = 60;

    // Squared distances to the creature.
    const float MAX_DISTANCE_FROM_CHAR = 1000;
    const float DISTANCE_ERROR_SQR = 2;

    const float scatterDistanceMin = 8, scatterDistanceMax = 12;
    const float scatterDistanceHeightMultiplier = .3f;

    Vector3 initPos, targetPos;
    float currentTime;
    GemState currentState;
    bool isCollected;

    enum GemState { None, Scattering, ChasingCharacter }

    /// <summary>Seconds from the burst to the ground.</summary>
    public float ScatterTime { get; init; } = .8f;

    public readonly Signal OnCollect = new();

    /// <summary>Lets diamonds burst out of something.</summary>
    public static void Spill(int count, Vector3 origin)
    {
        for (; count > 0; count--)
        {
            var gem = App.Current.World.Spawn(new GemTemplate());
            gem.Place.Position = origin;
            gem.Need<Gem>().Scatter(origin);
        }
    }

    /// <summary>Throws the diamond up and away from a point.</summary>
    public void Scatter(Vector3 originObjectPos)
    {
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondSpawn, Owner);
        var distance = App.Random.Range(scatterDistanceMin, scatterDistanceMax);
        initPos = Place.Position;
        currentTime = 0;
        targetPos = originObjectPos + RandomPoint() * distance;
        currentState = GemState.Scattering;
        var top = initPos.Y + distance * scatterDistanceHeightMultiplier;
        Owner.TweenValue(initPos.Y, top, ScatterTime * .3f, SetHeight).Ease(Ease.OutSine)
            .OnComplete(() => Owner.TweenValue(top, 0, ScatterTime * .7f, SetHeight).Ease(Ease.OutBounce));
    }

    /// <summary>Makes sure that the diamond falls to a certain side of where it came from.</summary>
    public void SetPreferredScatterDirection(Vector3 direction)
    {
        var reach = Vector3.Abs(RandomPoint()) * App.Random.Range(scatterDistanceMin, scatterDistanceMax);
        targetPos = initPos + new Vector3(direction.X >= 0 ? reach.X : -reach.X, 0, direction.Z >= 0 ? reach.Z : -reach.Z);
    }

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
        if (Player.Creature is { } creature && Vector3.DistanceSquared(Place.Position, creature.Place.Position) <= DISTANCE_ERROR_SQR)
            Collect();
        else if (currentState == GemState.Scattering)
            Fall();
        else if (currentState == GemState.ChasingCharacter && Player.Creature is { } target)
            Chase(target.Place.Position);
    }

    void Fall()
    {
        currentTime += Time.Delta;
        var share = Math.Clamp(currentTime / ScatterTime, 0, 1);
        Place.Position = Vector3.Lerp(initPos, targetPos, share) with { Y = Place.Position.Y };
        if (share >= 1)
            currentState = GemState.ChasingCharacter;
    }

    void Chase(Vector3 target)
    {
        var way = target - Place.Position;
        var distance = Math.Min(way.LengthSquared(), MAX_DISTANCE_FROM_CHAR);
        var step = MAX_VELOCITY * (1 - distance / MAX_DISTANCE_FROM_CHAR) * Time.Delta;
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
        Wallet.Instance?.CountIn(1);
        Owner.Destroy();
    }
}

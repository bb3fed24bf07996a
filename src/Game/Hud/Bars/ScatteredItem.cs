using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Bursts out of something and falls to the ground before it runs after the creature.</summary>
public abstract class ScatteredItem : Reward
{
    const float ScatterDistanceHeightMultiplier = .3f;

    /// <summary>How far in front of its origin the item lands when nothing may hide it, in units. Farther in front, it could be off the screen.</summary>
    const float LeastToViewer = 1, MostToViewer = 4;

    Vector3 initPos, targetPos;

    /// <summary>Seconds from the burst to the ground.</summary>
    protected abstract float ScatterTime { get; }

    /// <summary>How far it is thrown, in units.</summary>
    protected abstract (float Least, float Most) ScatterDistance { get; }

    /// <summary>Throws it up and away from a point.</summary>
    public void Scatter(Vector3 originObjectPos)
    {
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondSpawn, Owner);
        var distance = DrawDistance();
        initPos = Place.Position;
        targetPos = originObjectPos + RandomPoint() * distance;
        Owner.TweenValue(0, 1, ScatterTime, share => Place.Position = Vector3.Lerp(initPos, targetPos, share) with { Y = Place.Position.Y }).OnComplete(SetToIdle);
        var top = initPos.Y + distance * ScatterDistanceHeightMultiplier;
        Owner.TweenValue(initPos.Y, top, ScatterTime * .3f, SetHeight).Ease(Ease.OutSine)
            .OnComplete(() => Owner.TweenValue(top, 0, ScatterTime * .7f, SetHeight).Ease(Ease.OutBounce));
    }

    /// <summary>Makes sure that it falls to a certain side of where it came from.</summary>
    public void SetPreferredScatterDirection(Vector3 direction)
    {
        var reach = Vector3.Abs(RandomPoint()) * DrawDistance();
        targetPos = initPos + new Vector3(direction.X >= 0 ? reach.X : -reach.X, 0, direction.Z >= 0 ? reach.Z : -reach.Z);
    }

    /// <summary>Makes sure that it falls in front of what it came from.</summary>
    public void FallToViewer() => targetPos.Z = initPos.Z - App.Random.Range(LeastToViewer, MostToViewer);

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

    protected sealed override void Leave()
    {
        Owner.CancelTweens();
        CelebrateCatch(Place.Position);
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondCollect, Player.Creature);
        Vanish();
    }

    /// <summary>Called when the creature has caught the item; has to remove its object.</summary>
    protected abstract void Vanish();
}

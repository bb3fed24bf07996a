using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A piece of a diamond over a platform. Taken, it flies to the diamonds that it fills up.</summary>
public sealed class JumperDiamondShard : Component
{
    const float FlyDuration = .35f, ShrinkShare = .8f, RockSeconds = .49f, RockAngle = 45, HeardFrom = 150;

    /// <summary>Where the diamonds are, as a share of the screen.</summary>
    static readonly Vector2 Goal = new(.1f, .5f);

    public required Action OnCollect { get; init; }

    protected override void OnStarted()
    {
        Place.LocalAngle = -RockAngle / 2;
        Owner.TweenAngle(RockAngle / 2, RockSeconds).Ease(Ease.InOutSine).PingPong();
    }

    public void Collect()
    {
        OnCollect();
        SoundInterface.Instance?.OverrideMaxDistanceForSource(Owner, HeardFrom);
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondSpawn, Owner);
        Owner.SetParent(null);
        Owner.TweenScale(0, FlyDuration * ShrinkShare);
        StartRoutine(Fly());
    }

    IEnumerator<Wait?> Fly()
    {
        var start = Place.Position;
        yield return StartRoutine(MinigameBase.Instance!.During(FlyDuration, share =>
        {
            if (Camera.Main is { } camera)
                Place.Position = Vector3.Lerp(start, camera.ScreenToWorld(new(Goal * App.Screen.Size, -camera.Place.Position.Z)), share);
        }));
        Owner.Destroy();
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public enum ShipAnimation { Idle = 0, Swim = 1 }

/// <summary>Plays the ship's movements, and keeps a place on its deck for travellers.</summary>
public sealed class ShipAnimations : SpineAnimationBase
{
    /// <summary>The travellers' place on deck. It rocks with the ship.</summary>
    public required SceneObject TravellersHandle { get; init; }

    /// <summary>The part that is in front of the travellers; it moves with the rest.</summary>
    public required SkeletonView Hull { get; init; }

    public override bool UpdateWhenInvisible => true;

    protected override void OnCreated() => Hull.MovesUnseen = UpdateWhenInvisible;

    public static string GetAnimationString(ShipAnimation animation) => animation == ShipAnimation.Swim ? "swim" : "idle";

    public void PlayAnimationLoop(ShipAnimation animation) => PlayBoth(TimedTrack, animation, true);

    /// <summary>Plays a movement some times and then calls back.</summary>
    public void PlayAnimation(ShipAnimation animation, int durationMultiplier, Action? callback)
    {
        PlayAnimation(SkeletonAnimation.Puppet.Data.FindAnimation(GetAnimationString(animation)), false, durationMultiplier, callback);
        PlayBoth(TimedTrack, animation, durationMultiplier > 1);
    }

    /// <summary>Lays a movement over the one that plays; it ends with that one.</summary>
    public void PlayAdditionalAnimation(ShipAnimation animation)
    {
        AddToCallback(StopAdditionalAnimation);
        PlayBoth(MainTrack, animation, true);
    }

    public void StopAdditionalAnimation()
    {
        SkeletonAnimation.Puppet.Empty(MainTrack);
        Hull.Puppet.Empty(MainTrack);
    }

    /// <summary>Comes to its place from the sea, its bow ahead, and turns around there.</summary>
    public IEnumerator<Wait?> ComeIn(Vector3 from, float seconds)
    {
        const float Volume = .7f;
        var place = Place.Position;
        (Place.Position, Place.LocalScale) = (from, Mirror(Place.LocalScale));
        Owner.SetActive(true);
        PlayAnimationLoop(ShipAnimation.Swim);
        // Played without a place, so that the player hears the ship however far away it is.
        SoundInterface.PlayCustomSound("travel/ShipArrives", null, Volume);
        Owner.TweenMove(place, seconds).Ease(Ease.OutQuad);
        yield return Yielder.Wait(seconds);
        PlayAnimationLoop(ShipAnimation.Idle);
        for (var turn = TurnAround(); turn.MoveNext();)
            yield return turn.Current;
    }

    /// <summary>Turns the ship around; halfway its narrow side is seen.</summary>
    public IEnumerator<Wait?> TurnAround()
    {
        const float Seconds = .2f, Smaller = .8f;
        var (before, after) = (Place.LocalScale, Mirror(Place.LocalScale));
        Owner.TweenScale(before * Smaller, Seconds).Ease(Ease.InQuad);
        yield return Yielder.Wait(Seconds);
        Owner.TweenScale(after, Seconds).Ease(Ease.OutQuad);
        yield return Yielder.Wait(Seconds);
    }

    static Vector3 Mirror(Vector3 scale) => scale with { X = -scale.X };

    void PlayBoth(int track, ShipAnimation animation, bool loop)
    {
        SkeletonAnimation.Puppet.Play(track, GetAnimationString(animation), loop);
        Hull.Puppet.Play(track, GetAnimationString(animation), loop);
    }
}

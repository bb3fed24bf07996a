using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>How a grown creature jumps somewhere: it crouches, flies in an arc and lands.</summary>
static class Leaping
{
    /// <summary>Seconds in which the jump's movement plays, whatever its own length.</summary>
    const float AirTime = 1.2f;
    const float RiseShare = .7f;

    /// <param name="height">Over the place where it lands.</param>
    /// <param name="fallShare">How much of the jump it takes to come down.</param>
    public static IEnumerator<Wait?> Leap(this CharacterAnimations animations, Vector3 to, float height, float fallShare = RiseShare)
    {
        var thing = animations.Owner;
        var direction = Character.Direction(thing.Place.Position, to);
        yield return Yielder.Wait(animations.PlaySquat(direction));

        SoundInterface.PlaySoundOneShot(ActionSounds.CharacterJump, thing);
        var length = animations.PlayJump(direction);
        var speed = length > 0 ? length / AirTime : 1;
        animations.SetTimeScale(speed);
        var (across, rise, fall) = (length * speed, length * speed * RiseShare, length * speed * fallShare);
        var start = thing.Place.Position;
        thing.TweenValue(0, 1, across, share => thing.Place.Position = Vector3.Lerp(start, to, share) with { Y = thing.Place.Position.Y });
        thing.TweenValue(start.Y, to.Y + height, rise, MoveToHeight).Ease(Ease.OutCubic);
        yield return Yielder.Wait(rise);
        thing.TweenValue(to.Y + height, to.Y, fall, MoveToHeight).Ease(Ease.InCubic);
        yield return Yielder.Wait(fall);

        animations.PlayIdle(false);
        animations.SetTimeScale(1);

        void MoveToHeight(float y) => thing.Place.Position = thing.Place.Position with { Y = y };
    }
}

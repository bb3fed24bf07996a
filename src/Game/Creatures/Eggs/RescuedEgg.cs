using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>An egg that breaks out of its cage, runs to the creature and leaps into its basket.</summary>
public abstract class RescuedEgg : EggBase
{
    /// <summary>Seconds for which the egg throws itself against the bars until they fly off.</summary>
    const float CageHolds = .8f;

    /// <summary>Seconds from the cage to the basket, and how many of them the egg runs before it leaps.</summary>
    const float JumpDuration = 1.8f, JumpChargeTime = .9f;
    const float JumpHeight = 3.5f;

    /// <summary>Units from the creature at which the egg stops running and leaps.</summary>
    const float LeapsFrom = 3.5f;

    public ShadowView? Shadow { get => field.OrNull(); init; }

    protected IEnumerator<Wait?> BreakCage()
    {
        var escaped = new Callback();
        Animations.PlayEscape(escaped.Call, loop: false, resumeLoop: false);
        yield return Yielder.Wait(CageHolds);
        BrokenCage.Burst(Place.Position);
        yield return escaped;
    }

    protected Wait RunTo(Vector3 creature)
    {
        // From here on, the egg may hide some of the creature: it is on its way into the basket on the creature's back.
        Get<SeeThrough>()?.Enabled = false;
        Animations.PlayWalk(null, loop: true, resumeLoop: false);
        Owner.TweenMove(creature + Character.Direction(creature, Place.Position) * LeapsFrom, JumpChargeTime);
        return Yielder.Wait(JumpChargeTime);
    }

    protected Wait LeapInto(SceneObject basket)
    {
        const float Seconds = JumpDuration - JumpChargeTime;
        SoundInterface.PlaySoundOneShot(ActionSounds.CharacterJump, Owner);
        Owner.SetParent(basket);
        var (from, turned) = (Place.Position, Place.LocalRotation);
        Owner.TweenScale(1, Seconds).Ease(Ease.InQuad);
        Owner.TweenValue(0, 1, Seconds, share =>
        {
            Place.Position = MathHelper.Parabola(from, basket.Place.Position, JumpHeight, share);
            // It leans with the basket when it lands.
            Place.LocalRotation = Quaternion.Slerp(turned, Quaternion.Identity, share);
        });
        return Yielder.Wait(Seconds);
    }

    public override void InitializeInBag()
    {
        base.InitializeInBag();
        Shadow?.Enabled = false;
        Animations.PlayIdleNoBasket(null, loop: true, resumeLoop: false);
    }
}

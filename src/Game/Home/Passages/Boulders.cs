using Zindlewood.Engine;

namespace Zindle;

/// <summary>Rocks or lumps of ice in a way. They shrug when they are tapped, and at last they give way.</summary>
public sealed class Boulders : SpineAnimationBase, IPointerClick
{
    bool isGivingWay;

    public override Animation? IdleAnimation => Find("idle");

    protected override void OnCreated() => PlayAnimation(IdleAnimation, loop: true);

    Animation? Find(string name) => SkeletonAnimation.Puppet.Data.FindAnimation(name);

    public void OnPointerClick(PointerEvent finger)
    {
        if (isGivingWay)
            return;
        PlayAnimation(Find("notEnough"), loop: false, queueIdle: true);
        SoundInterface.PlaySoundOneShot(ActionSounds.EnemyHitBall, Owner);
    }

    /// <summary>They tremble, crack and roll aside in a cloud of dust, until nothing is left.</summary>
    public void GiveWay()
    {
        isGivingWay = true;
        var seconds = PlayAnimation(Find("giveWay"), loop: false)?.Length ?? 0;
        Get<ShadowView>()?.TweenAlpha(0, seconds);
        SoundInterface.PlaySoundOneShot(ActionSounds.HouseDestroyed, Owner);
    }
}

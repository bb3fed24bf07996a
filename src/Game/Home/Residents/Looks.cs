using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What a resident looks like: it has the figure of its age, and works in a helmet while its house is built.</summary>
sealed class Looks(BabyPomble resident)
{
    const string BuilderSkinName = "BuilderClothes";

    /// <summary>Around the helmet, and in front of it.</summary>
    static readonly Vector3 SparklesOffset = new(0, 3.3f, -.5f);

    static readonly ParticleStyle Sparkles = Effects.Sparkle with { Rate = 30, Area = new(1.7f, .9f, .3f), Size = (1, 1.8f) };

    AnimationWrapper Animator => resident.Animator;
    SceneObject Baby => Animator.BabyAnimator.Owner;
    SceneObject Adult => Animator.AdultAnimator.Owner;

    /// <summary>Shows the figure of its age.</summary>
    public void SetUpAnimators()
    {
        var isAdult = resident.Status == ResidentStatus.ADULT;
        Baby.SetActive(!isAdult);
        Adult.SetActive(isAdult);
        Animator.SetSkin(resident.Type);
        if (isAdult)
            resident.Bubble.RaisePivot();
    }

    /// <summary>Stretches out of the shell like a spring.</summary>
    public void ComeOutOfEgg()
    {
        resident.Place.LocalScale *= .5f;
        resident.Owner.TweenScale(1, .1f).Ease(Ease.InSine);
        var size = Baby.Place.LocalScale;
        Baby.Place.LocalScale = size * new Vector3(1.25f, .6f, 1);
        Baby.TweenScale(size, .5f).Ease(Ease.OutBack);
        Burst();
        SoundInterface.PlaySoundInterrupt(ActionSounds.HatchingPombleBorn, resident.Owner);
    }

    public bool TryGrowUp()
    {
        if (resident.Status != ResidentStatus.ADULT || Adult.ActiveSelf)
            return false;
        SoundInterface.PlayCustomSound("celebration/FeedingCharacterGrow", resident.Owner, 1, .95f);
        Burst();
        var scale = Baby.Place.LocalScale;
        Baby.TweenScale(scale * 1.2f, .25f).Ease(Ease.OutBack).OnComplete(() =>
        {
            Baby.Place.LocalScale = scale;
            SetUpAnimators();
            Animator.PlayIdleAnimation();
            // The new figure begins as tall as the old one ended.
            var grown = Adult.Place.LocalScale;
            Adult.Place.LocalScale = grown * .78f;
            Adult.TweenScale(grown, .35f).Ease(Ease.OutBack);
        });
        return true;
    }

    void Burst() => Effects.Burst.PlayOnce(null, resident.Place.Position + Vector3.UnitY);

    public void PutOnBuilderClothes()
    {
        var baby = Animator.BabyAnimator.SkeletonAnimation.Puppet;
        Animator.SetSkin(new Skin(BuilderSkinName).Add(baby.Skin).Add(baby.Data.FindSkin(BuilderSkinName)));
        Sparkle();
    }

    public void TakeOffBuilderClothes()
    {
        Animator.SetSkin(resident.Type);
        Sparkle();
    }

    void Sparkle() => Sparkles.PlayOnce(resident.Owner, resident.Place.Position + SparklesOffset);
}

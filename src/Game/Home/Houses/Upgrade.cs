using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What a house looks like: nothing, a building site, or the house.</summary>
public sealed class Upgrade : Component
{
    const float CONSTRUCTION_APPEAR_ANIM_DURATION = .65f, PopSeconds = .5f, TapSeconds = .15f;

    static readonly Vector3 pulsateAnimScale = new(1.08f), tapScale = new(1.14f, .94f, 1);
    static readonly Vector3 GlowOffset = new(0, .85f, 5);

    int price;
    bool isPlayingConstructionAnim;
    Vector3 constructionSiteScale;

    public required ConstructionSite Construction { get; init; }
    public required SpriteView House { get; init; }

    /// <summary>Calls the creature to the door of the finished house.</summary>
    public required LeadsTo Front { get; init; }

    /// <summary>The bare ground, in sight until the house covers it.</summary>
    public required SceneObject Plot { get; init; }

    /// <summary>What stops feet as soon as something stands there.</summary>
    public required SceneObject Foot { get; init; }

    /// <summary>Raised when the finished house is in sight.</summary>
    public readonly Signal OnUpgradeSuccess = new();

    public bool Upgraded { get; private set; }

    /// <summary>In diamonds; -1 once it is built.</summary>
    public int Price => Upgraded ? -1 : price;
    public bool IsConstructionEnabled => Construction.Owner.IsActive;
    public Sprite HouseSprite => House.Sprite!;

    ParticleView? Glow { get => field.OrNull(); set; }

    protected override void OnCreated() => constructionSiteScale = Construction.Place.LocalScale;

    public void Initialize(int price, HouseStatus houseStatus)
    {
        this.price = price;
        Upgraded = houseStatus == HouseStatus.UpgradeFinished;
        Construction.Initialize(houseStatus is HouseStatus.BeingBuilt or HouseStatus.WaitingToBeUpgraded);
    }

    /// <param name="onAnimationComplete">When given, the site pops up first.</param>
    public void EnableContructionVisuals(Action? onAnimationComplete)
    {
        Show(construction: true, house: false);
        if (onAnimationComplete is null)
            return;
        Construction.Place.LocalScale = Vector3.Zero;
        Construction.Owner.TweenScale(constructionSiteScale, CONSTRUCTION_APPEAR_ANIM_DURATION).Ease(Ease.OutBack).OnComplete(onAnimationComplete);
    }

    public void EnableBuiltHouseVisuals()
    {
        Show(construction: false, house: true);
        OnUpgradeSuccess.Raise();
    }

    public void DisableVisuals() => Show(construction: false, house: false);

    void Show(bool construction, bool house)
    {
        Construction.Owner.SetActive(construction);
        House.Owner.SetActive(house);
        Plot.SetActive(!house);
        Foot.SetActive(construction || house);
    }

    public void SetUpgraded(bool animate)
    {
        Upgraded = true;
        if (animate)
            StartRoutine(Complete());
        else
            EnableBuiltHouseVisuals();
    }

    public void PlayConstructionAnimation() => Construction.PlayConstructionAnimation();

    IEnumerator<Wait?> Complete()
    {
        isPlayingConstructionAnim = true;
        yield return Yielder.Wait(Construction.PlayConstructionCompleteAnimation() / 2);
        Show(construction: false, house: true);
        Effects.Puff.PlayOnce(Owner, Place.Position + Vector3.UnitY, 2);
        Effects.Confetti.PlayOnce(Owner, Place.Position + new Vector3(0, 3, -1));
        SoundInterface.PlaySoundOneShot(ActionSounds.HouseBuilding, Owner);
        Owner.CancelTweens();
        Place.LocalScale = Vector3.Zero;
        Owner.TweenScale(1, PopSeconds).Ease(Ease.OutBack).OnComplete(() =>
        {
            isPlayingConstructionAnim = false;
            OnUpgradeSuccess.Raise();
        });
    }

    /// <summary>Greets the creature for as long as it is near.</summary>
    public void PlayPulsateAnimation()
    {
        if (!House.Owner.IsActive || isPlayingConstructionAnim)
            return;
        Owner.CancelTweens();
        Place.LocalScale = Vector3.One;
        Owner.TweenScale(pulsateAnimScale, PopSeconds).Ease(Ease.InOutSine).PingPong();
        if (Glow is null)
        {
            var glow = Owner.AddChild("glow");
            glow.Place.LocalPosition = GlowOffset;
            Glow = glow.Add(new ParticleView { Style = Effects.Glow });
            Glow.Cloud.Size = 3;
        }
        Glow.Play();
    }

    public void AnswerTap()
    {
        if (!House.Owner.IsActive || isPlayingConstructionAnim)
            return;
        Owner.CancelTweens();
        Place.LocalScale = Vector3.One;
        Owner.TweenScale(tapScale, TapSeconds).Ease(Ease.OutSine).PingPong(2).OnComplete(PlayPulsateAnimation);
        Effects.Burst.PlayOnce(Owner, Place.Position + new Vector3(0, 3, -1));
        SoundInterface.PlaySoundOneShot(ActionSounds.GiftItemClick, Owner);
    }

    public void ResetScale()
    {
        if (!House.Owner.IsActive || isPlayingConstructionAnim)
            return;
        Owner.CancelTweens();
        Owner.TweenScale(1, PopSeconds).Ease(Ease.OutSine);
        Glow?.Stop();
    }
}

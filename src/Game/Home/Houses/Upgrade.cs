using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What a house looks like: nothing, a building site, or the house. That it is built is its only upgrade.</summary>
public sealed class Upgrade : Component
{
    const float ConstructionAppearAnimDuration = .65f, PopSeconds = .5f, TapSeconds = .15f, GlowFades = .3f;

    /// <summary>Seconds until the camera has come from wherever it was.</summary>
    const float AppearAfter = 1.1f;

    static readonly Vector3 pulsateAnimScale = new(1.08f), TapScale = new(1.14f, .94f, 1);
    static readonly Vector3 GlowOffset = new(0, 3, 5);

    /// <summary>From the house to where stars and confetti begin: in the middle of its picture, but in front of a creature at its door.</summary>
    static readonly Vector3 InFront = new(0, 8, -5);

    static readonly ParticleStyle Stars = Effects.Stars with { Burst = 28, Life = (.7f, 1.3f), Area = new(3.5f, 3.5f, .1f), IsRing = true, Speed = (5, 12) };
    static readonly ParticleStyle Confetti = Effects.Confetti with { Burst = 90, Area = new(4, 2.5f, .3f), Spread = .6f, Speed = (5, 15) };

    /// <summary>Rays that turn slowly and reach out on all sides from behind the house.</summary>
    static readonly ParticleStyle Rays = Effects.Glow with { Pictures = ["islands/gift-glow"], Burst = 1, Rate = 0, Life = (2.4f, 2.8f), Area = default, Speed = default, Size = (17, 20), Growth = [.9f, 1, 1.05f], Alpha = [0, .9f, .8f, .7f, 0], Turn = (0, 360), Spin = (10, 25), Tints = [Tint.White] };

    HouseData? record;
    int price;
    bool isPlayingConstructionAnim, isGreeting;
    Vector3 constructionSiteScale;

    public required ConstructionSite Construction { get; init; }
    public required SpriteView House { get; init; }

    /// <summary>Calls the creature to the door of the finished house.</summary>
    public required LeadsTo Front { get; init; }

    /// <summary>The bare ground, in sight until the house covers it.</summary>
    public required SceneObject Plot { get; init; }

    /// <summary>Stops creatures as soon as a building site or a house stands there.</summary>
    public required SceneObject Foot { get; init; }

    /// <summary>Raised when the finished house is in sight.</summary>
    public readonly Signal OnUpgradeSuccess = new();

    public bool Upgraded => record is { IsFinished: true };

    /// <summary>In diamonds; -1 once it is built.</summary>
    public int Price => Upgraded ? -1 : price;
    public bool IsConstructionEnabled => Construction.Owner.IsActive;
    public Sprite HouseSprite => House.Sprite!;

    ParticleView? Glow { get => field.OrNull(); set; }

    protected override void OnCreated() => constructionSiteScale = Construction.Place.LocalScale;

    public void Initialize(int price, HouseData record)
    {
        (this.price, this.record) = (price, record);
        Construction.Initialize(record.Status is HouseStatus.BeingBuilt or HouseStatus.WaitingToBeUpgraded);
    }

    /// <param name="onAnimationComplete">When given, the site pops up first, as soon as the player looks at it.</param>
    public void EnableContructionVisuals(Action? onAnimationComplete)
    {
        Show(construction: true, house: false);
        if (onAnimationComplete is null)
            return;
        Construction.Place.LocalScale = Vector3.Zero;
        Construction.Owner.TweenScale(constructionSiteScale, ConstructionAppearAnimDuration).Delay(AppearAfter).Ease(Ease.OutBack).OnComplete(onAnimationComplete);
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

    /// <summary>Shows the house, which has just been finished.</summary>
    public void SetUpgraded(bool animate)
    {
        if (animate)
            StartRoutine(Complete());
        else
            EnableBuiltHouseVisuals();
        // The key lies in front of the door, where the house doesn't hide it.
        if (!Config.NO_KEYS_TEST)
            App.World.Spawn(new KeyTemplate()).Place.Position = Front.Goal.Place.Position;
    }

    public void PlayConstructionAnimation() => Construction.PlayConstructionAnimation();

    IEnumerator<Wait?> Complete()
    {
        isPlayingConstructionAnim = true;
        yield return Yielder.Wait(Construction.PlayConstructionCompleteAnimation() / 2);
        Show(construction: false, house: true);
        // In the world and not on this object, which has shrunk to nothing.
        Effects.Puff.PlayOnce(null, Place.Position + Vector3.UnitY, 2);
        Stars.PlayOnce(null, Place.Position + InFront, 2.5f);
        Confetti.PlayOnce(null, Place.Position + InFront, 2.3f);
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
        isGreeting = true;
        Owner.CancelTweens();
        Place.LocalScale = Vector3.One;
        Owner.TweenScale(pulsateAnimScale, PopSeconds).Ease(Ease.InOutSine).PingPong();
        if (Glow is null)
        {
            var glow = Owner.AddChild("glow");
            glow.Place.LocalPosition = GlowOffset;
            Glow = glow.Add(new ParticleView { Style = Rays });
        }
        Glow.Owner.CancelTweens();
        Glow.TweenAlpha(1, PopSeconds);
        Glow.Play();
    }

    public void AnswerTap()
    {
        if (!House.Owner.IsActive || isPlayingConstructionAnim)
            return;
        Owner.CancelTweens();
        Place.LocalScale = Vector3.One;
        Owner.TweenScale(TapScale, TapSeconds).Ease(Ease.OutSine).PingPong(2).OnComplete(() =>
        {
            // The house greets the creature only when it is near; the tap may have called it from afar.
            if (isGreeting)
                PlayPulsateAnimation();
        });
        Effects.Burst.PlayOnce(Owner, Place.Position + new Vector3(0, 3, -1));
        SoundInterface.PlaySoundOneShot(ActionSounds.GiftItemClick, Owner);
    }

    public void ResetScale()
    {
        if (!House.Owner.IsActive || isPlayingConstructionAnim)
            return;
        isGreeting = false;
        Owner.CancelTweens();
        Owner.TweenScale(1, PopSeconds).Ease(Ease.OutSine);
        if (Glow is null)
            return;
        // The glow would cover the creature when it goes behind the house.
        Glow.Owner.CancelTweens();
        Glow.TweenAlpha(0, GlowFades);
        Glow.Stop();
    }
}

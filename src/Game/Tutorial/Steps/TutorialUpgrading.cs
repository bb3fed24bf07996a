/*
 * Runs the step in which a ruin is paid for and turns into a house. TutorialUpgrading leads it:
 * after the welcome it activates the house, then waits for OnBuildStarted and OnBuildFinished in
 * turn. TutorialHouse raises the first from the tap that pays, and the second at the end of its
 * Build routine, which swaps the ruin for the house. The house takes no payment before Activate,
 * and only one after it.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A ruin becomes a house.</summary>
public sealed class TutorialUpgrading : TutorialActivity
{
    public required SceneObject WaitPosition { get; init; }
    public required TutorialHouse House { get; init; }
    public required TutorialActiveArea ActiveArea { get; init; }
    public required SceneObject WaitToBuildCameraFocus { get; init; }
    public TutorialCameraFOV WaitToBuildCameraFov { get; init; } = TutorialCameraFOV.EIGHT;

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        Effects.Puff.PlayOnce(Owner, Place.Position + new Vector3(0, 2, -.15f));
        SoundInterface.PlaySoundOneShot(ActionSounds.HouseDestroyed);
        PointAt(ActiveArea.Owner);
        StartRoutine(Play());
    }

    IEnumerator<Wait?> Play()
    {
        yield return StartRoutine(Welcome(ActiveArea, WaitPosition));
        Begin();
        // Begin makes the house ready for its tap, and nothing is awaited in between, so the tap
        // can't come before the routine listens. Build takes at least half a second after that,
        // which leaves time to wait for its end as well.
        yield return House.OnBuildStarted.Next();
        Character.PlayHappy();
        yield return House.OnBuildFinished.Next();
        Complete();
    }

    public override void Begin()
    {
        base.Begin();
        House.Activate();
        TutorialCamera.Instance?.Focus(WaitToBuildCameraFocus, WaitToBuildCameraFov, ZoomSpeed.MEDIUM);
    }

    public override void Complete()
    {
        base.Complete();
        Ground.SetWalkable(true);
    }
}

/// <summary>The ruin with its price. A tap pays, and a house pops up.</summary>
public sealed class TutorialHouse : UIHintable, IPointerClick
{
    const float HintWait = 3, PopSeconds = .5f;
    /// <summary>
    /// The tag's picture in the template, price-tag-4, shows the price, so the two must change
    /// together.
    /// </summary>
    const int Price = 4;

    /// <summary>The share of the building movement after which the house appears.</summary>
    const float BuiltShare = .75f;

    bool isActive;

    public required SkeletonView ConstructionSpine { get; init; }
    public required SceneObject HouseRenderer { get; init; }
    public required SceneObject PriceTag { get; init; }
    public required SceneObject BuildingCamFocus { get; init; }
    public TutorialCameraFOV BuildingCamFov { get; init; } = TutorialCameraFOV.TEN;
    public ZoomSpeed BuildingCamZoomSpeed { get; init; } = ZoomSpeed.MEDIUM;

    public readonly Signal OnBuildStarted = new(once: true);
    public readonly Signal OnBuildFinished = new(once: true);

    /// <summary>
    /// The finished house is hidden from the start, and only the ruin shows until Build swaps them.
    /// </summary>
    protected override void OnCreated() => HouseRenderer.SetActive(false);

    public void Activate()
    {
        isActive = true;
        InitializeHint();
        PlayHintTap(PriceTag, HintWait, tapsPerAppearance: 1);
    }

    public void OnPointerClick(PointerEvent finger)
    {
        if (!isActive)
            return;
        // Cleared before anything is paid, so a second tap during the building neither pays nor
        // builds again.
        isActive = false;
        DestroyHint();
        // The house is built even if the player has too few diamonds.
        Wallet.Instance?.SpendDiamonds(Price);
        PriceTag.TweenScale(0, PopSeconds);
        SoundInterface.PlaySoundOneShot(ActionSounds.HouseConstruction, Owner);
        StartRoutine(Build());
        TutorialCamera.Instance?.Focus(BuildingCamFocus, BuildingCamFov, BuildingCamZoomSpeed);
        OnBuildStarted.Raise();
        TutorialFunnel.Track("15_TutorialHouseUpgraded");
    }

    IEnumerator<Wait?> Build()
    {
        // If the animation takes 2 seconds, the house appears after 2 × .75 = 1.5 and the ruin
        // goes at 2, when the house has its full size. If Play returns nothing, the wait is 0 and
        // the house pops up at once.
        yield return Yielder.Wait((ConstructionSpine.Puppet.Play(0, "building")?.Length ?? 0) * BuiltShare);
        // Scaled to zero before it is activated, or the house could flash at full size before it
        // grows.
        HouseRenderer.Place.LocalScale = Vector3.Zero;
        HouseRenderer.SetActive(true);
        HouseRenderer.TweenScale(1, PopSeconds).Ease(Ease.OutBack);
        yield return Yielder.Wait(PopSeconds);
        // The ruin goes only now, when the full-grown house has taken its place, so the site is
        // never empty.
        ConstructionSpine.Owner.SetActive(false);
        OnBuildFinished.Raise();
    }
}

[Asleep]
public sealed class TutorialUpgradingTemplate : Template
{
    const float HouseScale = .8f;

    static readonly Vector3 TagPlace = new(0, 6.4f, -.4f);

    public override string Name => "Building site";

    public override void Compose(SceneObject root)
    {
        root.Place.Position = TutorialMap.Point("house");
        var site = root.AddChild("Site");
        // The children shrink with the site: the price tag, placed at 6.4, hangs 6.4 × .8 = 5.12
        // above the root.
        site.Place.LocalScale = new(HouseScale);
        site.Add(new ShadowView { Size = new(8, 3) });
        site.Add(new CapsuleCollider { Radius = 3.4f, Height = 9, Centre = new(0, 3, 0), IsTrigger = true });
        var house = site.AddChild("House", new(0, 0, .2f));
        var shell = house.Add(new SpriteView { Sprite = root.App.Resources.Sprite("world/house-shell") });
        var ruin = site.AddChild("Ruin").Add(new SkeletonView { Skeleton = "ruin" });
        site.Add(new SeeThrough { Views = [shell, ruin] });
        var tag = site.AddChild("Price", TagPlace);
        tag.Add(new SpriteView { Sprite = root.App.Resources.Sprite("tutorial/price-tag-4"), SortingLayer = SortingLayers.Above });
        // One mark serves as the camera's focus for the whole step, so between waiting and
        // building only the field of view changes, from EIGHT to TEN.
        var look = root.Mark("look-house");
        root.Add(new TutorialUpgrading
        {
            FocusTransform = look,
            WaitToBuildCameraFocus = look,
            WaitPosition = root.Mark("house-wait"),
            ActiveArea = root.AddArea("house-area", new(8, 7)),
            House = site.Add(new TutorialHouse
            {
                ConstructionSpine = ruin,
                HouseRenderer = house,
                PriceTag = tag,
                BuildingCamFocus = look,
            }),
        });
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The treasure map on the HUD. Dropped on the creature, it shows the way to an egg or a gift.</summary>
public sealed class TreasureMapItem : UIDraggableItem
{
    /// <summary>A map that is let go at most this far beside the creature still counts as dropped on it.</summary>
    const float Reach = 2;

    Vector3 home;

    /// <summary>The round plate under the map. It stays at its place while the player drags the map.</summary>
    public required SceneObject Disc { get; init; }

    /// <summary>The map in its place, and the one under the finger.</summary>
    public required Image ItemImage { get; init; }
    public required SkeletonGraphic CarriedMap { get; init; }

    public readonly Signal OnTreasureMapUse = new();

    static bool HasReward => ActivityManager.Instance?.GetClosestRewardPos(out _, out _) == true;

    protected override void OnCreated()
    {
        base.OnCreated();
        OnClick.Add(TakeOut);
        OnReturnToInitialPos.Add(PutBack);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        PutBack();
    }

    void TakeOut()
    {
        home = Disc.Place.Position;
        ShowCarried(true);
        CarriedMap.Puppet.Play(0, "carried", true);
        SoundInterface.PlayCustomSound("treasure/MapPickup", null, 1);
    }

    void PutBack()
    {
        ShowCarried(false);
        (Disc.Rect.AnchoredPosition, Disc.Place.LocalScale) = (Vector2.Zero, Vector3.One);
    }

    void ShowCarried(bool isCarried)
    {
        ItemImage.Enabled = !isCarried;
        CarriedMap.Owner.SetActive(isCarried);
    }

    public override void Update()
    {
        base.Update();
        if (CarriedMap.Owner.IsActive)
            (Disc.Place.Position, Disc.Place.LocalScale) = (home, Vector3.One / Math.Max(Place.LocalScale.X, .01f));
    }

    public override bool TryShowHint() => HasReward && base.TryShowHint();

    protected override bool InitAdLock()
    {
        if (!base.InitAdLock() || GeneralDataManager.Instance.IsTreasureMapUnlocked)
            return false;
        AdLock?.Activate(destroyAfterAd: false);
        return true;
    }

    protected override void OnAdLockResponse(bool success)
    {
        base.OnAdLockResponse(success);
        if (!success)
            return;
        GeneralDataManager.Instance.IsTreasureMapUnlocked = true;
        ShowWhereToTakeIt();
    }

    public override void OnPointerUp(PointerEvent finger)
    {
        var wasDragging = IsDragging;
        base.OnPointerUp(finger);
        if (wasDragging && !TryUse(finger))
            SoundInterface.PlayCustomSound("treasure/MapRollUp", null, 1);
    }

    /// <summary>
    /// Uses the map up if it was let go over the creature, and if there is a reward left to find. In the map's lesson, a tap on it
    /// is enough; later, a tap only makes a hand show where to drag it.
    /// </summary>
    public bool TryUse(PointerEvent finger)
    {
        if (!IsOverMainChar(finger.Position) && !(IsTap(finger) && TutorialDataManager.Instance.IsShowingTreasureMapHint))
        {
            if (IsTap(finger))
                CallLater(2 * ANIM_DURATION, ShowWhereToTakeIt);
            return false;
        }
        if (!HasReward)
        {
            Log.Info("No more rewards in island", this);
            return false;
        }
        Hide();
        GeneralDataManager.Instance.IsTreasureMapUnlocked = false;
        OnTreasureMapUse.Raise();
        return true;
    }

    /// <summary>Points from the map to the creature until the player does something. While the buttons are put away, it does nothing: the map would come back alone.</summary>
    void ShowWhereToTakeIt()
    {
        if (!IsInUse && UIButtonsController.Instance is { IsHidden: false } buttons && Character.Instance is { } creature)
            buttons.TryShowButtonSwipeHint(ButtonTypes.TreasureMap, creature.Owner, 0, -1, flipX: false);
    }

    public static bool IsOverMainChar(Vector2 position)
    {
        if (CurrentCam is not { } camera || Character.Instance is not { } character)
            return false;
        var ray = camera.ScreenToRay(position);
        var body = character.Collider;
        return Vector3.Cross(body.WorldCentre - ray.Origin, ray.Direction).Length() < Reach + body.Radius;
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A food on the feeding bar. Dropped on a creature, it is eaten.</summary>
public sealed class UIFoodItem : UIDraggableItem
{
    const float BackAfterSeconds = 1, Reach = 1000, FlightSeconds = .3f;

    readonly Hit[] hits = new Hit[8];
    DelayedCall? showAgain;

    public required FoodType FoodType { get; init; }

    /// <summary>The area whose bar it belongs to.</summary>
    public required HomeType FoodTypeByIsland { get; init; }

    /// <summary>True from when it was eaten until it is shown again.</summary>
    public bool IsComingBack => !Owner.IsActive && showAgain is { IsWaiting: true };

    public readonly Signal OnStartedFeeding = new();

    /// <inheritdoc cref="Appetite.GrowProgress"/>
    [Asleep]
    public static int GetGrowProgress(FoodType food, bool correctFood) => Appetite.GrowProgress(food, correctFood);

    /// <inheritdoc cref="Appetite.Eats"/>
    [Asleep]
    public static bool FoodTypeCorrectForAnimal(FoodType food, PombyType animal) => Appetite.Eats(animal, food);

    [Asleep] public static IReadOnlyList<FoodType> GetFoodTypesForIsland(Island island) => Islands.All.TryGetValue(island, out var setup) ? Foods.In(setup.HomeArea) : [];

    protected override bool InitAdLock()
    {
        // A new player meets no ads on the first visit.
        if (!base.InitAdLock() || FoodType == FoodType.Bottle || FirstTimeVisitBehaviour.Instance is not null || GeneralDataManager.Instance.IsFoodUnlocked(FoodType))
            return false;
        AdLock?.Activate(destroyAfterAd: false);
        return true;
    }

    protected override void OnAdLockResponse(bool success)
    {
        base.OnAdLockResponse(success);
        if (!success)
            return;
        GeneralDataManager.Instance.UnlockFoodType(FoodType);
        AdTracker.TrackAd("FoodItem", FoodType.ToString());
    }

    /// <summary>Keeps a food that was eaten from coming back by itself.</summary>
    public void DisableInvoke()
    {
        CanSelfEnable = false;
        showAgain?.Cancel();
    }

    public void PutAway(bool instant)
    {
        if (instant)
            HideImmediately();
        else
            Hide();
        DisableInvoke();
    }

    public override void OnPointerUp(PointerEvent finger)
    {
        var wasDragging = IsDragging;
        base.OnPointerUp(finger);
        if (!wasDragging)
            return;
        if (IsTap(finger))
            TryFlyToFriend();
        else
            TryGiveToBaby(finger.Position);
    }

    /// <summary>Sends a tapped food to the friend in sight who longs for it most, and of several to the nearest.</summary>
    void TryFlyToFriend()
    {
        if (CurrentCam is not { } camera)
            return;
        var here = Character.Instance?.Position ?? default;
        var friend = App.World.FindAll<IFeedingChar>().MaxBy(friend => (friend.LongingFor(FoodType), -Vector3.Distance(friend.Owner.Place.Position, here)));
        if (friend is null || friend.LongingFor(FoodType) == 0)
        {
            SoundInterface.PlaySoundSafe(UISounds.ClickGeneric);
            Owner.ShakeHead(ShakeAngle);
            // A shaking bottle says little to a small child. So the nearest friend says no, too.
            App.World.FindAll<BabyPomble>().FindAll(static friend => HomeCaretaker.IsInPicture(friend))
                .MinBy(friend => Vector3.Distance(friend.Place.Position, here))?.TryFeed(FoodType);
            return;
        }
        var mouth = Canvas.Of(Owner)!.FromWorld(friend.Owner.Need<Collider>().WorldCentre, camera);
        Owner.CancelTweens();
        Owner.TweenScale(1, FlightSeconds);
        Owner.TweenMove(new(mouth, 0), FlightSeconds).Ease(Ease.InOutSine).OnComplete(() =>
        {
            if (!TryGive(friend))
                OnRelease();
        });
    }

    /// <summary>Gives the food to whoever is under the finger, or under the middle of the food: many players hold it at its edge.</summary>
    public bool TryGiveToBaby(Vector2 pointerPosition) =>
        CurrentCam is { } camera && FindCreature(camera.ScreenToRay(pointerPosition), camera.ScreenToRay(Middle)) is { } creature && TryGive(creature);

    Vector2 Middle => Canvas.Of(Owner)!.ToScreenPoint(new(Place.Position.X, Place.Position.Y));

    bool TryGive(IFeedingChar creature)
    {
        if (!creature.TryFeed(FoodType))
            return false;
        GeneralDataManager.Instance.SetFoodConsumed(FoodType);
        if (CanSelfEnable)
            // The canvas makes the call, because the food itself is switched off until then.
            showAgain = UIHomeCanvas.Instance?.CallLater(BackAfterSeconds, Show);
        Hide();
        OnStartedFeeding.Raise();
        return true;
    }

    /// <summary>Who gets a food that is dropped here: the friend who longs for it most, of several the one in front, and the player's creature when no friend is there.</summary>
    IFeedingChar? FindCreature(params Ray[] rays)
    {
        // Many players hold the food over a newborn's head, and so does the finger that shows them how.
        var lower = rays.Select(static ray => ray with { Origin = ray.Origin - Vector3.UnitY * BabyPomble.RoomOverBed });
        IFeedingChar[] friends = [.. rays.SelectMany(FindFriends), .. lower.SelectMany(FindFriends).Where(friend => friend is BabyPomble { IsNewborn: true } && friend.LongingFor(FoodType) > 0)];
        return friends.MaxBy(friend => friend.LongingFor(FoodType)) ?? (Character.Instance?.Get<Onlooker>() is { } own && rays.Any(own.IsMetBy) ? own : null);
    }

    IFeedingChar[] FindFriends(Ray ray)
    {
        var count = App.Physics.Raycast(ray, Reach, hits, 1u << ObjectLayers.BabyPomble);
        return [.. hits.Take(count).Select(static hit => hit.Collider.Owner.Get<IFeedingChar>()).OfType<IFeedingChar>()];
    }
}

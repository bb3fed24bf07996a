using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A food on the feeding bar. Dropped on a creature, it is eaten.</summary>
public sealed class UIFoodItem : UIDraggableItem
{
    const float BackAfterSeconds = 1, Reach = 1000;

    static readonly Dictionary<HomeType, FoodType[]> foodTypesMap = new()
    {
        [HomeType.Jungle] = [FoodType.Watermelon, FoodType.Lemon, FoodType.Apple, FoodType.Bottle],
        [HomeType.Desert] = [FoodType.Taco, FoodType.Chilli, FoodType.Pizza, FoodType.Bottle],
        [HomeType.Ice] = [FoodType.Waffle, FoodType.IceCream, FoodType.Donut, FoodType.Bottle],
        [HomeType.FairyTale] = [FoodType.Cookie, FoodType.Jelly, FoodType.Pancakes, FoodType.Bottle],
        [HomeType.DailyBonus] = [FoodType.Lollipop, FoodType.Cake, FoodType.Muffin, FoodType.Bottle],
    };

    readonly Hit[] hits = new Hit[8];
    DelayedCall? showAgain;

    public required FoodType FoodType { get; init; }

    /// <summary>The area whose bar it belongs to.</summary>
    public required HomeType FoodTypeByIsland { get; init; }

    public readonly Signal OnStartedFeeding = new();

    /// <summary>How much a meal lets a creature grow.</summary>
    public static int GetGrowProgress(FoodType food, bool correctFood) => (food == FoodType.Bottle ? 10 : 20) / (correctFood ? 1 : 2);

    public static bool FoodTypeCorrectForAnimal(FoodType food, PombyType animal) =>
        HomeConfig.GetHomeTypeFromPombyType(animal) is var area && (area == HomeType.Main || foodTypesMap.TryGetValue(area, out var foods) && foods.Contains(food));

    public static IReadOnlyList<FoodType> GetFoodTypesForIsland(Island island)
    {
        foreach (var (area, foods) in foodTypesMap)
            if (area.ToString().Equals(island.ToString(), StringComparison.OrdinalIgnoreCase))
                return foods;
        return [];
    }

    public static HomeType AreaOf(FoodType food)
    {
        foreach (var (area, foods) in foodTypesMap)
            if (food != FoodType.Bottle && foods.Contains(food))
                return area;
        return HomeType.Any;
    }

    protected override void InitAdLock()
    {
        base.InitAdLock();
        if (Lumoria.AdServices.RewardedAdsEnabled() && FoodType != FoodType.Bottle && !GeneralDataManager.Instance.IsFoodUnlocked(FoodType))
            AdLock.OrNull()?.Activate(destroyAfterAd: false);
    }

    protected override void OnAdLockResponse(bool success)
    {
        base.OnAdLockResponse(success);
        if (!success)
            return;
        GeneralDataManager.Instance.UnlockFoodType(FoodType);
        AdTracker.TrackAd("FoodItem", FoodType.ToString());
    }

    /// <summary>Hides it and forgets that it was to come back.</summary>
    public void PutAway(bool instant)
    {
        if (instant)
            HideImmediately();
        else
            Hide();
        CanSelfEnable = false;
        showAgain?.Cancel();
    }

    public override void OnPointerUp(PointerEvent finger)
    {
        var wasDragging = IsDragging;
        base.OnPointerUp(finger);
        if (wasDragging)
            TryGiveToBaby(finger.Position);
    }

    public bool TryGiveToBaby(Vector2 pointerPosition)
    {
        if (Camera.Main.OrNull() is not { } camera || FindCreature(camera.ScreenToRay(pointerPosition)) is not { } creature || !creature.TryFeed(FoodType))
            return false;
        GeneralDataManager.Instance.SetFoodConsumed(FoodType);
        if (CanSelfEnable)
            showAgain = HomeCaretaker.Instance?.CallLater(BackAfterSeconds, Show);
        Hide();
        OnStartedFeeding.Raise();
        return true;
    }

    IFeedingChar? FindCreature(Ray ray)
    {
        var count = App.Physics.Raycast(ray, Reach, hits, 1u << ObjectLayers.BabyPomble);
        for (var i = 0; i < count; i++)
            if (hits[i].Collider.Owner.Get<IFeedingChar>() is { } creature)
                return creature;
        return null;
    }
}

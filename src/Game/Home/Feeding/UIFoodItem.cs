using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A food on the feeding bar. Dropped on a creature, it is eaten.</summary>
public sealed class UIFoodItem : UIDraggableItem
{
    const float BackAfterSeconds = 1, Reach = 1000;

    /// <summary>What the creatures of each area eat.</summary>
    static readonly Dictionary<HomeType, FoodType[]> foodTypesMap = Foods.All.Where(food => food.Type != FoodType.Bottle).GroupBy(food => food.Area)
        .ToDictionary(area => area.Key, area => area.Select(food => food.Type).Append(FoodType.Bottle).ToArray());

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

    public static IReadOnlyList<FoodType> GetFoodTypesForIsland(Island island) =>
        Islands.All.TryGetValue(island, out var setup) && foodTypesMap.TryGetValue(setup.HomeArea, out var foods) ? foods : [];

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

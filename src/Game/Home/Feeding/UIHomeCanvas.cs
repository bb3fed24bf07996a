using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The row of foods that can be given to the creatures near the player.</summary>
public sealed class UIHomeCanvas : Singleton<UIHomeCanvas>
{
    const int RandomFoods = 3;

    // The foods of the middle of the island. They are chosen once, so that they stay the same.
    readonly List<UIFoodItem> lastRandomItems = [];

    /// <summary>Switched off while a food is away from its place, so that the others keep theirs.</summary>
    public required LayoutGroup LayoutComponent { get; init; }
    public required IReadOnlyList<UIFoodItem> FoodItems { get; init; }

    /// <summary>The area whose foods are shown; <see cref="HomeType.Any"/> for none.</summary>
    public HomeType ServedArea { get; private set; }

    /// <summary>True while a food is dragged, on its way, or being unlocked.</summary>
    public bool IsInUse => FoodItems.Any(static item => item.IsInUse);

    /// <summary>Where a food flies to that the player gets out of a gift.</summary>
    public Vector3 FoodLayoutPosition => LayoutComponent.Place.Position;

    protected override void OnEnabled()
    {
        foreach (var item in FoodItems)
        {
            item.OnClick.Add(StopLayout);
            item.OnReturnToInitialPos.Add(StartLayout);
        }
    }

    // Another scene lies over the island. When the player is back, it is decided anew which foods to show.
    protected override void OnDisabled() => HideFoods(instant: true);

    void StopLayout() => LayoutComponent.Enabled = false;
    void StartLayout() => LayoutComponent.Enabled = !FoodItems.Any(static item => item.IsInUse || item.IsComingBack);

    public static void ShowFoodByHomeType(HomeType homeType, bool showBottle)
    {
        Instance?.HideFoods(instant: true);
        Instance?.ShowFoods(homeType, showBottle);
    }

    public static void HideAllFoods() => Instance?.HideFoods(instant: false);

    public static void DisableFoodAdLocks() => Instance?.ShowFreeFoodDuringTutorial();

    /// <summary>Takes the ad locks off the foods that are shown, for a player who is learning to feed.</summary>
    public void ShowFreeFoodDuringTutorial()
    {
        foreach (var item in FoodItems)
            if (item.Owner.IsActive)
                item.DisableAdLock();
    }

    public void HideFoods(bool instant)
    {
        ServedArea = HomeType.Any;
        foreach (var item in FoodItems)
            item.PutAway(instant);
    }

    public void ShowFoods(HomeType homeType, bool showBottle)
    {
        if (homeType == HomeType.Any)
            return;
        ServedArea = homeType;
        foreach (var item in FoodItems)
            if (homeType != HomeType.Main && (item.FoodTypeByIsland == homeType || item.FoodType == FoodType.Bottle && showBottle))
                item.Show();
            else
                item.PutAway(instant: false);
        if (homeType == HomeType.Main)
            ShowRandomFoodItems(showBottle: false, showLastRandomItems: true);
    }

    public void ShowRandomFoodItems(bool showBottle, bool showLastRandomItems)
    {
        if (!showLastRandomItems || lastRandomItems.Count == 0)
        {
            lastRandomItems.Clear();
            var left = FoodItems.Where(item => showBottle || item.FoodType != FoodType.Bottle).ToList();
            for (var i = 0; i < RandomFoods && left.Count > 0; i++)
            {
                lastRandomItems.Add(App.Random.Pick(left));
                left.Remove(lastRandomItems[^1]);
            }
        }
        foreach (var item in lastRandomItems)
            item.Show();
    }

    /// <summary>A listener for the foods' <see cref="UIFoodItem.OnStartedFeeding"/> that removes itself after one meal.</summary>
    [Asleep]
    public void HideBottleWhileFeeding()
    {
        foreach (var item in FoodItems)
            item.OnStartedFeeding.Remove(HideBottleWhileFeeding);
    }

    public IReadOnlyList<FoodType> GetVisibleFoodTypes() => [.. FoodItems.Where(static item => item.Owner.IsActive).Select(static item => item.FoodType)];
}

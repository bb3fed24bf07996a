using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shows how a newborn gets its first meal: a finger drags an unlocked food to it. On the first visit, <see cref="FirstVisitHints"/> does that.</summary>
public sealed class FirstMealHints : UIHintable, IUpdate
{
    /// <summary>Seconds in which the player may find out alone.</summary>
    const float Patience = 8;
    const float LookAgainAfter = .5f;

    float untilLook;

    BabyPomble? Shown { get => field.OrNull(); set; }
    UIFoodItem? Food { get => field.OrNull(); set; }

    /// <summary>The unlocked food that the baby longs for most; the bottle never has a lock. Foods of another area don't count.</summary>
    static UIFoodItem? FindFood(BabyPomble baby) => UIHomeCanvas.Instance is { IsInUse: false } tray
        ? tray.FoodItems.Where(food => food is { Owner.IsActive: true, IsLocked: false } && baby.LongingFor(food.FoodType) > 0).MaxBy(food => baby.LongingFor(food.FoodType))
        : null;

    protected override void OnEnabled() => BabyPomble.OnInfantFeeding.Add(_ => Show(null, null));
    protected override void OnDisabled() => Show(null, null);

    public void Update()
    {
        untilLook -= Time.Delta;
        if (untilLook > 0)
            return;
        untilLook = LookAgainAfter;
        var hungry = FirstTimeVisitBehaviour.Instance is null && !IsOtherHintThere ? HomeCaretaker.Instance?.FindHungryNewborn() : null;
        var food = hungry is null ? null : FindFood(hungry);
        if (food is null)
            hungry = null;
        // An ad may have unlocked the food that the baby wishes for.
        if (hungry != Shown || food != Food)
            Show(hungry, food);
    }

    void Show(BabyPomble? baby, UIFoodItem? food)
    {
        DestroyHint();
        (Shown, Food) = (baby, food);
        if (baby is null || food is null)
            return;
        InitializeHint();
        PlayHintSwipe(food.Owner, baby.Owner, Patience);
    }
}

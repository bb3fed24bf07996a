using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shows how a newborn gets its first meal: drags the bottle to it, which never costs anything. On the first visit somebody else shows that.</summary>
public sealed class FirstMealHints : UIHintable, IUpdate
{
    /// <summary>Seconds in which the player may find out alone.</summary>
    const float Patience = 8;
    const float LookAgainAfter = .5f;

    float untilLook;

    BabyPomble? Shown { get => field.OrNull(); set; }

    static UIFoodItem? Bottle => UIHomeCanvas.Instance is { IsInUse: false } tray
        ? tray.FoodItems.FirstOrDefault(static food => food.FoodType == FoodType.Bottle && food.Owner.IsActive)
        : null;

    protected override void OnEnabled() => BabyPomble.OnInfantFeeding.Add(_ => Show(null));
    protected override void OnDisabled() => Show(null);

    public void Update()
    {
        untilLook -= Time.Delta;
        if (untilLook > 0)
            return;
        untilLook = LookAgainAfter;
        var hungry = FirstTimeVisitBehaviour.Instance is null && Bottle is not null && !IsOtherHintThere ? HomeCaretaker.Instance?.FindHungryNewborn() : null;
        if (hungry != Shown)
            Show(hungry);
    }

    void Show(BabyPomble? baby)
    {
        DestroyHint();
        Shown = baby;
        if (baby is null || Bottle is not { } bottle)
            return;
        InitializeHint();
        PlayHintSwipe(bottle.Owner, baby.Owner, Patience);
    }
}

using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shows a new player how to feed the first baby, and how to close the hatchery board.</summary>
public sealed class FirstVisitHints : UIHintable
{
    protected override void OnEnabled() => BabyPomble.OnInfantFeeding.Add(_ => DestroyHint());
    protected override void OnDisabled() => DestroyHint();

    /// <summary>Moves a finger from the food that the baby wishes for to the baby.</summary>
    public void ShowFeeding()
    {
        const float Patience = 2;
        if (HomeCaretaker.Instance?.FindHungryNewborn() is not { } baby || UIHomeCanvas.Instance is not { } bar)
            return;
        if (bar.FoodItems.FirstOrDefault(item => baby.Bubble.CurrentWish.EqualsName(item.FoodType)) is not { } food)
            return;
        InitializeHint();
        PlayHintSwipe(food.Owner, baby.Owner, Patience);
    }

    /// <summary>Points a finger at the button that closes the hatchery board.</summary>
    public void ShowWayOut(SceneObject button)
    {
        const float Patience = 4;
        InitializeHint(canvasRenderOrder: CanvasOrder.HatcheryBoardHint);
        PlayHintTap(button, Patience, tapsPerAppearance: 1);
    }
}

using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shows a new player what to do with the first baby: feed it, and tap it when it wants to grow.</summary>
public sealed class FirstVisitHints : HomeHints
{
    protected override void OnEnabled()
    {
        BabyPomble.OnInfantFeeding.Add(StopPointing);
        BabyPomble.OnInfantFed.Add(PointAtBaby);
        BabyPomble.OnGrew.Add(DestroyHint);
    }

    void StopPointing(bool isWanted) => DestroyHint();

    void PointAtBaby(bool isHappy)
    {
        if (FindBaby() is { } baby)
            PointAt(baby.Owner);
    }

    /// <summary>Drags the food that the baby wishes for to it.</summary>
    public void ShowFeeding()
    {
        if (FindBaby() is not { } baby || UIHomeCanvas.Instance is not { } bar)
            return;
        if (bar.FoodItems.FirstOrDefault(item => baby.Bubble.CurrentWish.EqualsName(item.FoodType)) is not { } food)
            return;
        InitializeHint();
        PlayHintSwipe(food.Owner, baby.Owner, Patience);
    }

    /// <summary>Of what lies over the whole screen.</summary>
    public void ShowWayOut(SceneObject button)
    {
        const float Patience = 4;
        InitializeHint(canvasRenderOrder: CanvasOrder.HatcheryBoardHint);
        PlayHintTap(button, Patience, tapsPerAppearance: 1);
    }

    static BabyPomble? FindBaby() => HomeCaretaker.Instance?.BabyHolder.Items.LastOrDefault(static baby => baby.IsAlive());
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shows a new player what to do with the first egg: tap it, feed what comes out, and tap that too.</summary>
public sealed class FirstVisitHints : UIHintable
{
    /// <summary>Seconds in which the player may find out alone.</summary>
    const float Patience = 2;

    /// <summary>The finger points at the middle of things, not at their feet.</summary>
    static readonly Vector3 Middle = new(0, 1.4f, 0);

    protected override void OnEnabled()
    {
        Egg.OnHatchingStarted.Add(PointAtEgg);
        Egg.OnHatchComplete.Add(DestroyHint);
        BabyPomble.OnInfantFeeding.Add(StopPointing);
        BabyPomble.OnInfantFed.Add(PointAtBaby);
        BabyPomble.OnGrew.Add(DestroyHint);
    }

    protected override void OnDisabled() => DestroyHint();

    void PointAtEgg(Egg egg) => PointAt(egg.Owner);

    void StopPointing(bool isWanted) => DestroyHint();

    void PointAtBaby(bool isHappy)
    {
        if (FindBaby() is { } baby)
            PointAt(baby.Owner);
    }

    void PointAt(SceneObject thing)
    {
        InitializeHint();
        PlayHintTap(MiddleOf(thing), Patience);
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

    static BabyPomble? FindBaby() => HomeCaretaker.Instance?.BabyHolder.Items.LastOrDefault(static baby => baby.IsAlive());

    static SceneObject MiddleOf(SceneObject thing)
    {
        var middle = thing.AddChild("Middle");
        middle.Place.LocalPosition = Middle;
        return middle;
    }
}

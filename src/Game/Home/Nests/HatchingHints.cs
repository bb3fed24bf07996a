using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Points a finger at an egg that waits to be tapped open, and at babies that want to grow. Until then there is nothing else to do.</summary>
public sealed class HatchingHints : HomeHints, IUpdate
{
    /// <summary>Whoever has seen so many grow knows how it goes, and gets more time.</summary>
    const int Lessons = 3;
    const float LongPatience = 8;

    /// <summary>The egg that is being tapped open.</summary>
    SceneObject? Hatching { get => field.OrNull(); set; }

    protected override void OnEnabled()
    {
        Egg.OnHatchingStarted.Add(egg => PointAt(Hatching = egg.Owner));
        Egg.OnHatchComplete.Add(DestroyHint);
        BabyPomble.OnWantsToGrow.Add(ShowGrowing);
        BabyPomble.OnGrew.Add(DestroyHint);
    }

    /// <summary>Whoever taps needs no finger that shows how, until he stops.</summary>
    public void Update()
    {
        if (Hatching is { } egg && App.Pointer.HasTapped(egg))
            ResetHint();
    }

    void ShowGrowing(BabyPomble baby) =>
        PointAt(baby.Owner, BabyPomble.HatchedBefore + GameData.GetAdultsCount() <= Lessons ? Patience : LongPatience);
}

/// <summary>Points a finger at eggs and babies.</summary>
public abstract class HomeHints : UIHintable
{
    /// <summary>Seconds in which the player may find out alone.</summary>
    protected const float Patience = 2;

    /// <summary>The finger points at the middle of things, not at their feet.</summary>
    static readonly Vector3 Middle = new(0, 1.4f, 0);

    protected override void OnDisabled() => DestroyHint();

    protected void PointAt(SceneObject thing, float patience = Patience)
    {
        InitializeHint();
        PlayHintTap(thing.AddChild("Middle", Middle), patience);
    }
}

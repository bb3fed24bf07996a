using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Points a finger at an egg that waits to be tapped open, and at babies that want to grow, one after the other.</summary>
public sealed class HatchingHints : UIHintable, IUpdate
{
    /// <summary>Seconds in which the player may find out alone.</summary>
    const float Patience = 2;

    /// <summary>A player who has seen this many creatures grow knows how it goes, and gets more time.</summary>
    const int Lessons = 3;
    const float LongPatience = 8, LookAgainAfter = .5f;

    /// <summary>The finger points at the middle of things, or at their head or feet where something else would get the tap.</summary>
    static readonly Vector3[] Parts = [new(0, 1.4f, 0), new(0, 2.4f, 0), new(0, .5f, 0)];

    float untilLook;

    /// <summary>The egg that is being tapped open.</summary>
    SceneObject? Hatching { get => field.OrNull(); set; }

    /// <summary>The baby that wants to grow, and is to be tapped next.</summary>
    SceneObject? Newborn { get => field.OrNull(); set; }
    SceneObject? Shown { get => field.OrNull(); set; }

    /// <summary>What the finger follows.</summary>
    SceneObject? Part { get => field.OrNull(); set; }

    protected override void OnEnabled()
    {
        Egg.OnHatchingStarted.Add(egg => Hatching = egg.Owner);
        BabyPomble.OnGrew.Add(() => untilLook = 0);
    }

    protected override void OnDisabled()
    {
        DestroyHint();
        (Hatching, Newborn, Shown) = (null, null, null);
    }

    public void Update()
    {
        untilLook -= Time.Delta;
        if (untilLook <= 0)
        {
            (untilLook, Newborn) = (LookAgainAfter, FindNewborn()?.Owner);
            // The camera may have moved something over it since.
            if (Shown is { } thing && !IsHintPlaying)
                Part?.Place.LocalPosition = FindFreePart(thing) ?? Parts[0];
        }
        var wanted = Hatching ?? Newborn;
        // An egg that has hatched is gone, and its finger goes, too.
        if (wanted != Shown || wanted is null && IsHintPresent)
            Show(wanted);
        // The player needs no finger that shows him how as long as he taps.
        else if (Hatching is { } egg && App.Pointer.HasTapped(egg))
            ResetHint();
    }

    void Show(SceneObject? thing)
    {
        DestroyHint();
        Part?.Destroy();
        Shown = thing;
        if (thing is null)
            return;
        Part = thing.AddChild("Part", FindFreePart(thing) ?? Parts[0]);
        InitializeHint();
        var knowsHow = thing != Hatching && BabyPomble.HatchedBefore + GameData.GetAdultsCount() > Lessons;
        PlayHintTap(Part, knowsHow ? LongPatience : Patience);
    }

    BabyPomble? FindNewborn() => HomeCaretaker.Instance?.FindNewborn(baby => baby.WantsToGrow && (Hold.IsIslandKeptBy(baby) || IsNext(baby)));

    /// <summary>Whether a baby that doesn't hold the player may get the finger: nothing else holds him, no other hint is there, a tap reaches the baby, and he isn't feeding.</summary>
    bool IsNext(BabyPomble baby) =>
        !IsOtherHintThere && !Hold.Keeps(Control.Buttons) && UIHomeCanvas.Instance is { IsInUse: false } && FindFreePart(baby.Owner) is not null;

    Vector3? FindFreePart(SceneObject thing)
    {
        foreach (var part in Parts)
            if (Camera.Main?.WorldToScreen(thing.Place.Position + part) is { Z: > 0 } at && App.Pointer.Reaches(thing, new(at.X, at.Y)))
                return part;
        return null;
    }
}

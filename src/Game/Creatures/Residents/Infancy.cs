using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// The first minutes of a creature: it comes out of its egg, gets hungry and eats, grows at a tap, and moves to its house.
/// Whoever has hatched it looks on until then, and nothing else asks for the player.
/// </summary>
sealed class Infancy(BabyPomble baby)
{
    /// <summary>With more creatures than this about, a grown baby runs home alone.</summary>
    const int MIN_BABIES_COUNT = 2;
    const float RunHomeDistance = 30, RunHomeFactor = 3;

    bool hasEaten;

    /// <summary>Pressed, it answers with hearts.</summary>
    public bool SpawnsHearts { get; private set; }

    static bool IsCrowded => GameData.GetHatchedBabiesCount() > MIN_BABIES_COUNT;

    public void FinishMeal() => hasEaten = true;

    /// <param name="isHatching">False for a baby that was here before.</param>
    /// <param name="isFirst">The player is on the first visit and will be shown the house.</param>
    public IEnumerator<Wait?> Live(bool isHatching, bool isFirst)
    {
        // The egg keeps the player until the end of this frame.
        using var hold = isHatching ? new Hold(baby) : null;
        using (isHatching ? CameraController.Instance?.LookAt(baby.Owner, ZoomFactors.Close) : null)
        {
            yield return baby.StartRoutine(GetHungry());
            yield return Wait.Until(() => hasEaten);
            yield return Wait.Until(() => baby.App.Pointer.HasTapped(baby.Owner));
            yield return baby.StartRoutine(Grow());
        }
        var runsHome = IsCrowded && !IsNobodyWaiting();
        using (var look = LookAt(runsHome ? Character.Instance?.Owner : baby.House?.Owner))
        {
            HomeCaretaker.Instance?.ToggleResidentsVisibility(baby.Type, false);
            baby.House?.EnableVisuals(isAnimated: true);
            yield return baby.StartRoutine(runsHome ? RunHome() : ShowHouse());
            HomeCaretaker.Instance?.ToggleResidentsVisibility(baby.Type, true);
            baby.BecomeGrown();
            if (!IsCrowded)
            {
                // From here on the whole house is in the picture, and the player's creature comes into it.
                look?.StepBack();
                yield return baby.MoveMainCharToBaby(teleport: false);
            }
        }
        if (isFirst)
            FirstTimeVisitBehaviour.Instance?.ShowTutorialHouseHint(baby.House);
        else if (IsCrowded)
            baby.House?.HidePriceTag();
        hold?.Dispose();
        if (IsCrowded)
            yield return Yielder.Wait(2);
        baby.Bubble.Disappear();
        SpawnsHearts = false;

        static CameraController.Look? LookAt(SceneObject? target) =>
            target is null ? null : CameraController.Instance?.LookAt(target, ZoomFactors.Close);
    }

    /// <summary>It is happy, then loves somebody, and then wants to eat.</summary>
    IEnumerator<Wait?> GetHungry()
    {
        baby.Animator.BabyAnimator.PlayAnimationLoop(BabyAnimations.IdleWithBed);
        SpawnsHearts = true;
        yield return Yielder.Wait(1);
        baby.Bubble.Appear(BabyPombleWish.Love);
        yield return Yielder.Wait(2);
        baby.Bubble.Disappear();
        yield return Yielder.Wait(1);
        SpawnsHearts = false;
        baby.WishForFirstMeal();
    }

    IEnumerator<Wait?> Grow()
    {
        baby.Bubble.Disappear();
        Effects.Burst.PlayOnce(null, baby.Place.Position + Vector3.UnitY);
        SpawnsHearts = true;
        SoundInterface.PlaySoundInterrupt(ActionSounds.FeedingCharacterGrow, baby.Owner);
        BabyPomble.OnGrew.Raise();
        var grown = new Callback();
        baby.Animator.BabyAnimator.PlayAnimation(BabyAnimations.Hatch, 1, grown.Call);
        yield return grown;
    }

    bool IsNobodyWaiting() =>
        GameData.GetHomeIslandBoxes().Count == 0
        && !GameData.GetHomeIslandData().GetAllResidentData().Exists(other =>
            other.ResidentType != baby.Type && other.Status is ResidentStatus.HATCHING or ResidentStatus.WAITING_TO_HATCH or ResidentStatus.BABY);

    /// <summary>The camera goes to the house, and the creature is there already and points at it.</summary>
    IEnumerator<Wait?> ShowHouse()
    {
        yield return Yielder.Wait(.25f);
        baby.ArriveAtHome();
        yield return Yielder.Wait(3);
        baby.Animator.BabyAnimator.StopAdditionalAnimation();
    }

    /// <summary>It runs off towards its house while the player's creature waves after it.</summary>
    IEnumerator<Wait?> RunHome()
    {
        var home = baby.House?.InitBabyPosition ?? baby.Place.Position;
        var way = home - baby.Place.Position;
        if (Character.Instance is { } character)
            BabyPomble.OnBabyLeft.Raise(home.X > character.Position.X ? FacingDirection.Right : FacingDirection.Left);
        yield return baby.RunTo(baby.Place.Position + (way == default ? default : Vector3.Normalize(way)) * RunHomeDistance, RunHomeFactor);
        Character.Instance?.SetToIdle();
        baby.ArriveAtHome();
    }
}

using System.Numerics;
using Zindlewood.Engine;
using Movement = Zindle.BabyAnimations;

namespace Zindle;

public enum TutorialBabyState { APPEARING = 0, BORN = 1, HUNGRY = 2, FEEDING = 3, GROWING = 4, GROWN = 5 }

/// <summary>The first baby, in its bed. It is glad, gets hungry, drinks, and grows up when it is tapped.</summary>
public sealed class TutorialBaby : UIHintable, IPointerClick
{
    /// <summary>Seconds that the newborn only looks about, and seconds from its hunger to its bottle.</summary>
    const float BornDuration = 1.5f, DurationToBottle = 1;
    const float HintWait = 3, LoveSeconds = 4;

    /// <summary>Units from the baby within which the bottle counts as given: so many that small hands only have to let go of it.</summary>
    const float Err = 100;

    public required BabyPombleAnimations BabyAnimations { get; init; }
    public required SceneObject MindBubbleParent { get; init; }
    public required SceneObject BottleParent { get; init; }

    /// <summary>Where the hand taps, and where it drags the bottle.</summary>
    public required SceneObject SpawnHint { get; init; }

    // How the camera looks at the hungry baby.
    public required SceneObject HungryCamFocus { get; init; }
    public TutorialCameraFOV HungryCamFOV { get; init; } = TutorialCameraFOV.FOUR;

    public TutorialBabyState State { get; private set; }

    TutorialMindBubble? MindBubble { get => field.OrNull(); set; }

    /// <summary>Raised when the baby has grown up and is hidden, so that the creature can take its place.</summary>
    public readonly Signal OnCharacterSpawned = new(once: true);

    public void Activate() => StartRoutine(Grow());

    IEnumerator<Wait?> Grow()
    {
        SoundInterface.PlaySoundOneShot(ActionSounds.HatchingPombleBorn, Owner);
        MindBubble = App.World.Spawn(new TutorialMindBubbleTemplate(), MindBubbleParent).Need<TutorialMindBubble>();
        MindBubble.SetLove();
        MindBubble.Show(LoveSeconds);
        yield return Play(Movement.HappyWithBed, 3);

        State = TutorialBabyState.BORN;
        BabyAnimations.PlayAnimationLoop(Movement.IdleWithBed);
        yield return Yielder.Wait(BornDuration);

        State = TutorialBabyState.HUNGRY;
        TutorialCamera.Instance?.Focus(HungryCamFocus, HungryCamFOV, ZoomSpeed.MEDIUM);
        MindBubble.SetHungry();
        MindBubble.Show();
        yield return Yielder.Wait(DurationToBottle);
        yield return StartRoutine(DrinkBottle());

        State = TutorialBabyState.GROWING;
        MindBubble.SetGrow();
        MindBubble.Show();
        MindBubble.OnClicked.Add(SetGrown);
        InitializeHint();
        PlayHintTap(SpawnHint, HintWait);
        yield return Play(Movement.HappyWithBed, 3);
        BabyAnimations.PlayAnimationLoop(Movement.IdleWithBed);
    }

    Wait Play(Movement movement, float durationMultiplier)
    {
        var done = new Callback();
        BabyAnimations.PlayAnimation(movement, durationMultiplier, done.Call);
        return done;
    }

    IEnumerator<Wait?> DrinkBottle()
    {
        SoundInterface.PlaySoundOneShot(ActionSounds.FeedingBottleShow, Owner);
        var bottle = App.World.Spawn(new TutorialBottleTemplate(), BottleParent).Need<TutorialBottle>();
        Effects.Sparkle.PlayOnce(null, BottleParent.Place.Position);
        InitializeHint();
        PlayHintSwipe(bottle.Owner, SpawnHint, HintWait);
        bottle.OnTouched.Add(HideHint);
        var isFed = false;
        bottle.OnBottleReleased.Add(position =>
        {
            isFed = Vector3.Distance(position, Place.Position) < Err;
            if (isFed)
                return;
            bottle.FlyToInitialPosition();
            PlayHintSwipe(bottle.Owner, SpawnHint, HintWait);
        });
        yield return Wait.Until(() => isFed);
        TutorialFunnel.Track("4_BabyFed");
        DestroyHint();
        yield return bottle.FlyTo(SpawnHint.Place.Position);
        bottle.Owner.Destroy();

        State = TutorialBabyState.FEEDING;
        SoundInterface.PlaySoundOneShot(ActionSounds.FeedingDrink, Owner);
        MindBubble?.Hide();
        yield return Play(Movement.EatWithBed, 1.5f);
    }

    public void OnPointerClick(PointerEvent finger)
    {
        if (State == TutorialBabyState.GROWING || Config.DEBUG)
            SetGrown();
        else
        {
            Effects.Hearts.PlayOnce(null, SpawnHint.Place.Position, .6f);
            SoundInterface.PlayRandomPombleVoice(Owner, isBaby: true);
        }
    }

    void SetGrown()
    {
        if (State == TutorialBabyState.GROWN)
            return;
        State = TutorialBabyState.GROWN;
        TutorialFunnel.Track("5_BabyGrown");
        DestroyHint();
        Effects.Puff.PlayOnce(null, SpawnHint.Place.Position, 1.5f);
        Effects.Burst.PlayOnce(null, SpawnHint.Place.Position, 1.5f);
        Owner.SetActive(false);
        OnCharacterSpawned.Raise();
    }
}

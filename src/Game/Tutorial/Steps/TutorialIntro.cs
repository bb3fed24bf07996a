/*
 * Plays the boat film while the island is hidden, and moves the camera at set shares of the film's
 * length. SetToWaiting hides the island, and Begin starts the routine that runs the film. At the
 * end Complete is called, through the fader's signal if there is a fader and directly if not; it
 * shows the island again and puts the boat away. TutorialIntroTemplate builds the film on a scaled
 * child of the root.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A little film: a boat brings an egg through the waves.</summary>
public sealed class TutorialIntro : TutorialActivity, IPointerDown
{
    const string IntroAnim = "voyage", OnItsWay = "approach";
    const float FadeSeconds = 1.5f;

    /// <summary>Seconds in which the curtain opens on the boat, and seconds from then until the boat is heard.</summary>
    const float Before = 1.25f, Silence = .4f;

    /// <summary>All of the island, hidden as long as the film plays.</summary>
    public required SceneObject TutorialIslandGround { get; init; }
    public required SkeletonView BoatSpine { get; init; }

    /// <summary>If null, the HUD's fader is used.</summary>
    public BlackFader? BlackFader { get => field.OrNull(); set; }

    public override void Initialize(TutorialCharacter character, TutorialGround ground)
    {
        base.Initialize(character, ground);
        // A fader that was set is kept. With neither that nor a UI it stays null, and the film
        // ends without a fade.
        BlackFader ??= UI.Instance?.Fader;
    }

    public override void SetToWaiting()
    {
        // The base isn't called here: the state is set by hand, and the film waits for Begin.
        State = TutorialActivityState.WAITING;
        TutorialIslandGround.SetActive(false);
    }

    public override void Begin()
    {
        base.Begin();
        TutorialCamera.Instance?.Focus(FocusTransform, FOV, ZoomSpeed);
        StartRoutine(WaitForAnimationToComplete());
    }

    IEnumerator<Wait?> WaitForAnimationToComplete()
    {
        BoatSpine.Puppet.Play(0, OnItsWay);
        yield return Yielder.Wait(Before);
        // Without the animation the length is 0, so the cues follow one another without their
        // waits and the step still ends.
        var totalTime = BoatSpine.Puppet.Play(0, IntroAnim)?.Length ?? 0;
        yield return Yielder.Wait(Silence);
        SoundInterface.PlaySoundInterrupt(ActionSounds.TutorialIntroBoat, Owner);
        // The waits from here on add up to .86 of the length. A film of 20 seconds has its zooms
        // 3.4, 6.4, 9.2 and 12.2 seconds after its start and the fade at 17.6, while the boat
        // still moves.
        yield return Yielder.Wait(.15f * totalTime);
        Zoom(TutorialCameraFOV.FIFTEEN, ZoomSpeed.FAST);
        yield return Yielder.Wait(.15f * totalTime);
        Zoom(TutorialCameraFOV.NINETEEN, ZoomSpeed.DRAMATIC);
        yield return Yielder.Wait(.14f * totalTime);
        Zoom(TutorialCameraFOV.TWENTY, ZoomSpeed.FAST);
        yield return Yielder.Wait(.1f * totalTime);
        SoundInterface.PlaySoundOneShot(ActionSounds.TutorialIntroEndStinger);
        SoundInterface.StopBackground();
        yield return Yielder.Wait(.05f * totalTime);
        Zoom(TutorialCameraFOV.THIRTEEN, ZoomSpeed.FAST);
        yield return Yielder.Wait(.27f * totalTime);
        // Asked for before the fade, so that the pictures can load while the film still shows.
        App.Pages.Ask(TutorialIslandGround);
        if (BlackFader is { } fader)
        {
            fader.FadeToBlack(fadeFromBlackOnFinish: true, FadeSeconds);
            fader.OnFadeFinished.Add(Complete);
        }
        else
            Complete();
    }

    public void OnPointerDown(PointerEvent finger) => FingerStars.Show(finger.WorldPoint);

    static void Zoom(TutorialCameraFOV fov, ZoomSpeed speed) => TutorialCamera.Instance?.SetFOV(fov, speed);

    public override void Complete()
    {
        base.Complete();
        TutorialFunnel.Track("2_IntroOver");
        TutorialIslandGround.SetActive(true);
        BoatSpine.Owner.SetActive(false);
    }
}

public sealed class TutorialIntroTemplate : Template
{
    /// <summary>The film is drawn at half its size.</summary>
    const float FilmScale = 2;

    /// <summary>The size of the area that answers taps: larger than all that the camera ever sees.</summary>
    static readonly Vector3 PictureSize = new(100, 100, .1f);

    public override string Name => "Intro";

    public required SceneObject Island { get; init; }

    public override void Compose(SceneObject root)
    {
        // TutorialHatchingTemplate uses the same mark for its camera, so the view needn't travel
        // from the film to the egg.
        root.Place.Position = TutorialMap.Point("look-egg");
        var film = root.AddChild("Film");
        film.Place.LocalScale = new(FilmScale);
        film.Add(new BoxCollider { Size = PictureSize, IsTrigger = true });
        root.Add(new TutorialIntro
        {
            FOV = TutorialCameraFOV.NINETEEN,
            ZoomSpeed = ZoomSpeed.IMMEDIATE,
            TutorialIslandGround = Island,
            BoatSpine = film.Add(new SkeletonView { Skeleton = "intro-boat" }),
        });
    }
}

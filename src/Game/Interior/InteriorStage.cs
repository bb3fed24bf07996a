using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Moves the friend who lives in a room and its visitor: they stroll about and chat, and the friend jumps onto a platform
/// where the player dresses it up or chooses its traits. Also fits the room and all that is in it to the screen's shape.
/// </summary>
public sealed class InteriorStage : Component
{
    const float MinWalkTime = .75f, VisitorMinWalkTime = 1, VisitorWalkDelay = .25f, StrollTime = 1;

    /// <summary>When a random number from 0 to 1 is above this, the two have a chat; otherwise the friend takes a walk.</summary>
    const float DialogPropability = .7f;
    const float DialogTime = 4;

    /// <summary>How many turns a chat has, of both speakers together. The friend who lives here has the first one and the last one.</summary>
    const int Turns = 3;

    /// <summary>Whole seconds between two walks: at least the first number, and always less than the second.</summary>
    const int MinIdleRoutineDelay = 6, MaxIdleRoutineDelay = 10;
    const float VisitorReactionFrequency = .35f;

    // Shapes of the screen, width against height, and what they are good for.
    const float MinAspect = 1.33f, MaxAspect = 2.33f, MinGuestVisibleAspect = 1.77f, MaxBoardScaleAspect = 2;
    const float MinCameraSize = 5, MaxCameraSize = 6, NarrowestAspect = 1.22f;
    const float UsualAspect = 16 / 9f;

    /// <summary>There is more to see above the room than below it, so the camera goes up by this share of what it sees more.</summary>
    const float Rise = .2f;
    const float LowAspectScreenMatchValue = .8f;
    const float PlatformMaxOffset = 1.41f, CompanionNarrowPos = 5.26f, CompanionWidePos = 4;

    /// <summary>Where the feet are on the platform, and the highest point of the way there.</summary>
    const float PlatformTop = 1.3f, JumpTop = 2.8f;
    const float PlatformDelay = .5f, IdleAfterJump = .9f, PlatformLeaves = .35f;

    /// <summary>Units; a shorter walk isn't worth a step.</summary>
    const float SamePlace = .05f;

    Routine? idleRoutine, chat;
    StagePoint currentOwnerPoint;
    float charJumpOffset;

    public required FakeAnimalAdult HouseCharAdult { get; init; }
    public required FakeAnimalBaby HouseCharBaby { get; init; }
    public FakeAnimal? VisitorChar { get => field.OrNull(); set; }
    public required SceneObject CharPlatform { get; init; }
    public required SceneObject CompanionEnabler { get; init; }
    public required Camera MainCamera { get; init; }
    public required FullScreenSprite BackgroundScaler { get; init; }
    public required IReadOnlyList<Canvas> UiScalers { get; init; }
    public required IReadOnlyList<HidableUIElement> UiPanels { get; init; }

    /// <summary>Places to stroll to. The first one is the usual place.</summary>
    public required IReadOnlyList<StagePoint> OwnerWalkPoints { get; init; }

    /// <inheritdoc cref="OwnerWalkPoints"/>
    public required IReadOnlyList<StagePoint> GuestWalkPoints { get; init; }
    public required StagePoint OwnerTalkPoint { get; init; }
    public required StagePoint GuestTalkPoint { get; init; }

    /// <summary>Babble, to be heard when the two chat.</summary>
    public required IReadOnlyList<string> DialogClips { get; init; }

    /// <summary>Who lives here.</summary>
    public ResidentData Resident { get; set; } = new();

    public bool IsPombyAdult => Resident.Status == ResidentStatus.ADULT;

    /// <summary>The figure of its age.</summary>
    public FakeAnimal HouseChar => IsPombyAdult ? HouseCharAdult : HouseCharBaby;

    /// <summary>Half of what the camera is to see from top to bottom, in units.</summary>
    public float CameraSize { get; private set; } = MinCameraSize;

    FakeAnimal? ActiveVisitor => VisitorChar is { Owner.IsActive: true } visitor ? visitor : null;

    (float Platform, float Up, float Down, float UpDelay, float DownDelay) JumpTimes => IsPombyAdult ? (.4f, .6f, .6f, .45f, .15f) : (.7f, .5f, .5f, .4f, .3f);

    protected override void OnCreated()
    {
        currentOwnerPoint = OwnerWalkPoints[0];
        CharPlatform.SetActive(false);
        AspectChangeListener.Instance?.OnScreenAspectChanged.Add(OnAspectChange);
    }

    /// <summary>Counts the orders to stroll and to stand still. As long as it stays the same, the last order holds.</summary>
    public int Orders { get; private set; }

    /// <summary>From then on the two stroll and chat, until <see cref="StopIdleRoutine"/>.</summary>
    public void StartIdleRoutine()
    {
        StopIdleRoutine(isOwnerReturning: false);
        ReturnVisitorToInitialPosition();
        idleRoutine = StartRoutine(PlayIdleSequence());
    }

    /// <returns>Seconds until the resident is back at its place, when it was asked to go there.</returns>
    public float StopIdleRoutine(bool isOwnerReturning)
    {
        Orders++;
        if (idleRoutine is null)
            return 0;
        StopRoutine(idleRoutine);
        StopRoutine(chat);
        // A chat that is broken off isn't heard any longer.
        SoundInterface.StopSoundAt(Owner);
        idleRoutine = null;
        StopVisitorChar(playIdleAnim: true);
        HouseChar.Owner.CancelTweens();
        if (isOwnerReturning)
            return ReturnCharsToInitialPositions();
        // A wish for a food stays to be seen: the player may just have taken that food.
        if (HouseChar.ThoughtBubble.CurrentWish == BabyPombleWish.Dialog)
            HouseChar.HideThoughtBubble();
        HouseChar.ResetAdditionalTrack();
        return 0;
    }

    static void FallSilent(FakeAnimal animal)
    {
        animal.HideThoughtBubble();
        animal.ResetAdditionalTrack();
    }

    IEnumerator<Wait?> PlayIdleSequence()
    {
        while (true)
        {
            yield return Wait.Seconds(App.Random.Range(MinIdleRoutineDelay, MaxIdleRoutineDelay));
            if (ActiveVisitor is { } visitor && App.Random.Value > DialogPropability)
                yield return chat = StartRoutine(Chat(visitor));
            else
            {
                currentOwnerPoint = OwnerWalkPoints.GetRandomItemFromList(currentOwnerPoint);
                MoveCharToPoint(HouseChar, currentOwnerPoint, StrollTime);
            }
        }
    }

    IEnumerator<Wait?> Chat(FakeAnimal visitor)
    {
        var owner = HouseChar;
        owner.HideThoughtBubble();
        MoveCharToPoint(owner, OwnerTalkPoint, MinWalkTime);
        yield return Yielder.Wait(VisitorWalkDelay);
        MoveCharToPoint(visitor, GuestTalkPoint, VisitorMinWalkTime);
        yield return Yielder.Wait(VisitorMinWalkTime);
        (FakeAnimal Who, FacingDirection Way) talker = (owner, FacingDirection.Right), listener = (visitor, FacingDirection.Left);
        for (var turn = 0; turn < Turns; turn++)
        {
            talker.Who.PlayTalkAnimation(talker.Way);
            listener.Who.PlayListenAnimation(listener.Way);
            PlayDialogSound(customPitch: talker.Who == owner);
            yield return Yielder.Wait(DialogTime);
            (talker, listener) = (listener, talker);
        }
        FallSilent(owner);
        owner.PlayReactionAnimation(playSound: true);
        visitor.PlayReactionAnimation(playSound: false);
        yield return Yielder.Wait(DialogTime);
        ReturnCharsToInitialPositions();
        owner.TryShowThoughtBubble();
    }

    public void PlayDialogSound(bool customPitch)
    {
        if (DialogClips.GetRandomItemFromList() is { } clip)
            SoundInterface.PlayCustomSound(clip, Owner, 1, customPitch ? SoundInterface.GetAnimalVoicePitch(!IsPombyAdult) : 1);
    }

    /// <returns>Seconds until it is there.</returns>
    public static float MoveCharToPoint(FakeAnimal animal, StagePoint point, float minWalkTime)
    {
        var way = point.Position - animal.Place.Position;
        if (MathF.Abs(way.X) < SamePlace)
            return 0;
        var time = Math.Max(minWalkTime, (way.X * way.X + way.Y * way.Y) / 100);
        animal.MoveToPosition(point.Position, time, isWalking: true, onComplete: null);
        animal.Owner.TweenScale(point.Scale, time);
        return time;
    }

    public float ReturnCharsToInitialPositions()
    {
        ReturnVisitorToInitialPosition();
        FallSilent(HouseChar);
        return ReturnOwner();
    }

    /// <inheritdoc cref="MoveCharToPoint"/>
    public float ReturnOwner() => MoveCharToPoint(HouseChar, OwnerWalkPoints[0], MinWalkTime);

    public void ReturnVisitorToInitialPosition()
    {
        StopVisitorChar(playIdleAnim: false);
        if (ActiveVisitor is { } visitor)
            MoveCharToPoint(visitor, GuestWalkPoints[0], VisitorMinWalkTime);
    }

    public void StopVisitorChar(bool playIdleAnim)
    {
        if (ActiveVisitor is not { } visitor)
            return;
        visitor.Owner.CancelTweens();
        FallSilent(visitor);
        if (playIdleAnim)
            visitor.PlayIdleAnim();
    }

    /// <summary>The visitor shows that it likes what it sees: always when forced, otherwise only now and then.</summary>
    public void TryPlayVisitorReaction(bool forcePlay)
    {
        if (ActiveVisitor is { } visitor && (forcePlay || App.Random.Value < VisitorReactionFrequency))
            visitor.PlayReactionAnimation(playSound: true);
    }

    /// <param name="onRisen">Called when the platform has its full size.</param>
    public void JumpOnPlatform(Action onRisen)
    {
        var (times, animal, start) = (JumpTimes, HouseChar, HouseChar.Place.LocalPosition);
        animal.PlayJumpUpAnim();
        animal.Owner.TweenValue(0, 1, times.Up, share => animal.Place.LocalPosition = Curves.Bezier(start, start, OverPlatform(JumpTop), OverPlatform(PlatformTop), share))
            .Delay(times.UpDelay).Ease(Ease.InOutSine)
            .OnStart(() => SoundInterface.PlaySoundOneShot(ActionSounds.CharacterJump, Owner))
            .OnComplete(() => SoundInterface.PlaySoundOneShot(ActionSounds.CharacterLandsToTheBoat, Owner));
        if (IsPombyAdult)
            CallLater(IdleAfterJump, animal.PlayIdleAnim);

        CharPlatform.CancelTweens();
        CharPlatform.SetActive(true);
        CharPlatform.Place.LocalScale = Vector3.Zero;
        CharPlatform.TweenScale(PlatformScale, times.Platform).Delay(PlatformDelay).Ease(Ease.OutBack)
            .OnStart(() => SoundInterface.PlaySoundOneShot(UISounds.PopupShow))
            .OnComplete(onRisen);
    }

    public required float PlatformScale { get; init; }

    /// <summary>A point over the platform, seen from the middle of the floor. The platform moves when the window gets another shape, also during a jump.</summary>
    Vector3 OverPlatform(float height) => new(charJumpOffset, height, HouseChar.Place.LocalPosition.Z);

    public void JumpDownFromPlatform()
    {
        var (times, animal) = (JumpTimes, HouseChar);
        var end = OverPlatform(0) with { X = 0 };
        animal.PlayJumpDownAnim();
        // On the stage's object, not on the friend's: a food that is tapped meanwhile ends all tweens there, and the friend would hang in the air.
        Owner.TweenValue(0, 1, times.Down, share => animal.Place.LocalPosition = Curves.Bezier(OverPlatform(PlatformTop), OverPlatform(JumpTop), end, end, share))
            .Delay(times.DownDelay).Ease(Ease.InQuad)
            .OnStart(() => SoundInterface.PlaySoundOneShot(ActionSounds.CharacterJump, Owner));
        CharPlatform.CancelTweens();
        CharPlatform.TweenScale(0, IsPombyAdult ? .2f : .35f).Delay(PlatformLeaves).OnComplete(() => CharPlatform.SetActive(false));
        SoundInterface.PlaySoundOneShot(UISounds.PopupHide);
    }

    public void OnAspectChange()
    {
        // A window that is higher than wide shows as much from side to side as a usual one, and more above and below.
        var isHigh = App.Screen.Aspect < 1;
        var aspect = isHigh ? UsualAspect : App.Screen.Aspect;
        var isNarrow = aspect < MinAspect;
        CameraSize = isHigh ? MinCameraSize * UsualAspect / App.Screen.Aspect
            : isNarrow ? MathHelper.Remap(aspect, NarrowestAspect, MinAspect, MaxCameraSize, MinCameraSize) : MinCameraSize;
        MainCamera.OrthographicSize = CameraSize;
        foreach (var canvas in UiScalers)
            canvas.MatchHeight = isNarrow ? LowAspectScreenMatchValue : 1;
        BackgroundScaler.Resize();
        MainCamera.Place.Position = MainCamera.Place.Position with { Y = (CameraSize - MinCameraSize) * Rise };
        MoveCharOnAspectChange(aspect);
    }

    void MoveCharOnAspectChange(float aspect)
    {
        // On a narrow screen the buttons would lie over the guest's face.
        VisitorChar?.Owner.SetActive(aspect >= MinGuestVisibleAspect);
        charJumpOffset = MathHelper.Remap(aspect, MinAspect, MaxAspect, PlatformMaxOffset, 0);
        var platform = CharPlatform.Place;
        platform.Position = platform.Position with { X = charJumpOffset };
        if (HouseChar.Place.LocalPosition.Y >= PlatformTop)
            HouseChar.Place.LocalPosition = OverPlatform(PlatformTop);
        foreach (var panel in UiPanels)
            panel.ActiveScale = Math.Clamp(MathHelper.Remap(aspect, MinAspect, MaxBoardScaleAspect, .8f, .95f), 0, 1);
        var companion = CompanionEnabler.Place;
        companion.LocalPosition = companion.LocalPosition with { X = MathHelper.Remap(aspect, MinAspect, MaxAspect, CompanionNarrowPos, CompanionWidePos) };
    }
}

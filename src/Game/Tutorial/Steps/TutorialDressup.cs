/*
 * Carries the tutorial through the first dressing: the creature is welcomed at a clothes stand,
 * moved to a dressing room far from the island, dressed, and put back. Play holds the whole order,
 * and both moves happen between ShowFade and HideFade, so that the jump in place, scale and camera
 * isn't seen. Initialize hides the stand, and SetToWaiting lets it appear and starts Play, so
 * Initialize has to come first. TutorialDressupTemplate builds the stand, the room, the fader and
 * the controller that the step is given.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The creature is dressed for the first time, behind a stand full of clothes.</summary>
public sealed class TutorialDressup : TutorialActivity
{
    /// <summary>
    /// Each fade time serves for darkening and for clearing: the way into the room takes two fades
    /// of .5 seconds, the way back two of 1 second.
    /// </summary>
    const float FadeInTime = .5f, FadeOutTime = 1, AppearSeconds = .45f;

    static readonly Vector3 StepBack = new(0, 0, -2);

    Vector3 initialScale;

    public required TutorialActiveArea ActiveArea { get; init; }
    public SceneObject? WaitPosition { get => field.OrNull(); init; }
    public required SceneObject Stand { get; init; }

    /// <summary>The island, which is in sight again afterwards.</summary>
    public required SceneObject Outside { get; init; }
    public required DressingRoom Room { get; init; }
    public required ScreenFade Fader { get; init; }
    public required TutorialDressupController DressupController { get; init; }

    public override void Initialize(TutorialCharacter character, TutorialGround ground)
    {
        base.Initialize(character, ground);
        // Read before the scale becomes zero, because SetToWaiting needs the full size as the goal
        // of its tween.
        initialScale = Stand.Place.LocalScale;
        Stand.Place.LocalScale = Vector3.Zero;
    }

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        Stand.TweenScale(initialScale, AppearSeconds).Ease(Ease.OutBack);
        PointAt(ActiveArea.Owner);
        StartRoutine(Play());
    }

    IEnumerator<Wait?> Play()
    {
        yield return StartRoutine(Welcome(ActiveArea, WaitPosition));
        Begin();
        yield return GetReady(Room.BackgroundScaler.Owner, Room.Platform, DressupController.Board.Owner, DressupController.BtnDone.Owner);
        yield return Fade(Fader.ShowFade, FadeInTime);
        // Has to be read before the move overwrites the position. A creature that stood at (3, 0,
        // 5) comes back at (3, 0, 3).
        var place = Character.Position + StepBack;
        MoveToDressUpPos();
        yield return Fade(Fader.HideFade, FadeInTime);
        yield return DressupController.OnDressupDone.Next();
        yield return Yielder.Wait(FinalDressupController.Joy);
        yield return GetReady(Outside);
        yield return Fade(Fader.ShowFade, FadeOutTime);
        MoveToBeginningPos(place);
        yield return Fade(Fader.HideFade, FadeOutTime);
        Complete();
    }

    /// <summary>Loads the pictures of the next view before the screen turns black, so that it doesn't stay black for them.</summary>
    Wait GetReady(params ReadOnlySpan<SceneObject> places)
    {
        // An iterator can't take a span, so this is a plain method: it asks for all places in one
        // go and hands the caller a single wait.
        foreach (var place in places)
            App.Pages.Ask(place);
        return App.Pages.Ready;
    }

    /// <summary>
    /// Turns a fader method that reports its end through a callback into a wait that Play can
    /// yield. The routine goes on when the fader calls done.Call.
    /// </summary>
    static Wait Fade(Action<float, Action?> fade, float seconds)
    {
        var done = new Callback();
        fade(seconds, done.Call);
        return done;
    }

    /// <summary>Puts the creature into the dressing room, and shows the clothes. Called while the screen is black.</summary>
    void MoveToDressUpPos()
    {
        (Character.Place.Position, Character.Place.LocalScale) = (Room.Stand, new(DressingRoom.CreatureScale));
        Character.ItemsBag.HideBag(hideContents: true);
        LookThrough(Room.Lens);
        Room.BackgroundScaler.Resize();
        UI.DisableUI();
        DressupController.ShowDressup();
    }

    /// <summary>
    /// Takes back what MoveToDressUpPos did, also while the screen is black. The scale becomes one
    /// instead of a remembered value, so the step counts on a creature of scale one outside the
    /// room.
    /// </summary>
    void MoveToBeginningPos(Vector3 place)
    {
        DressupController.HideDressup();
        (Character.Place.Position, Character.Place.LocalScale) = (place, Vector3.One);
        Character.SetToIdle();
        Character.ShowBag();
        UI.EnableUI();
        if (TutorialCamera.Instance is { } camera)
            LookThrough(camera.Cam);
    }

    /// <summary>
    /// One comparison decides for both cameras, so that one goes off when the other goes on. Any
    /// camera other than the room's lens counts as the island's.
    /// </summary>
    void LookThrough(Camera camera)
    {
        var isInside = camera == Room.Lens;
        Room.Lens.Enabled = isInside;
        TutorialCamera.Instance?.Cam.Enabled = !isInside;
        UI.Instance?.SetCamera(camera);
    }

    public override void Complete()
    {
        base.Complete();
        TutorialFunnel.Track("14_DressedUp");
    }
}

public sealed class TutorialDressupTemplate : Template
{
    /// <summary>Far from the island, so that neither of the two is seen from the other.</summary>
    static readonly Vector3 RoomPlace = new(2000, 0, 0);

    public override string Name => "Dressing";

    public required SceneObject Outside { get; init; }
    public required TutorialCharacter Character { get; init; }

    public override void Compose(SceneObject root)
    {
        root.Place.Position = TutorialMap.Point("stand");
        var stand = root.AddChild("Stand");
        var clothes = stand.Add(new SpriteView { Sprite = root.App.Resources.Sprite("tutorial/dressup-stand") });
        stand.Add(new SeeThrough { Views = [clothes] });
        stand.Add(new ShadowView { Size = new(6, 2) });
        var tent = root.AddChild("Tent");
        tent.Place.Position = RoomPlace;
        var room = DressingRoom.Build(tent, Island.Jungle);
        // Stays off until LookThrough chooses the room, since the creature begins on the island.
        room.Lens.Enabled = false;
        root.Add(new TutorialDressup
        {
            AppearFX = Effects.Puff,
            FocusTransform = root.Mark("look-stand"),
            ActiveArea = root.AddArea("stand-area", new(7, 5)),
            WaitPosition = root.Mark("stand-wait"),
            Stand = stand,
            Outside = Outside,
            Room = room,
            Fader = AddFader(root.App.World),
            DressupController = AddController(root.App.World, room),
        });
    }

    static ScreenFade AddFader(World world)
    {
        var fader = world.CreateCanvasObject("Fader");
        fader.Add(new Canvas { SortingOrder = CanvasOrder.BlackFader });
        var black = fader.AddChild("Black");
        black.Rect.Stretch(-10);
        // Starts fully transparent and lets taps through, because the image is there long before
        // the first fade.
        return fader.Add(new ScreenFade { FadeImage = black.Add(new Image { Tint = Tint.Black.WithAlpha(0), CatchesTaps = false }) });
    }

    TutorialDressupController AddController(World world, DressingRoom room)
    {
        var buttons = world.CreateCanvasObject("Done");
        buttons.Add(new Canvas { SortingOrder = CanvasOrder.Hud, LeastWidth = 960 });
        return world.Create("Clothes").Add(new TutorialDressupController
        {
            SkinsManager = world.Create("Skins").Add(new CustomizationSkinItemsManager()),
            CharAnimations = Character.Animations,
            Marks = DressupMarks.AddTo(Character.Owner, room.Platform),
            Board = world.Spawn(new DressupBoardTemplate()).Need<DressupBoard>(),
            BtnDone = DressingRoom.AddDoneButton(buttons),
            ConfirmParticles = DressingRoom.AddConfetti(Character.Owner),
        });
    }
}

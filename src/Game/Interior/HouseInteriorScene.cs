/*
 * Builds the room of the entered house in one pass and wires its parts together. Compose goes from
 * the back to the front: camera, room, floor with platform and animals, then boards and buttons,
 * and last the components that run the visit. Each helper returns what it made, and Compose hands
 * that on through required properties, so the order of the calls follows from who needs whom.
 * After that the scene does nothing itself: HouseInteriorController leads the visit, and
 * InteriorStage moves the animals and fits the view.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The room behind the door of a house. It is seen from the front, without perspective: 72 pixels of a usual screen are a unit.</summary>
public sealed class HouseInteriorScene : SceneTemplate
{
    const float FloorHeight = -2.9f, RugHeight = -3.06f, PlatformScale = .69f;
    /// <summary>
    /// Measured from the middle of the right edge, so slots 0, 1 and 2 are 66 inside it, at heights
    /// 75, -45 and -165.
    /// </summary>
    const float ButtonSide = -66, FirstButton = 75, ButtonDistance = -120;

    /// <summary>Things further back are painted first.</summary>
    const float BehindAll = 5, BehindAnimals = 1;

    // Seen from the middle of the floor.
    static readonly StagePoint[] OwnerWalkPoints = [new(At(0, 0), 1), new(At(-4, .35f), .92f), new(At(-2, .1f), .98f)];
    /// <summary>
    /// InteriorStage sends the guest back to the first point after a chat or a meal, so the list
    /// can't be empty.
    /// </summary>
    static readonly StagePoint[] GuestWalkPoints = [new(At(5, .5f), .8f)];
    /// <summary>
    /// The friend has to stay to the left of its guest: the chat turns the friend to the right and
    /// the guest to the left, wherever they stand.
    /// </summary>
    static readonly StagePoint OwnerTalkPoint = new(At(-1.5f, 0), 1), GuestTalkPoint = new(At(2, .15f), .92f);

    /// <summary>
    /// A step up the floor is also a step back: At(-4, .35f) gives (-4, -2.55, .35), so whoever
    /// stands higher is painted first. Keep y below BehindAnimals, or an animal there gets behind
    /// the platform.
    /// </summary>
    static Vector3 At(float x, float y) => new(x, FloorHeight + y, y);

    static readonly Vector2 RightMiddle = new(1, .5f);

    public override void Compose(World world)
    {
        SceneParts.AddShared(world, BackgroundMusic.HouseInterior);
        SceneParts.AddHud(world);
        var camera = AddCamera(world);
        var room = AddRoom(world, camera);
        // The jump in InteriorStage uses local heights that count from this object: feet at 1.3 on
        // the platform are at -1.6 in the world.
        var floor = world.Create("Floor");
        floor.Place.Position = new(0, FloorHeight, 0);
        var platform = AddPlatform(floor);
        var (adult, baby, visitor) = AddAnimals(floor);

        // InteriorMeals listens to the food items only once, in OnCreated, so UIHomeCanvas has to
        // hold them by then.
        world.Spawn(new FoodBarTemplate());
        var traits = world.Spawn(new TraitsBoardTemplate()).Need<TraitsUIController>();
        var age = world.Spawn(new AgeDisplayTemplate()).Need<PombyAgeDisplay>();
        var display = world.Spawn(new TraitDisplayTemplate(), floor).Need<TraitDisplay>();
        var party = world.Spawn(new BirthdayControllerTemplate(), floor).Need<BirthdayController>();
        var canvas = world.CreateCanvasObject("Buttons").Add(new Canvas { SortingOrder = CanvasOrder.Hud, LeastWidth = 960 });
        var wardrobe = world.Spawn(new DressupBoardTemplate()).Need<DressupBoard>();
        var buttons = AddButtons(canvas.Owner, wardrobe, traits);

        // The platform's scale goes to the stage too, because each jump grows the platform from
        // zero up to it.
        var stage = world.Create("Stage").Add(new InteriorStage
        {
            HouseCharAdult = adult, HouseCharBaby = baby, VisitorChar = visitor, CharPlatform = platform, PlatformScale = PlatformScale,
            CompanionEnabler = display.Companions.Owner, MainCamera = camera, BackgroundScaler = room,
            UiScalers = [canvas], UiPanels = [traits, wardrobe],
            OwnerWalkPoints = OwnerWalkPoints, GuestWalkPoints = GuestWalkPoints, OwnerTalkPoint = OwnerTalkPoint, GuestTalkPoint = GuestTalkPoint,
            DialogClips = ["dialog/Babble1", "dialog/Babble2", "dialog/Babble3", "dialog/Babble4"],
        });
        // The controller and the meals must share this one object: it remembers whether the adult
        // is already dressed, and a birthday asks for that before it swaps the figures.
        var company = new InteriorCompany { Stage = stage, Dressup = AddDressing(world, stage, wardrobe), Sounds = party.SoundController };
        // The done button isn't in the list, as it only comes once the platform has risen under
        // the friend.
        var lesson = world.Create("Lesson").Add(new InteriorLesson { Buttons = [buttons.Back, buttons.Change, .. buttons.ForWork], BackBtn = buttons.Back });
        // Feeding has no entry in Work, since the controller handles it apart. Any other new state
        // needs one, or the lookup of its board throws.
        world.Create("Visit").Add(new HouseInteriorController
        {
            Stage = stage, Company = company, Traits = display, TraitsUI = traits, AgeDisplay = age, Dressup = company.Dressup, Lesson = lesson,
            Meals = world.Create("Meals").Add(new InteriorMeals { Stage = stage, Company = company, Lesson = lesson, AgeDisplay = age, BirthdayController = party }),
            Work = new Dictionary<HouseInteriorState, PlatformWork> { [HouseInteriorState.Dressup] = buttons.Dressup, [HouseInteriorState.Customization] = buttons.Customise },
            BackBtn = buttons.Back, DoneBtn = buttons.Done, Switch = AddCrowning(world, stage, floor, buttons),
        });
    }

    /// <summary>
    /// No size is set here: InteriorStage.OnAspectChange works it out from the screen's shape when
    /// the visit starts.
    /// </summary>
    static Camera AddCamera(World world)
    {
        var lens = world.Create("Camera");
        lens.Place.Position = new(0, 0, -20);
        return lens.Add(new Camera { IsOrthographic = true });
    }

    static FullScreenSprite AddRoom(World world, Camera camera)
    {
        // AddPlatform looks up the same house type, so TempDataManager must know it before the
        // scene is composed.
        var look = RoomLook.Of(TempDataManager.Instance.EnteredHouseType);
        var room = world.Spawn(new RoomTemplate { Look = look }).Need<FullScreenSprite>();
        room.Place.Position = new(0, RugHeight, BehindAll);
        OpenHouse.AddAround(room.SpriteRenderer, "rooms/attic", look.Name, camera);
        Backdrop.AddTo(world.Create("Scenery"));
        return room;
    }

    /// <summary>Adds the platform on which the friend stands while the player dresses it up or chooses its traits.</summary>
    static SceneObject AddPlatform(SceneObject floor)
    {
        var platform = floor.AddChild("Platform", new(0, 0, BehindAnimals));
        platform.Place.LocalScale = new(PlatformScale);
        platform.Add(new SpriteView { Sprite = platform.App.Resources.Sprite(RoomLook.Of(TempDataManager.Instance.EnteredHouseType).Platform) });
        return platform;
    }

    /// <summary>The friend who lives here, grown up and as a baby, and the creature that the player came as.</summary>
    static (FakeAnimalAdult Adult, FakeAnimalBaby Baby, FakeAnimalAdult Visitor) AddAnimals(SceneObject floor)
    {
        var world = floor.App.World;
        var adult = world.Spawn(new AdultPuppetTemplate(), floor).Need<FakeAnimalAdult>();
        var baby = world.Spawn(new BabyPuppetTemplate(), floor).Need<FakeAnimalBaby>();
        // The guest gets its place and scale at once, because MoveCharToPoint returns early for an
        // animal that is already there and would leave its scale as it is.
        var visitor = world.Spawn(new AdultPuppetTemplate { CanBeFed = false }, floor).Need<FakeAnimalAdult>();
        (visitor.Place.Position, visitor.Place.LocalScale) = (GuestWalkPoints[0].Position, new(GuestWalkPoints[0].Scale));
        return (adult, baby, visitor);
    }

    sealed record Buttons(PlatformWork Dressup, PlatformWork Customise, SceneObject Chosen, AnimatableButton Change, AnimatableButton Back, AnimatableButton Done)
    {
        /// <summary>
        /// Leaves out the crown button, which starts no work on the platform.
        /// </summary>
        public AnimatableButton[] ForWork => [Dressup.Button, Customise.Button];
    }

    static Buttons AddButtons(SceneObject canvas, DressupBoard wardrobe, TraitsUIController traits) => new(
        AddWork(canvas, "Dressup", "purple", "hud-dressup", 0, wardrobe),
        AddWork(canvas, "Customise", "teal", "hud-customise", 1, traits),
        AddRing(canvas, 2).Owner,
        Pieces.AddRoundButton(canvas, "Choose", "pink", "rooms/crown", Slot(2), RightMiddle, new AnimatableButton { ClickDelay = HudTemplate.ClickDelay }),
        Pieces.AddPictureButton(canvas, "Back", "ui/btn-back", new(66, -66), .85f, new(0, 1), new() { ClickDelay = HudTemplate.ClickDelay }),
        Pieces.AddPictureButton(canvas, "Done", "ui/btn-done", new(-128, 70), .7f, new(1, 0), new() { ClickDelay = HudTemplate.ClickDelay }));

    /// <summary>The buttons at the right, from the top.</summary>
    static Vector2 Slot(int index) => new(ButtonSide, FirstButton + index * ButtonDistance);

    static PlatformWork AddWork(SceneObject canvas, string name, string colour, string icon, int slot, HidableUIElement board)
    {
        // The ring and its button share slot and anchor, so they stay around the same point on any
        // screen.
        var ring = AddRing(canvas, slot);
        return new(Pieces.AddMovingButton(canvas, name, colour, icon, Slot(slot), RightMiddle, new AnimatableButton { ClickDelay = HudTemplate.ClickDelay }), ring, board);
    }

    /// <summary>Shines around a button while what it has begun goes on.</summary>
    static Image AddRing(SceneObject canvas, int slot)
    {
        var ring = canvas.AddPicture("ui/btn-round-ring", Slot(slot), .85f, RightMiddle);
        // The controller lights the ring whose work comes next. On the way back to feeding no work
        // matches, so both go out.
        ring.Owner.SetActive(false);
        return ring;
    }

    static HouseDressupController AddDressing(World world, InteriorStage stage, DressupBoard wardrobe)
    {
        // Only the adult gets the parts for dressing, because a baby wears no clothes.
        var adult = stage.HouseCharAdult.Owner;
        return world.Create("Dressing").Add(new HouseDressupController
        {
            SkinsManager = world.Create("Skins").Add(new CustomizationSkinItemsManager()),
            CharAnimations = adult.Add(new CharacterAnimations()),
            Board = wardrobe,
            Marks = DressupMarks.AddTo(adult, stage.CharPlatform),
        });
    }

    /// <summary>Adds the crown, and the switch that makes the friend the creature that the player walks as.</summary>
    static MainCharSwitch AddCrowning(World world, InteriorStage stage, SceneObject floor, Buttons buttons)
    {
        var crown = floor.AddChild("Crown");
        crown.Add(new SpriteView { Sprite = crown.App.Resources.Sprite("rooms/crown"), SortingLayer = SortingLayers.Above });
        crown.SetActive(false);
        // The ring in slot 2 belongs to this switch alone: it isn't part of Work, so a change of
        // state leaves it as it is.
        return world.Create("Crowning").Add(new MainCharSwitch
        {
            Stage = stage, ChangeCharBtn = buttons.Change, ActiveIndicator = buttons.Chosen, MainCharIndicator = crown, OtherButtons = buttons.ForWork,
        });
    }
}

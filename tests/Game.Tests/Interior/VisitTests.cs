/*
 * Plays visits to a friend's house through taps, drags and window sizes, and then reads the world,
 * the stored data or the sounds. A test as a rule calls Begin, which settles a house, moves a
 * tiger in and starts the game, and then GoIn, after which Room finds the controller of the
 * interior. Game time is moved on by calls such as Run, RunUntil and Frames, so the spans between
 * two taps decide which moment of a jump, a chat or a party is tested. Every test has its own
 * HomeRun, which Dispose ends.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Visits to friends at home.</summary>
public sealed class VisitTests : IDisposable
{
    /// <summary>
    /// The number goes to Settle and into the object paths, such as "House 1/Door", so both must
    /// name the same house.
    /// </summary>
    const int Flowerpot = 1;

    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Looked up anew at each use, so a test that kills and restarts the game reads the present
    /// data and not an object from before.
    /// </summary>
    static ResidentData Tiger => GameData.GetResidentData(PombyType.Tiger);
    /// <summary>
    /// Null as long as the world has no interior, which is why the tests write Room! after GoIn.
    /// </summary>
    static HouseInteriorController? Room => Engine.App.Current.World.FindFirst<HouseInteriorController>();

    /// <summary>
    /// House, lessons and resident have to be in place before StartPlaying, since the game starts
    /// from them. The birthday tests count on the 10 diamonds given here: one birthday makes 11.
    /// With knowsRooms false, the visit begins with the lesson of the first room.
    /// </summary>
    void Begin(ResidentStatus stage = ResidentStatus.GROWN, bool knowsRooms = true)
    {
        game.Settle(Flowerpot, diamonds: 10, knowsRooms);
        game.Teach(TutorialTypes.SwitchChar);
        HomeRun.MoveIn(PombyType.Tiger, stage);
        game.StartPlaying();
        game.WaitForFreedom();
    }

    /// <summary>Taps the house and waits until the friend is there.</summary>
    void GoIn()
    {
        game.Tap($"House {Flowerpot}/Look/House");
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.HouseInterior), atMost: 15);
        // The scene is active before its people have settled, so the tests get two more seconds
        // before they touch anything.
        game.Run(2);
    }

    /// <summary>
    /// A missing hand gives false through the pattern, and so does one scaled to .1 or less, which
    /// is as good as hidden.
    /// </summary>
    bool IsPointedAt => game.App.World.Find($"House {Flowerpot}/Hand") is { Place.LocalScale.X: > .1f };

    /// <summary>
    /// Needs the "Back" button, which isn't there during the lesson of the first room until the
    /// party is over.
    /// </summary>
    void GoOut()
    {
        game.Tap("Back");
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Home), atMost: 10);
        game.WaitForFreedom();
    }

    /// <summary>As a small hand does it: the food is let go beside the friend.</summary>
    void Feed(FoodType food)
    {
        game.Press($"Foods/Row/{food}");
        // The food is dropped 3.5 to the left of the puppet and 1 above its position, so a near
        // miss has to count as feeding. The path names the baby's puppet, and the tests that call
        // this begin with a friend who isn't yet ADULT.
        game.Move(HomeRun.PointOfGround(game.Find("Baby puppet").Place.Position + new Vector3(-3.5f, 1, 0)));
        game.Release();
    }

    /// <summary>
    /// For tests that need a meal but don't care which: the locks go first, then the first active
    /// food is tapped.
    /// </summary>
    void FeedAnything()
    {
        UIHomeCanvas.DisableFoodAdLocks();
        game.Tap(UIHomeCanvas.Instance!.FoodItems.First(static food => food.Owner.IsActive).Owner);
    }

    /// <summary>
    /// Track 0 carries the movement of the legs. An empty track gives false, and so does any
    /// animation other than the two walks.
    /// </summary>
    static bool IsWalking(FakeAnimal friend) =>
        friend.SkeletonAnimation.Puppet.Current(0)?.Animation is { } movement && (movement == friend.WalkLeftAnimation || movement == friend.WalkRightAnimation);

    [Fact]
    public void Hasty_taps_push_no_food_onto_another()
    {
        Begin(ResidentStatus.ADULT);
        GoIn();
        UIHomeCanvas.DisableFoodAdLocks();
        // ToList fixes the places now, before the first tap. A lazy query would ask for them later
        // and compare each food with itself.
        var foods = UIHomeCanvas.Instance!.FoodItems.Where(static food => food.Owner.IsActive).Select(food => (Item: food, At: game.PointOn(food.Owner))).ToList();
        foreach (var (_, at) in foods)
        {
            // Taps the remembered point and not the food, as a hasty finger would, whatever lies
            // there by now.
            game.Tap(at);
            game.Run(.6f);
        }
        // Looks at every single frame, so a food that is pushed aside and slides back is noticed
        // too. Foods that are in use or inactive may be elsewhere.
        for (var frames = 0; frames < 90; frames++)
        {
            game.Frames(1);
            Assert.All(foods.Where(static food => food.Item is { IsInUse: false, Owner.IsActive: true }), food => Assert.Equal(food.At, game.PointOn(food.Item.Owner)));
        }
    }

    [Fact]
    public void A_tapped_food_is_for_whoever_lives_in_the_room()
    {
        Begin();
        GoIn();
        game.Tap("Foods/Row/Bottle");
        game.Run(4);
        Assert.True(Tiger.ProgressToNextAge > 0);
        // The position is copied as a value while the place stays live, so the wait below ends as
        // soon as the friend has moved at all.
        var (friend, place) = (Room!.Stage.HouseChar.Place, Room.Stage.HouseChar.Place.Position);
        game.RunUntil(() => friend.Position != place, atMost: 60, "the friend to stroll again");
    }

    [Fact]
    public void A_friend_is_fed_and_gets_a_sign_and_both_outlive_a_killed_game()
    {
        Begin();
        GoIn();
        Feed(FoodType.Bottle);
        game.Run(4);
        var progress = Tiger.ProgressToNextAge;
        Assert.True(progress > 0);
        // Only grown-up friends can be dressed.
        Assert.False(game.IsThere("Dressup"));

        game.Tap("Customise");
        game.RunUntil(() => game.IsThere("Done"), atMost: 6);
        game.Run(1);
        Assert.False(game.IsThere("Platform/Ball"));
        game.Tap(game.App.World.FindAll<TraitsContentButton>().First(static card => card.BtnData?.Name == "companion-chick").Owner);
        game.Run(1);
        game.Tap("Done");
        game.Run(2);
        // Two seconds after "Done" the friend must be down again: on the platform its height is
        // above 1.
        Assert.InRange(Room!.Stage.HouseChar.Place.LocalPosition.Y, 0, .4f);
        game.Kill();

        game.StartPlaying();
        game.WaitForFreedom();
        Assert.Equal("companion-chick", Tiger.GetTrait(TraitTypes.Animal));
        Assert.Equal(progress, Tiger.ProgressToNextAge);
        // The watch has to begin before the friend's room opens, because the pet and its sound are
        // expected on the way in.
        using var watch = game.Watch();
        GoIn();
        watch.Saw("companion-chick");
        watch.Heard("ClickUnlockedEggParticles");
    }

    [Fact]
    public void Who_is_fed_while_it_jumps_off_the_platform_lands()
    {
        Begin();
        GoIn();
        game.Tap("Customise");
        game.RunUntil(() => game.IsThere("Done"), atMost: 6);
        game.Run(1);
        game.Tap("Done");
        // At this moment the friend is still on its way down, so the meal falls into the jump.
        game.Run(.6f);
        FeedAnything();
        game.Run(1);
        Assert.Equal(0, Room!.Stage.HouseChar.Place.LocalPosition.Y, .1f);
    }

    [Fact]
    public void A_child_neither_stands_nor_lands_in_the_air()
    {
        Begin();
        GoIn();
        var friend = Room!.Stage.HouseChar;
        // The order matters: "Customise" sends the friend up onto the platform and "Done" down
        // again, so both jumps are tested.
        foreach (var button in (string[])["Customise", "Done"])
        {
            game.RunUntil(() => game.IsThere(button), atMost: 6);
            game.Run(1);
            game.Tap(button);
            // Waits for the jump to begin, then checks each frame of it. Without this wait the
            // loop could end before the friend has left the ground, with nothing checked.
            game.RunUntil(IsInAir);
            for (; IsInAir(); game.Frames(1))
                Assert.Equal(friend.JumpUpAnimation, friend.SkeletonAnimation.Puppet.Current(0)?.Animation);
        }

        // The bounds leave out the ends of the jump: up to .2 counts as the floor and from 1.2 on
        // as the platform.
        bool IsInAir() => friend.Place.LocalPosition.Y is > .2f and < 1.2f;
    }

    [Fact]
    public void The_name_board_leads_to_the_names()
    {
        Begin();
        GoIn();
        game.Tap("Board");
        game.RunUntil(() => game.IsThere("TraitsBoard/Panel"), atMost: 6);
        Assert.True(game.App.World.FindFirst<TraitsNameButton>() is { Owner.IsActive: true });
    }

    [Fact]
    public void A_name_counts_without_the_tick()
    {
        Begin();
        GoIn();
        game.Tap("Board");
        game.RunUntil(() => game.IsThere("TraitsBoard/Panel"), atMost: 6);
        game.Run(2);
        var name = game.App.World.FindFirst<TraitsNameButton>()!;
        game.Tap(name.Owner);
        // Killed straight after the tap, with no "Done" and no time to run, so the name must have
        // been taken over by the tap itself.
        game.Kill();
        Assert.Equal(name.BtnData!.Name, Tiger.GetTrait(TraitTypes.Name));
    }

    [Fact]
    public void The_room_fills_every_window_and_the_guest_comes_where_the_whole_room_is_seen()
    {
        Begin();
        GoIn();
        var wall = Room!.Stage.BackgroundScaler.SpriteRenderer;
        var roof = game.Find("Wall/Roof").Need<Engine.SpriteView>();
        // One room goes through all the sizes in turn, so the guest has to come and go as the
        // window changes. At 960 x 720 the window is 1.33 times as wide as high and there is no
        // guest; at 1280 x 720, which is 1.78, there is one.
        foreach (var (width, height, hasGuest) in ((int, int, bool)[])[(960, 720, false), (700, 900, true), (640, 1280, true), (1280, 720, true), (1600, 500, true)])
        {
            game.App.Screen.Resize(width, height);
            game.Run(.5f);
            var isHigh = height > width;
            // Half the size taken from and added to the centre gives two opposite corners of the
            // wall, which are then turned into pixels.
            var half = new Vector3(wall.Size / 2, 0);
            var (low, high) = (Engine.Camera.Main!.WorldToScreen(wall.Place.Position - half), Engine.Camera.Main.WorldToScreen(wall.Place.Position + half));
            // The whole height is added, not half, since the roof is measured from its lower edge.
            var top = Engine.Camera.Main.WorldToScreen(roof.Place.Position + new Vector3(0, roof.Size.Y, 0)).Y;
            // The sides must be covered in every window, to within a pixel. In a wide one the wall
            // itself must also reach top and bottom; in a high one the roof has to reach the top,
            // and the lower edge isn't checked. At 1600 x 500, high.X must be over 1599 and high.Y
            // over 499.
            Assert.True(low.X < 1 && high.X > width - 1 && (isHigh ? top : high.Y) > height - 1 && (isHigh || low.Y < 1), $"{width} x {height}: the room reaches from {low} to {high}, and its roof to {top}");
            // In a high window, the whole width of the room is in sight.
            Assert.True(!isHigh || low.X > -1 && high.X < width + 1, $"{width} x {height}: the room reaches from {low} to {high}");
            Assert.Equal(hasGuest, Room.Stage.VisitorChar!.Owner.IsActive);
        }
    }

    [Fact]
    public void A_room_that_opens_while_the_window_changes_is_seen_as_a_whole()
    {
        Begin();
        game.Tap($"House {Flowerpot}/Look/House");
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.HouseInterior), atMost: 15);
        // Shorter than the two seconds in GoIn, so that the window changes while the room is still
        // opening.
        game.Run(.5f);
        game.App.Screen.Resize(640, 1280);
        game.Run(2);
        Assert.Equal(Room!.Stage.CameraSize, Engine.Camera.Main!.OrthographicSize, .01f);
    }

    /// <summary>The window changes while the friend jumps, while the board grows, and when all are there.</summary>
    [Theory]
    [InlineData(.6f)]
    [InlineData(.8f)]
    [InlineData(3)]
    public void Board_and_friend_stay_in_their_places_when_the_window_changes(float secondsBefore)
    {
        Begin(ResidentStatus.ADULT);
        GoIn();
        var (friend, board) = (Room!.Stage.HouseChar.Place, game.Find("DressupBoard/Panel").Place);
        game.Tap("Dressup");
        game.Run(secondsBefore);
        game.App.Screen.Resize(960, 720);
        game.Run(3);
        Assert.Equal(game.Find("Platform").Place.Position.X, friend.Position.X, .01f);
        // Measured after the window changed with the board open. The board is then closed and
        // opened in the same window, and must come to the same size.
        var size = board.LocalScale.X;
        game.Tap("Done");
        game.Run(3);
        game.Tap("Dressup");
        game.Run(3);
        Assert.Equal(board.LocalScale.X, size, .01f);
    }

    [Fact]
    public void The_foods_stay_on_their_board_when_the_window_changes_while_one_is_in_the_hand()
    {
        Begin();
        GoIn();
        // The bottle is pressed and not released, so it is in the hand when the window changes;
        // the other foods are the ones checked.
        game.Press("Foods/Row/Bottle");
        game.App.Screen.Resize(720, 1280);
        game.Run(.1f);
        var board = game.Find("Foods/Board").Rect;
        // The height is taken from the board itself, so this asks whether each food lies between
        // the left and right ends of the board.
        Assert.All(["Lemon", "Watermelon", "Apple"], food => Assert.True(board.Contains(new(game.Find($"Foods/Row/{food}").Place.Position.X, board.Position.Y)), food));
    }

    [Fact]
    public void A_wish_leaves_the_face_of_the_guest_free()
    {
        Begin();
        GoIn();
        var (friend, guest) = (Room!.Stage.HouseChar, Room.Stage.VisitorChar!);
        friend.TryAskForFood();
        game.Run(1);
        var sight = new Sight(game);
        // Up to .03 is let through, so the cloud may just touch the guest.
        Assert.InRange(sight.HiddenBehind(friend.ThoughtBubble.Cloud.Need<Engine.SpriteView>(), guest.SkeletonAnimation), 0, .03f);
    }

    [Fact]
    public void A_grown_friend_is_dressed_at_home_and_stays_so_when_the_game_is_killed()
    {
        Begin(ResidentStatus.ADULT);
        GoIn();
        game.Tap("Dressup");
        game.RunUntil(() => game.IsThere("Done"), atMost: 6);
        game.Run(1);
        game.Tap("leaf-hat");
        game.Run(1);
        Assert.Contains(game.App.World.FindAll<FakeAnimalAdult>(), static friend => ClothesTests.Wears(friend.SkeletonAnimation, "leaf-hat"));
        game.Tap("Done");
        game.Run(2);
        // Gives the files up to a second before the kill, so the test is about what is stored and
        // not about how fast.
        game.App.Files.Finish(TimeSpan.FromSeconds(1));
        game.Kill();

        game.StartPlaying();
        Assert.Equal("leaf-hat", DressupDataManager.GetAnimalDressUpData(PombyType.Tiger)[ClothTypes.Hat]);
    }

    [Fact]
    public void A_garment_from_the_closing_wardrobe_doesnt_keep_the_legs_still()
    {
        Begin(ResidentStatus.ADULT);
        GoIn();
        game.Tap("Dressup");
        game.RunUntil(() => game.IsThere("Done"), atMost: 6);
        game.Run(1);
        game.Tap("Done");
        // Tapped right after "Done", while the wardrobe is closing and its garments can still be
        // hit.
        game.Tap("leaf-hat");
        var friend = Room!.Stage.HouseChar;
        game.RunUntil(() => IsWalking(friend), atMost: 200);
        // Track 1 plays over the walk on track 0, so anything left there could hold the legs
        // still.
        Assert.Null(friend.SkeletonAnimation.Puppet.Current(1));
    }

    [Fact]
    public void Who_is_called_onto_the_platform_in_the_middle_of_a_chat_stays_there()
    {
        Begin(ResidentStatus.ADULT);
        GoIn();
        var stage = Room!.Stage;
        game.RunUntil(IsTalking, atMost: 200);
        game.Tap("Dressup");
        game.Run(.2f);
        Assert.False(IsTalking());
        // Long enough for a rest of the chat to lead the friend away if the call to the platform
        // hadn't ended it.
        game.Run(20);
        Assert.True(stage.HouseChar.Place.LocalPosition.Y > 1);

        bool IsTalking() => game.App.Sound.Heard.Any(static sound => sound.Clip.Name.StartsWith("dialog/"));
    }

    [Fact]
    public void The_guest_of_a_chat_goes_home_when_a_food_and_a_board_are_tapped()
    {
        Begin(ResidentStatus.ADULT);
        GoIn();
        var (stage, guest) = (Room!.Stage, Room.Stage.VisitorChar!.Place);
        // The friend and its guest begin a chat in their own time, hence the long limit. The guest
        // is set exactly onto the talk point, so the positions can be compared without a
        // tolerance.
        game.RunUntil(() => guest.Position == stage.GuestTalkPoint.Position, atMost: 200);
        // Both taps come without a pause, so the board opens while the meal has only begun to
        // break up the chat.
        FeedAnything();
        game.Tap("Dressup");
        game.Run(3);
        Assert.Equal(stage.GuestWalkPoints[0].Position, guest.Position);
    }

    [Fact]
    public void Whoever_comes_out_stands_before_the_door_and_isnt_drawn_in_again()
    {
        Begin();
        GoIn();
        GoOut();
        // Time enough for the door to draw the creature in again if it stood too near.
        game.Run(4);
        Assert.Equal(nameof(Scenes.Home), game.App.Scenes.Active?.Name);
        Assert.InRange(Vector3.Distance(game.Player.Position, game.Find($"House {Flowerpot}/Door").Place.Position), 0, 1.5f);
    }

    [Fact]
    public void Who_only_passes_the_door_stays_outside()
    {
        Begin();
        game.Walk(game.Find($"House {Flowerpot}/Door").Place.Position, near: .5f);
        game.Run(4);
        // Nor does a tap on the house count while something else leads the creature.
        using (new Hold(game.Player, Control.Creature))
            game.Tap($"House {Flowerpot}/Look/House");
        // The hold has ended by now, so a tap that was merely put off would lead the creature
        // inside during these seconds.
        game.Run(4);
        Assert.Equal(nameof(Scenes.Home), game.App.Scenes.Active?.Name);
    }

    [Fact]
    public void The_first_meal_brings_a_birthday_and_its_diamonds_are_kept_whatever_happens_to_the_party()
    {
        Begin(knowsRooms: false);
        GoIn();
        // In the first room there is no way out until the friend has eaten and had its party.
        Assert.False(game.IsThere("Back"));
        game.RunUntil(() => game.IsThere("UIHint/finger/figure"), atMost: 6);
        var wish = game.Find($"Foods/Row/{Room!.Stage.HouseChar.ThoughtBubble.CurrentWish}");
        // The finger must point at the food that is wished for, wherever it lies in the row, so
        // the two places may differ by 40 at most.
        Assert.InRange(Vector3.Distance(wish.Place.Position, game.Find("UIHint/finger").Place.Position), 0, 40);
        Feed(FoodType.Bottle);
        game.RunUntil(() => Tiger.Age == 1, atMost: 8);
        // Stops the game in the middle of the party. Age, status and the eleventh diamond must
        // therefore be stored when the birthday begins, not when the party ends.
        game.Run(3);
        game.Kill();
        game.StartPlaying();
        game.WaitForFreedom();
        Assert.Equal(ResidentStatus.ADULT, Tiger.Status);
        Assert.Equal(11, game.Diamonds);
    }

    [Fact]
    public void Who_leaves_a_party_keeps_its_diamonds()
    {
        Begin(ResidentStatus.ADULT);
        GoIn();
        FeedAnything();
        // The cake marks the party as running, so the player leaves before it is over.
        game.RunUntil(() => game.IsThere("Cake/Figure"), atMost: 12);
        GoOut();
        Assert.Equal((1, 11), (Tiger.Age, game.Diamonds));
    }

    [Fact]
    public void Who_closes_the_game_in_the_first_room_is_led_back_there()
    {
        Begin(knowsRooms: false);
        GoIn();
        game.Kill();
        game.StartPlaying();
        game.WaitForFreedom();
        game.RunUntil(() => IsPointedAt, atMost: 6);
        // The hand points at the house again after a walk.
        game.Walk(game.Player.Position + new Vector3(9, 0, -3));
        game.RunUntil(() => IsPointedAt, atMost: 6);
        GoIn();
        // Coming back doesn't count as having learnt: the lesson starts again, as no meal was
        // given on the first visit.
        Assert.True(Room!.Lesson.IsOn);
    }

    [Fact]
    public void After_the_first_party_a_finger_shows_the_way_out_until_the_player_takes_it()
    {
        Begin(knowsRooms: false);
        GoIn();
        Feed(FoodType.Bottle);
        // Waits through meal and party. Both are asked for together, because the finger alone also
        // shows during the lesson.
        game.RunUntil(() => game.IsThere("Back") && game.IsThere("UIHint/finger/figure"), atMost: 50);
        game.Tap("Dressup");
        game.RunUntil(() => game.IsThere("Done"), atMost: 6);
        // The finger has to give way while the wardrobe is open and come back after "Done", as the
        // player still hasn't left.
        Assert.False(game.IsThere("UIHint"));
        game.Run(1);
        game.Tap("Done");
        game.RunUntil(() => game.IsThere("UIHint/finger/figure"), atMost: 10);
        GoOut();
    }

    [Fact]
    public void After_the_party_the_grown_friend_can_become_the_players_creature()
    {
        Begin(ResidentStatus.ADULT);
        GoIn();
        game.Tap("Choose");
        game.Run(5);
        Assert.True(game.IsThere("Choose"), "The lit button tells who is chosen");
        // The button stays after the choice, so its presence can't be taken as a sign that nobody
        // was chosen.
        Assert.Equal(PombyType.Tiger, GameData.GetPlayerData().MainCharType);
        GoOut();
        Assert.StartsWith(nameof(PombyType.Tiger), game.Player.SkeletonAnimation.Puppet.Skin.Name);
    }

    [Fact]
    public void The_crown_sits_on_the_head_however_its_friend_dances()
    {
        Begin(ResidentStatus.ADULT);
        GoIn();
        game.Tap("Choose");
        var figure = Room!.Stage.HouseChar.SkeletonAnimation;
        var (crown, top) = (game.Find("Crown").Place, figure.Puppet.Data.BoneIndex("hat"));
        // The crown is tested during the dance, so the animation must have begun before the
        // measuring does.
        game.RunUntil(() => figure.Puppet.Current(0)?.Animation == CharAnimationData.Shared.DressUpCool.AnimRef, atMost: 3);
        for (var i = 0; i < 14; i++)
        {
            game.Run(.1f);
            Assert.InRange(Vector3.Distance(figure.BonePosition(top), crown.Position), 0, .2f);
            // The height of the crown's right-hand direction is the sine of its turn, so this
            // compares tilts: with the bone turned by 30 degrees it must be .5, give or take .05.
            Assert.Equal(MathF.Sin(float.DegreesToRadians(figure.Puppet.BoneTurn(top))), crown.Right.Y, .05f);
        }
    }

    [Fact]
    public void Who_gets_the_crown_on_a_walk_stands_still_with_its_legs_too()
    {
        Begin(ResidentStatus.ADULT);
        GoIn();
        var friend = Room!.Stage.HouseChar;
        game.RunUntil(() => IsWalking(friend), atMost: 200);
        // Lets the walk get under way, so that the crown really interrupts a step.
        game.Run(.3f);
        game.Tap("Choose");
        game.Run(.3f);
        Assert.False(IsWalking(friend));
    }

    [Fact]
    public void A_wish_stays_to_be_seen_when_the_player_takes_a_food()
    {
        Begin();
        GoIn();
        var friend = Room!.Stage.HouseChar;
        friend.TryAskForFood();
        game.Run(1);
        var icon = friend.ThoughtBubble.WishRenderer.Place;
        var size = icon.LocalScale;
        game.Press("Foods/Row/Bottle");
        // No time is run after the press, so this catches an icon that shrinks or vanishes at the
        // very touch.
        Assert.Equal(size, icon.LocalScale);
    }

    [Theory]
    [InlineData(.3f)]
    [InlineData(1.5f)]
    [InlineData(2.8f)]
    public void Who_gets_the_crown_and_then_a_birthday_stays_at_its_cake(float secondsBetween)
    {
        Begin(ResidentStatus.ADULT);
        GoIn();
        game.Tap("Choose");
        // The three spans put the meal at different moments after the choice, so that whatever the
        // crown sets going can't lead the friend away from its cake later.
        game.Run(secondsBetween);
        FeedAnything();
        game.RunUntil(() => game.IsThere("Cake/Figure"), atMost: 12);
        var friend = Room!.Stage.HouseChar;
        while (game.IsThere("Cake/Figure"))
        {
            game.Run(.5f);
            // The cake stands near the middle of the room, so x may stray by half a unit, looked
            // at twice a second for as long as the cake is there.
            Assert.InRange(friend.Place.Position.X, -.5f, .5f);
        }
        game.RunUntil(() => game.IsThere("Customise"), atMost: 12);
        game.Tap("Customise");
        game.RunUntil(() => game.IsThere("TraitsBoard/Panel"), atMost: 6);
    }

    [Fact]
    public void Wherever_a_finger_touches_a_room_something_answers()
    {
        Begin();
        GoIn();
        var screen = game.App.Screen;
        // Shares of the window, not pixels: x goes from .1 to .9 in steps of .2, and y starts at
        // .3.
        for (var x = .1f; x < 1; x += .2f)
            for (var y = .3f; y < .9f; y += .2f)
            {
                var at = new Vector2(x * screen.Width, y * screen.Height);
                // Points covered by a canvas are left out, since the test is about the room behind
                // it.
                if (game.App.Canvases.FindAt(at) is not null)
                    continue;
                game.Press(at);
                // Asked while the finger is still down, as Pressed tells what it holds at that
                // moment.
                Assert.True(game.App.Pointer.Finger!.Pressed is not null, $"Nothing answers at {x:f1}, {y:f1}");
                game.Release();
            }
    }

    [Fact]
    public void A_house_that_nobody_knows_leads_home_again()
    {
        game.Settle(Flowerpot, diamonds: 0);
        game.Expect("has no room");
        // Has to be set before the scene opens, which looks for the house by this id. No house 99
        // was settled, so the game must report it and go home by itself.
        TempDataManager.Instance.EnteredHouseId = 99;
        game.Open(Scenes.HouseInterior);
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Home), atMost: 10);
        game.WaitForFreedom();
    }
}

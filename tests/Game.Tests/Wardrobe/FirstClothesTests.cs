/*
 * Assembles the tutorial's dressing scene by hand in the world that RoomTests provides, plays it
 * from ShowDressup to the tap on Done, and reads the outcome from the saved data. The second test
 * builds the jungle tent instead and measures whether its background still covers a window that
 * has just been widened.
 */
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>The clothes that lie on the first island.</summary>
public sealed class FirstClothesTests : RoomTests
{
    [Fact]
    public void Everything_is_free_to_try_and_what_was_tried_stays_free()
    {
        var world = game.App.World;
        var creature = world.Create("Creature");
        creature.Add(new SkeletonView { Skeleton = "adult" });
        var buttons = world.CreateCanvasObject("Buttons");
        buttons.Add(new Canvas());
        var board = world.Spawn(new DressupBoardTemplate()).Need<DressupBoard>();
        var clothes = world.Create("Clothes").Add(new TutorialDressupController
        {
            SkinsManager = world.Create("Skins").Add(new CustomizationSkinItemsManager()),
            CharAnimations = creature.Add(new CharacterAnimations()),
            Board = board,
            Marks = DressupMarks.AddTo(creature, world.Create("Platform")),
            BtnDone = Pieces.AddPictureButton(buttons, "Done", "ui/btn-done", default, 1),
            ConfirmParticles = creature.Add(new ParticleController { Particles = [] }),
        });
        // Asked for before the tutorial runs, so that the event is caught when Done raises it.
        var isDone = clothes.OnDressupDone.Next();
        game.Frames(2);
        Assert.False(game.IsThere("Done"));

        clothes.ShowDressup();
        game.Run(1);
        Assert.All(board.Categories.SelectMany(shelf => shelf.CategoryItems), card => Assert.False(card.Card.AdLock!.IsActive || card.Card.DiamondLock!.IsActive));
        game.Tap("strawberry-dress");
        game.Run(1);
        game.Tap("Done");
        game.Run(2);
        Assert.True(isDone.IsOver);
        Assert.Equal(["strawberry-dress"], DressupDataManager.GetAnimalDressUpData(PombyType.Black).Values);
        Assert.True(GameData.TryGetDressUpCategoryData((int)ClothingCategory.Dresses, out var dresses));
        // Two of the four dresses are saved as unlocked, although no card showed a lock during the
        // trying.
        Assert.Equal([false, false, true, true], dresses.CategoryItemsData.Select(dress => dress.isLocked));
    }

    [Fact]
    public void Their_tent_fills_a_window_that_becomes_wider()
    {
        // The room's camera makes way, so that Camera.Main below is the one of the tent.
        game.Find("Camera").Destroy();
        var wall = DressingRoom.Build(game.App.World.Create("Tent"), Island.Jungle).BackgroundScaler.SpriteRenderer;
        game.Frames(1);
        game.App.Screen.Resize(1600, 500);
        game.Frames(1);
        // Half the sprite's width in pixels, divided by the pixels per unit, is its right edge in
        // its own space. On screen, that edge must lie beyond 1599 in a window 1600 wide.
        Assert.True(Camera.Main!.WorldToScreen(wall.Place.ToWorld(new(wall.Sprite!.Size.X / SpriteView.PixelsPerUnit / 2, 0, 0))).X > 1599);
    }
}

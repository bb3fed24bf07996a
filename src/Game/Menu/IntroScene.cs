using System.Numerics;
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The start menu: the name of the game, a living creature, and one large button.</summary>
public sealed class IntroScene : SceneTemplate
{
    const float CreaturePixelsPerUnit = 84;

    /// <summary>In design pixels, with a margin for the title's swaying.</summary>
    const float TitleWidth = 1040;

    public override IReadOnlyList<string> FirstPictures { get; } = ["menu/back", "menu/front", "menu/title", "menu/wash", "ui/btn-play"];

    public override void Compose(World world)
    {
        SceneParts.AddShared(world, BackgroundMusic.TitleScreen);
        world.Create("Camera").Add(new Camera());

        var menu = world.CreateCanvasObject("Menu");
        menu.Add(new Canvas { LeastWidth = TitleWidth });
        var controller = menu.Add(new MenuController { panelAdController = menu.Add(new PanelAdController()) });
        var picture = menu.AddPicture("menu/back");
        picture.CatchesTaps = true;
        var back = picture.Owner;
        back.Add(new FullScreenImage());
        back.Add(new Backdrop());
        back.AddChild("life").Add(new MenuLife());

        // On high screens the title goes up, and the creature and the play button come down to the meadow.
        var title = menu.AddPicture("menu/title", new(0, 2), anchor: new(.5f, .8f));
        title.Owner.Add(new Swaying { Angle = .8f, Rise = 5 });

        var meadow = menu.AddChild("meadow");
        meadow.Rect.Anchor = new(.5f, .25f);
        meadow.Rect.AnchoredPosition = new(0, 180);
        var shadow = meadow.AddPicture("effects/glow", new(-206, -318), 1);
        (shadow.Rect.SizeDelta, shadow.Tint) = (new(300, 60), Tint.Black.WithAlpha(.25f));
        var creature = meadow.AddChild("creature");
        creature.Rect.AnchoredPosition = new(-206, -312);
        creature.Rect.SizeDelta = new(300, 360);
        creature.Rect.Pivot = new(.5f, 0);
        var figure = creature.Add(new SkeletonGraphic
        {
            Skeleton = "adult",
            PixelsPerUnit = CreaturePixelsPerUnit,
            CatchesTaps = true,
        });
        creature.Add(new MenuCreature { Figure = figure });

        var play = Pieces.AddPictureButton(meadow, "Play", "ui/btn-play", new(166, -150), 1.2f);
        play.AddTriggerAction(controller.LoadScene);
        play.Owner.Add(new Throbbing());

        menu.AddPicture("menu/leaves-left", new(120, 70), anchor: Vector2.Zero).Owner.Add(new Swaying { Angle = 1.5f });
        menu.AddPicture("menu/leaves-right", new(-120, 70), anchor: Vector2.UnitX).Owner.Add(new Swaying { Angle = -1.5f });

        AddPrivacy(menu);
    }

    /// <summary>Small and out of the way: it is for parents.</summary>
    static void AddPrivacy(SceneObject menu)
    {
        var label = menu.AddText("Privacy", 24, new(-80, 30), new(140, 44), Tint.Hex("2d5f16"));
        // Flowers grow behind it.
        label.Style = label.Style with { Outline = 90, OutlineTint = Tint.White };
        label.Rect.Anchor = new(1, 0);
        label.CatchesTaps = true;
        label.Owner.Add(new PrivacyPolicyBtn { Face = label });
    }
}

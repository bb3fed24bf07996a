using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The start menu: the name of the game, a living creature, and one large button.</summary>
public sealed class IntroScene : SceneTemplate
{
    const float CreaturePixelsPerUnit = 84;

    public override IReadOnlyList<string> FirstPictures { get; } = ["menu/back", "menu/front", "menu/title", "menu/wash", "ui/btn-play"];

    public override void Compose(World world)
    {
        SceneParts.AddShared(world, BackgroundMusic.TitleScreen);
        world.Create("Camera").Add(new Camera());

        var menu = world.CreateCanvasObject("Menu");
        menu.Add(new Canvas());
        var controller = menu.Add(new MenuController());
        var back = menu.AddPicture("menu/back");
        back.Owner.Add(new FullScreenImage());
        back.Owner.AddChild("life").Add(new MenuLife { Back = back });

        var title = menu.AddPicture("menu/title", new(0, 218));
        title.Owner.Add(new Swaying { Angle = .8f, Rise = 5 });

        var shadow = menu.AddPicture("effects/glow", new(-206, -318), 1);
        (shadow.Rect.SizeDelta, shadow.Tint) = (new(300, 60), Tint.Black.WithAlpha(.25f));
        var creature = menu.AddChild("creature");
        creature.Rect.AnchoredPosition = new(-206, -312);
        creature.Rect.SizeDelta = new(300, 360);
        creature.Rect.Pivot = new(.5f, 0);
        var figure = creature.Add(new SkeletonGraphic
        {
            Skeleton = "adult",
            SkinName = GameData.GetPlayerData().MainCharType.ToString(),
            PixelsPerUnit = CreaturePixelsPerUnit,
            CatchesTaps = true,
        });
        creature.Add(new MenuCreature { Figure = figure });

        var play = Pieces.AddPictureButton(menu, "Play", "ui/btn-play", new(166, -140), 1.2f);
        play.AddTriggerAction(controller.LoadScene);
        play.Owner.AddChild("pulse").Add(new PlayPulse { Button = play.Owner });

        if (PrivacyPolicyController.GetPrivacyPolicyURL() != "")
            AddPrivacy(menu);
    }

    /// <summary>Small and out of the way: it is for parents.</summary>
    static void AddPrivacy(SceneObject menu)
    {
        var label = menu.AddCaption("Privacy", 24, new(-80, 30), new(140, 44), Tint.Hex("357a1c"));
        label.Rect.Anchor = new(1, 0);
        label.CatchesTaps = true;
        label.Owner.Add(new PrivacyPolicyBtn());
    }
}

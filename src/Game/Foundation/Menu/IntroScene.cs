/*
 * Builds the start menu from code and keeps it alive with small components. Compose makes the
 * canvas, then hangs the title, the creature, the play button and, if there is a policy to show,
 * the privacy caption on it. After that the components work alone: Swaying and PlayPulse on each
 * update, MenuCreature through animation callbacks and taps.
 */
using System.Numerics;
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The start menu: the name of the game, a living creature, and one large button.</summary>
public sealed class IntroScene : SceneTemplate
{
    const float CreaturePixelsPerUnit = 84;

    public override void Compose(World world)
    {
        SceneParts.AddShared(world, BackgroundMusic.TitleScreen);
        world.Create("Camera").Add(new Camera());

        var menu = world.CreateCanvasObject("Menu");
        menu.Add(new Canvas());
        var controller = menu.Add(new MenuController());
        var back = menu.AddPicture("menu/back");
        back.Owner.Add(new FullScreenImage());

        var title = menu.AddPicture("menu/title", new(0, 218));
        title.Owner.Add(new Swaying { Angle = .8f, Rise = 5 });

        var shadow = menu.AddPicture("effects/glow", new(-206, -318), 1);
        (shadow.Rect.SizeDelta, shadow.Tint) = (new(300, 60), Tint.Black.WithAlpha(.25f));
        // Shares its x of -206 with the glow above, which serves as its shadow; move both
        // together.
        var creature = menu.AddChild("creature");
        creature.Rect.AnchoredPosition = new(-206, -312);
        creature.Rect.SizeDelta = new(300, 360);
        // The pivot at the bottom centre puts the position at the feet, so a change of height
        // leaves the creature standing on its shadow.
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
        // The pulse sits on a child but scales the button itself, so it needs the button handed
        // in.
        play.Owner.AddChild("pulse").Add(new PlayPulse { Button = play.Owner });

        if (PrivacyPolicyController.GetPrivacyPolicyURL() != "")
            AddPrivacy(menu);
    }

    /// <summary>Small and out of the way: it is for parents.</summary>
    static void AddPrivacy(SceneObject menu)
    {
        var label = menu.AddCaption("Privacy", 24, new(-80, 30), new(140, 44), Tint.Hex("357a1c"));
        // Anchored to the lower right corner, so the offset of -80 and 30 counts from there on any
        // screen shape.
        label.Rect.Anchor = new(1, 0);
        label.CatchesTaps = true;
        label.Owner.Add(new PrivacyPolicyBtn());
    }
}

/// <summary>The creature of the menu: it looks about, and is glad when it is tapped.</summary>
public sealed class MenuCreature : Component, IPointerClick
{
    static readonly string[] Idles = ["idle", "idle2", "idle3", "idle4"];

    public required SkeletonGraphic Figure { get; init; }

    protected override void OnStarted() => Rest();

    /// <summary>
    /// Starts one animation and calls itself again when that completes. If Play gives no entry,
    /// nothing is subscribed and the chain ends until a tap starts it anew.
    /// </summary>
    void Rest()
    {
        var names = Array.FindAll(Idles, name => Figure.Puppet.Data.HasAnimation(name));
        // Half of the time it is plain "idle", otherwise one of the names this skeleton has.
        // "idle" is among those too, so it comes up more often than the rest.
        if (Figure.Puppet.Play(0, names.Length > 0 && App.Random.Value < .5f ? App.Random.Pick(names) : "idle") is { } entry)
            entry.Completed += _ => Rest();
    }

    public void OnPointerClick(PointerEvent finger)
    {
        SoundInterface.PlayRandomPombleVoice(null);
        if (Figure.Puppet.Play(0, "happy") is { } entry)
            entry.Completed += _ => Rest();
    }
}

/// <summary>Lets a picture hang in a light wind.</summary>
public sealed class Swaying : Component, IUpdate
{
    Vector2 rest;

    /// <summary>To both sides, in degrees.</summary>
    public float Angle { get; init; }

    /// <summary>In design pixels.</summary>
    public float Rise { get; init; }

    /// <summary>
    /// Remembered once, because Update sets the position from it; a later move of the picture from
    /// outside would be overwritten.
    /// </summary>
    protected override void OnStarted() => rest = Owner.Rect.AnchoredPosition;

    public void Update()
    {
        // Angle and height come from the clock, not from the last frame, so no error adds up. The
        // differing factors 1.1 and 1.7 keep turn and rise out of step.
        var time = (float)Time.Now;
        Place.LocalAngle = Angle * MathF.Sin(time * 1.1f);
        Owner.Rect.AnchoredPosition = rest + new Vector2(0, Rise * MathF.Sin(time * 1.7f));
    }
}

/// <summary>Asks for the first tap: the button throbs while nobody presses it.</summary>
public sealed class PlayPulse : Component, IUpdate
{
    const float Every = 2.5f;

    float waited;

    public required SceneObject Button { get; init; }

    public void Update()
    {
        waited += Time.Delta;
        // Time goes on counting while another tween holds the button, so the throb follows as soon
        // as that one ends.
        if (waited < Every || Button.HasTweens())
            return;
        waited = 0;
        Button.TweenScale(1.06f, .22f).Ease(Ease.InOutSine).PingPong(2);
    }
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The parts of the game's interface: pictures, frames, texts, bars and buttons.</summary>
public static class Pieces
{
    public static readonly Tint OnCream = Tint.Hex("7a3f17");
    public static readonly Tint GoodNews = Tint.Hex("3f8f22");

    /// <summary>Lies over the game behind a popup.</summary>
    public static readonly Tint Dim = Tint.Hex("1b3157").WithAlpha(.45f);

    const float ButtonScale = .8f, IconScale = .69f, PadlockPixelsPerUnit = 32;
    static readonly Vector2 IconPlace = new(0, 6 * ButtonScale);

    static readonly Vector2 PadlockPlace = new(28, -50);

    extension(SceneObject parent)
    {
        /// <summary>A picture of its own size at a point against the parent's middle or another anchor.</summary>
        public Image AddPicture(string picture, Vector2 at = default, float scale = 1, Vector2? anchor = null)
        {
            var child = Place(parent, picture, at, anchor);
            return child.Add(new Image { Sprite = child.App.Resources.Sprite(picture), CatchesTaps = false }).FitSize(scale);
        }

        /// <summary>An icon that moves a little by itself.</summary>
        public SkeletonGraphic AddMovingIcon(string skeleton, Vector2 at, float scale)
        {
            var figure = Place(parent, skeleton, at, null).Add(new SkeletonGraphic { Skeleton = skeleton, PixelsPerUnit = SpriteView.PixelsPerUnit * scale });
            figure.Puppet.Play(0, "idle", true);
            return figure;
        }

        /// <summary>A frame whose corners keep their shape.</summary>
        public Image AddFrame(string picture, Vector2 size, Vector2 at = default, Vector2? anchor = null)
        {
            var child = Place(parent, picture, at, anchor);
            child.Rect.SizeDelta = size;
            return child.Add(new Image { Sprite = child.App.Resources.Sprite(picture), Type = ImageType.Sliced });
        }

        public Label AddText(string text, float size, Vector2 at = default, Vector2 room = default, Tint? tint = null)
        {
            var child = Place(parent, "text", at, null);
            child.Rect.SizeDelta = room == default ? new(400, size * 1.5f) : room;
            return child.Add(new Label { Text = text, Style = new() { Size = size, Tint = tint ?? OnCream }, Shrinks = true });
        }

        /// <summary>White letters with a dark rim, for coloured grounds.</summary>
        public Label AddCaption(string text, float size, Vector2 at, Vector2 room, Tint rim)
        {
            var label = parent.AddText(text, size, at, room, Tint.White);
            label.Style = label.Style with { Outline = 45, OutlineTint = rim };
            return label;
        }

        /// <summary>A bar with round ends. Answers the picture that fills it.</summary>
        public Image AddBar(Vector2 size, Vector2 at = default)
        {
            // The frame's own measures: the room for the fill lies this far inside, a little higher than the middle.
            const float FrameHeight = 52, Inset = 9, Raised = 1;
            var scale = size.Y / FrameHeight;
            var bar = parent.AddFrame("ui/progress-frame", size, at).Owner;
            var fill = Place(bar, "fill", new(0, Raised * scale), null);
            fill.Rect.SizeDelta = new(size.X - 2 * Inset * scale, (FrameHeight - 2 * (Inset + Raised)) * scale);
            var image = fill.Add(new Image { Sprite = fill.App.Resources.Sprite("ui/progress-fill"), Type = ImageType.Tiled, CatchesTaps = false });
            bar.AddFrame("ui/progress-rim", size).CatchesTaps = false;
            return image;
        }

        /// <summary>Gives this object the look of a round button. Answers the icon on it.</summary>
        public Image AddRoundFace(string colour, string icon)
        {
            parent.AddDisc(colour);
            return parent.AddPicture(icon, IconPlace, IconScale);
        }

        void AddDisc(string colour) =>
            parent.Add(new Image { Sprite = parent.App.Resources.Sprite("ui/btn-round-" + colour), IsRound = true }).FitSize(ButtonScale);

        /// <summary>Room for a lock over the whole thing, and the padlock that hangs at its corner.</summary>
        public (SceneObject Lock, SkeletonGraphic Padlock) AddPadlock()
        {
            var room = Place(parent, "Lock", default, null);
            room.Rect.SizeDelta = parent.Rect.SizeDelta;
            var figure = Place(room, "Figure", PadlockPlace, null);
            return (room, figure.Add(new SkeletonGraphic { Skeleton = "padlock", PixelsPerUnit = PadlockPixelsPerUnit }));
        }

        /// <summary>Catches every tap and darkens what lies behind.</summary>
        public Image AddDim()
        {
            var child = parent.AddChild("dim");
            child.Rect.Stretch();
            child.Add(new Backdrop());
            return child.Add(new Image { Tint = Dim });
        }
    }

    /// <summary>A round button with its icon; it squashes when it is pressed.</summary>
    public static T AddRoundButton<T>(SceneObject parent, string name, string colour, string icon, Vector2 at, Vector2 anchor, T button) where T : UIButtonBase
    {
        var disc = Place(parent, name, at, anchor);
        disc.AddRoundFace(colour, icon);
        return Finish(disc, button);
    }

    /// <summary>A round button with a figure for its icon.</summary>
    public static T AddMovingButton<T>(SceneObject parent, string name, string colour, string figure, Vector2 at, Vector2 anchor, T button) where T : AnimatableButton
    {
        var disc = Place(parent, name, at, anchor);
        disc.AddDisc(colour);
        button.Icon = new(disc.AddMovingIcon(figure, IconPlace, IconScale));
        return Finish(disc, button);
    }

    /// <summary>A picture that is a button by itself, such as the cross that closes a popup.</summary>
    public static AnimatableButton AddPictureButton(SceneObject parent, string name, string picture, Vector2 at, float scale, Vector2? anchor = null, AnimatableButton? button = null)
    {
        var thing = Place(parent, name, at, anchor);
        thing.Add(new Image { Sprite = thing.App.Resources.Sprite(picture) }).FitSize(scale);
        return Finish(thing, button ?? new AnimatableButton());
    }

    /// <summary>The large button of a popup, with an icon before its words when there is one.</summary>
    public static T AddPill<T>(SceneObject parent, string name, string colour, string text, string? icon, Vector2 at, Vector2 size, T button) where T : Component
    {
        var pill = Place(parent, name, at, null);
        pill.Rect.SizeDelta = size;
        pill.Add(new Image { Sprite = pill.App.Resources.Sprite("ui/btn-pill-" + colour), Type = ImageType.Sliced });
        var room = icon is null ? 0 : size.Y * .8f;
        if (icon is not null)
            pill.AddPicture(icon, new(room * .9f - size.X / 2, 4), size.Y / 130);
        pill.AddCaption(text, size.Y * .5f, new(room / 2, 5), size with { X = size.X - room - 50 }, Tint.Hex("2d5f16"));
        return Finish(pill, button);
    }

    static SceneObject Place(SceneObject parent, string name, Vector2 at, Vector2? anchor)
    {
        var child = parent.AddChild(name);
        if (anchor is { } corner)
            child.Rect.Anchor = corner;
        child.Rect.AnchoredPosition = at;
        return child;
    }

    static T Finish<T>(SceneObject thing, T button) where T : Component
    {
        if (button is AnimatableButton)
            thing.Add(new TweenAnimator { Data = ButtonSteps(thing) });
        return thing.Add(button);
    }

    /// <summary>How every button comes, is pressed, springs back and goes, in the order of <see cref="AnimatableButton.TweenAnims"/>.</summary>
    public static List<TweenData> ButtonSteps(SceneObject button) =>
    [
        new() { Scale = Vector3.One, Duration = .3f, EaseType = Ease.OutBack, DoNotWaitForComplete = true },
        new() { Scale = new(.9f), Duration = .1f, EaseType = Ease.OutQuad, DoNotWaitForComplete = true },
        new() { Scale = Vector3.One, Duration = .25f, EaseType = Ease.OutBack, DoNotWaitForComplete = true },
        new() { Scale = Vector3.Zero, Duration = .25f, EaseType = Ease.InBack, DoNotWaitForComplete = true, CompleteEvent = () => button.SetActive(false) },
    ];
}

using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The plate on the shelf's edge: a creature's name, or the time until its egg is ready.</summary>
public sealed class HatcheryBoardPlate : Component
{
    const string NamePicture = "rooms/slot-plate-name", TimePicture = "rooms/slot-plate-time";
    const float AppearSeconds = .5f, DisappearSeconds = .25f;

    /// <summary>Free room beside the words.</summary>
    const float Margin = 20;
    const float NarrowestWidth = 90, WidestWidth = 186;

    static readonly Tint TimeTint = Tint.Hex("1f5a8a");

    bool isShown;

    public required Image PanelBackground { get; init; }
    public required Label Text { get; init; }

    protected override void OnCreated() => HideImmediately();

    public void ShowName(string name)
    {
        // Names come from a file that anybody can change, so they are no place for colour tags.
        Write(name.Replace("<", ""), NamePicture, Pieces.OnCream);
        Appear();
    }

    public void ShowTime(string time)
    {
        Write(time, TimePicture, TimeTint);
        Appear();
    }

    void Write(string text, string picture, Tint tint)
    {
        Text.Text = text;
        Text.Style = Text.Style with { Tint = tint };
        PanelBackground.Sprite = App.Resources.Sprite(picture);
        Owner.Rect.SizeDelta = new(Math.Clamp(Text.PreferredSize.X + 2 * Margin, NarrowestWidth, WidestWidth), Owner.Rect.SizeDelta.Y);
    }

    void Appear()
    {
        if (isShown)
            return;
        isShown = true;
        Owner.CancelTweens();
        Owner.SetActive(true);
        Place.LocalScale = Vector3.Zero;
        Owner.TweenScale(1, AppearSeconds).Ease(Ease.OutBack);
    }

    public void Hide()
    {
        if (!isShown)
            return;
        isShown = false;
        Owner.CancelTweens();
        Owner.ShrinkAway(DisappearSeconds);
    }

    public void HideImmediately()
    {
        isShown = false;
        Owner.CancelTweens();
        Place.LocalScale = Vector3.Zero;
        Owner.SetActive(false);
    }
}

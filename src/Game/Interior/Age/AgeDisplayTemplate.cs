/*
 * Builds the cake inside a panel in the corner, with candles, number and bar as children of the
 * cake, and hands them to PombyAgeDisplay on the root. That component scales and switches the
 * panel, sets the text and moves the candles sideways.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The cake with a friend's age, in the upper right corner of its room. It comes hidden.</summary>
public sealed class AgeDisplayTemplate : Template
{
    const float Scale = .86f, TextSize = 56;

    static readonly Vector2 Corner = new(-137, -124), PlatePlace = new(0, -16), BarSize = new(238, 48), BarPlace = new(0, -84);

    /// <summary>Where candles stand on the icing.</summary>
    const float CandleFoot = 27;

    public override string Name => "AgeDisplay";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        // On a narrow screen it shrinks into its corner, off the shelf.
        root.Add(new Canvas { SortingOrder = CanvasOrder.Hud, LeastWidth = 1280 });
        var panel = root.AddChild("Panel");
        (panel.Rect.Anchor, panel.Rect.AnchoredPosition) = (Vector2.One, Corner);
        var picture = panel.AddPicture("rooms/age-cake");
        picture.CatchesTaps = true;
        var cake = picture.Owner;
        cake.Add(new Backdrop());
        // The scale sits on the cake because the panel is the Pivot, whose own scale is
        // overwritten whenever the display grows or shrinks.
        cake.Place.LocalScale = new(Scale);
        var (candle1, candle2) = (AddCandle(cake), AddCandle(cake));
        var text = cake.AddText("0", TextSize, PlatePlace, new(100, 60), Tint.Hex("ac3560"));
        var fill = cake.AddBar(BarSize, BarPlace);
        var sparkles = fill.Owner.AddChild("sparkles");
        // RunBar places the sparkles at the filled share times the fill's width, which counts from
        // the left edge. The fill is about 221 wide here, so half full puts them at 111.
        sparkles.Rect.Anchor = new(0, .5f);
        root.Add(new PombyAgeDisplay
        {
            Pivot = panel,
            Fill = fill,
            AgeText = text,
            FillParticles = sparkles.Add(new ParticleGraphic { Style = Effects.Trail }),
            Candle1 = candle1,
            Candle2 = candle2,
        });
        panel.SetActive(false);
    }

    static SceneObject AddCandle(SceneObject cake)
    {
        var candle = cake.AddPicture("rooms/candle").Owner;
        // With the pivot at its lower edge, the candle stands on the icing whatever its picture's
        // height. PombyAgeDisplay later changes only its X.
        candle.Rect.Pivot = new(.5f, 0);
        candle.Rect.AnchoredPosition = new(0, CandleFoot);
        return candle;
    }
}

/*
 * Composes a panel in the top right corner with a head row and two indicators, one for frame rate
 * and one for memory. Compose hands the button, the column and both indicators to
 * PerformancePopUp; nothing is measured here. AddIndicator makes a row with a coloured spot and a
 * caption, then calls AddGraph for the bands, the legends and the line beneath it. The same
 * section array goes to the bands and to UILineRenderer, so the line and its background must share
 * one scale.
 */
using System.Numerics;
using Lumoria.PerformanceMonitor;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>Frame rate and memory, over the game.</summary>
public sealed class PerformanceWindow : Template
{
    // Design pixels.
    const float Width = 420, Padding = 10, SpotSize = 14, LegendWidth = 34, LegendHeight = 24, Top = 330;

    /// <summary>Seconds that the graphs go back, and how many labels on the time axis say so.</summary>
    const float SecondsToSave = 60;
    const int TimeLabels = 4;

    /// <summary>
    /// Named for how good a value is, not for its height: frame rate lists Low first, memory lists
    /// High first, because little memory in use is good.
    /// </summary>
    static readonly Tint Low = Tint.Hex("ff6b5e"), Middle = Tint.Hex("ffd34d"), High = Tint.Hex("5ede7a");
    static readonly TextStyle LegendLetters = ConsoleControls.Letters with { Size = 12, Tint = ConsoleControls.PaleInk };

    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        // Anchor and pivot are both the top right corner, so negative offsets move the panel
        // inwards: 10 from the right edge and 330 below the top.
        root.Rect.Anchor = root.Rect.Pivot = Vector2.One;
        root.Rect.AnchoredPosition = new(-Padding, -Top);
        root.AddFrame("console/panel", ConsoleControls.Curtain);
        var head = root.AddRow("Head");
        head.AddIcon("console/grip");
        var unfold = head.AddTool("Expand");
        var column = root.Add(new Column { Padding = Padding });
        root.Add(new PerformancePopUp
        {
            expandCollapseButton = unfold,
            Content = column,
            Width = Width,
            frameIndicator = AddIndicator(root, "Frame rate", [Band(20, Low), Band(40, Middle), Band(60, High)], startValue: 60, useMax: false),
            memoryIndicator = AddIndicator(root, "Memory", [Band(10, High), Band(30, Middle), Band(100, Low)], startValue: 0, useMax: true),
        });
    }

    /// <summary>
    /// The value is the band's upper bound. Each band is 26 high whatever its range, so 40 to 100
    /// takes as much room as 0 to 10.
    /// </summary>
    static GraphVerticalSection Band(int value, Tint colour) => new(value, size: 26, colour.WithAlpha(.25f), colour);

    static Indicator AddIndicator(SceneObject root, string name, GraphVerticalSection[] sections, float startValue, bool useMax)
    {
        var figure = root.AddRow(name);
        var spot = figure.AddChild("Spot");
        spot.Rect.SizeDelta = new(SpotSize);
        var image = spot.Add(new Image { CatchesTaps = false });
        var text = figure.AddCaption("", ConsoleControls.Ink);
        var graph = AddGraph(root.AddChild(name + " graph"), sections, startValue, useMax);
        return figure.Add(new Indicator { textMeshPro = text, image = image, graph = graph });
    }

    static Graph AddGraph(SceneObject place, GraphVerticalSection[] sections, float startValue, bool useMax)
    {
        var field = place.AddChild("Field");
        // Pinning the field to the top right leaves room for legends on the left and below. With
        // three bands it is 366 by 78, inside a place of 400 by 102.
        field.Rect.Anchor = field.Rect.Pivot = Vector2.One;
        field.Rect.SizeDelta = new(Width - 2 * Padding - LegendWidth, sections.Sum(static section => section.size));
        place.Rect.SizeDelta = field.Rect.SizeDelta + new Vector2(LegendWidth, LegendHeight);
        var y = 0;
        foreach (var section in sections)
        {
            var band = field.AddChild($"Up to {section.value}");
            (band.Rect.AnchorMin, band.Rect.AnchorMax, band.Rect.Pivot) = (Vector2.Zero, Vector2.UnitX, new(.5f, 0));
            (band.Rect.AnchoredPosition, band.Rect.SizeDelta) = (new(0, y), new(0, section.size));
            band.Add(new Image { Tint = section.color, CatchesTaps = false });
            y += section.size;
            // Here y already includes this band, so the label sits at its upper edge: 26, 52 and
            // 78.
            AddLegend(field, $"{section.value}", new(-LegendWidth / 2, y));
        }
        for (var i = 0; i < TimeLabels; i++)
        {
            // Dividing by a float keeps the fractions. Four labels give 0, 1/3, 2/3 and 1, hence
            // -60s, -40s, -20s and -0s from left to right.
            var part = i / (TimeLabels - 1f);
            AddLegend(field, $"-{SecondsToSave * (1 - part):0}s", new(field.Rect.SizeDelta.X * part, -LegendHeight / 2));
        }
        var line = field.AddChild("Line");
        line.Rect.Stretch();
        var renderer = line.Add(new UILineRenderer { Tint = ConsoleControls.Ink, sections = sections, secondsToSave = SecondsToSave, startValue = startValue });
        // The graph starts hidden, so at first only the row above it shows.
        place.SetActive(false);
        return place.Add(new Graph { lineRenderer = renderer, useMaxValueForIndicator = useMax });
    }

    /// <summary>
    /// The position counts from the field's lower left corner, so a negative coordinate puts the
    /// legend in the margin outside the field.
    /// </summary>
    static void AddLegend(SceneObject field, string text, Vector2 at)
    {
        var legend = field.AddChild(text);
        legend.Rect.Anchor = Vector2.Zero;
        legend.Rect.AnchoredPosition = at;
        legend.Add(new Label { Text = text, Style = LegendLetters });
    }
}

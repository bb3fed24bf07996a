/*
 * Builds two cards, one for the assigned test and variant and one for typed numbers, plus an empty
 * column for tests. ContentAB receives these controls and does the rest: it updates the labels,
 * reads the fields and fills the column.
 */
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>Shows which A/B test this installation takes part in, and lets testers choose another one.</summary>
public sealed class ABTab : ConsoleTab
{
    const float NumberWidth = 110;

    public override string Picture => "console/tab-ab";

    protected override void Fill(SceneObject root, ConsolePage page)
    {
        var (current, custom) = (page.List.AddCard("Current"), page.List.AddCard("Custom"));
        current.AddCaption("Current test");
        // Starts at "0" to match ContentAB's cached numbers, which also start at 0 and rewrite a
        // label only on a change.
        var test = current.AddCaption("0", ConsoleControls.Ink);
        current.AddCaption("Variant");
        root.Add(new ContentAB
        {
            current_test_id_label_text = test,
            current_variant_id_label_text = current.AddCaption("0", ConsoleControls.Ink),
            custom_test_input_field = custom.AddField("Test", NumberWidth, mostSigns: 9),
            custom_variant_input_field = custom.AddField("Variant", NumberWidth, mostSigns: 9),
            custom_test_assign_button = custom.AddTool("Assign", "console/check"),
            content = page.List.AddColumn("Tests"),
        });
    }
}

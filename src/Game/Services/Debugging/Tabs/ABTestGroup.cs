using System.Globalization;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>A row for one of the configuration's A/B tests. It unfolds the test's variants, to choose one.</summary>
public sealed class ABTestGroup : Component
{
    static readonly Tint Unfolded = new(.5f, .5f, .5f);

    /// <summary>Raised when the tester chooses this test, with one of its variants if it has any.</summary>
    public readonly Signal<AppConfigABTest, AppConfigABTestVariant?> ABTestAssignedEvent = new();

    public required SceneObject expanded_group_object { get; init; }
    public required ToolButton expand_button { get; init; }

    public static ABTestGroup AddTo(SceneObject list, AppConfigABTest test)
    {
        var column = list.AddColumn($"Test {test.test_id}");
        var head = column.AddCard();
        var expand = head.AddTool("+");
        expand.Colour = Tint.White;
        var assign = head.AddTool("Assign", "console/check");
        var share = test.percentage.ToString("P2", CultureInfo.InvariantCulture);
        head.AddLine($"Test {test.test_id}, countries: {test.enabled_countries}, share: {share}, variants: {test.variants.Count}");
        var group = column.Add(new ABTestGroup { expanded_group_object = column.AddCard("Variants"), expand_button = expand });
        group.expanded_group_object.SetActive(false);
        var variants = group.expanded_group_object.AddColumn();
        assign.Clicked.Add(() => group.ABTestAssignedEvent.Raise(test, null));
        foreach (var variant in test.variants)
        {
            var row = variants.AddRow();
            row.AddTool("Assign", "console/check", () => group.ABTestAssignedEvent.Raise(test, variant));
            row.AddLine($"Variant {variant.variant_id} {variant.parameters}");
        }
        // A test is assigned as a whole only when there is nothing to choose.
        expand.Owner.SetActive(test.variants.Count > 0);
        assign.Owner.SetActive(test.variants.Count == 0);
        return group;
    }

    protected override void OnCreated() => expand_button.Clicked.Add(OnClickExpandButton);

    void OnClickExpandButton()
    {
        var unfolds = !expanded_group_object.ActiveSelf;
        expanded_group_object.SetActive(unfolds);
        (expand_button.Text, expand_button.Colour) = unfolds ? ("-", Unfolded) : ("+", Tint.White);
    }
}

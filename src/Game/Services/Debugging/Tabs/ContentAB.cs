/*
 * Lists the configuration's tests and passes a choice, from a row or from the two number fields,
 * to ABTesting.AssignTest. The rows are built when the configuration is loaded, while Update
 * compares the current ids with cached ones in each frame. An assignment therefore needs no
 * refresh of its own: the labels follow in a later Update.
 */
using System.Globalization;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>Puts this installation into any A/B test and variant, for later runs too.</summary>
public sealed class ContentAB : Component, IUpdate
{
    int cached_current_test, cached_current_variant;

    public required Label current_test_id_label_text { get; init; }
    public required Label current_variant_id_label_text { get; init; }
    public required InputField custom_test_input_field { get; init; }
    public required InputField custom_variant_input_field { get; init; }
    public required ToolButton custom_test_assign_button { get; init; }
    public required SceneObject content { get; init; }

    protected override void OnCreated()
    {
        custom_test_assign_button.Clicked.Add(OnClickAssignCustomTestButton);
        AppConfig.OnStateChanged.Add(state =>
        {
            if (state == AppConfig.STATE_LOADED)
                InitEntries();
        });
        // The configuration may have loaded before this component existed, and then no state
        // change would announce it.
        if (AppConfig.state == AppConfig.STATE_LOADED)
            InitEntries();
    }

    public void InitEntries()
    {
        // Runs again on each load, so the old rows must go first or every test would be listed
        // twice. Without settings the list stays empty.
        content.Clear();
        foreach (var test in AppConfig.settings?.ab_tests?.tests ?? [])
            ABTestGroup.AddTo(content, test).ABTestAssignedEvent.Add(OnABTestAssigned);
    }

    public void Update()
    {
        Show(current_test_id_label_text, ABTesting.test_id, ref cached_current_test);
        Show(current_variant_id_label_text, ABTesting.variant_id, ref cached_current_variant);
        custom_test_assign_button.IsUsable = !string.IsNullOrWhiteSpace(custom_test_input_field.Text) && !string.IsNullOrWhiteSpace(custom_variant_input_field.Text);
    }

    static void Show(Label label, int current, ref int cached)
    {
        if (cached != current)
            label.Text = $"{cached = current}";
    }

    /// <summary>
    /// A test without variants arrives with null and is assigned as variant 0 without parameters.
    /// </summary>
    static void OnABTestAssigned(AppConfigABTest test, AppConfigABTestVariant? variant) =>
        ABTesting.AssignTest(test.test_id, variant?.variant_id ?? 0, variant?.parameters);

    void OnClickAssignCustomTestButton()
    {
        // Both numbers must parse before anything changes. With "12" and "x" nothing is assigned
        // and both fields keep their text.
        if (!TryRead(custom_test_input_field, out var test) || !TryRead(custom_variant_input_field, out var variant))
            return;
        custom_test_input_field.SetText("");
        custom_variant_input_field.SetText("");
        ABTesting.AssignTest(test, variant, null);
    }

    static bool TryRead(InputField field, out int number) => int.TryParse(field.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}

using Lumoria.SavedDataManager;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>Asks for the name of a new snapshot, and accepts only one that a folder can have.</summary>
public sealed class CreateSnapshotPopup : Component
{
    const string Question = "Save the game as", Refusal = "No folder can have this name";

    public readonly Signal<string> ConfirmedEvent = new();
    public readonly Signal CanceledEvent = new();

    public required Label label { get; init; }
    public required ToolButton cancel_button { get; init; }
    public required ToolButton confirm_button { get; init; }
    public required InputField input_field { get; init; }

    protected override void OnCreated()
    {
        cancel_button.Clicked.Add(OnCanceled);
        confirm_button.Clicked.Add(OnConfirmed);
        input_field.Submitted.Add(_ => OnConfirmed());
        input_field.Changed.Add(OnInputChanged);
    }

    protected override void OnEnabled()
    {
        OnInputChanged(input_field.Text);
        input_field.IsFocused = true;
    }

    void OnInputChanged(string text)
    {
        var isValid = confirm_button.IsUsable = GameSnapshotController.IsValidName(text);
        label.Text = isValid || string.IsNullOrWhiteSpace(text) ? Question : Refusal;
    }

    void OnConfirmed()
    {
        if (!GameSnapshotController.IsValidName(input_field.Text))
            return;
        Owner.SetActive(false);
        ConfirmedEvent.Raise(input_field.Text);
    }

    void OnCanceled()
    {
        Owner.SetActive(false);
        CanceledEvent.Raise();
    }
}

using Lumoria.Utils.Debug;
using Zindlewood.Engine;

/// <summary>Asks before something is done that can't be undone.</summary>
public sealed class ConfirmationDialogPopup : Component
{
    Action? on_cancel, on_confirm;

    public required Label label { get; init; }
    public required ToolButton cancel_label { get; init; }
    public required ToolButton confirm_label { get; init; }

    protected override void OnCreated()
    {
        cancel_label.Clicked.Add(Cancel);
        confirm_label.Clicked.Add(Confirm);
    }

    public void Present(string label, string cancel_label, string confirm_label, Action? on_cancel, Action? on_confirm)
    {
        (this.label.Text, this.cancel_label.Text, this.confirm_label.Text) = (label, cancel_label, confirm_label);
        (this.on_cancel, this.on_confirm) = (on_cancel, on_confirm);
        Owner.SetActive(true);
    }

    public void Cancel() => Close(on_cancel);

    public void Confirm() => Close(on_confirm);

    void Close(Action? answer)
    {
        Owner.SetActive(false);
        answer?.Invoke();
    }
}

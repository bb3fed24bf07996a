using Lumoria.Logging;
using Lumoria.SavedDataManager;
using Zindlewood.Engine;
using static Lumoria.SavedDataManager.GameSnapshotController;

namespace Lumoria.Utils.Debug;

/// <summary>Lets testers log in to the service that keeps their snapshots. It opens whenever the service asks for a login.</summary>
public sealed class LoginForm : Component
{
    /// <summary>Seconds for which the form stays open after a login, so that the tester can read that it worked.</summary>
    const float ReadingTime = .5f;

    DelayedCall? hiding;

    public readonly Signal LoggedInEvent = new();

    public required InputField username_input { get; init; }
    public required InputField password_input { get; init; }
    public required ToolButton login_button { get; init; }
    public required Label info_message { get; init; }

    protected override void OnCreated()
    {
        login_button.Clicked.Add(OnSubmitForm);
        username_input.Submitted.Add(_ => password_input.IsFocused = true);
        password_input.Submitted.Add(_ => OnSubmitForm());
        NotAuthenticatedActionEvent.Add(message => Show(message));
    }

    protected override void OnEnabled() => Clear();

    protected override void OnDisabled() => Clear();

    void Clear()
    {
        username_input.SetText("");
        password_input.SetText("");
        info_message.Text = "";
    }

    public void Show(Message? message = null)
    {
        hiding?.Cancel();
        Owner.SetActive(true);
        if (message is not null)
            info_message.Show(message.Value);
    }

    void OnSubmitForm()
    {
        var (name, password) = (username_input.Text, password_input.Text);
        if (string.IsNullOrWhiteSpace(name) || string.IsNullOrWhiteSpace(password))
        {
            info_message.Show(new("Username/password cannot be empty.", Message.Type.Error));
            return;
        }
        info_message.Show(new("Authenticating...", Message.Type.Info));
        Authenticate(name, password, answer => OnAnswered(answer?.status));
    }

    void OnAnswered(string? status)
    {
        switch (status)
        {
            case null:
                info_message.Show(new("Failed communicating with server.", Message.Type.Error));
                break;
            case ResponseCodes.STATUS_SUCCESS:
                info_message.Show(new("Authenticated successfully.", Message.Type.Success));
                hiding = CallLater(ReadingTime, () => Owner.SetActive(false));
                LoggedInEvent.Raise();
                break;
            case ResponseCodes.STATUS_FAILED:
                Clear();
                info_message.Show(new("Authentication failed.", Message.Type.Error));
                break;
            default:
                info_message.Show(new("Unhandled response from server.", Message.Type.Error));
                LumoLogger.LogWarning($"Unhandled login response with status: {status}");
                break;
        }
    }
}

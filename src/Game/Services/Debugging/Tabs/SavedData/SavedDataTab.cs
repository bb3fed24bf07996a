using Lumoria.SavedDataManager;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>The states that testers have saved, either on this machine or on the studio's service.</summary>
public sealed class SavedDataTab(SnapshotStorageType storage_type) : ConsoleTab
{
    const float ChoiceWidth = 80;
    const int MostSigns = 100;

    public override string Picture => "console/tab-saved-data";

    protected override void Fill(SceneObject root, ConsolePage page)
    {
        var isOnline = storage_type == SnapshotStorageType.Online;
        var naming = FillNaming(ConsoleDialog.AddTo(root, "Naming"));
        page.Tools.AddTool("Save", "console/save", () => naming.Owner.SetActive(true));
        var (parameter, order) = (page.Tools.AddChoice<ContentSavedData.SortByParameter>(ChoiceWidth), page.Tools.AddChoice<ContentSavedData.SortByOrder>(ChoiceWidth));
        var refresh = page.Tools.AddTool("Refresh", "console/refresh");
        var reset = isOnline ? null : page.Tools.AddTool("Reset", "console/reset");
        var content = root.Add(new ContentSavedData
        {
            storage_type = storage_type,
            sort_parameter_dropdown = parameter,
            sort_order_dropdown = order,
            create_snapshot_popup = naming,
            popup = FillQuestion(ConsoleDialog.AddTo(root, "Question")),
            login_screen = isOnline ? FillLogin(ConsoleDialog.AddTo(root, "Login")) : null,
            info_text = page.Tools.AddLine(),
            snapshots_group = page.List.AddColumn("Snapshots"),
        });
        refresh.Clicked.Add(content.OnRefreshEntriesClicked);
        reset?.Clicked.Add(content.OnResetClicked);
    }

    static CreateSnapshotPopup FillNaming(SceneObject card)
    {
        var label = card.AddLine();
        var name = card.AddField("Name", ConsoleDialog.Width);
        var keys = card.AddRow();
        var (cancel, save) = (keys.AddTool("Cancel"), keys.AddTool("Save", "console/save"));
        return card.Parent!.Add(new CreateSnapshotPopup { label = label, input_field = name, cancel_button = cancel, confirm_button = save });
    }

    static ConfirmationDialogPopup FillQuestion(SceneObject card)
    {
        var label = card.AddLine();
        var keys = card.AddRow();
        return card.Parent!.Add(new ConfirmationDialogPopup { label = label, cancel_label = keys.AddTool("Cancel"), confirm_label = keys.AddTool("OK", "console/check") });
    }

    static LoginForm FillLogin(SceneObject card)
    {
        card.AddLine("Who asks for the saved games?");
        var (name, password) = (card.AddField("Name", ConsoleDialog.Width, MostSigns), card.AddField("Password", ConsoleDialog.Width, MostSigns));
        password.HidesText = true;
        return card.Parent!.Add(new LoginForm { username_input = name, password_input = password, login_button = card.AddTool("Log in", "console/person"), info_message = card.AddLine() });
    }
}

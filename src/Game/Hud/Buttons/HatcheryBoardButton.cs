namespace Zindle;

/// <summary>Opens the hatchery board; its mark says that something is ready there.</summary>
public sealed class HatcheryBoardButton : NotificationButton
{
    protected override void OnStarted() => HatcheryBoardController.Instance?.SetBoardButton(this);
}

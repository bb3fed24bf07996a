using Zindlewood.Engine;

namespace Zindle;

/// <summary>What an update adds to the game, and so is new to all players.</summary>
[Asleep]
public sealed class NotificationData
{
    public bool NewPomblesAdded { get; init; }

    /// <summary>Where the new clothes are found.</summary>
    public Island DressupLocation { get; init; }
    public IReadOnlyList<string> DressupCategoryNotifications { get; init; } = [];
    public IReadOnlyList<string> DressupNotifications { get; init; } = [];
    public IReadOnlyList<string> DressupSetNotifications { get; init; } = [];
}

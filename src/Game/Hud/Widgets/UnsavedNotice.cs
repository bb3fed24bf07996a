using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Tells the player once that the game can't be saved, so that he doesn't find out when something is missing the next day.
/// From then on it tries again now and then: somebody may have made room on the disk.
/// </summary>
public sealed class UnsavedNotice : Component, IUpdate
{
    /// <summary>Long enough to fetch a parent.</summary>
    const float Seconds = 8;

    const float TryEvery = 15;

    double nextTry;

    public required GlobalMessage Banner { get; init; }

    public void Update()
    {
        if (!App.HasFailedToSave || App.Time.RealNow < nextTry)
            return;
        if (nextTry == 0)
            Banner.ShowMessage(App.HasUnreadFiles ? "Your saved game can't be read now. Please start again." : "The game can't be saved. Is the disk full?", Seconds);
        else
        {
            App.HasFailedToSave = false;
            GameData.SaveAll();
        }
        nextTry = App.Time.RealNow + TryEvery;
    }
}

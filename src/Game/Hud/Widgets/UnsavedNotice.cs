using Zindlewood.Engine;

namespace Zindle;

/// <summary>Tells the player once that the game can't be saved, so that he doesn't find out when something is missing the next day.</summary>
public sealed class UnsavedNotice : Component, IUpdate
{
    /// <summary>Long enough to fetch a parent.</summary>
    const float Seconds = 8;

    public required GlobalMessage Banner { get; init; }

    public void Update()
    {
        if (!App.HasFailedToSave)
            return;
        Banner.ShowMessage(App.HasUnreadFiles ? "Your saved game can't be read now. Please start again." : "The game can't be saved. Is the disk full?", Seconds);
        Enabled = false;
    }
}

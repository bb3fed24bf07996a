using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets one of the testers' buttons start the game over on the home island. Of the player's progress, only the wallet is kept.</summary>
public sealed class ResetButton : Component
{
    protected override void OnCreated() => Owner.Need<ToolButton>().Clicked.Add(ResetGame);

    public void ResetGame()
    {
        GameData.ResetAll();
        App.Scenes.Load(nameof(Scenes.Home));
        App.Preferences.Clear();
        App.Preferences.Save();
    }
}

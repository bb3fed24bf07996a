using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets one of the testers' buttons start the game over on the home island. The wallet, unlocked traits and foods, treasure maps and completed tutorials are kept.</summary>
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

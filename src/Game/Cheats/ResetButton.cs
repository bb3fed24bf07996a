using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Makes a key of the testers' start over at home. Only the wallet is kept.</summary>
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
